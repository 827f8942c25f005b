/*
 * Samples one hour of occasions to check how many come, how unevenly, and that stills get none.
 */
import { expect, test } from 'vitest';
import { occasionOf } from './occasion';
import type { Moment } from './time';

const STEP = 0.25;

/** The times of an hour at which something begins that takes two seconds, and how long each is there. */
function hourOf(seed: number, isStill = false) {
  const starts: number[] = [];
  let length = 0;
  let last = 1;
  for (let time = 10 * 3600; time < 11 * 3600; time += STEP) {
    // An absent occasion counts as share 1, which a present one never reaches, so any drop in
    // share marks a start.
    const { share = 1 } = occasionOf({ time, isStill } as Moment, seed, 2) ?? {};
    if (share < last) starts.push(time);
    if (share < 1) length += STEP;
    last = share;
  }
  return { starts, length };
}

test('comes at uneven times, whole, and leaves the full minute alone', () => {
  const { starts, length } = hourOf(3);
  const gaps = starts.slice(1).map((start, index) => start - (starts[index] ?? 0));
  // 53 free seconds at 18 apart round to 3 places a minute, so 180 an hour; at 2 seconds each they
  // last 360.
  expect(starts.length).toBe(180);
  expect(length).toBe(360);
  expect(Math.min(...gaps)).toBeLessThan(8);
  expect(Math.max(...gaps)).toBeGreaterThan(28);
  expect(starts.filter((start) => start % 60 < 4 || start % 60 > 55)).toEqual([]);
  expect(hourOf(4).starts).not.toEqual(starts);
});

test('never comes on a still', () => {
  expect(hourOf(3, true).starts).toEqual([]);
});
