import { between, during } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { onRound } from '../round';
import type { Surprise } from '../surprise';

/** How far out the other ant walks: in the picture's corners there is room for it. */
const OUTSIDE = 262;
const [COMES, GOES] = [0.3, 4.6];

/** From above, heading up. */
function drawOther(ctx: CanvasRenderingContext2D, feel: number, pace: number): void {
  for (const side of [-1, 1])
    for (const [index, y] of [-4, 3, 10].entries()) {
      const step = Math.sin((pace + index / 3 + side / 4) * Math.PI * 2) * 4;
      line(
        ctx,
        shape(
          `M0 ${y}L${side * 11} ${(y - 5 + index * 5 + step * 0.4).toFixed(1)}L${side * 20} ${(y - 8 + index * 9 + step).toFixed(1)}`,
        ),
        '#2b1512',
        2.8,
      );
    }
  line(
    ctx,
    shape(`M-3 -20L-10 -28L${(-9 - feel * 5).toFixed(1)} -37M3 -20L10 -28L${(9 + feel * 5).toFixed(1)} -37`),
    '#2b1512',
    2.4,
  );
  puffy(ctx, disc(0, 17, 9.5, 13), '#6b2f22', 5);
  puffy(ctx, disc(0, 1, 6.5, 7.5), '#6b2f22', 4);
  puffy(ctx, disc(0, -14, 9.5), '#7d3b2c', 5);
  fill(ctx, together(disc(-4.5, -18, 3), disc(4.5, -18, 3)), '#fff6ea');
  fill(ctx, together(disc(-4.5, -19, 1.5), disc(4.5, -19, 1.5)), '#22151f');
}

/** Another ant looks by. Ours is a melon seed until it has gone. */
export const playsSeed: Surprise = {
  seed: 1189,
  seconds: 5.4,
  bearing: ({ time }) => ({ act: during(time, 0.7, 5.4, 0.35) }),
  under({ ctx, time, luck, place, figure }) {
    // Never in the corner next to ours.
    const corner = (Math.floor((place / Math.PI) * 2) + (luck < 0.5 ? 1.5 : 2.5)) * (Math.PI / 2);
    const out = during(time, COMES, GOES, 0.7);
    if (!out) return;
    ctx.save();
    // It comes out from under the melon.
    ctx.globalCompositeOperation = 'destination-over';
    const away = OUTSIDE - (1 - out) * 90;
    const look = Math.sin((time - 1) * 2.2) * during(time, 1, 3.9, 0.4);
    const step = out < 1 ? Math.floor(time * 12) % 4 : 0;
    const feel = Math.floor(time * 5) % 2;
    at(
      ctx,
      ...onRound(corner, away),
      () => figure(`other ${feel}${step}`, 44, (pen) => drawOther(pen, feel, step / 4)),
      corner + Math.PI * between(time, 0.8, 1.2) + look * 0.6,
      1.15,
    );
    ctx.restore();
  },
};
