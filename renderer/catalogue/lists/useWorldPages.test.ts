// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { speakInKeys, startDesktop } from '../../app/testing/desktop';

/**
 * Just the type comes in statically; the module itself is loaded before each test, after the
 * window has been opened.
 */
let useWorldPages: typeof import('./useWorldPages').useWorldPages;

interface Asked {
  readonly params: { readonly page: number; readonly sort?: string };
  /** Ids of the page's worlds and whether more follow; null fails the request. */
  readonly answer: (ids: readonly number[] | null, hasNextPage?: boolean, title?: string) => Promise<void>;
}
/**
 * In the order of the requests, so an index here isn't a page number: a page that is read again
 * gets another entry.
 */
let asked: Asked[];

beforeAll(speakInKeys);
beforeEach(async () => {
  const { client } = await startDesktop('http://127.0.0.1:9', '').openWindow();
  ({ useWorldPages } = await import('./useWorldPages'));
  asked = [];
  // Holds every request open until the test answers it, which lets answers arrive late or out of
  // order.
  client.defaults.adapter = (config) =>
    new Promise((resolve) => {
      asked.push({
        params: config.params,
        answer: (ids, hasNextPage = true, title = '') =>
          act(async () => {
            const data = { data: ids?.map((id) => ({ id, title: `${title}${id}` })), total: 99, hasNextPage };
            // A failure travels in the body's code, under HTTP status 200; its message is what the
            // hook shows as the error.
            const body = ids ? { code: 200, message: '', data } : { code: 500, message: 'gone', data: null };
            resolve({ config, data: body, status: 200, statusText: '', headers: {} });
            // Still inside act, so that the promises behind the answer and the state they set are
            // done before the test goes on.
            await new Promise((done) => setTimeout(done));
          }),
      });
    });
});
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
});

const newest = { sort: 'newest', limit: 3 } as const;
const popular = { sort: 'popularity', limit: 3 } as const;

const requests = (count: number) => vi.waitFor(() => expect(asked).toHaveLength(count), { interval: 1 });

it('reads page by page, once each, and goes on after a failure where it stopped', async () => {
  const { result, rerender } = renderHook(useWorldPages, newest);
  const titles = () => result.current.items.map(({ title }) => title);
  await requests(1);
  // Does nothing: the first page is still loading.
  act(() => result.current.loadMore());
  await asked[0]?.answer([1, 2, 3]);
  // A new object with equal values gives the same JSON key, so nothing is read again.
  rerender({ ...newest });
  act(() => {
    result.current.loadMore();
    // The state is still "ready" for this second call, as nothing has been drawn since the first;
    // the busy flag stops it.
    result.current.loadMore();
  });
  expect(result.current.status).toBe('loading');
  await requests(2);
  await asked[1]?.answer(null);
  expect(result.current).toMatchObject({ status: 'error', error: 'gone', total: 99, revision: 1 });
  expect(titles()).toEqual(['1', '2', '3']);

  // Raises the attempt and leaves the page number, so page 2 is asked for again.
  act(() => result.current.retry());
  await requests(3);
  // A world that has moved down meanwhile keeps its place and takes its new record.
  await asked[2]?.answer([3, 4], true, 'new ');
  expect(titles()).toEqual(['1', '2', 'new 3', 'new 4']);
  act(() => result.current.loadMore());
  await requests(4);
  // The answer claims that more follows, yet an empty page ends the list.
  await asked[3]?.answer([]);
  expect(result.current.hasNextPage).toBe(false);
  act(() => result.current.loadMore());
  expect(asked.map(({ params }) => params.page)).toEqual([1, 2, 2, 3]);
});

it('goes on by itself once the network is back, and at once when somebody asks meanwhile', async () => {
  const { result } = renderHook(useWorldPages, newest);
  const comeBack = () => act(() => void window.dispatchEvent(new Event('online')));
  await requests(1);
  await asked[0]?.answer([1, 2]);
  act(() => result.current.loadMore());
  await requests(2);
  await asked[1]?.answer(null);
  comeBack();
  await requests(3);
  // What failed stays in sight until the answer.
  expect(result.current.status).toBe('error');
  act(() => result.current.retry());
  expect(result.current.status).toBe('loading');
  await requests(4);
  await asked[3]?.answer([3]);
  // The retry has replaced this request, so its late failure must not undo the list that is ready.
  await asked[2]?.answer(null);
  expect(result.current).toMatchObject({ status: 'ready', items: [{ id: 1 }, { id: 2 }, { id: 3 }] });
  // With nothing failed, the network's return asks for nothing: it stays at four requests.
  comeBack();
  expect(asked.map(({ params }) => params.page)).toEqual([1, 2, 2, 2]);
});

