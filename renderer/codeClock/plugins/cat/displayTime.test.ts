/*
 * Checks how a time splits into four digits, where a 12-hour clock leaves the leading zero out as
 * null, and how the demonstration loops.
 */
import { expect, test } from 'vitest';
import { demoTime } from '../shared/demoTime';
import { digitsOf } from './displayTime';

test.each([
  ['09:05', '12', [null, 9, 0, 5]],
  ['09:05', '24', [0, 9, 0, 5]],
  ['00:30', '12', [1, 2, 3, 0]],
  ['13:07', '12', [null, 1, 0, 7]],
  ['23:45', '24', [2, 3, 4, 5]],
] as const)('%s reads well on a %s-hour clock', (time, format, expected) => {
  expect(digitsOf(new Date(`2025-05-14T${time}`), format)).toEqual(expected);
});

test('the demonstration plays the turn of the hour over and over', () => {
  const time = new Date(2025, 4, 14, 10, 8, 36);
  // 7500 * 1000 is a whole number of rounds, so `ms` counts from a round's start; at 7500 the next
  // round begins.
  const shown = [0, 1499, 1500, 7499, 7500].map((ms) => {
    const moment = demoTime(time, new Date(7500 * 1000 + ms));
    return [moment.getHours(), moment.getMinutes(), moment.getSeconds() + moment.getMilliseconds() / 1000];
  });
  expect(shown).toEqual([
    [10, 59, 58.5],
    [10, 59, 59.999],
    [11, 0, 0],
    [11, 0, 5.999],
    [10, 59, 58.5],
  ]);
});
