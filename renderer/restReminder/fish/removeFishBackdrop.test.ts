/*
 * Checks the removal of the backdrop on single pixels, both given outright and mixed by the
 * onBackdrop of the picture scripts.
 */
import { expect, test } from 'vitest';
import { onBackdrop } from '../../../scripts/pictures/fish/backdrop';
import { removeFishBackdrop } from './removeFishBackdrop';

const keyed = (...pixel: readonly number[]) => {
  const pixels = Uint8ClampedArray.from(pixel);
  removeFishBackdrop(pixels);
  return [...pixels];
};

// The edge pixel has a key of 200 - 40 = 160, which leaves 20 / 150 of its alpha: 34. The pale
// fish's key of 10 is below the threshold.
test.each([
  ['the backdrop', [255, 0, 255, 255], [60, 0, 15, 0]],
  ['the edge of a fish', [200, 40, 220, 255], [100, 40, 55, 34]],
  ['a pale fish', [200, 180, 190, 255], [200, 180, 190, 255]],
  ['a red fish', [250, 40, 30, 255], [250, 40, 30, 255]],
])('keys %s', (_name, pixel, result) => {
  expect(keyed(...pixel)).toEqual(result);
});

test('a fish painted on the backdrop comes out as it was', () => {
  expect(keyed(...onBackdrop([20, 60, 200], 1), 255)).toEqual([20, 60, 200, 255]);
  // Violet gives way as little as it must.
  expect(keyed(...onBackdrop([150, 60, 200], 1), 255)).toEqual([150, 120, 200, 255]);
  // 102 is 0.4 × 255: the alpha gives back the share that the fish had in the mix.
  expect(keyed(...onBackdrop([240, 240, 240], 0.4), 255)[3]).toBe(102);
  expect(keyed(...onBackdrop([240, 240, 240], 0), 255)[3]).toBe(0);
});
