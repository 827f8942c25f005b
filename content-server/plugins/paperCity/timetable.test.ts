/*
 * Checks the timing of the paper city as plain numbers, without a canvas: the numerals around a
 * change of minute or hour, the hand's sweep, the train's round and the age of the moon. Helpers
 * turn a clock time into the `Turn` that `towerAt` expects.
 */
import { expect, test } from 'vitest';
import type { Digits } from '../kit/time';
import { moonAge } from './sky';
import { handAt, type Turn, towerAt } from './timetable';
import { trainAt } from './train';

const digitsAt = (minutes: number): Digits => {
  const [hour, minute] = [Math.floor(minutes / 60) % 24, minutes % 60];
  return [Math.floor(hour / 10), hour % 10, Math.floor(minute / 10), minute % 10];
};
/**
 * A day less one minute is added instead of taking one off, so 0:00 gives 23:59 and not a negative
 * time.
 */
const turnAt = (hour: number, minute: number, second: number): Turn => {
  const now = hour * 60 + minute;
  return { minute, second, before: digitsAt(now + 1439), digits: digitsAt(now) };
};
const PLACES = [82, 170, 310, 398];
const towersAt = (turn: Turn) => PLACES.map((x, index) => towerAt(index, x, turn));

// At 10:09:00 the old 8 has not begun to fold; 1.1 seconds is just past the 0.3 + 0.75 that
// folding and rising take.
test.each([
  ['to its last moment a minute stands', turnAt(10, 8, 59.99), '1008'],
  ['and in the first of the next', turnAt(10, 9, 0), '1008'],
  ['then that one is up', turnAt(10, 9, 1.1), '1009'],
  ['so are two numerals that change', turnAt(10, 10, 1.1), '1010'],
  ['before the hour the hand only waits', turnAt(10, 59, 59.99), '1059'],
  ['after it, it has pulled up those that change', turnAt(11, 0, 2.1), '1100'],
])('%s', (_name, turn, expected) => {
  const towers = towersAt(turn);
  expect(towers.map(({ digit }) => digit).join('')).toBe(expected);
  for (const { upright } of towers) expect(upright).toBe(1);
});

test('at the turn of the hour no tower moves before the finger is over it', () => {
  for (let time = 0; time < 2; time += 1 / 15) {
    const finger = handAt(time)?.x ?? Number.NaN;
    // Without a hand the finger is NaN, the comparison fails and nothing is checked.
    for (const [index, { upright }] of towersAt(turnAt(10, 0, time)).entries())
      if (finger < (PLACES[index] ?? 0) - 1) expect(upright).toBe(1);
  }
});

test('the train stands at its stop while the preview clip is taken, and goes round in a minute without a jump', () => {
  expect(trainAt(36)).toBe(trainAt(40));
  for (let second = 0; second < 60; second += 0.1) {
    const step = trainAt(second + 0.1) - trainAt(second);
    // The tiny negative bound allows for rounding while the train rests.
    expect(step >= -1e-9 && step < 0.01, `at ${second}`).toBe(true);
  }
  expect(trainAt(59.999)).toBeCloseTo(1, 5);
});

test.each([
  ['2025-05-12T16:56Z', 0.5],
  ['2025-05-27T03:02Z', 1],
  ['2026-01-03T10:03Z', 0.5],
  ['2026-01-18T19:52Z', 0],
])('the moon of %s', (time, age) => {
  // Age runs in a circle: 0.98 is only 0.02 away from 0, hence the smaller of both ways round.
  const away = Math.abs(moonAge(Date.parse(time)) - age);
  // The real month is up to half a day longer or shorter than the mean one.
  expect(Math.min(away, 1 - away)).toBeLessThan(0.03);
});
