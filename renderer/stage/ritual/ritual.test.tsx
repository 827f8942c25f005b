// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { cleanUp, pass, renderHook, setDocumentVisible, setReducedMotion } from '../../app/motion/testing/render';
import { greetingOf } from './greetingOf';
import { useRitualEnd } from './useRitualEnd';

// Replaced by a mock, so the tests can count what is tracked and nothing is really sent.
vi.mock('../../app/analytics/usageEvents', () => ({ trackHomeModule: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(trackHomeModule).mockClear();
});
// Unstubbing takes back every stubbed global, so the flag that React's act reads is set again
// before cleanUp runs.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  cleanUp();
});

// Both sides of the borders: morning begins at 5:00, afternoon at 12:00 and evening at 18:00.
it.each([
  [4, 59, 'Good evening.'],
  [5, 0, 'Good morning.'],
  [11, 59, 'Good morning.'],
  [12, 0, 'Good afternoon.'],
  [18, 0, 'Good evening.'],
])('at %i:%i it says "%s"', (hour, minute, en) => {
  expect(greetingOf(new Date(2026, 2, 5, hour, minute)).en).toBe(en);
});

/**
 * Tells whether the hook took the key for itself. Only a cancelable event can show that in
 * defaultPrevented.
 */
function press(init: KeyboardEventInit): boolean {
  const event = new KeyboardEvent('keydown', { cancelable: true, ...init });
  act(() => void window.dispatchEvent(event));
  return event.defaultPrevented;
}

it('starts on a key that means something, and counts it once', () => {
  const onDone = vi.fn();
  const { result } = renderHook(useRitualEnd, onDone);
  // Modifiers alone and shortcuts must pass through untouched, so that a reload, for one, still
  // works.
  expect([{ key: 'Shift' }, { key: 'CapsLock' }, { key: 'r', metaKey: true }].some(press)).toBe(false);
  expect([press({ key: ' ' }), result.current.isLeaving]).toEqual([true, true]);
  // A second start during the fade must neither count again nor begin the fade anew.
  act(() => result.current.start());
  // One short of the 320 ms of the fade; the next millisecond ends it.
  pass(319);
  expect(onDone).not.toHaveBeenCalled();
  pass(1);
  expect([onDone.mock.calls.length, vi.mocked(trackHomeModule).mock.calls]).toEqual([1, [['ritual', 0]]]);
});

it('goes by itself when it has been looked at for long enough', () => {
  const onDone = vi.fn();
  const { result } = renderHook(useRitualEnd, onDone);
  pass(2000);
  setDocumentVisible(false);
  pass(10_000);
  setDocumentVisible(true);
  // The 2000 ms before the window was hidden do not count: the full 2400 ms begin again once it is
  // visible.
  pass(2399);
  expect(result.current.isLeaving).toBe(false);
  pass(1);
  expect(result.current.isLeaving).toBe(true);
  pass(320);
  // Done once, but nothing tracked: only a start by the user is counted.
  expect([onDone.mock.calls.length, vi.mocked(trackHomeModule).mock.calls]).toEqual([1, []]);
});

it('ends at once where less motion is wanted', () => {
  setReducedMotion(true);
  const onDone = vi.fn();
  renderHook(useRitualEnd, onDone);
  press({ key: 'a' });
  // Even without a fade the end comes from a timer, so the clock has to be run for 0 ms.
  pass(0);
  expect(onDone).toHaveBeenCalledOnce();
});
