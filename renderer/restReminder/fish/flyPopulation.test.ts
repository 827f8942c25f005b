/*
 * Checks how many fish are wanted for a phase and a time of activity, and which ids a slot may
 * draw from.
 */
import { expect, test } from 'vitest';
import { allFish, defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { flyPopulation } from './flyPopulation';
import { poolOf } from './useCrossingFish';

const three = { 'fish-scat': 2, 'fish-moony': 1 };
const crowd = Object.fromEntries(Object.keys(allFish()).map((id) => [id, 5]));

// Three fish and 20 more at 15 seconds make 23; at 20 seconds it would be 33, cut to 30.
test.each([
  ['rest', three, 4.9, 3],
  ['rest', three, 5, 8],
  ['rest', three, 10, 18],
  ['rest', three, 15, 23],
  ['rest', three, 20, 30],
  ['work', three, 60, 3],
  ['work', allFish(), 0, 18],
  ['work', crowd, 0, 30],
] as const)('in %s %o and %d s of activity make %i fish', (phase, fish, seconds, count) => {
  expect(flyPopulation({ phase, activeMs: seconds * 1000, settings: { ...defaultFlySettings, fish } })).toBe(count);
});

// Two fish-scat fill slots 1 and 2, fish-moony slot 3; beyond them any id will do.
test.each([
  [1, ['fish-scat']],
  [2, ['fish-scat']],
  [3, ['fish-moony']],
  [4, ['fish-scat', 'fish-moony']],
])('in slot %i swims one of %o', (slot, pool) => {
  expect(poolOf(slot, three)).toEqual(pool);
});
