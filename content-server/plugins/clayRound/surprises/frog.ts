import { during } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { inFile } from '../ducklings';
import { onRound } from '../round';
import type { Surprise } from '../surprise';

type Ctx = CanvasRenderingContext2D;

const PATH = 152;

/** From above, as much of it as looks out of the water; its nose up. */
function drawFrog(ctx: Ctx): void {
  line(ctx, disc(0, 3, 25, 23), 'rgba(255,255,255,.75)', 3);
  puffy(ctx, shape('M0 -17C17 -17 22 0 17 12C10 21 -10 21 -17 12C-22 0 -17 -17 0 -17Z'), '#6fbf4a', 9, 0.2);
  puffy(ctx, together(disc(-11, -9, 8), disc(11, -9, 8)), '#8bd65e', 4, 0.2);
  fill(ctx, together(disc(-11, -11, 5), disc(11, -11, 5)), '#fff8e0');
  fill(ctx, together(disc(-11, -12.5, 2.8), disc(11, -12.5, 2.8)), '#22151f');
  line(ctx, shape('M-9 3Q0 10 9 3'), '#3f7f34', 2.6);
}

/** Somebody has joined the file. She turns round, and all are ducklings. */
export const slipsPast: Surprise = {
  seed: 3130,
  seconds: 5.8,
  bearing: ({ time }) => ({
    turn: Math.PI * (during(time, 1.5, 3.7, 0.35) + Math.sin(time * 9) * 0.08 * during(time, 1.9, 3.2, 0.3)),
    // Something was there.
    stir: time > 1.7 && time < 2.3 ? 1 : 0,
  }),
  under({ ctx, time, place, figure }) {
    const angle = place - inFile(3) - 0.04;
    const [x, y] = onRound(angle, PATH);
    for (const [from, to] of [
      [0.2, 1.8],
      [3.6, 5.5],
    ] as const) {
      const up = during(time, from, to, 0.25);
      // It leaves a ring in the water.
      const ring = (time - to + 0.2) / 0.5;
      if (ring > 0 && ring < 1)
        line(ctx, disc(x, y, 14 + ring * 20), `rgba(255,255,255,${(0.7 * (1 - ring)).toFixed(2)})`, 3);
      if (up) at(ctx, x, y, () => figure('frog', 32, drawFrog), angle + Math.PI / 2 + Math.sin(time * 5) * 0.2, up);
    }
  },
};
