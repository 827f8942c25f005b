// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { createMemoryRouter, RouterProvider } from 'react-router';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { WorldItem } from '../../app/api/worldCard';
import { cleanUp, FakeIntersectionObserver, render, setReducedMotion } from '../../app/motion/testing/render';
import { speakInKeys, startDesktop, type TestWindow } from '../../app/testing/desktop';
import { filterWorlds } from './filterWorlds';
import type { StyleFilter } from './styleFilters';

/**
 * Only id and title are set, so the optional fields start out undefined unless a test gives them.
 */
const named = (id: number, more: Partial<WorldItem> = {}): WorldItem => ({ id, title: `world ${id}`, ...more });

// Styles overlap: worlds 4 and 5 are found as analog and again as handmade or glow. In the last
// row the shelf leaves only 5 of the analog 1, 4 and 5.
it.each<[StyleFilter, boolean, readonly number[]]>([
  ['all', false, [1, 2, 3, 4, 5]],
  ['analog', false, [1, 4, 5]],
  ['digits', false, [2]],
  ['pixel', false, [3]],
  ['handmade', false, [4]],
  ['glow', false, [5]],
  ['analog', true, [5]],
])('the style %s, of the shelf alone: %s', (style, mine, expected) => {
  // Null and absent fields are mixed on purpose of coverage: null styles match no style, and null
  // ownDigits count as no digits.
  const worlds = [
    named(1),
    named(2, { ownDigits: 'wide', styles: null }),
    named(3, { isPixel: true, ownDigits: null }),
    named(4, { styles: ['clay'], isPixel: false }),
    named(5, { styles: ['toy', 'neon'] }),
  ];
  const found = filterWorlds(worlds, { style, mine }, ({ id }) => id > 4);
  expect(found.map(({ id }) => id)).toEqual(expected);
});

/**
 * One list request that is held open. Its answer resolves after React has taken in the reply.
 */
interface Asked {
  readonly params: Readonly<Record<string, unknown>>;
  /** Null fails the request. */
  readonly answer: (worlds: readonly WorldItem[] | null, hasNextPage?: boolean) => Promise<void>;
}

/**
 * Known by type alone up here; the modules themselves are imported in beforeEach, after the window
 * has been opened.
 */
let CategoryPage: typeof import('../CategoryPage').CategoryPage;
let CalendarPage: typeof import('../CalendarPage').CalendarPage;
let contentKey: () => string;
let store: TestWindow['store'];
/** Lists of worlds wait for the test's answer; all else is there at once. */
let asked: Asked[];

const feed = {
  shelves: [{ id: 1, name: 'Lights On', type: 'series', tagline: 'Open <em>late</em>', worlds: [] }],
  chapters: [{ id: 1001, name: 'Long August', type: 'picks', worlds: [named(71), named(72, { isPixel: true })] }],
};

// Texts come out as their keys, which is why the tests look for buttons and messages by the
// Chinese keys.
beforeAll(speakInKeys);
beforeEach(async () => {
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  Element.prototype.scrollIntoView = () => {};
  setReducedMotion(true);
  const opened = await startDesktop('http://127.0.0.1:9', '').openWindow();
  store = opened.store;
  ({ CategoryPage } = await import('../CategoryPage'));
  ({ CalendarPage } = await import('../CalendarPage'));
  ({ contentKey } = await import('../../app/http/contentContext'));
  asked = [];
  // Takes the place of the network for this client. The promise is never rejected: even a failure
  // arrives as a reply.
  opened.client.defaults.adapter = (config) =>
    new Promise((resolve) => {
      // Null data becomes code 500 inside the body, while the HTTP status stays 200, so the
      // failure has to be read from the envelope.
      const reply = (data: unknown) =>
        resolve({
          config,
          data: { code: data === null ? 500 : 200, message: 'gone', data },
          status: 200,
          statusText: '',
          headers: {},
        });
      const { url = '', params = {} } = config;
      if (url.endsWith('/today')) return reply(feed);
      if (url.endsWith('/series')) return reply([{ id: 8, name: 'Under Glass' }]);
      // A request for a single world is answered as a count. Its total of 134 turns up in the
      // button "全部 134".
      if (params.limit === 1) return reply({ data: [], total: 134 });
      // Whatever gets this far is a list request. It stays pending until the test calls its
      // answer, so the order of loading is in the test's hands.
      asked.push({
        params,
        answer: (worlds, hasNextPage = false) =>
          act(async () => {
            // Only null passes through as a failure; an empty array is truthy and makes a
            // successful page without worlds.
            reply(worlds && { data: worlds, total: 99, hasNextPage });
            // One turn of the timer queue, still within act, lets the promises that follow the
            // reply settle before the test looks at the page.
            await new Promise((done) => setTimeout(done));
          }),
      });
    });
});
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
});

