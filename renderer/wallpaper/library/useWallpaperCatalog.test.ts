// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { speakInKeys, startDesktop } from '../../app/testing/desktop';
import { background } from '../testing/background';

/**
 * Only the types are named here. The modules themselves are imported in beforeEach, after the
 * window has been opened; an ordinary import would run them before that.
 */
let useWallpaperCatalog: typeof import('./useWallpaperCatalog').useWallpaperCatalog;
let catalog: typeof import('../dynamicBackgroundCatalog');

/** What the server answers for each page; null fails. Without a page it is asked for the whole list. */
let answerOf: (page: number | undefined) => unknown;
/**
 * The pages in the order of the requests, undefined for a request without one. The tests compare
 * it to prove that nothing is read twice or too far.
 */
let asked: (number | undefined)[];

const idsOf = (items: readonly { readonly animationId: string }[]) => items.map(({ animationId }) => animationId);
const listOf = (...ids: readonly string[]) => ids.map((id) => background(id));

beforeAll(speakInKeys);
beforeEach(async () => {
  // Nothing stored by one test may reach the next: the one about having no list at all needs a
  // start without a copy.
  localStorage.clear();
  const { client } = await startDesktop('http://127.0.0.1:9', '').openWindow();
  catalog = await import('../dynamicBackgroundCatalog');
  ({ useWallpaperCatalog } = await import('./useWallpaperCatalog'));
  asked = [];
  // Takes the place of the transport, so the answers come from answerOf. Even a failure has HTTP
  // status 200; it is the code 500 in the body that makes it one.
  client.defaults.adapter = async (config) => {
    const { page } = config.params;
    asked.push(page);
    const data = answerOf(page);
    const body = data === null ? { code: 500, message: 'gone', data } : { code: 200, message: '', data };
    return { config, data: body, status: 200, statusText: '', headers: {} };
  };
});
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
});

async function open() {
  const { result } = renderHook(useWallpaperCatalog, true);
  // Repeats the check until it holds. Each round first lets a timer pass inside act, so that
  // answers which have arrived are rendered before the check looks.
  const settled = (check: () => void) =>
    vi.waitFor(async () => {
      await act(() => new Promise((done) => setTimeout(done)));
      check();
    });
  return { result, settled };
}

it('reads page after page unasked, each background once, and stops where nothing new comes', async () => {
  // Page 1 gives a and b, page 2 adds c, and page 3 holds only known ones. Reading therefore ends
  // after three requests, although each answer claims that there is more.
  const pages = [listOf('a', 'b', 'a'), listOf('b', 'c'), listOf('a', 'c')];
  answerOf = (page = 1) => ({ items: pages[page - 1], hasNextPage: true });
  const { result, settled } = await open();
  expect(result.current).toMatchObject({ isLoading: true, items: [], loadedAt: null });
  await settled(() => expect(result.current.hasNextPage).toBe(false));
  await settled(() => expect(idsOf(result.current.items)).toEqual(['a', 'b', 'c']));
  expect([asked, result.current.isLoadingMore]).toEqual([[1, 2, 3], false]);
});

it('keeps what it has when a later page fails, and goes on there', async () => {
  answerOf = (page) => (page === 2 ? null : { items: listOf(`p${page}`), hasNextPage: page === 1 });
  const { result, settled } = await open();
  await settled(() => expect(result.current.loadMoreError).toBe('更多壁纸加载失败'));
  expect(result.current).toMatchObject({ hasNextPage: true, isLoadingMore: false, error: null });
  // A failure leaves the catalog at page 2, so the retry asks for that page alone and "late" lands
  // behind the p1 that was kept.
  answerOf = () => ({ items: listOf('late'), hasNextPage: false });
  act(() => result.current.retry());
  await settled(() => expect(idsOf(result.current.items)).toEqual(['p1', 'late']));
  expect([asked, result.current.loadMoreError]).toEqual([[1, 2, 2], null]);
});

