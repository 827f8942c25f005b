/*
 * Checks how `viewOf` fits a picture to a display: unchanged if there is room, moved aside for a
 * subject, and made smaller if that is not enough.
 */
import { expect, test } from 'vitest';
import { viewOf } from './shader';

// The subject is 0.875 heights wide, so a width of 700 allows a height of 700 / 0.875 = 800.
test.each([
  ['a wide display shows a picture as it was made', 1920, 1080, { height: 1080, centre: 0 }],
  ['a square one moves aside for the subject', 1000, 1000, { height: 1000, centre: 0.125 }],
  ['an upright one shows all of it smaller', 700, 1600, { height: 800, centre: 0.1875 }],
])('%s', (_, width, height, view) => expect(viewOf(width, height, [-0.25, 0.625])).toEqual(view));

test('a picture without a subject fills every display', () => {
  expect(viewOf(900, 1600)).toEqual({ height: 1600, centre: 0 });
});
