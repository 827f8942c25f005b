/*
 * Checks which frames the limiter lets through at given times.
 */
import { expect, it } from 'vitest';
import { createFrameLimiter, pilotMaxFps } from './frameLimiter';

const SLOT = 1000 / pilotMaxFps;

it('lets a frame through that is a little early, and keeps the beat', () => {
  const limiter = createFrameLimiter(pilotMaxFps);
  const due = [0, SLOT - 0.6, SLOT - 0.4, 2 * SLOT - 0.6, 2 * SLOT].map((ms) => limiter.due(ms));
  expect(due).toEqual([true, false, true, false, true]);
});

it('begins a new beat after a pause', () => {
  const limiter = createFrameLimiter(60);
  limiter.due(0);
  expect([1005, 1006, 1005 + 1000 / 60].map((ms) => limiter.due(ms))).toEqual([true, false, true]);
});
