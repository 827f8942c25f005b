/*
 * Checks that the readers of a route state take only what has the right shape and answer null or
 * false to everything else, whether a member is malformed or there is no state at all.
 */
import { expect, it } from 'vitest';
import { burstFromState, freshFromState, twistFromState, worldFromState } from './revealRouteState';

const world = { id: 7, title: 'Lit windows' };
const card = { id: 7, title: 'From a card' };

// Compared by identity: the object found is handed on as it is. With id 8 the world is not the one
// asked for, so the card steps in.
it.each([
  [{ world, card }, world],
  [{ world: { ...world, id: 8 }, card }, card],
  [{ world: { id: 7, title: 3 }, card: { id: '7', title: 'x' } }, null],
  [{ world: null }, null],
  [undefined, null],
  ['world', null],
])('finds the world in %o', (state, found) => {
  expect(worldFromState(state, 7)).toBe(found);
});

it.each([
  [2.7, 2],
  [0, null],
  [-1, null],
  ['3', null],
])('a twist of %o is number %o', (twist, number) => {
  expect(twistFromState({ twist })).toBe(number);
});

it.each([
  [
    { x: 1.5, y: 0 },
    { x: 1.5, y: 0 },
  ],
  [{ x: Number.POSITIVE_INFINITY, y: 0 }, null],
  [{ x: 1 }, null],
  [null, null],
])('bursts from %o at %o', (burst, point) => {
  expect(burstFromState({ burst })).toEqual(point);
});

// The number 1 is truthy, but only true itself counts.
it('is fresh only by a clear word', () => {
  expect([{ fresh: true }, { fresh: 1 }, null].map(freshFromState)).toEqual([true, false, false]);
});
