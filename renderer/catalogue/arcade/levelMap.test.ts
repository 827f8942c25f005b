/*
 * Pins down the map's coordinates, heights and path strings.
 */
import { expect, it } from 'vitest';
import { levelPath, mapHeight, nodePosition } from './levelMap';

it('leads up and down, four levels to a row', () => {
  const places = [0, 1, 2, 3, 4].map(nodePosition).map(({ x, y }) => [x, y]);
  expect(places).toEqual([
    [0, 100],
    [150, 0],
    [300, 100],
    [450, 0],
    [0, 350],
  ]);
  expect([mapHeight(4), mapHeight(5)]).toEqual([250, 500]);
});

// For two levels the centres are 66,166 and 216,66, and the way turns halfway, at x 141.
it.each([
  [1, null],
  [2, 'M66 166H141V66H216'],
  [3, 'M66 166H141V66H216H291V166H366'],
])('joins %i levels', (levels, expected) => {
  expect(levelPath(levels)).toBe(expected);
});
