import { between, swell } from '../kit/act';
import { APART, sinceOf } from '../kit/occasion';
import type { Pixels } from '../kit/pixels';
import type { Moment } from '../kit/time';

const COLOURS = { e: '#1e1532', s: '#d9803c', d: '#8a4526', b: '#f2cf8f' } as const;

/** Heading right with its feelers out, and at home. */
const OUT = ['......e.e', '.sss..b.b', 'sdddsbbbb', 'sdsdsbbb.', 'sdddsbbb.', 'bbbbbbbb.'] as const;
const IN = ['.ssss.', 'sdddds', 'sdssds', 'sdddds', '.ssss.'] as const;

/** When it has come to the flower, and when the robot puts its foot down. */
const [CLOSE, STAMP] = [2.5, 3.4] as const;

/** Seconds since a snail has thought of salad, or 0. */
export const snailAt = (now: Moment): number => sinceOf(now, 195, 6, APART);

export const isAlarm = (second: number): boolean => second > 1.6 && second < STAMP + 0.4;

/** Pixels between the foot and the ground. */
export const footAt = (second: number): number =>
  Math.round((between(second, CLOSE, 3.1) - between(second, STAMP - 0.07, STAMP)) * 4);

/** Up the pot and along its rim, then head over heels down again and away behind the foot. */
export function drawSnail(p: Pixels, second: number): void {
  if (second > STAMP) {
    const hop = Math.round(swell(second, STAMP, STAMP + 0.35) * 5);
    const fall = between(second, STAMP + 0.3, STAMP + 0.7);
    const away = between(second, STAMP + 0.7, STAMP + 1.5);
    if (away < 1)
      p.sprite(IN, 58 - fall * 5 - away * 14, 60 - hop + fall ** 2 * 11, COLOURS, Math.floor(second * 8) % 2 > 0);
    return;
  }
  const up = between(second, 0.1, 1.4);
  const along = between(second, 1.4, CLOSE);
  const creep = along > 0 && along < 1 && Math.floor(second * 5) % 2 ? 1 : 0;
  p.within(0, 0, 80, 65, () => p.sprite(OUT, 54 + along * 3 + creep, 66 - Math.round(up * 7), COLOURS));
}
