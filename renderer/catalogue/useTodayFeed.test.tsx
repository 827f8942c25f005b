// @vitest-environment happy-dom
import i18next from 'i18next';
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { getToday } from '../app/api/endpoints';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import { speakInKeys } from '../app/testing/desktop';
import type { TodayFeed } from './todayFeed';

vi.mock('../app/api/endpoints', async (original) => ({ ...(await original<object>()), getToday: vi.fn() }));
const ask = vi.mocked(getToday);

/**
 * Months count from 0, so this is 7 March at nine, local time.
 */
const MORNING = new Date(2026, 2, 7, 9);
/**
 * The market serves as a mark that tells one answer from another.
 */
const feedOf = (market: string): TodayFeed => ({
  chapters: [],
  picks: [],
  top5: [],
  newThisWeek: [],
  shelves: [],
  carousel: [],
  market,
});

/**
 * Filled by the import before each test, since a static import would keep one module instance for
 * all of them.
 */
let useTodayFeed: typeof import('./useTodayFeed').useTodayFeed;

beforeAll(speakInKeys);
beforeEach(async () => {
  // Just Date is faked: `later` moves the clock without firing a timer.
  vi.useFakeTimers({ now: MORNING, toFake: ['Date'] });
  vi.spyOn(console, 'warn').mockReturnValue();
  // The feed is held outside the hook and would otherwise pass from one test to the next.
  vi.resetModules();
  ask.mockReset();
  ({ useTodayFeed } = await import('./useTodayFeed'));
});
afterEach(cleanUp);

const open = () => act(async () => renderHook(useTodayFeed));
const later = (ms: number) => void vi.setSystemTime(Date.now() + ms);

it('asks once for all views, and again when the feed is a minute old or of yesterday', async () => {
  ask.mockResolvedValueOnce(feedOf('na'));
  const [view, other] = [await open(), await open()];
  const { refresh, ...held } = view.result.current;
  expect(held).toEqual({ today: feedOf('na'), failed: false, loadedAt: MORNING.getTime() });
  expect(other.result.current.today).toBe(held.today);

  // At 59,999 ms the feed is still fresh and no request goes out. One more millisecond makes it
  // 60,000, and the next refresh asks again.
  later(59_999);
  await act(async () => refresh());
  expect([ask.mock.calls.length, view.result.current.loadedAt]).toEqual([1, MORNING.getTime()]);
  later(1);
  ask.mockResolvedValueOnce(feedOf('jp'));
  await act(async () => refresh());
  expect([ask.mock.calls.length, view.result.current.today?.market]).toEqual([2, 'jp']);

  // Loaded at 23:59:50, the feed is just 20 seconds old at 00:00:10. The new date alone makes the
  // fourth request necessary.
  vi.setSystemTime(new Date(2026, 2, 7, 23, 59, 50));
  ask.mockImplementation(async () => feedOf('eu'));
  await act(async () => refresh());
  later(20_000);
  await act(async () => refresh());
  expect(ask.mock.calls.map(([options]) => options?.date)).toEqual([
    '2026-03-07',
    '2026-03-07',
    '2026-03-07',
    '2026-03-08',
  ]);
});

it('is there from the beginning on the next page', async () => {
  ask.mockResolvedValueOnce(feedOf('na'));
  await open();
  // Read without waiting for an answer: the held feed has to be there from the first render.
  expect(renderHook(useTodayFeed).result.current.today).toEqual(feedOf('na'));
  await act(async () => {});
  vi.setSystemTime(new Date(2026, 2, 8));
  // This request never settles, so the null is what the hook began with: a feed of the day before
  // isn't taken over.
  ask.mockReturnValueOnce(new Promise(() => {}));
  expect(renderHook(useTodayFeed).result.current.today).toBeNull();
});

it('drops what comes too late in another language', async () => {
  // Lets the test answer the first request by hand, after the one for the other language has been
  // answered.
  let answer = (_feed: TodayFeed) => {};
  ask.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const { result } = await open();
  ask.mockResolvedValueOnce(feedOf('de'));
  await act(() => i18next.changeLanguage('de'));
  expect(result.current.today?.market).toBe('de');
  await act(async () => answer(feedOf('en')));
  expect(result.current.today?.market).toBe('de');
  // The language belongs to the shared i18next instance and would stay changed for later tests.
  await act(() => i18next.changeLanguage('en'));
});

it('has failed only while it has nothing', async () => {
  ask.mockRejectedValueOnce(new Error('offline'));
  const { result } = await open();
  expect(result.current).toMatchObject({ today: null, failed: true });
  ask.mockResolvedValueOnce(feedOf('na'));
  await act(async () => result.current.refresh());
  expect(result.current).toMatchObject({ today: feedOf('na'), failed: false });
  // Makes the feed old enough for a real request, so that the failure is reached and the old feed
  // has to outlive it.
  later(60_000);
  ask.mockRejectedValueOnce(new Error('offline'));
  await act(async () => result.current.refresh());
  expect(result.current).toMatchObject({ today: feedOf('na'), failed: false });
});