/**
 * Counts all list requests of the test so far, answered ones included: requests(2) waits for the
 * second, and an unexpected third would fail it.
 */
const requests = (count: number) => vi.waitFor(() => expect(asked).toHaveLength(count), { interval: 1 });
/**
 * Undefined when nothing matches, which the tests use to assert that an element isn't there.
 */
const text = (selector: string) => document.querySelector(selector)?.textContent;
const titles = () =>
  [...document.querySelectorAll('.bq-results .bq-world-open')].map((tile) => tile.getAttribute('aria-label'));
/**
 * The whole text must match, so "全部" finds the style and not "全部 134".
 */
const press = (name: string) => {
  const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === name);
  if (!button) throw new Error(`No button "${name}"`);
  return act(async () => button.click());
};

/**
 * Starts a router in memory with one history entry; state stands for what a link hands over. The
 * world route draws nothing and is there only as a target.
 */
async function open(path: string, state?: unknown) {
  const router = createMemoryRouter(
    [
      { path: '/category/:categoryId', element: <CategoryPage /> },
      { path: '/calendar', element: <CalendarPage /> },
      { path: '/world/:id', element: null },
    ],
    { initialEntries: [{ pathname: path, state }] },
  );
  await act(async () => {
    render(
      <Provider store={store}>
        <RouterProvider router={router} />
      </Provider>,
    );
    // Gives the requests that are answered at once time to arrive; lists still wait.
    await new Promise((done) => setTimeout(done, 5));
  });
  return router;
}

it('shows the old worlds as they were read until those of another style are there', async () => {
  await open('/category/all', { style: 'handmade' });
  await requests(1);
  // Handmade has styles to ask the server for, so they go into the query.
  expect(asked[0]?.params).toMatchObject({ sort: 'recommended', limit: 36, page: 1, styles: ['paper', 'clay'] });
  await asked[0]?.answer([named(1, { styles: ['clay'] }), named(2, { styles: ['paper', 'neon'] })]);
  await press('发光');
  await requests(2);
  expect(asked[1]?.params).toMatchObject({ styles: ['neon'] });
  // World 1 has no neon, yet it stays: until the answer comes, the old list is shown under the old
  // style and marked stale.
  expect([titles(), document.querySelectorAll('.bq-results--stale').length]).toEqual([['world 1', 'world 2'], 1]);
  await asked[1]?.answer([named(2, { styles: ['paper', 'neon'] }), named(3, { styles: ['neon'], isPixel: true })]);
  expect([titles(), document.querySelectorAll('.bq-results--stale').length]).toEqual([['world 2', 'world 3'], 0]);

  await press('全部');
  await requests(3);
  await asked[2]?.answer([named(1), named(3, { isPixel: true })]);
  // Pixel has nothing to ask the server for, so it narrows the unfiltered list: one of two worlds
  // is left, and the requests stay at three.
  await press('像素');
  expect([titles(), asked.length, text('.bq-list-count')]).toEqual([['world 3'], 3, '已显示 1']);
  // Neither world has digits and no page is left, so the empty message shows and the count label
  // is gone.
  await press('数字');
  expect([text('.bq-status')?.includes('换个风格或排序试试。'), text('.bq-list-count')]).toEqual([true, undefined]);
});

it('says that there is nothing only at the end of the list, and counts the whole shelf', async () => {
  const { loginSuccess } = await import('../../app/session/authSlice');
  const { fetchShelfIds } = await import('../../app/store/shelfSlice');
  store.dispatch(loginSuccess({ token: 'ann' }));
  // The thunk's two actions are dispatched by hand under one request id, which fills the shelf
  // without a request.
  store.dispatch(fetchShelfIds.pending('read', undefined));
  store.dispatch(fetchShelfIds.fulfilled([501, 502, 503, 504], 'read', undefined));
  await open('/category/all', { style: 'pixel' });
  await requests(1);
  // World 1 isn't pixel, but more pages may hold one, so the page goes on loading and doesn't call
  // itself empty.
  await asked[0]?.answer([named(1, { clockId: 501 })], true);
  expect([text('.bq-status'), text('.bq-list-body .bq-loading-crown')]).toEqual([undefined, '正在加载']);
  // Bringing the sentinel into view is what asks for the second page.
  FakeIntersectionObserver.show(document.querySelector('.bq-list-end') as Element, 1);
  await requests(2);
  await asked[1]?.answer([named(2)]);
  expect(text('.bq-status')).toContain('这个筛选下没有世界');
  // Four is the size of the shelf; of the worlds read, only the one with clockId 501 is on it.
  expect(text('.bq-category-chips')).toContain('在架子上 4');
});

