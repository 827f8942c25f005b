/*
 * Checks the number of bites on known moon dates, and that the fish's pose changes smoothly over
 * time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readMoment } from '../kit/time';
import { bitesAt } from './moon';
import { poseAt } from './swim';

// Faking just the date leaves real timers running while the tests set the clock.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

test.each([
  ['2025-05-12T17:00Z', 'full moon', 0],
  ['2025-05-14T08:00Z', 'two nights later', 2],
  ['2025-05-27T03:00Z', 'new moon', 13],
  ['2025-06-11T08:00Z', 'the next full moon', 0],
])('%s, %s: %d bites are missing', (date, _, bites) => {
  expect(bitesAt(Date.parse(date))).toBe(bites);
});

test('the fish swims on without a jump, whatever the minute', () => {
  const mouthful = { second: 0, x: -60, y: -35, heading: -2.6 };
  // Starts three minutes before a full hour, so the six minutes of steps also cross the change of
  // hour.
  const start = new Date(2025, 4, 14, 10, 57, 0).getTime();
  const at = (tenth: number) => {
    vi.setSystemTime(start + tenth * 100);
    return poseAt(readMoment({}), mouthful);
  };
  const moves: number[] = [];
  const turns: number[] = [];
  let last = at(0);
  for (let tenth = 1; tenth < 6 * 600; tenth += 1) {
    const pose = at(tenth);
    const turned = pose.heading - last.heading;
    moves.push(Math.hypot(pose.x - last.x, pose.y - last.y));
    // Folds the difference into half a turn either way, so passing from pi to -pi does not count
    // as a jump.
    turns.push(Math.abs(Math.atan2(Math.sin(turned), Math.cos(turned))));
    last = pose;
  }
  expect(Math.max(...moves)).toBeLessThan(16);
  expect(Math.max(...turns)).toBeLessThan(0.45);
});
