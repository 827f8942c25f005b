/*
 * Checks when a preview's exit has to become a fast one.
 */
import { expect, it } from 'vitest';
import { type BreakMoment, isLate, previewTimes } from './breakTiming';

const moment = (changes: Partial<BreakMoment>): BreakMoment => ({
  phase: 'uncover',
  started: true,
  isPatient: false,
  paused: false,
  elapsed: 0,
  duration: 8,
  maxDelay: 0.6,
  ...changes,
});

it.each<[string, number, Partial<BreakMoment>, boolean]>([
  ['began on time', 0, {}, false],
  ['began a moment late', 0.02, {}, false],
  ['began a moment early', -0.02, {}, false],
  ['waited for somebody who held the miner', 1, {}, true],
  ['waits for him still', 0, { paused: true }, true],
])('an exit from a preview that %s', (_how, lateness, changes, isHurried) => {
  const { uncover, lastCall } = previewTimes(30, moment({}));
  // The 30 cancels out: the exit has the fast exit's length plus `lateness` left. The margin is
  // 0.05, so 0.02 passes and 1 doesn't; while paused, even 0 is late.
  expect(isLate(moment({ elapsed: lastCall - uncover - lateness, ...changes }))).toBe(isHurried);
});
