// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OAUTH_STATE_KEY } from '../../app/session/oauthState';
import { cancelOAuthState, consumeOAuthState, isPendingOAuthState, saveOAuthState } from './oauthState';
import { createOAuthState } from './openLogin';

// Fake timers also replace Date.now, so advancing them ages a stored attempt.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  localStorage.clear();
  vi.useRealTimers();
});

it('takes up an attempt that the page has forgotten for ten minutes, once', () => {
  saveOAuthState('a');
  // One millisecond below the limit of 600,000 is still accepted. The first call clears the
  // storage, so the second finds no record.
  vi.advanceTimersByTime(599_999);
  expect([consumeOAuthState('a'), consumeOAuthState('a')]).toEqual([true, false]);
  saveOAuthState('a');
  // An age equal to the limit is already too old, since the comparison is strict.
  vi.advanceTimersByTime(600_000);
  expect(consumeOAuthState('a')).toBe(false);
});

it.each([
  ['another state', JSON.stringify({ state: 'b', createdAt: 0 })],
  ['a time to come', JSON.stringify({ state: 'a', createdAt: 9e15 })],
  ['no record', 'null'],
  ['no JSON', '{'],
])('refuses what was stored with %s', (_what, stored) => {
  localStorage.setItem(OAUTH_STATE_KEY, stored);
  // The record is removed before it is judged, so a refused one doesn't stay behind either.
  expect([consumeOAuthState('a'), localStorage.length]).toEqual([false, 0]);
});

it('believes the open dialog, whatever is stored', () => {
  saveOAuthState('b');
  expect(consumeOAuthState('a', 'a')).toBe(true);
  saveOAuthState('b');
  // The expected state decides alone: 'b' is refused although it is the stored one.
  expect([consumeOAuthState('b', 'a'), consumeOAuthState(undefined, 'a')]).toEqual([false, false]);
});

it('waits for the latest attempt alone, until it is given up', () => {
  saveOAuthState('a');
  const isPending = (expected: string | null) =>
    ['a', 'b', undefined].map((state) => isPendingOAuthState(state, expected));
  // Without an expected state the stored 'a' counts; with 'b' expected, the storage isn't
  // consulted.
  expect([isPending(null), isPending('b')]).toEqual([
    [true, false, false],
    [false, true, false],
  ]);
  const pending = { current: 'a' };
  cancelOAuthState(pending);
  expect(isPending(pending.current)).toEqual([false, false, false]);
});

it('draws a state of its own for each attempt', () => {
  const states = Array.from({ length: 50 }, createOAuthState);
  expect(states.filter((state) => !/^[0-9a-f]{32}$/.test(state))).toEqual([]);
  expect(new Set(states).size).toBe(50);
});
