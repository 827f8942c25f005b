/*
 * Checks the angles of the hands against values worked out by hand.
 */
import { expect, test } from 'vitest';
import { handAngles } from './handAngles';

const time = { hours: 22, minutes: 8, seconds: 30, milliseconds: 990 };

test('hour and minute hand move with the second', () => {
  const { hour, minute } = handAngles({ ...time, milliseconds: 0 }, 'quartz');
  // 8.5 minutes times 6 degrees; the hour hand stands at (10 + 8.5 / 60) * 30.
  expect(minute).toBe(51);
  expect(hour).toBe(304.25);
});

// 30.99 s tells the movements apart, and unknown ones must step like quartz.
test.each([
  ['quartz', 180],
  ['mechanical', 185.25],
  ['digital', 185.94],
  ['sundial', 180],
  [undefined, 180],
])('a second hand with the movement %s stands at %d degrees', (movement, angle) => {
  expect(handAngles(time, movement).second).toBeCloseTo(angle, 9);
});
