import { expect, it } from 'vitest';
import { nextStop } from './screenStops';

/** A stage, a screen that is higher than the window, and one that fits. */
const stops = [0, 0, 578, 760, 1338, 1338];

it.each([
  [0, 1, 578],
  [578, 1, 760],
  // The scroller has come to rest a little beside its stop.
  [577.5, 1, 760],
  [760, 1, 1338],
  [1338, 1, undefined],
  [1338, -1, 760],
  [578.4, -1, 0],
  [0, -1, undefined],
  [300, 1, 578],
])('from %f in direction %i the next stop is %s', (from, direction, expected) => {
  expect(nextStop(stops, from, direction)).toBe(expected);
});
