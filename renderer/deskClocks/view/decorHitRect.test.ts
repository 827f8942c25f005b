import { expect, it } from 'vitest';
import { decorHitRect } from './decorHitRect';

const M = { width: 300, height: 356 };
const box = (...sides: [number, number, number, number]) => ({ frame: { box: sides, edge: null } });

it.each([
  ['the art with a margin', M, box(0.25, 0.25, 0.5, 0.5), 'bottom', [57, 57, 186, 186]],
  ['below a toolbar', M, box(0.25, 0.25, 0.5, 0.5), 'top', [57, 113, 186, 186]],
  ['art at the edge', M, box(0, 0.5, 1, 0.5), 'bottom', [0, 132, 300, 168]],
  [
    'the square in the middle of a wide face',
    { width: 500, height: 356 },
    box(0, 0, 1, 1),
    'bottom',
    [82, 0, 336, 300],
  ],
  [
    'art known by its fit',
    M,
    { frame: null, fit: { scale: 2, offsetY: 0.2, aspect: 1 } },
    'bottom',
    [57, 27, 186, 186],
  ],
  ['the face when nobody knows the art', M, { frame: null }, 'top', [0, 56, 300, 300]],
] as const)('takes clicks on %s', (_name, window, world, edge, [x, y, width, height]) => {
  const rect = decorHitRect(window, world, edge);
  expect([rect.x, rect.y, rect.width, rect.height].map((side) => Math.round(side))).toEqual([x, y, width, height]);
});
