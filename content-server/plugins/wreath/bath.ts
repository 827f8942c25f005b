import { between, during, swell } from '../kit/act';
import { dot, fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Ctx } from './ring';
import type { Surprise } from './surprise';

/** The glass's upper edge. */
const RIM = -29;
const SPLASH = 1.5;

/** The one that keeps suggesting lemonade. */
function drawLemon(ctx: Ctx, happy: boolean): void {
  puffy(
    ctx,
    shape(
      'M0 -25C5 -24 7 -21 9 -18C20 -13 20 14 9 19C6 22 4 24 0 25C-4 24 -6 22 -9 19C-20 14 -20 -13 -9 -18C-7 -21 -5 -24 0 -25Z',
    ),
    '#fbd02a',
    7,
    0.3,
  );
  if (happy) line(ctx, shape('M-10 -6Q-7 -11 -4 -6M4 -6Q7 -11 10 -6'), '#5a3a10', 2.6);
  else fill(ctx, together(disc(-6, -7, 2.8, 3.6), disc(6, -7, 2.8, 3.6)), '#5a3a10');
  line(ctx, shape('M-4 0Q0 5 4 0'), '#5a3a10', 2.4);
}

/** One lemon has waited long enough for somebody to make lemonade. */
export const bath: Surprise = {
  seed: 165,
  seconds: 5.8,
  paint({ ctx, time, luck, middle: [x, y], creature, part }) {
    const fly = between(time, 0.4, SPLASH);
    const leaves = between(time, 4.5, 5.5);
    const away = 1 - fly + leaves;
    // From the leaves across the ring, and back there.
    const way = luck * Math.PI * 2;
    const from = [x + Math.sin(way) * 140, y - Math.cos(way) * 140] as const;
    const bob = Math.sin(time * 5) * 2.5 * during(time, SPLASH, 4.5, 0.3);
    const dip = swell(time, SPLASH - 0.1, SPLASH + 0.7) * 22;
    creature(0, 0, swell(time, SPLASH, SPLASH + 0.5) * 0.06);
    ctx.save();
    // In the glass, only its head looks out.
    if (!away) ctx.clip(box(-60, RIM - 60, 120, 64));
    at(
      ctx,
      9 + (from[0] - 9) * away,
      RIM - 2 + (from[1] - RIM) * away - Math.sin(away * Math.PI) * 46 + bob + dip,
      () => part(away ? 'jumper' : 'bather', 30, (still) => drawLemon(still, !away)),
      away * 7,
      Math.min(1, (1 - away) * 4),
    );
    ctx.restore();
    for (const [begins, strength] of [
      [SPLASH, 1],
      [4.5, 0.6],
    ] as const) {
      const since = (time - begins) / 0.8;
      if (since < 0 || since > 1) continue;
      for (let drop = 0; drop < 9; drop += 1) {
        const side = drop / 4 - 1;
        dot(
          ctx,
          side * (14 + since * 44),
          RIM - Math.sin(since * 2.7) * (30 + (drop % 3) * 14) * strength + since * 22,
          '#ffdd45',
          4.4 * (1 - since),
        );
      }
    }
  },
};
