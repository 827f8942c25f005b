// @vitest-environment happy-dom
import i18next from 'i18next';
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import { speakInKeys, startDesktop } from '../app/testing/desktop';

/**
 * Only the types are named here; the hooks themselves are imported before each test, once the
 * window is open.
 */
let usePublishedCount: typeof import('./usePublishedCount').usePublishedCount;
let useSeries: typeof import('./lists/useSeries').useSeries;
/** Answers the waiting requests by hand, oldest first; null fails one. */
let answers: ((data: unknown) => Promise<void>)[];

beforeAll(speakInKeys);
beforeEach(async () => {
  // Only performance is faked. The real setTimeout has to keep running, as the answers below and
  // the polling in asked wait on it.
  vi.useFakeTimers({ toFake: ['performance'] });
  const { client } = await startDesktop('http://127.0.0.1:9', '').openWindow();
  ({ usePublishedCount } = await import('./usePublishedCount'));
  ({ useSeries } = await import('./lists/useSeries'));
  answers = [];
  // Replaces the transport: each request stays open until the test calls its entry in answers, so
  // a test decides when and in which order they end.
  client.defaults.adapter = (config) =>
    new Promise((resolve) => {
      answers.push((data) =>
        act(async () => {
          // A failure is told by the code in the body; the HTTP status is 200 either way.
          const body = { code: data === null ? 500 : 200, message: '', data };
          resolve({ config, data: body, status: 200, statusText: '', headers: {} });
          // The answer passes through the client first.
          await new Promise((done) => setTimeout(done));
        }),
      );
    });
});
afterEach(async () => {
  cleanUp();
  await i18next.changeLanguage('en');
  vi.unstubAllGlobals();
});

/**
 * Waits until exactly this many requests have been made since the test began, answered ones
 * included.
 */
const asked = (count: number) => vi.waitFor(() => expect(answers).toHaveLength(count), { interval: 1 });

it('counts the worlds once for all headers of a language, and again after five minutes', async () => {
  const { result, rerender } = renderHook(usePublishedCount, false);
  const other = renderHook(usePublishedCount);
  rerender(true);
  // Two hooks want the count by now, yet there is one request, and its answer reaches both.
  await asked(1);
  await answers[0]?.({ data: [null], total: 128 });
  expect([result.current, other.result.current]).toEqual([128, 128]);
  rerender(false);
  // Switched off, the hook gives null even though the count is known.
  expect(result.current).toBeNull();

  vi.advanceTimersByTime(300_000);
  renderHook(usePublishedCount);
  vi.advanceTimersByTime(1);
  // At exactly 300000 ms the count was still good for a new hook. One more millisecond makes no
  // request by itself; the next hook to mount does.
  expect(answers).toHaveLength(1);
  renderHook(usePublishedCount);
  await asked(2);
  await answers[1]?.(null);
  // The failed answer isn't held for five minutes: the next hook asks again.
  renderHook(usePublishedCount);
  await asked(3);

  await act(() => i18next.changeLanguage('de'));
  expect(other.result.current).toBeNull();
  await asked(4);
  // This request was made before the language changed, so its late answer must not show up as the
  // German count.
  await answers[2]?.({ total: 128 });
  expect(other.result.current).toBeNull();
  await answers[3]?.({ total: 12 });
  expect(other.result.current).toBe(12);
});

it('begins with what the window knows already, and reads it anew', async () => {
  const first = renderHook(useSeries);
  await asked(1);
  // The user comes back to the window while the answer is on its way.
  act(() => void window.dispatchEvent(new Event('focus')));
  await answers[0]?.([{ id: 3, name: 'A' }]);
  // The focus event made no second request while the first was still open.
  expect([first.result.current, answers.length]).toEqual([[{ id: 3, name: 'A' }], 1]);
  const next = renderHook(useSeries);
  // The second hook has the known list on its first render, then replaces it with the new answer.
  expect(next.result.current).toEqual([{ id: 3, name: 'A' }]);
  await asked(2);
  await answers[1]?.([{ id: 4, name: 'B' }]);
  expect(next.result.current).toEqual([{ id: 4, name: 'B' }]);
  await act(() => i18next.changeLanguage('de'));
  // Another language starts empty instead of showing the names of the one before.
  expect(renderHook(useSeries).result.current).toEqual([]);
});

it('lists the series that can be shown', async () => {
  const { result } = renderHook(useSeries);
  expect(result.current).toEqual([]);
  await asked(1);
  // Holds each case to be dropped: a repeated id, where the first name wins, an id of 0 and an
  // empty name. The rest keep the server's order, 3 before 2.
  const body = [
    [3, 'A'],
    [3, 'B'],
    [0, 'C'],
    [4, ''],
    [2, 'D'],
  ].map(([id, name]) => ({ id, name }));
  await answers[0]?.(body);
  expect(result.current).toEqual([
    { id: 3, name: 'A' },
    { id: 2, name: 'D' },
  ]);
});
