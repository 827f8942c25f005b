/*
 * Checks the four digits in both hour formats and the times that a round of the demonstration runs
 * through.
 */
import { expect, test } from 'vitest';
import { digitsOf, displayTime } from './displayTime';
import { defaultParams, readSettings } from './settings';

test.each([
  [0, 5, '24', '0005'],
  [0, 5, '12', '1205'],
  [13, 7, '12', '0107'],
  [12, 40, '12', '1240'],
] as const)('%i:%i in %s hours', (hour, minute, format, digits) => {
  expect(digitsOf(new Date(2000, 0, 1, hour, minute), format).join('')).toBe(digits);
});

test('the demonstration passes the full hour 1.5 s into each round', () => {
  const at = (elapsed: number, params: object) => {
    const settings = readSettings({ ...defaultParams, mode: 'preview', previewHour: 10, demo: 'hour', ...params });
    // 1000 whole rounds of 7500 ms, so `elapsed` counts from the start of a round.
    return displayTime(settings, new Date(7500 * 1000 + elapsed))
      .toTimeString()
      .slice(0, 8);
  };
  expect([at(0, {}), at(1499, {}), at(1500, {}), at(7499, {})]).toEqual([
    '10:59:58',
    '10:59:59',
    '11:00:00',
    '11:00:05',
  ]);
  // With timeOnly the demonstration does not run: the preview's own time shows, even at a moment
  // that would otherwise read 11:00:00.
  expect(at(1500, { timeOnly: true })).toBe('10:24:00');
});
