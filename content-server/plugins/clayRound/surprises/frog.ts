import { during } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { CENTRE } from '../round';
import type { Surprise } from '../surprise';
import { duck } from '../walkers';

type Ctx = CanvasRenderingContext2D;

const PATH = 146;
/** How far behind her it comes up, and how far before her the next time, in radians. */
const AWAY = 0.62;

/** From above, as much of it as looks out of the water; its nose up. */
function drawFrog(ctx: Ctx): void {
  line(ctx, disc(0, 3, 25, 23), 'rgba(255,255,255,.75)', 3);
  puffy(ctx, shape('M0 -17C17 -17 22 0 17 12C10 21 -10 21 -17 12C-22 0 -17 -17 0 -17Z'), '#6fbf4a', 9, 0.2);
  puffy(ctx, together(disc(-11, -9, 8), disc(11, -9, 8)), '#8bd65e', 4, 0.2);
  fill(ctx, together(disc(-11, -11, 5), disc(11, -11, 5)), '#fff8e0');
  fill(ctx, together(disc(-11, -12.5, 2.8), disc(11, -12.5, 2.8)), '#22151f');
  line(ctx, shape('M-9 3Q0 10 9 3'), '#3f7f34', 2.6);
}

/** One of her own has had enough of the boat. */
function drawDuckling(ctx: Ctx): void {
  line(ctx, disc(0, 2, 25, 23), 'rgba(255,255,255,.75)', 3);
  at(ctx, 0, 0, () => duck(ctx, '#ffe04a', '#f7c52e'), -Math.PI / 2, 0.52);
}

/** Somebody comes up behind her. She turns round, and it has gone past. */
export const slipsPast: Surprise = {
  seed: 3130,
  seconds: 5.8,
  bearing: ({ time }) => ({
    turn: Math.PI * (during(time, 1.1, 3.7, 0.35) + Math.sin(time * 9) * 0.08 * during(time, 1.5, 3, 0.3)),
    // Something was there.
    stir: time > 1.3 && time < 1.9 ? 1 : 0,
  }),
  under({ ctx, time, luck, place, figure }) {
    for (const [side, from, to] of [
      [-1, 0.2, 1.3],
      [1, 2.1, 5.5],
    ] as const) {
      const up = during(time, from, to, 0.25);
      const angle = place + side * AWAY;
      const [x, y] = [CENTRE + Math.sin(angle) * PATH, CENTRE - Math.cos(angle) * PATH];
      // It leaves a ring in the water.
      const ring = (time - to + 0.2) / 0.9;
      if (ring > 0 && ring < 1)
        line(ctx, disc(x, y, 14 + ring * 20), `rgba(255,255,255,${(0.7 * (1 - ring)).toFixed(2)})`, 3);
      if (up)
        at(
          ctx,
          x,
          y,
          () => (luck < 0.4 ? figure('duckling', 32, drawDuckling) : figure('frog', 32, drawFrog)),
          place + (side < 0 ? Math.PI / 2 : Math.PI),
          up,
        );
    }
  },
};