// The worlds come with the feed, so they are there without a list answer, and the bar has no sort
// button.
it('shows a curated group at once, in its own order', async () => {
  await open('/category/1001');
  expect([text('h1'), titles()]).toEqual(['Long August', ['world 71', 'world 72']]);
  expect(document.querySelector('.bq-tone--cob')).not.toBeNull();
  expect(text('.bq-list-bar')).not.toContain('推荐');
});

// Group 1 is named by the feed and 8 by the series. Group 9 is in neither, so its name can only
// come from the history state, and only if that was made for the current content key.
it.each([
  ['/category/1', undefined, 'Lights On'],
  ['/category/8', undefined, 'Under Glass'],
  ['/category/9', undefined, '类别'],
  ['/category/9', 'this', 'Handed Over'],
  ['/category/9', 'another', '类别'],
])('names %s, with a group for %s language', async (path, language, name) => {
  const context = language === 'this' ? contentKey() : 'another';
  await open(path, language && { context, group: { id: 9, name: 'Handed Over', worlds: [] } });
  expect(text('h1')).toBe(name);
});

it('replaces the page of one category by that of the next', async () => {
  const router = await open('/category/all', { style: 'pixel' });
  await press('Under Glass');
  // The pixel style isn't carried over, and the entry of the old category is replaced in the
  // history.
  expect([router.state.location.pathname, router.state.location.state, router.state.historyAction]).toEqual([
    '/category/8',
    null,
    'REPLACE',
  ]);
});

it('shows what each link promises, and what was chosen to who goes back', async () => {
  const router = await open('/category/all');
  await requests(1);
  await asked[0]?.answer([named(1), named(2, { isPixel: true }), named(3, { ownDigits: 'wide' })]);
  const follow = (go: () => Promise<void>) => act(go);
  // The same path with another state must bring its style into effect, though the page's route
  // stays the same.
  await follow(() => router.navigate('/category/all', { state: { style: 'pixel' } }));
  expect(titles()).toEqual(['world 2']);
  await press('数字');
  await press('全部 134');
  await follow(() => router.navigate(-1));
  // Going back brings up the digits chosen by hand, not the pixel of the link.
  expect(titles()).toEqual(['world 3']);
  await follow(() => router.navigate('/category/all'));
  // A link without a style shows all three again. One request has served every step, since pixel
  // and digits only narrow what was read.
  expect([titles().length, asked.length]).toEqual([3, 1]);
});

it('keeps what has been read when the next page fails, and offers the shelf without a network', async () => {
  // An own property shadows the one navigator inherits; deleting it below brings the real one
  // back.
  Object.defineProperty(navigator, 'onLine', { value: false, configurable: true });
  const router = await open('/calendar');
  await requests(1);
  await asked[0]?.answer(null);
  expect(text('.bq-status')).toContain('看看架子上的');
  Reflect.deleteProperty(navigator, 'onLine');
  await press('重试');
  await requests(2);
  await asked[1]?.answer([named(1)], true);
  // One world read and a next page give "1+".
  expect(text('.bq-category-number')).toBe('1+');
  const end = document.querySelector('.bq-list-end');
  if (!end) throw new Error('No end');
  FakeIntersectionObserver.show(end, 1);
  await requests(3);
  await asked[2]?.answer(null);
  // The failed third request leaves world 1 in place and adds a way to retry.
  expect([titles(), text('.bq-status')?.includes('重试')]).toEqual([['world 1'], true]);

  await act(async () => document.querySelector<HTMLElement>('.bq-world-open')?.click());
  // The opened world travels in the history state along with its id in the path.
  expect(router.state.location).toMatchObject({ pathname: '/world/1', state: { world: { id: 1 } } });
});
