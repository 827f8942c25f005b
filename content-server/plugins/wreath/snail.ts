/*
 * Draws a snail in two layers, body and then shell, which can also be drawn separately; only the
 * body depends on `beat`.
 */
import { fill, line, puffy } from '../kit/materials';
import { disc, shape } from '../kit/shapes';
import type { Ctx } from './ring';

/** From the side, on its way to the right. `beat` 1 has it stretched. */
export function snail(ctx: Ctx, beat: number): void {
  snailBody(ctx, beat);
  snailShell(ctx);
}

export function snailBody(ctx: Ctx, beat: number): void {
  // Only the front moves: `beat` 1 shifts neck, head and feelers by 4, while the tail stays at -22
  // and the shell can keep its place.
  const body = shape(`M-22 10Q-8 4 6 6L${18 + beat * 4} -10Q${27 + beat * 4} -14 ${26 + beat * 4} -4Q20 14 4 14H-20Z`);
  line(ctx, body, '#fffaf0', 5);
  line(
    ctx,
    shape(`M${20 + beat * 4} -10L${19 + beat * 4} -20M${25 + beat * 4} -9L${29 + beat * 4} -19`),
    '#5a7a3a',
    2.4,
  );
  fill(ctx, body, '#a9c46a');
}

export function snailShell(ctx: Ctx): void {
  fill(ctx, disc(-3, -3, 17.5), '#fffaf0');
  puffy(ctx, disc(-3, -3, 15), '#3f93a8', 7, 0);
  line(ctx, shape('M-3 -3Q1 -8 4 -3Q4 5 -4 5Q-13 3 -11 -6Q-7 -14 3 -12'), '#d9f0ee', 2.4);
}
