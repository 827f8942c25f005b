/*
 * Checks on still previews which numerals change around a full minute and which second a still
 * shows.
 */
import { expect, test } from 'vitest';
import { changeOf, showSecond } from './act';
import { readMoment } from './time';

const changesAt = (previewHour: number, previewMinute: number, previewSecond: number) => {
  const now = readMoment({ mode: 'preview', previewHour, previewMinute, previewSecond });
  return [0, 1, 2, 3].map((index) => changeOf(now, index));
};

// The four entries are the two digits of the hour and the two of the minute, null where a digit
// stays. Shortly before and after the full minute the pair is the same: 8 to 9 at both 10:18:59
// and 10:19:02.
test.each([
  ['before the full minute', 10, 18, 59, [null, null, null, [8, 9]]],
  ['after it', 10, 19, 2, [null, null, null, [8, 9]]],
  [
    'on the way to the hour',
    9,
    59,
    59,
    [
      [0, 1],
      [9, 0],
      [5, 0],
      [9, 0],
    ],
  ],
  [
    'at midnight',
    0,
    0,
    1,
    [
      [2, 0],
      [3, 0],
      [5, 0],
      [9, 0],
    ],
  ],
  ['once all has settled', 10, 19, 3, [null, null, null, null]],
] as const)('numerals change %s', (_, hour, minute, second, expected) => {
  expect(changesAt(hour, minute, second)).toEqual(expected.map((pair) => pair && { old: pair[0], fresh: pair[1] }));
});

test('a still of a full minute shows nothing of its act', () => {
  const secondAt = (previewSecond: number) => showSecond(readMoment({ mode: 'preview', previewSecond }));
  // Of these four only 0 is moved, to 3, the second at which the numerals above have settled.
  expect([0, 1, 30, 59].map(secondAt)).toEqual([3, 1, 30, 59]);
});
