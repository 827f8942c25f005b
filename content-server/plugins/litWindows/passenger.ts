import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { downward, fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';
import type { Ctx, Scene } from './building';

/** Middle of the window seat, in front on the upper deck. */
export const SEAT = [185, 138] as const;

/** It is a sleeper train, after all. */
const NAP = 6.4;
/** Seconds from its start: his eyes are shut, and the whistle wakes him. */
const [ASLEEP, WOKEN] = [1.7, 4.1];

const napAt = (now: Moment): number => sinceOf(now, 200, NAP);

/** How hard the engine whistles because of him. */
export function whistleAt(now: Moment): number {
  const since = napAt(now);
  return swell(since, WOKEN - 0.2, WOKEN + 0.6) + swell(since, WOKEN + 0.6, WOKEN + 1);
}

/** A bear in his nightcap, who wouldn't miss a thing. */
export function passenger(ctx: Ctx): void {
  const glass = box(-26, -58, 52, 116, [24, 8, 8, 8]);
  puffy(ctx, box(-31, -63, 62, 126, [29, 12, 12, 12]), '#f2b53c', 5);
  fill(ctx, glass, downward(ctx, -58, 58, '#ffe9ae', '#ffbd5c'));
  ctx.save();
  ctx.clip(glass);
  puffy(ctx, box(8, -8, 40, 80, 12), '#b8413a', 6);
  puffy(ctx, shape('M-26 66C-28 30 -16 20 0 20C18 20 26 32 26 66Z'), '#4a7fd0', 7);
  puffy(ctx, together(disc(-17, -10, 7), disc(17, -10, 7)), '#8a5430', 3, 0);
  puffy(ctx, disc(0, 4, 22, 20), '#9c6238', 7, 0.2);
  fill(ctx, disc(-5, 11, 11, 8), '#efcda0');
  fill(ctx, disc(-7, 7, 4.4, 3.2), '#3a2018');
  puffy(ctx, shape('M-20 -8C-18 -32 10 -46 30 -26C33 -20 32 -12 28 -10C25 -18 22 -18 20 -8Z'), '#e9eefc', 5, 0.2);
  line(ctx, shape('M-19 -9H20'), '#e5533d', 8);
  fill(ctx, disc(27, -7, 6), '#e5533d');
  ctx.restore();
}

function napping(ctx: Ctx, since: number): void {
  // They fall shut, open once more, and stay shut.
  const lids = since < WOKEN ? swell(since, 0, 1.2) * 0.8 + between(since, 1.2, ASLEEP) : 0;
  const isStartled = since > WOKEN && since < WOKEN + 1.7;
  const look = isStartled ? Math.sign(Math.sin((since - WOKEN) * 7.4)) * 2 : -1.4;
  for (const x of [-13, 4]) {
    fill(ctx, disc(x, 0, isStartled ? 6.2 : 4.6, isStartled ? 7.4 : 5.4), '#ffffff');
    fill(ctx, disc(x + look, 0.6, isStartled ? 2.2 : 2.8, isStartled ? 2.6 : 3.4), '#2a1620');
    if (lids > 0) fill(ctx, box(x - 6, -6.6, 12, 13.2 * Math.min(1, lids), 5), '#94592f');
    if (lids >= 1) line(ctx, shape(`M${x - 4} 1Q${x} 5 ${x + 4} 1`), '#2a1620', 2);
  }
  const breath = between(since, ASLEEP, ASLEEP + 0.5) * (0.72 - 0.28 * Math.cos((since - ASLEEP) * 5.2));
  if (since < WOKEN && breath > 0) {
    const size = 16 * breath;
    fill(ctx, disc(-9 - size * 0.6, 9 + size * 0.7, size), clear('#c9ecfb', 0.8));
    line(ctx, disc(-9 - size * 0.6, 9 + size * 0.7, size), '#ffffff', 2);
    fill(ctx, disc(-13 - size * 0.8, 5 + size * 0.5, size * 0.2), '#ffffff');
  }
  const burst = (since - WOKEN) / 0.3;
  if (burst <= 0 || burst >= 1) return;
  for (let drop = 0; drop < 6; drop += 1) {
    const far = 10 + burst * 14;
    fill(ctx, disc(-18 + Math.cos(drop * 1.05) * far, 20 + Math.sin(drop * 1.05) * far, 2.4), '#ffffff');
  }
}

export function windowSeat(ctx: Ctx, { stage, now, beat, hour, switches }: Scene): void {
  at(ctx, ...SEAT, () => {
    // Between two changes he belongs to the still picture, but the tunnel doesn't darken his lamp.
    if (switches.length > 0) stage.part('passenger', hour, 68, passenger);
    const nap = napAt(now);
    if (nap > 0) return napping(ctx, nap);
    // He looks out in front, and up to the lamps when they are about to change.
    const isUp = switches.length > 0 && beat > -1.5 && beat < 1.6;
    const look = isUp ? 2 : -1.4;
    const isBlinking = !isUp && cycle(now, 4) > 0.95;
    for (const x of [-13, 4]) {
      fill(ctx, disc(x, 0, 4.6, isBlinking ? 0.8 : 5.4), '#ffffff');
      if (!isBlinking) fill(ctx, disc(x + look, isUp ? -1.4 : 0.6, 2.8, 3.4), '#2a1620');
    }
  });
}
