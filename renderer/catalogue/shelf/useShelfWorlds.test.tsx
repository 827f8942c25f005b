// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { signIn, startTestServer, type TestServer, testSecret } from '../../../content-server/testing/testServer';
import type { WorldItem } from '../../app/api/worldCard';
import { cleanUp, render } from '../../app/motion/testing/render';
import { speakInKeys, startDesktop, type TestWindow } from '../../app/testing/desktop';
import type { ShelfWorlds } from './useShelfWorlds';

let server: TestServer;
/**
 * Hides the global of the same name in this whole module.
 */
let window: TestWindow;
let slice: typeof import('../../app/store/shelfSlice');
/**
 * What the hook returned when View last rendered; a later render replaces it, so read it afresh
 * after each step.
 */
let shelf: ShelfWorlds;
let clockIds: readonly number[];

/**
 * The hook comes in as a prop because open() imports its module dynamically; the import at the top
 * takes only a type.
 */
function View({ useShelfWorlds }: { readonly useShelfWorlds: () => ShelfWorlds }) {
  shelf = useShelfWorlds();
  return null;
}

beforeAll(async () => {
  await speakInKeys();
  server = await startTestServer();
  const { data } = await server.client.get<{ data: readonly WorldItem[] }>('/emoji-packs', { query: { limit: 100 } });
  // Worlds without a clock drop out, since a shelf is kept by clock id.
  clockIds = data.data.flatMap(({ clockId }) => clockId ?? []);
});

// The first import reads every module.
beforeAll(async () => {
  startDesktop('', '');
  await import('./useShelfWorlds');
}, 60_000);

beforeEach(async () => {
  server.control.reset();
  window = await startDesktop(server.apiUrl, testSecret).openWindow();
  // Axios would otherwise choose XMLHttpRequest where the environment has one; this sends the
  // requests through Node.
  window.client.defaults.adapter = 'http';
  slice = await import('../../app/store/shelfSlice');
});

afterEach(cleanUp);
afterAll(async () => {
  vi.unstubAllGlobals();
  await server.close();
});

const readShelf = () => act(async () => void (await window.store.dispatch(slice.fetchShelfIds())));

/** Opens the shelf of somebody who has kept the first so many clocks. */
async function open(kept: number): Promise<void> {
  const refreshToken = await signIn(server, server.client);
  // The clock kept last stands first on the shelf. Keeping them backwards, one after the other,
  // makes the shelf read in the order of `clockIds`.
  for (const id of clockIds.slice(0, kept).toReversed()) await server.client.call('PUT', `/clock-favorites/${id}`);
  // The window gets the same session as `server.client`, so a test can also change this user's
  // shelf without the window's store knowing.
  window.store.dispatch(window.auth.loginSuccess({ token: server.client.token ?? '', refreshToken }));
  const { useShelfWorlds } = await import('./useShelfWorlds');
  render(
    <Provider store={window.store}>
      <View useShelfWorlds={useShelfWorlds} />
    </Provider>,
  );
  // Only the ids are waited for here, not the worlds; tests go on with `shows` or `becomes`.
  await readShelf();
}

const shown = () => shelf.worlds.map(({ clockId }) => clockId);

/** Lets answers arrive, and the page draw them, until the check holds. */
const until = (check: () => void) =>
  vi.waitFor(
    async () => {
      // The short real pause inside act lets answers come in and React render them before the
      // check runs; a check that throws is tried again.
      await act(() => new Promise((done) => setTimeout(done, 5)));
      check();
    },
    { interval: 1 },
  );
const shows = (expected: readonly number[]) => until(() => expect(shown()).toEqual(expected));
const becomes = (status: ShelfWorlds['status']) => until(() => expect(shelf.status).toBe(status));

/** The lists read since the last call: pages of the shelf, and of worlds. */
let seen = 0;
/**
 * Moves the mark to the end of the requests, so a call whose result is ignored just leaves out
 * what was read so far.
 */
function listsRead() {
  const requests = server.control.requests();
  const paths = requests.slice(seen).map(({ method, path }) => `${method} ${path}`);
  seen = requests.length;
  // The path has to match exactly, so neither writes nor the reading of `clock-favorites/ids` are
  // counted.
  const count = (path: string) => paths.filter((each) => each === `GET /api/v1/${path}`).length;
  return { clocks: count('clock-favorites'), worlds: count('emoji-packs') };
}

const keep = (clockId: number) => act(async () => void (await window.store.dispatch(slice.addToShelf(clockId))));
const remove = (clockId: number) => act(async () => void (await window.store.dispatch(slice.removeFromShelf(clockId))));

it('reads a shelf once, and then only what is new', async () => {
  const kept = clockIds.slice(0, 60);
  await open(60);
  await shows(kept);
  // 60 clocks at 50 a page take 2 pages; 60 worlds at no more than 24 a request take 3 requests of
  // 20.
  expect(listsRead()).toEqual({ clocks: 2, worlds: 3 });

  await remove(kept[7] ?? 0);
  await shows(kept.toSpliced(7, 1));
  await keep(kept[7] ?? 0);
  await shows([kept[7] ?? 0, ...kept.toSpliced(7, 1)]);
  // The hook keeps the card of a removed clock, so keeping it again needs no request.
  expect(listsRead()).toEqual({ clocks: 0, worlds: 0 });

  const next = clockIds[60] ?? 0;
  await keep(next);
  await until(() => expect(shown()[0]).toBe(next));
  // It stands on the first page.
  expect(listsRead()).toEqual({ clocks: 1, worlds: 1 });
});

