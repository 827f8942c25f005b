import { between, during, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { dot, fill } from '../kit/materials';
import { at, disc } from '../kit/shapes';
import { mooncake } from './mooncake';
import type { Ctx } from './ring';
import type { Surprise } from './surprise';

/** Where its mouth is. */
const MOUTH = [25, 8] as const;
/** When it takes each bite, in seconds. */
const BITES = [1.3, 1.8, 2.3, 2.8] as const;

function drawRest(ctx: Ctx, bites: number): void {
  mooncake(ctx);
  ctx.globalCompositeOperation = 'destination-out';
  for (let bite = 0; bite < bites; bite += 1) {
    const angle = Math.PI + (bite - 1) * 0.8;
    const out = bite === 2 ? 16 : 26;
    fill(ctx, disc(Math.cos(angle) * out, Math.sin(angle) * out, 15), '#000000');
  }
}

/** It looks whether anybody counts, and has another piece. */
export const secondHelping: Surprise = {
  seed: 146,
  seconds: 5.8,
  paint({ ctx, time, luck, creature, part }) {
    // Two pieces take it hardly longer than one.
    const isGreedy = luck < 0.5;
    const second = isGreedy && time > 2.4;
    const meal = second ? (time - 2.4) * 1.3 + 0.5 : time * (isGreedy ? 1.3 : 1);
    const eaten = BITES.filter((bite) => meal > bite).length;
    const chews = during(meal, BITES[0], 3.6, 0.2) * Math.sin(time * 24) * 0.02;
    // Round and content for a while.
    const full = during(time, 2.2, 5.8, 0.6) * (isGreedy ? 0.26 : 0.16);
    const looks = during(time, 0, 1, 0.2) * Math.sin(time * 7) * 0.09;
    creature(0, swell(time, 4.9, 5.3) * -6, looks, 1 + full + chews, 1 - chews - full * 0.3);
    if (eaten === BITES.length) return;
    const up = between(meal, 0.5, 1);
    at(
      ctx,
      MOUTH[0] + 22,
      MOUTH[1] + 6 + (1 - up) * 24,
      () => part(`piece ${eaten}`, 34, (still) => drawRest(still, eaten)),
      0.1,
      up * 0.8,
    );
    const since = meal - (BITES[eaten - 1] ?? meal);
    const next = chance(eaten + 2);
    if (eaten && since < 0.45)
      for (let crumb = 0; crumb < 5; crumb += 1)
        dot(ctx, MOUTH[0] + 8 + (next() - 0.4) * 50 * since, MOUTH[1] + 8 + since * 70 * next(), '#b8641c', 2.6);
  },
};
