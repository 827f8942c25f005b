/*
 * Paints a round sea in three discs, and moving arcs of light near its edge.
 */
import { darker, lighter } from '../kit/colour';
import { fill, line, paper } from '../kit/materials';
import { disc } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';
import type { Ctx } from './ground';

export function sea(ctx: Ctx, colour: string): void {
  paper(ctx, disc(242, 380, 230, 88), darker(colour, 0.2), 9);
  fill(ctx, disc(242, 372, 228, 84), colour);
  fill(ctx, disc(242, 372, 204, 70), lighter(colour, 0.3));
}

export function ripples(ctx: Ctx, now: Moment, colour: string): void {
  for (let index = 0; index < 3; index += 1) {
    const spread = cycle(now, 4, index / 3);
    // Zero at both ends of a cycle, so the jump back to the start isn't seen.
    ctx.globalAlpha = Math.sin(spread * Math.PI) * 0.8;
    const arc = new Path2D();
    arc.ellipse(242, 376, 196 + spread * 28, 62 + spread * 20, 0, 0.9 + index * 0.7, 1.45 + index * 0.7);
    line(ctx, arc, colour, 3.5);
  }
  // Whatever is drawn next on this context would otherwise be faint.
  ctx.globalAlpha = 1;
}
