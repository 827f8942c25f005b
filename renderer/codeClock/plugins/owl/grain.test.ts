/*
 * Checks the grain's fixed pixel sequence by counts and samples.
 */
import { expect, test } from 'vitest';
import { grainPixels } from './grain';

test('the grain is the same on every machine', () => {
  const pixels = grainPixels();
  const specks = Array.from({ length: pixels.length / 4 }, (_, index) => [...pixels.slice(4 * index, 4 * index + 4)]);
  const opacities = (red: number) => specks.flatMap(([r, , , alpha]) => (r === red ? [alpha] : []));
  // The red value tells the two kinds of speck apart; clear pixels have 0.
  const [ink, paper] = [opacities(74), opacities(255)];
  expect([ink.length, paper.length]).toEqual([2955, 772]);
  expect(ink.slice(0, 3)).toEqual([43, 52, 53]);
  expect(specks[1]).toEqual([74, 5, 24, 43]);
  // 255 * 0.25 is 63.75, which the clamped array rounds to 64.
  expect(new Set(paper)).toEqual(new Set([64]));
});
