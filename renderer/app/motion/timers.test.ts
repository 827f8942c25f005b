// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cleanUp, pass, renderHook, setDocumentVisible, setReducedMotion } from './testing/render';
import { useHandoff } from './useHandoff';
import { useNow } from './useNow';
import { useOncePerKey } from './useOncePerKey';
import { useVisibleInterval } from './useVisibleInterval';

// Timers are faked before a hook mounts, so that pass can move whatever it schedules.
beforeEach(() => {
  vi.useFakeTimers();
  setReducedMotion(false);
});
afterEach(cleanUp);

test('an interval rests while the page is hidden, starts a full period when it comes back, and runs the latest callback', () => {
  const first = vi.fn();
  const latest = vi.fn();
  const { rerender, unmount } = renderHook(useVisibleInterval, first, 100, true);
  // Two periods end, at 100 and 200, and 50 ms of the third have gone by.
  pass(250);
  expect(first).toHaveBeenCalledTimes(2);

  // A new callback does not restart the period: 50 ms more complete the third one, and latest is
  // called.
  rerender(latest, 100, true);
  pass(50);
  expect(latest).toHaveBeenCalledTimes(1);

  setDocumentVisible(false);
  expect(vi.getTimerCount()).toBe(0);
  pass(1000);
  setDocumentVisible(true);
  // What was left of the old period does not count: the next call comes 100 ms after the return,
  // not at 99.
  pass(99);
  expect(latest).toHaveBeenCalledTimes(1);
  pass(1);
  expect(latest).toHaveBeenCalledTimes(2);

  unmount();
  expect(vi.getTimerCount()).toBe(0);
});

test('the time changes once an interval, just after the boundary', () => {
  vi.setSystemTime(new Date(2026, 4, 5, 10, 15, 30));
  const { result, rerender } = renderHook(useNow, true, 60_000);
  // The next minute is 30,000 ms away and the change comes 4 ms after it, so at 30,003 the old
  // time still stands.
  pass(30_003);
  expect(result.current).toEqual(new Date(2026, 4, 5, 10, 15, 30));
  pass(1);
  expect(result.current).toEqual(new Date(2026, 4, 5, 10, 16, 0, 4));
  pass(60_000);
  expect(result.current).toEqual(new Date(2026, 4, 5, 10, 17, 0, 4));

  setDocumentVisible(false);
  expect(vi.getTimerCount()).toBe(0);
  // A night's sleep, in which no timer ran.
  vi.setSystemTime(new Date(2026, 4, 6, 7, 30, 20));
  setDocumentVisible(true);
  // Right at once on the return, before any timer has run; the next change is then 40 seconds and
  // 4 ms away.
  expect(result.current).toEqual(new Date(2026, 4, 6, 7, 30, 20));
  pass(40_004);
  expect(result.current).toEqual(new Date(2026, 4, 6, 7, 31, 0, 4));
  expect(vi.getTimerCount()).toBe(1);

  // A night in which the page stayed in sight.
  vi.setSystemTime(new Date(2026, 4, 7, 7, 30, 20));
  // Setting the clock runs no timer, and the next minute's change may be far off. The jump has to
  // be noticed within two seconds all the same.
  pass(2000);
  expect(result.current.getDate()).toBe(7);

  rerender(false, 60_000);
  expect(vi.getTimerCount()).toBe(0);
});

test('a new key hands back the value it replaced until that has left', () => {
  const { result, rerender } = renderHook(useHandoff<string>, 'first', 1, 180);
  expect(result.current).toBeUndefined();
  // The same key with a new value hands nothing back, but this renewed value is the one that key 2
  // replaces below.
  rerender('first, renewed', 1, 180);
  expect(result.current).toBeUndefined();
  rerender('second', 2, 180);
  expect(result.current).toBe('first, renewed');
  pass(179);
  expect(result.current).toBe('first, renewed');
  pass(1);
  expect(result.current).toBeUndefined();

  // With reduced motion the replaced value is not handed back at all.
  setReducedMotion(true);
  rerender('third', 3, 180);
  expect(result.current).toBeUndefined();
});

test('an action runs once a key, and again in a new scope', () => {
  const action = vi.fn();
  const { result, rerender } = renderHook(useOncePerKey, 'library');
  result.current(1, action);
  // Swallowed, since key 1 has run in this scope: of the three calls, two reach the action.
  result.current(1, action);
  result.current(2, action);
  expect(action).toHaveBeenCalledTimes(2);
  // The new scope knows nothing of the keys used in the old one, so key 1 runs again.
  rerender('today');
  result.current(1, action);
  expect(action).toHaveBeenCalledTimes(3);
});
