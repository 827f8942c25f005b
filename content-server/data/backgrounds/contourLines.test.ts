/*
 * Checks contour lines by area: what they enclose has to match a count of small squares above the
 * level, so a missing line or a hollow that runs the wrong way shows up as a difference.
 */
import { expect, test } from 'vitest';
import { type Land, linesAt, measureLand } from './contourLines';

const paper = { width: 160, height: 100, half: 0.8, top: 0 };
const hill = (x: number, y: number, left: number): number => 0.3 - Math.hypot(x - left, y - 0.5);

/** How much of the paper lies above 0, counted in small squares. */
function areaAbove(land: Land): number {
  let squares = 0;
  for (let x = -0.7975; x < 0.8; x += 0.005) for (let y = 0.0025; y < 1; y += 0.005) if (land(x, y) > 0) squares++;
  return squares * 0.005 ** 2;
}

test.each<[string, Land]>([
  ['one hill', (x, y) => hill(x, y, 0)],
  ['two hills', (x, y) => Math.max(hill(x, y, -0.4), hill(x, y, 0.4))],
  ['a hill with a hollow', (x, y) => 0.1 - Math.abs(hill(x, y, 0))],
  ['a hill that the edge cuts', (x, y) => hill(x, y, 0.8)],
  ['fields that touch at their corners', (x, y) => Math.sin(x * 20) * Math.sin(y * 20)],
])('the lines around %s are closed and hold all ground above the level', (_, land) => {
  let area = 0;
  for (const line of linesAt(measureLand(paper, land), 0)) {
    for (const [index, [x, y]] of line.entries()) {
      // For index 0 this is the line's last point, so the gap that closes the line is checked,
      // too.
      const [lastX, lastY] = line.at(index - 1) ?? [9, 9];
      expect(Math.hypot(x - lastX, y - lastY)).toBeLessThan(0.012);
      // Lines around a hollow run the other way and take its area off again.
      area += (lastX * y - x * lastY) / 2;
    }
  }
  // The inner `Math.abs` accepts either direction, as long as hollows run against hills.
  expect(Math.abs(Math.abs(area) - areaAbove(land))).toBeLessThan(0.025);
});
