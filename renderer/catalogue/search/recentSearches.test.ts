// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { readRecent, rememberRecent } from './recentSearches';

/**
 * Has to equal the key in recentSearches.ts, since the tests write to localStorage directly.
 */
const KEY = 'bq.search.recent';

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
});

// Entries that aren't strings are skipped, a seventh is cut off, and an object or broken JSON
// reads as empty.
it.each([
  [null, []],
  ['["cat",5,"dog"]', ['cat', 'dog']],
  ['["1","2","3","4","5","6","7"]', ['1', '2', '3', '4', '5', '6']],
  ['{"0":"cat"}', []],
  ['["cat"', []],
])('reads %s', (stored, recent) => {
  if (stored !== null) localStorage.setItem(KEY, stored);
  expect(readRecent()).toEqual(recent);
});

it('puts a search first, once, and forgets the oldest', () => {
  localStorage.setItem(KEY, '["cat","dog"]');
  expect(rememberRecent(' Cat ')).toEqual(['Cat', 'dog']);
  expect(rememberRecent('  ')).toEqual(['Cat', 'dog']);
  // Five more after Cat and dog make seven, so dog drops out.
  for (const term of ['1', '2', '3', '4', '5']) rememberRecent(term);
  expect(readRecent()).toEqual(['5', '4', '3', '2', '1', 'Cat']);
});
