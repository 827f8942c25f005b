/*
 * Checks the pose at moments picked from the periods: 0.6 s is a quarter of the 2.4 s swing and
 * 1.25 s a quarter of the 5 s sway, where each stands at its widest.
 */
import { expect, test } from 'vitest';
import { poseAt } from './motion';

const degrees = (radians: number) => (radians * 180) / Math.PI;

test.each([
  { seconds: 0, swing: 0, sway: 0, isBlinking: true },
  { seconds: 0.6, swing: 7, sway: 1.7113, isBlinking: false },
  { seconds: 1.25, swing: -0.9137, sway: 2.5, isBlinking: false },
  { seconds: 1.8, swing: -7, sway: 1.9263, isBlinking: false },
  { seconds: 4.6, swing: -3.5, sway: -1.2044, isBlinking: true },
])('after $seconds s the spectacles swing and the owl leans', ({ seconds, swing, sway, isBlinking }) => {
  const pose = poseAt(seconds);
  // Undoes the sine of poseAt, so that the table can give the swing in degrees.
  expect(degrees(Math.asin(pose.swing.x / 110))).toBeCloseTo(swing, 3);
  expect(pose.swing.y).toBeCloseTo(110 * (1 - Math.cos((swing * Math.PI) / 180)), 3);
  expect(degrees(pose.sway)).toBeCloseTo(sway, 3);
  expect(pose.isBlinking).toBe(isBlinking);
});
