/*
 * Plays the seconds around a full minute frame by frame and checks that the hand starts and ends
 * on whole minutes and never jumps between.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { steppedMinute } from './steppedMinute';
import { readMoment } from './time';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

const FRAME = 1000 / 16;

/** In minutes of the dial. */
function standsAt(time: number): number {
  vi.setSystemTime(time);
  return (steppedMinute(readMoment({})) / Math.PI) * 30;
}

test.each([
  ['10:08:57', 8, 9],
  ['10:59:57', 59, 0],
])('from %s it leaps from %d to %d without a jump', (from, before, after) => {
  const start = new Date(`2025-05-14T${from}`).getTime();
  // 112 frames of 62.5 ms reach 6.94 seconds, from three before the full minute to almost four
  // after it.
  const places = Array.from({ length: 112 }, (_, frame) => standsAt(start + frame * FRAME));
  expect(places[0]).toBeCloseTo(before, 9);
  expect(places.at(-1)).toBeCloseTo(after, 9);
  const steps = places.slice(1).map((place, index) => {
    const step = Math.abs(place - (places[index] ?? place));
    // Takes the shorter way round the dial, so 59.9 to 0.1 counts as 0.2.
    return Math.min(step, 60 - step);
  });
  expect(Math.max(...steps)).toBeLessThan(0.3);
});
