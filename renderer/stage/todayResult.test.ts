// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { markRitualSeen, readLastResult, readTodayResult, ritualDue, saveTodayResult } from './todayResult';

const world = { id: 7, title: 'Lit windows' };
/**
 * Months count from 0, so 2 is March. Both times lie close to midnight, where a day taken in UTC
 * instead of local time could slip to its neighbour.
 */
const MARCH_7 = new Date(2026, 2, 7, 0, 5);
const MARCH_8 = new Date(2026, 2, 8, 23, 59);
const KEY = 'brisquel.stage.today:user:5';

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

it('counts the twists of a day, for each owner', () => {
  // The second twist finds the record of its own day and makes 2; the third finds one of the day
  // before and starts at 1 again.
  const twists = [MARCH_7, MARCH_7, MARCH_8].map((date) => saveTodayResult(world, 'guest', date).twists);
  expect(twists).toEqual([1, 2, 1]);
  // An owner has a single record, so the 8th has overwritten the 7th.
  expect(readTodayResult('guest', MARCH_7)).toBeNull();
  expect(readLastResult('guest')).toEqual({ owner: 'guest', day: '2026-03-08', world, twists: 1 });
  expect(readLastResult('user:5')).toBeNull();
});

it('keeps nothing for nobody', () => {
  expect(saveTodayResult(world, null, MARCH_7)).toMatchObject({ owner: null, twists: 1 });
  expect([localStorage.length, readLastResult(null), readLastResult('')]).toEqual([0, null, null]);
});

it.each([
  ['no JSON', '{'],
  ['nothing', 'null'],
  ['no day', JSON.stringify({ owner: 'user:5', world })],
  ['a world without a number', JSON.stringify({ owner: 'user:5', day: '2026-03-07', world: { id: '7' } })],
  ["somebody else's", JSON.stringify({ owner: 'user:6', day: '2026-03-07', world })],
])('takes a record that is %s for none', (_name, text) => {
  // The text always lies under the key of user:5, so the last case shows that the owner inside the
  // record has to match as well.
  localStorage.setItem(KEY, text);
  expect(readLastResult('user:5')).toBeNull();
});

it('reads a record without a count as one twist', () => {
  // The unknown field is dropped, because parseResult builds its result from the four fields it
  // knows.
  localStorage.setItem(KEY, JSON.stringify({ owner: 'user:5', day: '2026-03-07', world, more: 1 }));
  expect(readLastResult('user:5')).toEqual({ owner: 'user:5', day: '2026-03-07', world, twists: 1 });
  expect(saveTodayResult(world, 'user:5', MARCH_7).twists).toBe(2);
});

it('holds the ritual once a day', () => {
  expect(ritualDue(MARCH_7)).toBe(true);
  markRitualSeen(MARCH_7);
  expect([ritualDue(MARCH_7), ritualDue(MARCH_8)]).toEqual([false, true]);
});

it('goes on without storage', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('localStorage', undefined);
  markRitualSeen(MARCH_7);
  expect([ritualDue(MARCH_7), saveTodayResult(world, 'guest', MARCH_7).twists]).toEqual([true, 1]);
  // This has to come before the afterEach hook: localStorage.clear() would throw on undefined, and
  // restoreAllMocks leaves stubbed globals alone.
  vi.unstubAllGlobals();
});
