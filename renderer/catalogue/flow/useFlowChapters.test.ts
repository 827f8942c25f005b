// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getFlow } from '../../app/api/endpoints';
import type { FlowPage } from '../../app/api/todayFeed';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { useFlowChapters } from './useFlowChapters';

vi.mock('../../app/api/endpoints', () => ({ getFlow: vi.fn() }));

interface Asked {
  readonly page: number;
  /** Group ids of the page's chapters; null fails the request. */
  readonly answer: (ids: readonly number[] | null, hasNextPage?: boolean) => Promise<void>;
}
/**
 * Requests in the order they were made: an index in here is not a page number.
 */
const asked: Asked[] = [];

beforeEach(() => {
  // Emptied in place, since the mock and the tests share this one array.
  asked.length = 0;
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(getFlow).mockImplementation(
    (page = 1) =>
      new Promise<FlowPage>((resolve, reject) => {
        asked.push({
          page,
          answer: (ids, hasNextPage = true) =>
            act(async () => {
              const chapters = ids?.map((id) => ({ group: { id, key: '', name: `${id}`, worlds: [] }, worlds: [] }));
              if (chapters) resolve({ chapters, hasNextPage });
              else reject(new Error('gone'));
            }),
        });
      }),
  );
});
afterEach(cleanUp);

async function open() {
  const { result } = renderHook(useFlowChapters);
  // The first load awaits a possible refresh before it asks, so `asked[0]` exists only after this
  // flush.
  await act(async () => {});
  const ids = () => result.current.chapters.map(({ group }) => group.id);
  const pages = () => asked.map(({ page }) => page);
  return { result, ids, pages };
}

// A failed page isn't counted as read, so the next load asks for the same number again: pages 1,
// 1, 2, 2. The status turns to 'error' only while there is nothing to show, and after the last
// page `loadMore` answers 'empty' without a request.
it('reads one page at a time, and goes on after a failure where it stopped', async () => {
  const { result, ids, pages } = await open();
  expect(result.current.loadMore()).toBe(result.current.loadMore());
  await asked[0]?.answer(null);
  expect(result.current.status).toBe('error');
  await act(async () => result.current.retry());
  expect(result.current.status).toBe('loading');
  await asked[1]?.answer([1, 2]);
  const second = result.current.loadMore();
  await act(async () => {});
  await asked[2]?.answer(null);
  expect([await second, result.current.status]).toEqual(['error', 'ready']);
  const third = result.current.loadMore();
  await act(async () => {});
  // A group may come round again.
  await asked[3]?.answer([2, 3], false);
  expect([await third, ids(), result.current.hasMore]).toEqual(['added', [1, 2, 2, 3], false]);
  expect([await result.current.loadMore(), pages()]).toEqual(['empty', [1, 1, 2, 2]]);
});

// One failed request of the five discards the other four answers, and only then does the waiting
// load ask for page 7.
it('brings the first five pages up to date together, or leaves all as it was', async () => {
  const { result, ids, pages } = await open();
  for (let page = 1; page <= 6; page += 1) {
    if (page > 1) await act(async () => void result.current.loadMore());
    // No refresh beside a load.
    act(() => result.current.refresh());
    await asked[page - 1]?.answer([page]);
  }
  act(() => result.current.refresh());
  act(() => result.current.refresh());
  // A load waits for the refresh to end.
  const next = result.current.loadMore();
  expect(pages()).toEqual([1, 2, 3, 4, 5, 6, 1, 2, 3, 4, 5]);
  for (const request of asked.slice(6, 10)) await request.answer([9]);
  await asked[10]?.answer(null);
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6]);
  expect(pages().at(-1)).toBe(7);
  await asked[11]?.answer([], false);
  expect(await next).toBe('empty');

  act(() => result.current.refresh());
  // Flattened with the old page 6, this reads 8, 1, 2, 1, 4, 6, 6, of which the first of each
  // group stays. The fresh answers claim a next page, but pages 6 and 7 lie behind them, so
  // `hasMore` keeps its false.
  for (const [index, request] of asked.slice(12).entries())
    await request.answer([[8, 1], [2, 1], [], [4], [6]][index] ?? []);
  expect([ids(), result.current.hasMore]).toEqual([[8, 1, 2, 4, 6], false]);
});

// No page lies behind the refreshed one, so its answer decides `hasMore`: the end is lifted and
// page 2 gets asked for.
it('takes the end of the flow from a refresh of all its pages', async () => {
  const { result, pages } = await open();
  await asked[0]?.answer([1], false);
  act(() => result.current.refresh());
  await asked[1]?.answer([1], true);
  await act(async () => void result.current.loadMore());
  expect([result.current.hasMore, pages()]).toEqual([true, [1, 1, 2]]);
});

it('shows a page before it says that it is there', async () => {
  const { result, ids } = await open();
  await asked[0]?.answer([1]);
  // `ids` runs as soon as the load resolves and reads the hook's last render. It would miss group
  // 2 if the promise resolved before the new page was drawn.
  const seen = result.current.loadMore().then(ids);
  await act(async () => {});
  await asked[1]?.answer([2]);
  expect(await seen).toEqual([1, 2]);
});
