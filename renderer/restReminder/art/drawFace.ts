import { Palette } from './palette';
import { PixelFrames } from './pixelFrames';

type Speck = readonly [color: string, column: number, row: number, width: number, height: number];

const { DUG, INK } = Palette;
const EYES = [6, 10] as const;

/** He looks at the work on the screen, and blinks. */
function watch(age: number): readonly Speck[] {
  const time = age % 5.3;
  if (time > 1.6 && time < 2.5) {
    return [[DUG, 5, 4, 7, 3], ...EYES.map((eye): Speck => [INK, eye - 1, 4, 1, 2]), [INK, 6, 6, 3, 1]];
  }
  const isBlinking = (time > 2.5 && time < 2.62) || (time > 4.6 && time < 4.72) || (time > 4.85 && time < 4.97);
  return isBlinking ? EYES.map((eye): Speck => [DUG, eye, 4, 1, 1]) : [];
}

/** He snores in time with the letters that rise above him. */
const snore = (risen: number): readonly Speck[] => (risen < 6 ? [[INK, 8, 8, 3, 1]] : []);

/** What moves in the face of a miner who stands or sits still; his frames have only one look. */
export function drawFace(
  ctx: CanvasRenderingContext2D,
  frame: string,
  x: number,
  feetY: number,
  age: number,
  /** Rows that the letter above him has risen. */
  risen: number,
): void {
  const specks = frame === 'front-sign' ? watch(age) : frame === 'front-sleep' ? snore(risen) : [];
  const rows = PixelFrames[frame] ?? [];
  const left = (rows[0]?.length ?? 0) / 2;
  for (const [color, column, row, width, height] of specks) {
    ctx.fillStyle = color;
    ctx.fillRect(Math.round(x + column - left), Math.round(feetY + row - rows.length), width, height);
  }
}
