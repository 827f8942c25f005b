// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RouteActiveContext } from '../contexts/RouteActiveContext';
import { cleanUp, render } from '../motion/testing/render';
import { type ListState, useActivationRefresh } from './useActivationRefresh';

/**
 * Both mocks are shared by all tests, so their counts are cleared after each one.
 */
const retry = vi.fn();
const refresh = vi.fn();

function List(state: Pick<ListState, 'failed' | 'loadedAt'>) {
  useActivationRefresh({ ...state, retry, refresh });
  return null;
}

/**
 * Both are local times, as the hook compares local calendar days.
 */
const NOON = new Date(2027, 4, 20, 12).getTime();
const MIDNIGHT = new Date(2027, 4, 21).getTime();

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanUp();
  vi.clearAllMocks();
});

const attend = () => act(() => void window.dispatchEvent(new Event('focus')));

function open(state: Pick<ListState, 'failed' | 'loadedAt'>) {
  const page = (isActive: boolean) => (
    <RouteActiveContext value={isActive}>
      <List {...state} />
    </RouteActiveContext>
  );
  const { rerender } = render(page(true));
  return { leave: () => rerender(page(false)), comeBack: () => rerender(page(true)) };
}

// The columns back and focus hold how many refreshes each signal should bring. The list of
// yesterday was loaded at 23:59 and is looked at by 00:01: two minutes are too few for a focus to
// refresh it, but the change of day is enough.
it.each([
  { why: 'fresh', age: 59_999, back: 0, focus: 0 },
  { why: 'a minute old', age: 60_000, back: 1, focus: 0 },
  { why: 'five minutes old', age: 300_000, back: 1, focus: 1 },
  { why: 'of yesterday', now: MIDNIGHT + 60_000, age: 120_000, back: 1, focus: 1 },
  { why: 'not there yet', age: null, back: 0, focus: 0 },
])('a list that is $why', ({ now = NOON, age, back, focus }) => {
  vi.setSystemTime(now);
  const { leave, comeBack } = open({ failed: false, loadedAt: age === null ? null : now - age });
  attend();
  expect(refresh).toHaveBeenCalledTimes(focus);
  leave();
  // Where the focus has already refreshed the list, a minute must pass, or the limit between
  // refreshes would swallow the one for coming back.
  vi.setSystemTime(now + (focus ? 60_000 : 0));
  // The page is inactive now, so this focus must add nothing.
  attend();
  expect(refresh).toHaveBeenCalledTimes(focus);
  comeBack();
  expect(refresh).toHaveBeenCalledTimes(focus + back);
});

it('refreshes once a minute at most', () => {
  vi.setSystemTime(NOON);
  // The mock never renews loadedAt, so the list stays stale and only the limit of a minute holds
  // back the second and third focus.
  open({ failed: false, loadedAt: NOON - 600_000 });
  attend();
  attend();
  vi.setSystemTime(NOON + 59_999);
  attend();
  expect(refresh).toHaveBeenCalledTimes(1);
});

it('tries a failed load again when its page comes back, not for a mere glance', () => {
  const { leave, comeBack } = open({ failed: true, loadedAt: null });
  attend();
  expect(retry).not.toHaveBeenCalled();
  leave();
  // Only the change from inactive to active counts as coming back, so the page has to be left
  // first.
  comeBack();
  expect(retry).toHaveBeenCalledTimes(1);
  expect(refresh).not.toHaveBeenCalled();
});