it('looks for a new world only when the server knows that it is kept', async () => {
  const [first = 0, second = 0, next = 0] = clockIds;
  await open(2);
  await shows([first, second]);
  listsRead();
  // Holds the write back. Until it is done the hook sees the id in `writes` and plans no job for
  // it.
  server.control.addFault({ method: 'PUT', path: '/api/v1/clock-favorites', delayMs: 200 });
  await keep(next);
  await shows([next, first, second]);
  // One read of each list: the clock wasn't looked up in vain before its write had ended.
  expect(listsRead()).toEqual({ clocks: 1, worlds: 1 });
});

it('calls no shelf bare while its first world is on its way, or has got lost', async () => {
  const [first = 0] = clockIds;
  await open(0);
  // Without clocks the load asks the server for nothing, but it still sets `loadedAt`, and that
  // makes the empty shelf "ready".
  await becomes('ready');
  // The delay leaves time to see "loading" before the failure arrives.
  server.control.addFault({ method: 'GET', path: '/api/v1/emoji-packs', status: 500, delayMs: 50 });
  await keep(first);
  // The shelf was "ready" before, but now a clock is neither shown nor known to be missing, so the
  // wall waits for it.
  expect(shelf.status).toBe('loading');
  await becomes('error');
  act(() => shelf.retry());
  await shows([first]);
  expect(shelf.status).toBe('ready');
  await remove(first);
  // An empty shelf has no clock left to wait for, so it doesn't fall back to "loading".
  expect(shelf.status).toBe('ready');
});

it('reads everything anew with the next try when that has failed', async () => {
  await open(2);
  await shows(clockIds.slice(0, 2));
  server.control.addFault({ method: 'GET', path: '/api/v1/emoji-packs', status: 500 });
  act(() => shelf.refresh());
  await until(() => expect(shelf.failed).toBe(true));
  listsRead();
  // Both worlds still have their cards, so an ordinary load would ask for nothing. The failed
  // reload has marked itself as due again, and therefore the retry reads them all.
  act(() => shelf.retry());
  await until(() => expect(listsRead().worlds).toBe(1));
});

it('asks in vain only once, until somebody wants to know again', async () => {
  const [first = 0, second = 0, next = 0] = clockIds;
  const empty = { code: 200, message: '', data: { data: [], total: 0, hasNextPage: false } };
  // A valid answer without worlds isn't a failure: the clock goes among the missing, and the shelf
  // is "ready" with nothing on it.
  server.control.addFault({ method: 'GET', path: '/api/v1/emoji-packs', body: empty });
  await open(1);
  await becomes('ready');
  expect(shown()).toEqual([]);
  listsRead();
  await readShelf();
  // Reading the ids again doesn't clear the missing clocks, so nobody asks for this one.
  expect(listsRead()).toEqual({ clocks: 0, worlds: 0 });
  await keep(next);
  // The new clock is looked up alone; the first is still taken for missing.
  await shows([next]);
  // A retry forgets what was missing, so the first clock is looked up once more and found.
  act(() => shelf.retry());
  await shows([next, first]);

  // Changed past the window's store, which learns of it only through the refresh.
  await server.client.call('DELETE', `/clock-favorites/${next}`);
  await server.client.call('PUT', `/clock-favorites/${second}`);
  listsRead();
  act(() => shelf.refresh());
  await shows([second, first]);
  expect(listsRead()).toEqual({ clocks: 1, worlds: 1 });
});

/**
 * The answer reports success, but holds null where a world should be; the load has to count as
 * failed all the same.
 */
const unreadable = { code: 200, message: '', data: { data: [null], total: 1, hasNextPage: false } };

it.each([
  ['/api/v1/clock-favorites/ids', { status: 500 }],
  ['/api/v1/emoji-packs', { status: 500 }],
  ['/api/v1/emoji-packs', { body: unreadable }],
])('outlives a failure of %s: %o', async (path, fault) => {
  const [first = 0, next = 0] = clockIds;
  server.control.addFault({ method: 'GET', path, ...fault });
  await open(1);
  await becomes('error');
  act(() => shelf.retry());
  // The retry clears `failed` at once, so the status changes before any answer has come.
  expect(shelf.status).toBe('loading');
  await shows([first]);
  expect(shelf).toMatchObject({ status: 'ready', failed: false });

  // The same fault again, now with a world already on the wall.
  server.control.addFault({ method: 'GET', path, ...fault });
  await keep(next);
  // Reads the ids anew, as the first case has its fault there.
  await readShelf();
  await until(() => expect(shelf.failed).toBe(true));
  // Once worlds are shown, a failure appears in `failed` alone: the status stays "ready" and the
  // worlds stay up.
  expect([shelf.status, shown().includes(first)]).toEqual(['ready', true]);
  act(() => shelf.retry());
  await shows([next, first]);
});
