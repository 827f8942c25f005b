/** Fills a rectangle of scene pixels. */
export type Paint = (color: string, x: number, y: number, width: number, height: number) => void;

export function painterOf(context: CanvasRenderingContext2D): Paint {
  return (color, x, y, width, height) => {
    context.fillStyle = color;
    context.fillRect(Math.round(x), Math.round(y), width, height);
  };
}

/** Paints rows of letters, each with the colour of its letter; letters without one are left out. */
export function paintRows(
  paint: Paint,
  rows: readonly string[],
  colors: Readonly<Record<string, string>>,
  left: number,
  top: number,
): void {
  for (const [row, line] of rows.entries()) {
    for (const [column, mark] of [...line].entries()) {
      const color = colors[mark];
      if (color) paint(color, left + column, top + row, 1, 1);
    }
  }
}

/** The same in a light outline, which shows it before anything. */
export function paintFigure(
  paint: Paint,
  rows: readonly string[],
  colors: Readonly<Record<string, string>>,
  left: number,
  top: number,
): void {
  for (const [row, line] of rows.entries()) {
    for (const { index, 0: run } of line.matchAll(/[^.]+/g)) {
      paint('#fff8ec', left + index - 1, top + row - 1, run.length + 2, 3);
    }
  }
  paintRows(paint, rows, colors, left, top);
}
