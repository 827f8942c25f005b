/*
 * Carries a sample of a break forward in time and checks which of its two clocks has moved. The
 * base sample is taken at 10 and read at 12, so a free-running break goes from elapsed 4 to 6 and
 * its timer from 5 to 3.
 */
import { expect, it } from 'vitest';
import { project } from './sceneSample';

const state = {
  stage: 'active',
  elapsed: 4,
  fast: false,
  started: true,
  paused: false,
  preview: false,
  timer: 5,
} as const;

it.each([
  ['a running break', {}, { elapsed: 6, timer: 3 }],
  ['one that has not begun to dig', { started: false }, { elapsed: 4, timer: 3 }],
  ['one that is held', { paused: true }, { elapsed: 4, timer: 5 }],
  ['a held preview, which ends on time', { paused: true, preview: true }, { elapsed: 4, timer: 3 }],
  ['one at its end', { timer: 1 }, { elapsed: 6, timer: 0 }],
] as const)('carries %s two seconds on', (_, change, expected) => {
  expect(project({ at: 10, state: { ...state, ...change } }, 12)).toMatchObject(expected);
});

it('never goes back', () => {
  expect(project({ at: 10, state }, 9)).toEqual(state);
});