it('shows that it tries when somebody asks for what it tries unasked', async () => {
  answerOf = (page) => (page === 2 ? null : { items: listOf(`p${page}`), hasNextPage: page === 1 });
  const { result, settled } = await open();
  await settled(() => expect(result.current.loadMoreError).not.toBeNull());
  // The focus sends page 2 out again while the state still says failed, so nothing shows yet. The
  // retry then finds that request on its way and only makes it visible, which is why page 2 is
  // asked for twice and not three times.
  act(() => void window.dispatchEvent(new Event('focus')));
  expect(result.current.isLoadingMore).toBe(false);
  act(() => result.current.retry());
  expect(result.current).toMatchObject({ isLoadingMore: true, loadMoreError: null });
  await settled(() =>
    expect(result.current).toMatchObject({ isLoadingMore: false, loadMoreError: '更多壁纸加载失败' }),
  );
  expect(asked).toEqual([1, 2, 2]);
});

it('falls back on the stored copy, which no bad answer spoils', async () => {
  answerOf = () => ({ items: listOf('kept'), hasNextPage: false });
  // A good read has to come first, since it leaves the copy that the bad answers below fall back
  // on.
  await catalog.loadPcDynamicBackgroundCatalog();
  // In turn a failure, an answer without a list, a list that is no array, and an array with an
  // entry that is no background.
  for (const answer of [null, {}, { items: 'none' }, { items: [null] }]) {
    answerOf = () => answer;
    expect(idsOf((await catalog.loadPcDynamicBackgroundCatalog()).items)).toEqual(['kept']);
  }
  const { result, settled } = await open();
  await settled(() => expect(idsOf(result.current.items)).toEqual(['kept']));
  expect(result.current).toMatchObject({ loadedAt: 0, error: null, hasNextPage: false });
  // The stored copy counts as a single page. Refreshing reads page 1 anew and, as no page beyond
  // the refreshed ones is kept, goes on to page 2, where hasNextPage turns false.
  answerOf = (page) => ({ items: listOf(`new ${page}`), hasNextPage: page === 1 });
  await act(async () => result.current.refresh());
  await settled(() => expect(idsOf(result.current.items)).toEqual(['new 1', 'new 2']));
});

it('takes a background for a script when the server says nothing else', async () => {
  // Both a missing type and the unknown "shader" are read as "script"; "video" stays what it is.
  const items = [undefined, 'shader', 'video'].map((resourceType) => ({
    ...background(`a ${resourceType}`),
    resourceType,
  }));
  answerOf = () => ({ items });
  const read = await catalog.fetchPcDynamicBackgrounds();
  expect(read.items.map(({ resourceType }) => resourceType)).toEqual(['script', 'script', 'video']);
});

it('says so when there is nothing at all, and reads again', async () => {
  answerOf = () => null;
  const { result, settled } = await open();
  await settled(() => expect(result.current.error).toBe('壁纸列表加载失败，请稍后重试'));
  expect(result.current.isLoading).toBe(false);
  // An answer that succeeds but holds no list is refused as well, and with no stored copy the
  // refusal reaches the caller.
  answerOf = () => false;
  await expect(catalog.loadPcDynamicBackgroundCatalog()).rejects.toThrow('动态背景列表为空');
  // An empty page brings nothing new, so it ends the list despite hasNextPage and counts as
  // loaded, not as failed.
  answerOf = () => ({ items: [], hasNextPage: true });
  act(() => result.current.retry());
  await settled(() => expect(result.current).toMatchObject({ error: null, items: [], hasNextPage: false }));
});

it('brings the first five pages up to date and leaves the others', async () => {
  let revision = 'old';
  // Seven pages of one background each. The revision is read at every answer, so changing it later
  // renames whatever is fetched from then on.
  answerOf = (page = 1) => ({ items: listOf(`${revision}${page}`), hasNextPage: page < 7 });
  const { result, settled } = await open();
  await settled(() => expect(result.current.items).toHaveLength(7));
  // Emptied so that only the requests of the refresh are counted.
  asked = [];
  revision = 'new';
  await act(async () => result.current.refresh());
  await settled(() => expect(idsOf(result.current.items)[0]).toBe('new1'));
  expect(idsOf(result.current.items)).toEqual(['new1', 'new2', 'new3', 'new4', 'new5', 'old6', 'old7']);
  expect(asked).toEqual([1, 2, 3, 4, 5]);
  // When refreshing fails, the seven stay and no error is shown.
  answerOf = () => null;
  await act(async () => result.current.refresh());
  expect([result.current.items.length, result.current.error]).toEqual([7, null]);
});
