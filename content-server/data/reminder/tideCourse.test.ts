/*
 * Checks the timeline of the tide with plain numbers, without canvas or clock. Each row of the
 * table lays a partial state over `calm` and names the phase and water level expected after the
 * given seconds.
 */
import { expect, test } from 'vitest';
import { standingOf, type TideState } from './tideCourse';

/**
 * With these values half the rise is reached at 0.3 + 10 / 2 = 5.3 seconds, and rest begins at 10
 * + 0.6. The slow fall takes 10 / 2 = 5 seconds.
 */
const init = { key: 'scene-tide', primary: true, delay: 0.3, maxDelay: 0.6, duration: 10, maxFps: 60 };
const calm = { elapsed: 0, timer: 60, fast: false, started: true, paused: false, epoch: 1 };

test.each<[string, Partial<TideState> & Pick<TideState, 'stage'>, number, number, string, number]>([
  ['waits for the clock of the break', { stage: 'active', started: false }, 5, 0, 'cover', 0],
  ['starts late on this display', { stage: 'active' }, 5.3, 0, 'cover', 0.5],
  ['stands still while paused', { stage: 'active', elapsed: 5.3, paused: true }, 4, 0, 'cover', 0.5],
  ['waits for the last display', { stage: 'active' }, 10.5, 0, 'cover', 1],
  ['rests on all displays at once', { stage: 'active' }, 10.7, 0, 'rest', 1],
  ['falls slowly after the rest', { stage: 'exit' }, 2.8, 1, 'uncover', 0.5],
  ['falls fast on a skip', { stage: 'exit', fast: true }, 0.35, 1, 'fastUncover', 0.5],
  ['falls fast from halfway up', { stage: 'exit' }, 0.35, 0.6, 'fastUncover', 0.3],
  ['says goodbye', { stage: 'exit' }, 5.7, 1, 'bye', 0],
  ['is over', { stage: 'exit' }, 8.7, 1, 'idle', 0],
])('the tide %s', (_what, state, passed, reached, phase, level) => {
  // `reached` scales the fall: 0.35 of 0.7 seconds from a level of 0.6 leaves 0.3.
  const standing = standingOf(init, { ...calm, ...state }, passed, reached);
  expect(standing.phase).toBe(phase);
  expect(standing.level).toBeCloseTo(level);
});

test('a preview counts on while it is held, a break does not', () => {
  const held: TideState = { ...calm, stage: 'active', paused: true };
  expect(standingOf(init, held, 4, 0).timer).toBe(60);
  expect(standingOf(init, { ...held, preview: true }, 4, 0).timer).toBe(56);
});
