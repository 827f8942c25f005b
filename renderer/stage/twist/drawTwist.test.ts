/*
 * Checks the weighted draw, the avoidance of the last world and the make-up of the reel. Fixed or
 * seeded random numbers make every outcome repeatable.
 */
import { expect, it } from 'vitest';
import { seeded } from '../../app/seeded';
import { drawTwist, reelSequence, weightedPick } from './drawTwist';

const world = (id: number) => ({ id, title: `World ${id}` });
/**
 * Object.entries lists whole-number keys in ascending order and as text, hence the conversion back
 * to a number.
 */
const pool = (weights: Readonly<Record<number, number>>) =>
  Object.entries(weights).map(([id, weight]) => ({ world: world(Number(id)), weight }));
const always = (value: number) => () => value;

it.each([
  { weights: [0, 1, 3], random: 0, picked: 1 },
  { weights: [1, 0, 3], random: 0.5, picked: 2 },
  { weights: [1, 0, 3], random: 0.249, picked: 0 },
  { weights: [0.1, 0.2, 0], random: 1, picked: 1 },
  { weights: [0, -1], random: 0.5, picked: null },
  { weights: [], random: 0.5, picked: null },
])('of $weights a $random picks $picked', ({ weights, random, picked }) => {
  const items = weights.map((weight, index) => ({ weight, index }));
  expect(weightedPick(items, always(random))?.index ?? null).toBe(picked);
});

it('draws as often as the weights say', () => {
  const [entries, rng] = [pool({ 1: 1, 2: 3 }), seeded(1)];
  const draws = Array.from({ length: 4000 }, () => drawTwist(entries, { rng })?.id);
  // World 2 has 3 of 4 parts. One digit of closeness allows a deviation of 0.05.
  expect(draws.filter((id) => id === 2).length / draws.length).toBeCloseTo(0.75, 1);
});

// The last world returns only when the pool has no other at all. Others without weight still count
// as others, so the third case draws nothing.
it.each<{ name: string; weights: Readonly<Record<number, number>>; drawn: number | undefined }>([
  { name: 'never the last world while there is another', weights: { 1: 1000, 2: 1 }, drawn: 2 },
  { name: 'the last world when it is the only one', weights: { 1: 5 }, drawn: 1 },
  { name: 'nothing when only the last world has weight', weights: { 1: 5, 2: 0, 3: 0 }, drawn: undefined },
])('draws $name', ({ weights, drawn }) => {
  expect(drawTwist(pool(weights), { lastId: 1, rng: always(0.5) })?.id).toBe(drawn);
});

it.each([
  { others: 2, length: 13 },
  { others: 30, length: 13 },
  { others: 0, length: 1 },
])('a reel of $length runs past $others others and ends on the winner', ({ others, length }) => {
  const worlds = Array.from({ length: others + 1 }, (_, id) => world(id));
  const ids = reelSequence(worlds, world(0), undefined, seeded(3)).map(({ id }) => id);
  // Finding the winner first at the last index proves that it does not run past earlier.
  expect([ids.length, ids.at(-1), ids.indexOf(0)]).toEqual([length, 0, length - 1]);
  // Twelve places come before the winner: two others take turns in them, and of thirty only twelve
  // appear.
  expect(new Set(ids).size).toBe(Math.min(others, 12) + 1);
  expect(ids.every((id, index) => id !== ids[index + 1])).toBe(true);
});
