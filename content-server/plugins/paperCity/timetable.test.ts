import { expect, test } from 'vitest';
import type { Digits } from '../kit/time';
import { moonAge } from './sky';
import { handAt, type Turn, towerAt } from './timetable';
import { trainAt } from './train';

const digitsAt = (minutes: number): Digits => {
  const [hour, minute] = [Math.floor(minutes / 60) % 24, minutes % 60];
  return [Math.floor(hour / 10), hour % 10, Math.floor(minute / 10), minute % 10];
};
const turnAt = (hour: number, minute: number, second: number): Turn => {
  const now = hour * 60 + minute;
  return { minute, second, before: digitsAt(now + 1439), digits: digitsAt(now), after: digitsAt(now + 1) };
};
const PLACES = [82, 170, 310, 398];
const uprightAt = (turn: Turn) => PLACES.map((x, index) => towerAt(index, x, turn).upright);

test.each([
  ['between two minutes', turnAt(10, 8, 30), [1, 1, 1, 1]],
  ['just before a minute, the numeral that changes lies down', turnAt(10, 8, 59.95), [1, 1, 1, 0]],
  ['before the tens change, two do', turnAt(10, 9, 59.95), [1, 1, 0, 0]],
  ['a second later all stand again', turnAt(10, 10, 1), [1, 1, 1, 1]],
  ['before the hour, the hand has folded those that change', turnAt(10, 59, 59.95), [1, 0, 0, 0]],
  ['after the hour, it has pulled them up', turnAt(11, 0, 3), [1, 1, 1, 1]],
])('%s', (_name, turn, expected) => {
  for (const [index, upright] of uprightAt(turn).entries()) expect(upright).toBeCloseTo(expected[index] ?? 1, 1);
});

test('at the turn of the hour no tower moves before the finger is over it', () => {
  for (let time = -3; time < 3; time += 1 / 15) {
    const turn = time < 0 ? turnAt(9, 59, 60 + time) : turnAt(10, 0, time);
    const finger = handAt(time)?.x ?? Number.NaN;
    for (const [index, upright] of uprightAt(turn).entries()) {
      const x = PLACES[index] ?? 0;
      if (time < 0 && finger > x + 1) expect(upright).toBe(1);
      if (time > 0 && finger < x - 1) expect(upright).toBe(0);
    }
  }
});

test('the train stands at its stop while the preview clip is taken, and goes round in a minute without a jump', () => {
  expect(trainAt(36)).toBe(trainAt(40));
  for (let second = 0; second < 60; second += 0.1) {
    const step = trainAt(second + 0.1) - trainAt(second);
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
  const away = Math.abs(moonAge(Date.parse(time)) - age);
  // The real month is up to half a day longer or shorter than the mean one.
  expect(Math.min(away, 1 - away)).toBeLessThan(0.03);
});
