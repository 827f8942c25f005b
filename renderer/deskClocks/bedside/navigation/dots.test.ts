/*
 * Checks, for common and very wide displays, that the lowest point of the layout dots stays above
 * the control bar.
 */
import { expect, test } from 'vitest';
import { stageOf } from '../canvas';
import { layoutDotsBottom } from './dots';

/** From the window's lower edge to the control bar's upper one. */
const BAR_TOP = 94;

test.each([
  [1280, 720],
  [1366, 768],
  [1920, 1080],
  [2560, 1080],
  [3440, 1440],
])('on a display of %i × %i the control bar leaves the layout dots in sight', (width, height) => {
  const stage = stageOf(width, height);
  const buttonSize = Math.max(24, 24 / stage.scale);
  // Bottom and button size are in canvas units and need the scale before they compare with window
  // pixels.
  const middle = stage.originY + (layoutDotsBottom(stage, buttonSize) + buttonSize / 2) * stage.scale;
  const dotRadius = 2 * stage.scale;
  expect(middle - dotRadius).toBeGreaterThan(BAR_TOP);
});
