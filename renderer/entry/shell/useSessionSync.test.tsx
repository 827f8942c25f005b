// @vitest-environment happy-dom
import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getShelfIds } from '../../app/api/endpoints';
import { cleanUp, render } from '../../app/motion/testing/render';
import { authReducer, loginSuccess, logout } from '../../app/session/authSlice';
import { shelfReducer } from '../../app/store/shelfSlice';
import { useSessionSync } from './useSessionSync';

// Each read answers with one shelf id unless a test says otherwise. The calls of this mock are
// what the tests count.
vi.mock('../../app/api/endpoints', () => ({ getShelfIds: vi.fn(async () => [1]) }));

function Window() {
  useSessionSync();
  return null;
}

// The fake timers replace Date as well, which the hook compares between two reads.
beforeEach(() => void vi.useFakeTimers());
afterEach(cleanUp);

function open() {
  const store = configureStore({ reducer: { auth: authReducer, shelf: shelfReducer } });
  render(
    <Provider store={store}>
      <Window />
    </Provider>,
  );
  return store;
}

/**
 * Counts the reads that one step causes: the calls after it less those before it. The async act
 * lets pending promises settle, so the store has taken in the answer before the next step.
 */
const readsAfter = async (happens: () => unknown) => {
  const before = vi.mocked(getShelfIds).mock.calls.length;
  await act(async () => void happens());
  return vi.mocked(getShelfIds).mock.calls.length - before;
};

it('reads the shelf with every session, and every ten seconds at most when the window is looked at', async () => {
  const store = open();
  const look = () => window.dispatchEvent(new Event('focus'));
  const lookAfter = (ms: number) => () => {
    vi.advanceTimersByTime(ms);
    look();
  };
  // Without a session the effect returns early and no focus listener exists.
  expect(await readsAfter(look)).toBe(0);
  expect(await readsAfter(() => store.dispatch(loginSuccess({ token: 'a' })))).toBe(1);
  // The read at sign-in doesn't start the ten seconds: readAt begins at minus infinity, so the
  // first look always reads.
  expect(await readsAfter(look)).toBe(1);
  // 9,999 ms is still below the limit; the next step adds 1 ms, and 10,000 is not.
  expect(await readsAfter(lookAfter(9_999))).toBe(0);
  expect(await readsAfter(lookAfter(1))).toBe(1);
  // Another session runs the effect anew with a fresh readAt, which is why the look after it reads
  // without a wait.
  expect(await readsAfter(() => store.dispatch(loginSuccess({ token: 'b' })))).toBe(1);
  expect(await readsAfter(look)).toBe(1);
  expect(await readsAfter(() => store.dispatch(logout()))).toBe(0);
  // The cleanup at sign-out has removed the listener, so no amount of time brings a read.
  expect(await readsAfter(lookAfter(60_000))).toBe(0);
});

it('reads a shelf again by itself when that has failed', async () => {
  const store = open();
  // Two failures are queued, for the read at sign-in and for the first retry. The third read falls
  // back to the mock's usual answer.
  vi.mocked(getShelfIds).mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
  await readsAfter(() => store.dispatch(loginSuccess({ token: 'a' })));
  expect(await readsAfter(() => window.dispatchEvent(new Event('online')))).toBe(1);
  expect(await readsAfter(() => vi.advanceTimersByTime(30_000))).toBe(1);
  expect(store.getState().shelf).toMatchObject({ status: 'ready', clockIds: [1] });
  // The status is no longer 'error', so the retries have stopped.
  expect(await readsAfter(() => vi.advanceTimersByTime(60_000))).toBe(0);
});
