/*
 * Checks the keyframes of the reel and of the spiral as plain data, without a page to play them
 * on. The numbers are read back out of the CSS strings and compared with distances, blurs and
 * angles worked out by hand.
 */
import { expect, it } from 'vitest';
import { reelDistance, reelKeyframes } from './reelMotion';
import { spiralKeyframes } from './spiral';

/**
 * Takes the numbers in the order they are written, so a translate gives x and y first, then come
 * rotation and scale.
 */
const numbersIn = (text: unknown): number[] => (String(text).match(/-?\d+(\.\d+)?/g) ?? []).map(Number);

it.each([
  { worlds: 13, distance: 2352, overshoot: 29.4, blurs: [2.87, 5] },
  { worlds: 3, distance: 392, overshoot: 4.9, blurs: [0.48, 0.91] },
  { worlds: 1, distance: 0, overshoot: 0, blurs: [0, 0] },
])('a reel of $worlds runs a little beyond the winner and back', ({ worlds, distance, overshoot, blurs }) => {
  expect(reelDistance(worlds)).toBe(distance);
  const frames = reelKeyframes(distance);
  const ways = frames.map(({ transform }) => -(numbersIn(transform)[0] ?? 0));
  // Negating a zero can give -0, which toEqual holds apart from 0; closeTo accepts both.
  expect([ways.length, ways[0], ways.at(-1)]).toEqual([41, 0, distance].map((value) => expect.closeTo(value)));
  expect(Math.max(...ways) - distance).toBeCloseTo(overshoot);
  const shownBlurs = frames.map(({ filter }) => numbersIn(filter)[0]);
  expect(shownBlurs.slice(0, 2)).toEqual(blurs);
  expect(shownBlurs.slice(26).every((blur) => blur === 0)).toBe(true);
});

it('draws a float clockwise into the dial, ever smaller', () => {
  const pose = { transform: 'matrix(1, 0, 0, 1, 0, -4)', opacity: 0.5, scale: 2 };
  const frames = spiralKeyframes({ x: 600, y: 400 }, { x: 400, y: 400 }, pose);
  const moves = frames.map(({ transform }) => numbersIn(transform));
  expect(frames).toHaveLength(11);
  expect(frames[0]).toMatchObject({
    transform: `translate(0.0px, 0.0px) rotate(0deg) scale(2) ${pose.transform}`,
    scale: 1,
    filter: 'blur(0.0px)',
    opacity: 0.5,
  });
  // One step of ten: the radius shrinks from 200 to about 169 and the angle grows to 0.22, which
  // puts x about 35.1 to the left of the start.
  expect(moves[1]?.slice(0, 2)).toEqual([
    expect.closeTo(200 * 0.9 ** 1.6 * Math.cos(0.22) - 200, 1),
    expect.any(Number),
  ]);
  // The float starts to the right of the dial, and y grows downwards, so moving down first means
  // clockwise.
  expect(moves[1]?.[1]).toBeGreaterThan(0);
  expect(moves[10]?.slice(0, 4)).toEqual([-200, 0, 120, expect.closeTo(0.36)]);
  // The opacity of the pose holds up to frame 8, then falls to nothing in two steps.
  expect([frames[8]?.opacity, frames[9]?.opacity, frames[10]?.opacity]).toEqual(
    [0.5, 0.25, 0].map((value) => expect.closeTo(value)),
  );
  expect(frames[5]?.filter).toBe('blur(5.0px)');
});
