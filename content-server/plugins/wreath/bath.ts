/*
 * Animates a lemon that leaps from the leaves into the middle of the ring, floats there and leaps
 * back. Elapsed time drives one number for how far away it is, on which position, size, turn and
 * face depend; nothing is remembered between calls.
 */
import { between, swell } from '../kit/act';
import { dot, fill, line, puffy } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import type { Ctx } from './ring';
import type { Surprise } from './surprise';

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
  paint({ ctx, time, luck, hand, creature, part }) {
    // 1 is out in the leaves, 0 in the glass: it falls to 0 between 0.4 and 1.5 seconds and climbs
    // back between 4.5 and 5.5.
    const away = 1 - between(time, 0.4, SPLASH) + between(time, 4.5, 5.5);
    creature(0, 0, 0, 1 + swell(time, SPLASH, SPLASH + 0.5) * 0.08, 1 + swell(time, SPLASH, SPLASH + 0.5) * 0.08);
    // From the leaves across the ring, and back there; in the glass it leaves the straw its side.
    const way = hand + Math.PI + (luck - 0.5) * 2;
    const drift = hand + Math.PI + Math.sin(time * 1.6) * 0.3;
    const [x, y] = [Math.sin(drift) * 21, -Math.cos(drift) * 21];
    const size = 1 + Math.sin(Math.min(1, away) * Math.PI) * 0.5 - swell(time, SPLASH - 0.1, SPLASH + 0.5) * 0.25;
    // The position blends from the floating spot to a point 140 out. Over the last quarter of the
    // way the lemon shrinks to nothing: at 0.9 away that factor is 0.4.
    at(
      ctx,
      x + (Math.sin(way) * 140 - x) * away,
      y + (-Math.cos(way) * 140 - y) * away,
      () => part(away ? 'jumper' : 'bather', 30, (still) => drawLemon(still, !away)),
      away * 7 + Math.sin(time * 3) * 0.12,
      Math.min(1, (1 - away) * 4) * size * 0.85,
    );
    for (const [begins, strength] of [
      [SPLASH, 1],
      [4.5, 0.6],
    ] as const) {
      // Each splash lasts 0.8 seconds; its drops start 30 out and shrink to nothing as they fly.
      const since = (time - begins) / 0.8;
      if (since < 0 || since > 1) continue;
      for (let drop = 0; drop < 9; drop += 1) {
        const out = 30 + since * (34 + (drop % 3) * 12) * strength;
        const side = (drop / 9) * Math.PI * 2;
        dot(ctx, Math.sin(side) * out, -Math.cos(side) * out, '#ffd21f', 5 * (1 - since));
      }
    }
  },
};