// [2, 1] adds no world to [1, 2] but doesn't end the list; the empty fourth page does.
it('goes on after a page that brings nothing new, up to an empty one', async () => {
  const { result } = renderHook(useWorldPages, newest);
  for (const [index, page] of [[1, 2], [2, 1], [3], []].entries()) {
    await requests(index + 1);
    await asked[index]?.answer(page);
    act(() => result.current.loadMore());
  }
  expect([result.current.items.length, result.current.hasNextPage, asked.length]).toEqual([3, false, 4]);
  // Fewer than five pages were read, so all four are read again, as requests 5 to 8. No older page
  // lies behind them, and the end of the list is judged anew.
  act(() => void result.current.refresh());
  await requests(8);
  for (const request of asked.slice(4)) await request.answer([1, 2]);
  expect(result.current.hasNextPage).toBe(true);
});

it('doesn’t ask a server for ever that only repeats itself', async () => {
  const { result } = renderHook(useWorldPages, newest);
  await requests(1);
  // The 99 merely keeps a failing test from running for ever; normally the loop ends when loadMore
  // leaves the status at "ready".
  while (result.current.status === 'loading' && asked.length < 99) {
    await asked.at(-1)?.answer([1, 2]);
    act(() => result.current.loadMore());
    // Gives the next request time to reach the adapter, else the loop would answer the previous
    // one again.
    await act(async () => {});
  }
  expect(asked.length).toBe(11);
});

it('keeps the old worlds until another query is answered, and hears no late answer', async () => {
  const { result, rerender } = renderHook(useWorldPages, newest as typeof newest | typeof popular | null);
  await requests(1);
  await asked[0]?.answer([1, 2]);
  act(() => result.current.loadMore());
  await requests(2);
  rerender(popular);
  // The old worlds stay, but their total and their next page don't count for the new query.
  expect(result.current).toMatchObject({ stale: true, refreshing: true, hasNextPage: false, total: null });
  await requests(3);
  expect(asked[2]?.params).toMatchObject({ page: 1, sort: 'popularity' });
  // Page 2 of the query before: its effect has been cleaned up, so world 7 is dropped.
  await asked[1]?.answer([7]);
  expect(result.current.items).toHaveLength(2);
  await asked[2]?.answer([8], false);
  expect(result.current).toMatchObject({ stale: false, refreshing: false, revision: 2, items: [{ id: 8 }] });
  // Without a query the old worlds go at once instead of staying as stale ones.
  rerender(null);
  expect(result.current).toMatchObject({ status: 'idle', items: [], stale: false });
});

it('brings the first five pages up to date together, or leaves all as it was', async () => {
  const { result } = renderHook(useWorldPages, newest);
  const ids = () => result.current.items.map(({ id }) => id);
  for (let page = 1; page <= 6; page += 1) {
    await requests(page);
    await asked[page - 1]?.answer([page * 10, page * 10 + 1]);
    if (page < 6) act(() => result.current.loadMore());
  }
  const before = ids();
  act(() => void result.current.refresh());
  // Six requests for the pages and five for the refresh; page 6 isn't read again.
  await requests(11);
  const { loadMore } = result.current;
  // Ignored, because the refresh keeps the list busy. That is why the list must offer a new
  // loadMore afterwards, even when the refresh fails.
  act(loadMore);
  for (const request of asked.slice(6, 10)) await request.answer([1]);
  // One failed page rejects them all, so the four good answers are thrown away too.
  await asked[10]?.answer(null);
  expect(ids()).toEqual(before);
  // An end of the list that came into view meanwhile asks again.
  expect(result.current.loadMore).not.toBe(loadMore);

  act(() => void result.current.refresh());
  await requests(16);
  // The five pages become [7, 60], [8, 60], [9, 60], [7, 60] and [8, 60], followed by the old
  // sixth, [60, 61]. The first place of each id holds, so 60 stands second and the sixth page adds
  // just 61.
  for (const [index, request] of asked.slice(11).entries()) await request.answer([7 + (index % 3), 60]);
  // The last page still ends with a world that stands further up now.
  expect(ids()).toEqual([7, 60, 8, 9, 61]);
  // A refresh keeps the revision, unlike a new first page, and hasNextPage stays as it was because
  // an older page still ends the list.
  expect(result.current).toMatchObject({ status: 'ready', revision: 1, hasNextPage: true });
});
