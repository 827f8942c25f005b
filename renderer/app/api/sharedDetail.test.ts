// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest';
import { loginSuccess } from '../session/authSlice';
import { store } from '../store/store';
import { getWorldDetail } from './endpoints';
import { findSharedDetail, getSharedDetail } from './sharedDetail';
import { toWorldCard } from './worldCard';

vi.mock('./endpoints', () => ({ getWorldDetail: vi.fn() }));
const ask = vi.mocked(getWorldDetail);

beforeEach(() => {
  vi.useFakeTimers();
  // Resetting also clears the call count, which the test below adds up over its whole run.
  ask.mockReset().mockImplementation(async (id) => {
    const detail = { id: Number(id), title: 'Owl' };
    return { card: toWorldCard(detail), detail };
  });
});

// The four calls are the failed one, one shared by both askers, one for the new session and one
// after the minute.
it('asks once a minute for a world, but anew after a failure and in another session', async () => {
  ask.mockRejectedValueOnce(new Error('gone'));
  await expect(getSharedDetail(7)).rejects.toThrow('gone');
  expect(findSharedDetail(7)).toBeNull();
  expect(await Promise.all([getSharedDetail(7), getSharedDetail(7), findSharedDetail(7)])).toHaveLength(3);
  expect([ask.mock.calls.length, findSharedDetail(8)]).toEqual([2, null]);
  // The session is part of the key, so the answer kept for the old one no longer matches, however
  // fresh it is.
  store.dispatch(loginSuccess({ token: 'another' }));
  expect(findSharedDetail(7)).toBeNull();
  await getSharedDetail(7);
  // Exactly a minute is already too old, because the age has to be below 60,000.
  vi.advanceTimersByTime(60_000);
  await getSharedDetail(7);
  expect(ask).toHaveBeenCalledTimes(4);
});
