/** Fills a rectangle of scene pixels. */
export type Paint = (color: string, x: number, y: number, width: number, height: number) => void;

export function painterOf(context: CanvasRenderingContext2D): Paint {
  return (color, x, y, width, height) => {
    context.fillStyle = color;
    context.fillRect(x, y, width, height);
  };
}

const miner = [
  '....yyyy....',
  '...yyyyyyl..',
  '..yyyyyyyll.',
  '..oooooooo..',
  '...sskssk...',
  '...ssssss...',
  '...bbbbbb...',
  '...bbwwbb...',
  '..rrbbbbrr..',
  '.rruuuuuurr.',
  '.ssuuuuuuss.',
  '...uuuuuu...',
  '...uu..uu...',
  '...uu..uu...',
  '..ddd..ddd..',
] as const;

const minerColors: Readonly<Record<string, string>> = {
  y: '#f7b733',
  l: '#fff6c4',
  o: '#c9821f',
  s: '#f0b48a',
  k: '#2a1d2e',
  b: '#e8e1d2',
  w: '#b8574a',
  r: '#d9503f',
  u: '#3b5a9a',
  d: '#4a3326',
};

export function paintMiner(paint: Paint, left: number, top: number): void {
  for (const [row, line] of miner.entries()) {
    for (const [column, mark] of [...line].entries()) {
      const color = minerColors[mark];
      if (color) paint(color, left + column, top + row, 1, 1);
    }
  }
}
