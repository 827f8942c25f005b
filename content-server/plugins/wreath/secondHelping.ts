/*
 * Plays the rabbit's meal: it looks round, takes four bites, grows fuller and fetches a new share.
 * Everything follows from `time` and `luck`, so a frame needs no earlier one.
 */
import { between, during, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { dot } from '../kit/materials';
import { at } from '../kit/shapes';
import { HOLD, rabbit, share } from './moonRabbit';
import type { Surprise } from './surprise';

/** When it takes each bite, in seconds. */
const BITES = [1, 1.45, 1.9, 2.35] as const;

/** It looks whether anybody counts, eats its share, and has another one. */
export const secondHelping: Surprise = {
  seed: 146,
  seconds: 5.8,
  paint({ ctx, time, luck, part }) {
    // The greedy one is through in half the time.
    const meal = luck < 0.5 ? time * 1.5 - 0.5 : time;
    // With the faster meal the last bite, at 2.35, falls at 1.9 seconds.
    const eaten = BITES.filter((bite) => meal > bite).length;
    const chews = during(meal, BITES[0], 3, 0.2) * Math.sin(time * 24) * 0.02;
    const full = during(time, 1.6, 5.8, 0.7) * 0.2;
    const looks = (during(time, 0, 0.9, 0.2) + during(time, 3, 3.9, 0.2)) * Math.sin(time * 7) * 0.09;
    const paint = () => part('rabbit', 72, rabbit);
    at(ctx, 0, swell(time, 4.6, 5) * -6, paint, looks, (1 + full + chews) * 1.05, (1 - chews - full * 0.3) * 1.05);
    const next = between(time, 3.9, 4.5);
    // The new share rises from below: at `next` 0.1 it is 27 too low, at 1 in place. While `next`
    // is 0 nothing is added.
    const [x, y] = [HOLD[0] * 1.05, HOLD[1] * 1.05 + (next && 1 - next) * 30];
    const bites = next ? 0 : eaten;
    const size = next || 1;
    // After four bites nothing is drawn until the new share comes.
    if (bites < BITES.length)
      at(ctx, x, y, () => part(`share ${bites}`, 76, (still) => share(still, bites)), 0, size * 1.05);
    const since = meal - (BITES[eaten - 1] ?? meal);
    // Seeded by the bite, so its crumbs keep their paths from frame to frame.
    const crumbs = chance(eaten + 2);
    if (eaten && since < 0.45)
      for (let crumb = 0; crumb < 5; crumb += 1)
        dot(ctx, 38 + (crumbs() - 0.4) * 50 * since, 8 + since * 70 * crumbs(), '#b8641c', 2.6);
  },
};
