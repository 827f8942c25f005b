import { between, during } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { CENTRE } from '../round';
import type { Surprise } from '../surprise';

const FEET = 100;
/** From his feet on, along the ice. */
const CRACK = shape('M0 0L16 -9L27 5L45 -5L58 8L74 -3L88 6M27 5L33 18M58 8L60 -9');
const LONG = 130;

/** From above, its mouth up. */
function drawFish(ctx: CanvasRenderingContext2D): void {
  puffy(ctx, shape('M0 -17C11 -13 14 0 9 12H-9C-14 0 -11 -13 0 -17Z'), '#ff9a3d', 6, 0.2);
  fill(ctx, together(disc(-7, -5, 4.2), disc(7, -5, 4.2)), '#ffffff');
  fill(ctx, together(disc(-7, -6, 2.2), disc(7, -6, 2.2)), '#22151f');
  fill(ctx, disc(0, -14, 3), '#a8431a');
}

/** The ice cracks. He makes himself wide and waits for it to freeze again, whoever looks out. */
export const holdsStill: Surprise = {
  seed: 216,
  seconds: 6,
  bearing: ({ time }) => ({ act: during(time, 0.5, 5.7, 0.2) }),
  under({ ctx, time, place, hour, figure }) {
    const runs = between(time, 0.3, 1.3);
    const frozen = between(time, 4.6, 5.8);
    if (!runs) return;
    // Away from the gap that tells the hour.
    const side = Math.sin(hour - place) > 0 ? -1 : 1;
    ctx.globalAlpha = 1 - frozen;
    at(
      ctx,
      CENTRE + Math.sin(place) * FEET,
      CENTRE - Math.cos(place) * FEET,
      () => {
        ctx.setLineDash([LONG * runs, LONG * 2]);
        line(ctx, CRACK, '#ffffff', 9);
        line(ctx, CRACK, '#2f7fb4', 2 + runs * 3);
        ctx.setLineDash([]);
        const up = during(time, 2, 4.3, 0.25);
        if (up)
          at(
            ctx,
            58,
            4,
            () => {
              fill(ctx, disc(0, 0, 20), '#ffffff');
              fill(ctx, disc(0, 0, 17), '#2f7fb4');
              at(ctx, 0, 0, () => figure('fish', 22, drawFish), -Math.PI / 2 + Math.sin(time * 4) * 0.25);
            },
            0,
            up,
          );
      },
      place + side * 0.5 + (side > 0 ? 0.35 : Math.PI - 0.35),
      1,
    );
    ctx.globalAlpha = 1;
  },
};
