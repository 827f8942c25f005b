import { POSTER_FACE } from './fonts';
import { fill } from './materials';
import { at, disc, together } from './shapes';
import type { Moment } from './time';

interface Place {
  /** Middle of the line and its foot. */
  readonly x: number;
  readonly y: number;
  readonly size: number;
  readonly colour: string;
}

/** Hour and minute in the poster face. `turn` is how far a change has come: a numeral that changes rolls over. */
export function printTime(ctx: CanvasRenderingContext2D, now: Moment, { x, y, size, colour }: Place, turn = 1): void {
  ctx.save();
  ctx.font = `${size}px ${POSTER_FACE}`;
  ctx.textAlign = 'center';
  ctx.fillStyle = colour;
  for (const [index, place] of [-1.72, -0.66, 0.66, 1.72].entries()) {
    const rolls = now.digits[index] !== now.before[index] && turn < 1;
    const digit = rolls && turn < 0.5 ? now.before[index] : now.digits[index];
    const tall = rolls ? Math.max(0.02, Math.abs(Math.cos(turn * Math.PI))) : 1;
    const middle = size * 0.43;
    at(ctx, x + place * size * 0.58, y - middle, () => ctx.fillText(String(digit), 0, middle), 0, 1, tall);
  }
  fill(ctx, together(disc(x, y - size * 0.58, size * 0.064), disc(x, y - size * 0.22, size * 0.064)), colour);
  ctx.restore();
}
