/*
 * Checks at which second the light steps to its next quarter, and that `lightShare` starts from 0
 * at each step.
 */
import { expect, test } from 'vitest';
import { lightHour, lightShare } from './daylight';
import { lightOf } from './heavens';
import type { Moment } from './time';

test.each([
  ['just before midnight', 86_399, 23.75],
  ['at midnight', 0, 23.75],
  ['half a minute past midnight', 30, 0],
  ['at a full quarter', 9 * 3600 + 900, 9],
  ['half a minute past it', 9 * 3600 + 930, 9.25],
])('the light %s', (_, time, hour) => expect(lightHour(time)).toBe(hour));

test('every new light begins at nothing and has come after a second', () => {
  const looks = (time: number) => [lightHour(time), lightOf({ time } as Moment).tint].join();
  const steps = Array.from({ length: 2880 }, (_, half) => half * 30).filter((time) => looks(time) !== looks(time - 1));
  // `lightHour` alone steps 96 times a day; more than that proves that the separate steps of
  // `lightOf` were found too. The set then folds equal courses into one.
  expect(steps.length).toBeGreaterThan(96);
  expect(new Set(steps.map((time) => [0, 0.5, 1].map((later) => lightShare(time + later)).join()))).toEqual(
    new Set(['0,0.5,1']),
  );
});
