import { mix } from '../kit/colour';

/** A drop of wax: where it is, and how large. */
export type Drop = readonly [x: number, y: number, size: number];

/** The piece of the lamp that wax can reach, and how wide one cell of its grid is. */
const [LEFT, TOP, WIDE, TALL, CELL] = [160, 88, 160, 265, 2.5] as const;
const [COLUMNS, ROWS] = [WIDE / CELL, TALL / CELL] as const;

const SHADES = 32;

function createPan() {
  const canvas = document.createElement('canvas');
  canvas.width = COLUMNS;
  canvas.height = ROWS;
  const image = new ImageData(COLUMNS, ROWS);
  // The lamp shines from below: wax is brighter there, and in its middle.
  const colours = Uint32Array.from({ length: ROWS * SHADES }, (_, index) => {
    const low = Math.floor(index / SHADES) / ROWS;
    const deep = (index % SHADES) / (SHADES - 1);
    const colour = mix(mix('#e8483f', '#ff7f38', low), mix('#ffa860', '#fff0a0', low), deep);
    const value = Number.parseInt(colour.slice(1), 16);
    return ((value & 255) << 16) | (value & 0xff00) | (value >> 16);
  });
  return { canvas, ctx: canvas.getContext('2d'), image, cells: new Uint32Array(image.data.buffer), colours };
}

/** Made when wax first melts: most small things have none. */
let pan: ReturnType<typeof createPan> | undefined;

/** Melts drops into one liquid: those that come close reach out for each other and run together. */
export function melt(drops: readonly Drop[]): void {
  pan ??= createPan();
  const { ctx, image, cells, colours } = pan;
  const flat = Float64Array.from(drops.flat());
  for (let row = 0; row < ROWS; row += 1) {
    const y = TOP + (row + 0.5) * CELL;
    for (let column = 0; column < COLUMNS; column += 1) {
      const x = LEFT + (column + 0.5) * CELL;
      let pull = 0;
      for (let drop = 0; drop < flat.length; drop += 3) {
        const aside = x - (flat[drop] as number);
        const down = y - (flat[drop + 1] as number);
        const size = flat[drop + 2] as number;
        const near = (size * size) / (aside * aside + down * down + 1);
        pull += near * near;
      }
      const cell = row * COLUMNS + column;
      if (pull <= 0.7) {
        cells[cell] = 0;
        continue;
      }
      const cover = Math.min(1, (pull - 0.7) * 1.8);
      // As round as a ball, whose edge is where the pull is one.
      const deep = pull > 1 ? Math.sqrt(1 - 1 / Math.sqrt(pull)) : 0;
      const colour = colours[row * SHADES + Math.round(deep * (SHADES - 1))] as number;
      cells[cell] = colour | ((cover * 255) << 24);
    }
  }
  ctx?.putImageData(image, 0, 0);
}

export function drawWax(into: CanvasRenderingContext2D): void {
  if (pan) into.drawImage(pan.canvas, LEFT, TOP, WIDE, TALL);
}
