/*
 * Draws brief guests whose places follow from the minute and second alone: each has a short window
 * of time that is turned into a point on its path, so nothing is remembered between frames.
 */
import type { Pixels } from '../kit/pixels';
import type { Moment } from '../kit/time';
import { HORIZON } from './sea';

const FISH = ['f..ff..', 'ffffkf.', 'f..ff..'];
const COW = [
  '..........k.k..',
  'k........kkkk..',
  '.kkkwwwkkkwkwk.',
  '.kkwwwwwkkwwwpp',
  '.kwwwkkwwkkwwpp',
  '..wwkkkwwkk....',
  '..kkpp.kkk.....',
  '.kk.....kk.....',
  '.k.......k.....',
];

/** Once a minute a fish, once an hour what the nursery rhyme promises, now and then a falling star. */
export function drawVisitors(p: Pixels, now: Moment): void {
  const second = now.time % 60;
  const fish = second - 37.3;
  if (fish > 0 && fish < 1.3) {
    const up = Math.sin((fish / 1.3) * Math.PI) * 13;
    p.sprite(FISH, 62 + fish * 12, HORIZON + 13 - up, { f: '#bfe4ff', k: '#1d1440' });
  }
  // The fish is seven pixels wide, so its middle starts at 65 and comes down near 81, 1.3 seconds
  // later.
  for (const [since, x] of [
    [fish, 65],
    [fish - 1.3, 81],
  ] as const) {
    if (since <= 0 || since > 0.4) continue;
    for (const side of [-1, 1]) p.box(x + side * (2 + since * 5), HORIZON + 11 - since * 6, 1, 1, '#dff6ff');
  }
  const cow = (second - 22) / 5;
  if (now.minute === 22 && cow > 0 && cow < 1) {
    const y = 52 - Math.sin(cow * Math.PI) * 50;
    p.sprite(COW, -14 + cow * 112, y, { w: '#d98450', k: '#4a1f36', p: '#ffc9b0' });
  }
  const star = second - 44;
  // Minutes 3, 10, 17 and so on up to 59, at second 44. This leaves the function, so other
  // visitors have to be drawn before it.
  if (now.minute % 7 !== 3 || star < 0 || star > 0.8) return;
  for (let tail = 0; tail < 7; tail += 1) {
    p.box(92 - star * 26 + tail, 6 + star * 20 - tail * 0.8, 1, 1, tail < 2 ? '#ffffff' : '#8a84d8');
  }
}
