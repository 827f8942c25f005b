/*
 * Draws one carp for a given moment, its head towards negative y and its tail beyond the origin.
 * Six points along a swaying spine are worked out first; fins, tail, body, patches and feelers
 * hang on them, so the whole fish bends together. Nothing is kept between calls.
 */
import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './painting';

/** A carp from above that swims away from the middle. */
export function drawFish(ctx: Ctx, now: Moment, colour: string, patch: string, phase: number): void {
  // Squaring the share keeps the nose still and gives the tail the full 13; halfway down it is
  // 0.25 * 13, about 3. The growing lag lets the bend run backwards.
  const sway = (share: number) => swing(now, 2, phase - share * 0.4) * share * share * 13;
  const spine = [0, 0.2, 0.4, 0.6, 0.8, 1].map((share) => [sway(share), -66 + share * 104] as const);
  const [neck = [0, 0], chest = [0, 0], belly = [0, 0], hip = [0, 0], root = [0, 0], end = [0, 0]] = spine;
  for (const side of [-1, 1]) {
    at(
      ctx,
      chest[0] + side * 15,
      chest[1] + 4,
      () => fill(ctx, shape('M0 0C16 0 30 14 32 30C18 28 4 18 0 0Z'), clear(colour, 0.5)),
      side < 0 ? Math.PI / 2 : 0,
      1,
      1,
    );
  }
  const body = new Path2D();
  body.moveTo(neck[0], neck[1] - 12);
  body.bezierCurveTo(neck[0] + 19, neck[1] - 6, chest[0] + 24, chest[1], belly[0] + 20, belly[1]);
  body.bezierCurveTo(hip[0] + 14, hip[1], root[0] + 7, root[1], end[0] + 4, end[1]);
  body.lineTo(end[0] - 4, end[1]);
  body.bezierCurveTo(root[0] - 7, root[1], hip[0] - 14, hip[1], belly[0] - 20, belly[1]);
  body.bezierCurveTo(chest[0] - 24, chest[1], neck[0] - 19, neck[1] - 6, neck[0], neck[1] - 12);
  const flick = swing(now, 2, phase - 0.5) * 0.5;
  at(
    ctx,
    end[0],
    end[1] - 3,
    () =>
      fill(
        ctx,
        shape('M0 0C-8 14 -24 26 -22 46C-10 40 -3 30 0 18C3 30 10 40 22 46C24 26 8 14 0 0Z'),
        clear(colour, 0.72),
      ),
    flick,
  );
  // Painted after fins and tail to hide where they join; the patches go on top.
  fill(ctx, body, colour);
  fill(ctx, disc(belly[0] + 2, belly[1] - 6, 10, 17), patch);
  fill(ctx, disc(neck[0] - 2, neck[1] + 8, 7, 8), patch);
  for (const side of [-1, 1])
    line(ctx, shape(`M${(neck[0] + side * 8).toFixed(1)} ${neck[1] - 6}q${side * 8} -6 ${side * 10} -14`), colour, 2);
}
