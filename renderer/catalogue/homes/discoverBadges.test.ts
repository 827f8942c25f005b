/*
 * Checks which marks a block of four worlds gets for given popular and fresh ids.
 */
import { expect, it } from 'vitest';
import { discoverBadges } from './discoverBadges';

// The block's order decides, not the set's: with popular 3 and 2, world 2 is marked, which leaves
// 3 for "new".
it.each([
  { popular: [], fresh: [], badges: [null, null, null, null] },
  { popular: [3, 2], fresh: [4, 3], badges: [null, 'popular', 'new', null] },
  { popular: [1], fresh: [1, 3], badges: ['popular', null, 'new', null] },
  { popular: [2], fresh: [2], badges: [null, 'popular', null, null] },
  { popular: [9], fresh: [1, 2, 3, 4], badges: ['new', null, null, null] },
])('marks a block with popular $popular and new $fresh', ({ popular, fresh, badges }) => {
  const block = [1, 2, 3, 4].map((id) => ({ id }));
  expect(discoverBadges(block, new Set(popular), new Set(fresh))).toEqual(badges);
});
