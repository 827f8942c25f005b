/*
 * Draws a butterfly and a ladybird around 0, 0, seen from above, for the rings to use as guides.
 * `beat` is all that moves them, and a pale rim sets them off from the ground.
 */
import { clear, darker, lighter } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import type { Ctx } from './ring';

const RIM = '#fffaf0';

/** From above, its head up. `beat` 1 has the wings wide open. */
export function butterfly(ctx: Ctx, colour: string, beat: number): void {
  const wings = shape('M2 -2C6 -24 28 -28 29 -14C30 -4 18 0 10 2C24 4 24 20 14 20C6 20 2 10 2 4Z');
  // One wing shape serves both sides, since a negative width mirrors it. The width goes from 0.55
  // at `beat` 0 to 1 at `beat` 1.
  for (const side of [-1, 1])
    at(
      ctx,
      0,
      0,
      () => {
        line(ctx, wings, RIM, 5);
        fill(ctx, wings, colour);
        fill(ctx, together(disc(20, -14, 4.4), disc(14, 12, 3.4)), clear(lighter(colour, 0.75), 0.9));
      },
      0,
      side * (0.55 + beat * 0.45),
      1,
    );
  // The body comes after the wings to cover the seam between them.
  line(ctx, shape('M0 -10V12'), darker(colour, 0.75), 5);
  line(ctx, shape('M-1 -12Q-3 -20 -8 -22M1 -12Q3 -20 8 -22'), darker(colour, 0.75), 1.6);
}

/** From above, its head up. */
export function ladybird(ctx: Ctx, beat: number): void {
  // Left and right step against each other: as `beat` rises, the left front foot goes from -9 to
  // -5 and the right one from -5 to -9. The middle legs keep still.
  line(ctx, shape(`M-12 -6L-19 ${-9 + beat * 4}M-13 2H-21M-12 9L-19 ${14 - beat * 4}`), '#2b1a1a', 2.4);
  line(ctx, shape(`M12 -6L19 ${-5 - beat * 4}M13 2H21M12 9L19 ${10 + beat * 4}`), '#2b1a1a', 2.4);
  fill(ctx, disc(0, 0, 17.5, 19.5), RIM);
  fill(ctx, disc(0, -12, 9, 7), '#2b1a1a');
  puffy(ctx, disc(0, 2, 15, 16), '#e23a2a', 6, 0);
  line(ctx, shape('M0 -13V17'), '#2b1a1a', 1.8);
  fill(ctx, together(disc(-7, -3, 3), disc(7, -3, 3), disc(-6, 8, 2.8), disc(6, 8, 2.8)), '#2b1a1a');
}
