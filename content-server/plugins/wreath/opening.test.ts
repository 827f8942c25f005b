/*
 * Checks how far the sixty places have changed, both when a minute is complete and as it begins.
 */
import { expect, test } from 'vitest';
import { changeOf, changing } from './opening';

/**
 * Only the three fields that `opening` reads; the cast lets them pass for a whole `Moment`.
 */
const at = (minute: number, turn = 1, settle = turn < 1 ? 0 : 1) => ({ minute, turn, settle }) as never;
const changed = (moment: never) => Array.from({ length: 60 }, (_, place) => changeOf(place, moment));

test.each([0, 1, 8, 59])('at minute %i the ring has changed from the top to that minute', (minute) => {
  expect(changed(at(minute))).toEqual(Array.from({ length: 60 }, (_, place) => (place <= minute ? 1 : 0)));
  expect(changing(at(minute))).toEqual([]);
});

// At turn 0 the new minute has not moved yet, as `pop(0)` is 0, and on the hour the wave has not
// reached any place.
test.each([
  ['a minute', 8, 7],
  ['an hour', 0, 59],
])('%s begins with the ring that the last one left', (_, minute, last) => {
  const first = changed(at(minute, 0));
  for (const [place, change] of changed(at(last)).entries()) expect(first[place]).toBeCloseTo(change);
});
