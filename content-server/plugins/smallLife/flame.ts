/*
 * Fills one flame as a closed shape of two curves, up from a fixed foot to a swaying tip and back
 * down.
 */
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './life';

/** One tongue of fire, standing on its point. */
export function flame(
  ctx: Ctx,
  now: Moment,
  x: number,
  y: number,
  wide: number,
  tall: number,
  phase: number,
  colour: string,
  draught = 0,
): void {
  // The draught shifts the tip by a share of the height: 0.1 moves a flame 80 tall by 8.
  const lean = swing(now, 1, phase) * wide * 0.3 + swing(now, 0.5, phase * 1.7) * wide * 0.14 + draught * tall;
  const high = tall * (1 + swing(now, 0.8, phase) * 0.1);
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.bezierCurveTo(x - wide, y - high * 0.14, x - wide * 0.7, y - high * 0.56, x + lean, y - high);
  ctx.bezierCurveTo(x + wide * 0.5 + lean * 0.4, y - high * 0.62, x + wide, y - high * 0.2, x, y);
  ctx.fillStyle = colour;
  ctx.fill();
}
