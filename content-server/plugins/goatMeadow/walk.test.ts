/*
 * Samples walkAt over stretches of time and checks the rope's position, its steady advance and the
 * number of knocks.
 */
import { expect, test } from 'vitest';
import { walkAt } from './walk';

const at = (hour: number, minute = 0, second = 0): number => hour * 3600 + minute * 60 + second;
/**
 * Undoes the angle: a full turn is 60 minutes, so an angle of π gives 30.
 */
const minutesOf = (time: number): number => (walkAt(time).angle / (Math.PI * 2)) * 60;

test.each([
  ['in the middle of its hour', at(10, 8, 36), 8.5],
  ['before the full hour', at(10, 59, 59), 59.83],
  ['while it knocks', at(10, 0, 8), 0],
  ['soon after', at(10, 0, 45), 0.67],
])('the rope shows the minute %s', (_, time, minutes) => {
  expect(minutesOf(time)).toBeCloseTo(minutes, 2);
});

test('the rope never turns back within an hour, and never leaps', () => {
  // Quarter-second samples. The longest move comes after twelve knocks, from 0 straight to 20
  // seconds, which is a third of a minute and so under 0.4.
  const minutes = Array.from({ length: 3600 * 4 }, (_, step) => minutesOf(at(12) + step / 4));
  const steps = minutes.slice(1).map((minute, index) => minute - (minutes[index] ?? 0));
  expect(Math.min(...steps)).toBe(0);
  expect(Math.max(...steps)).toBeLessThan(0.4);
});

test.each([
  [0, 12],
  [3, 3],
  [12, 12],
  [15, 3],
])('at %d o’clock the goat knocks %d times', (hour, knocks) => {
  let counted = 0;
  let isAway = true;
  for (let time = at(hour); time < at(hour, 1); time += 0.02) {
    const { charge } = walkAt(time);
    if (charge > 0.9 && isAway) counted += 1;
    // Two thresholds count each knock once: above 0.9 the goat has arrived, below 0.1 it is away
    // again, and in between the old state holds.
    isAway = charge < 0.1 || (isAway && charge < 0.9);
  }
  expect([counted, walkAt(at(hour, 1)).knocks]).toEqual([knocks, knocks]);
});
