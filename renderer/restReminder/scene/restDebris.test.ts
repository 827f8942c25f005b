/*
 * Tests the chips thrown by a blow, first their sideways speeds and then how long they live.
 */
import { expect, it } from 'vitest';
import { createRestDebris } from './restDebris';

const block = { x: 90, y: 60, w: 12 };

const createDebris = () =>
  createRestDebris(
    192,
    120,
    () => 119,
    () => '#8b7359',
  );

it.each([
  [undefined, [-32, -16, 0, 16, 32]],
  [1, [-18, -25, -32, -39, -46]],
  [-1, [18, 25, 32, 39, 46]],
])('throws the chips of a blow (%s) to %j', (dir, speeds) => {
  const debris = createDebris();
  debris.strike(block, dir);
  expect(debris.particles.map(({ vx }) => vx)).toEqual(speeds);
});

// From row 61 down to 119 the chips need between 0.93 and 1.02 seconds: after 0.5 all five still
// fly, after 1.5 none is left.
it('forgets the chips that have landed', () => {
  const debris = createDebris();
  debris.strike(block);
  for (let step = 0; step < 60; step += 1) debris.tick(1 / 120);
  expect(debris.particles).toHaveLength(5);
  for (let step = 0; step < 120; step += 1) debris.tick(1 / 120);
  expect(debris.particles).toHaveLength(0);
});
