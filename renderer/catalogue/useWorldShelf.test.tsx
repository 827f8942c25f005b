// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { toast } from 'sonner';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { signIn, startTestServer, type TestServer, testSecret } from '../../content-server/testing/testServer';
import type { WorldItem } from '../app/api/worldCard';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { cleanUp, render } from '../app/motion/testing/render';
import { speakInKeys, startDesktop, type TestWindow } from '../app/testing/desktop';
import type { WorldShelf } from './useWorldShelf';

let server: TestServer;
let window: TestWindow;
let shelf: WorldShelf;
/**
 * Read through a function at each check, so a test can leave the page without another render.
 */
let isViewCurrent: boolean;
let asked: SignInRequest | undefined;
let world: WorldItem;

/**
 * Passes the hook's value out, so that `shelf` is the one of the latest render.
 */
function View({ useShelf }: { readonly useShelf: () => WorldShelf }) {
  shelf = useShelf();
  return null;
}

beforeAll(async () => {
  await speakInKeys();
  server = await startTestServer();
  const { data } = await server.client.get<{ data: readonly WorldItem[] }>('/emoji-packs');
  // The tests compare this id with those on the server, so a world without one is of no use here.
  const known = data.data.find(({ clockId }) => clockId);
  if (!known) throw new Error('no world can be kept');
  world = known;
});

// The first import reads every module.
beforeAll(async () => {
  startDesktop('', '');
  await import('./useWorldShelf');
}, 60_000);

beforeEach(async () => {
  server.control.reset();
  // Sonner keeps its toasts outside the React tree, where those of an earlier test would still be
  // counted.
  for (const { id } of toast.getToasts()) toast.dismiss(id);
  isViewCurrent = true;
  asked = undefined;
  window = await startDesktop(server.apiUrl, testSecret).openWindow();
  // Sends requests through Node's own http instead of the simulated browser's.
  window.client.defaults.adapter = 'http';
  // The hook and the contexts have to come from the same module instances as the providers below,
  // or the hook would read a context that nobody fills.
  const { useWorldShelf } = await import('./useWorldShelf');
  const { ActionSource } = await import('../app/contexts/ActionSource');
  const { OverlayActionsContext } = await import('../app/contexts/OverlayActionsContext');
  // Opens nothing: it records the request, and a test plays the sign-in by calling `onSignedIn`
  // itself.
  const openSignIn = (request?: SignInRequest) => {
    asked = request;
  };
  render(
    <Provider store={window.store}>
      <OverlayActionsContext value={{ openSignIn, openSearch: () => {}, close: () => {} }}>
        <ActionSource value={() => isViewCurrent}>
          <View useShelf={useWorldShelf} />
        </ActionSource>
      </OverlayActionsContext>
    </Provider>,
  );
});

afterEach(cleanUp);
afterAll(async () => {
  vi.unstubAllGlobals();
  await server.close();
});

/**
 * The window gets the tokens of the server's own client, so `keptOnServer` reads the shelf of the
 * same user that the window writes to.
 */
async function beginSession(): Promise<void> {
  const refreshToken = await signIn(server, server.client);
  const token = server.client.token ?? '';
  act(() => void window.store.dispatch(window.auth.loginSuccess({ token, refreshToken })));
}

const readShelf = async () => {
  const { fetchShelfIds } = await import('../app/store/shelfSlice');
  return window.store.dispatch(fetchShelfIds());
};

const keptNotice = () => `已收进架子 · ${world.title}`;
const notices = () => toast.getToasts().map((record) => 'title' in record && record.title);
/**
 * Compares the whole list, so a notice too many or out of order fails as well.
 */
const noticed = (...titles: string[]) => act(() => vi.waitFor(() => expect(notices()).toEqual(titles)));
const keptOnServer = async () => (await server.client.get('/clock-favorites/ids')).data;
const requests = (...methods: string[]) => server.control.requests().filter(({ method }) => methods.includes(method));

it('keeps a world and lets it go again, once for a double click', async () => {
  await beginSession();
  await act(readShelf);
  expect(shelf.isKept(world)).toBe(false);
  // Both clicks see the world as not kept. `change` finds a waiting wish with the same `wasKept`
  // and drops the second, which leaves one PUT and one notice. With the later DELETE that makes
  // two writes.
  act(() => {
    shelf.toggle(world);
    shelf.toggle(world);
  });
  await noticed(keptNotice());
  expect([shelf.isKept(world), await keptOnServer()]).toEqual([true, [world.clockId]]);
  act(() => shelf.toggle(world));
  await noticed(keptNotice(), '已移出架子');
  expect([shelf.isKept(world), await keptOnServer()]).toEqual([false, []]);
  expect(requests('PUT', 'DELETE')).toHaveLength(2);
});

it('does what was wanted last once the first request has ended', async () => {
  await beginSession();
  await act(readShelf);
  server.control.addFault({ method: 'PUT', path: '/api/v1/clock-favorites', delayMs: 100 });
  act(() => shelf.toggle(world));
  await act(() => vi.waitFor(() => expect(shelf.isKept(world)).toBe(true)));
  // This click sees the world as kept, so its wish differs from the first and isn't dropped as a
  // double. It waits for the first answer and then removes the clock.
  act(() => shelf.toggle(world));
  await noticed(keptNotice(), '已移出架子');
  expect([shelf.isKept(world), await keptOnServer()]).toEqual([false, []]);
});

it('keeps a world while the shelf is being read', async () => {
  await beginSession();
  await act(async () => {
    // Not awaited, so that the toggle starts before the ids have arrived.
    void readShelf();
    shelf.toggle(world);
  });
  await noticed(keptNotice());
  expect(await keptOnServer()).toEqual([world.clockId]);
});

it('leaves a shelf alone that is already as the user wants it', async () => {
  await beginSession();
  // Kept past the window, whose store doesn't know of it yet.
  await server.client.call('PUT', `/clock-favorites/${world.clockId}`);
  // Without a clock id `isKept` is false whatever the shelf holds, so the toggle means to keep.
  // Once the id is resolved, the clock turns out to be there already and nothing is written: the
  // one PUT counted is the test's own.
  const { clockId: _unknown, ...unresolved } = world;
  expect(shelf.isKept(unresolved)).toBe(false);
  act(() => shelf.toggle(unresolved));
  await noticed(keptNotice());
  expect(requests('PUT', 'DELETE')).toHaveLength(1);
});

it('says what can’t be kept, and what went wrong', async () => {
  await beginSession();
  const before = server.control.requests().length;
  // A null id is a final answer, unlike the absent one in the test above: there is nothing to
  // resolve and no request goes out.
  act(() => shelf.toggle({ ...world, clockId: null }));
  await noticed('这款收不进架子');
  expect(server.control.requests()).toHaveLength(before);
  // The write itself fails here, so the notice is the one for an error and the world must not look
  // kept afterwards.
  server.control.addFault({ method: 'PUT', path: '/api/v1/clock-favorites', status: 500 });
  act(() => shelf.toggle(world));
  await noticed('这款收不进架子', '架子没更新成功，稍后再试');
  expect(shelf.isKept(world)).toBe(false);
});

it('asks a guest to sign in, then keeps the world', async () => {
  act(() => shelf.toggle(world));
  expect(asked).toMatchObject({ reason: 'shelf', world: { id: world.id, title: world.title } });
  await beginSession();
  // `toggle` settled that the world was to be kept before the sign-in, but binds the action to a
  // session when this callback runs. It therefore counts for the new session.
  act(() => asked?.onSignedIn?.());
  await noticed(keptNotice());
  expect(await keptOnServer()).toEqual([world.clockId]);
});

it('writes nothing for a session that has gone', async () => {
  // Undefined means that nobody waits for the answer; null would say that the world can't be kept.
  expect(await shelf.keepQuietly(world)).toBeUndefined();
  await beginSession();
  // Not awaited, so the logout falls between the wish and its write. The `isWanted` checks along
  // the way end it before a PUT.
  const kept = shelf.keepQuietly(world);
  await act(async () => void window.store.dispatch(window.auth.logout()));
  expect(await act(() => kept)).toBeUndefined();
  expect([requests('PUT'), notices()]).toEqual([[], []]);
});

it('keeps a placed world for who has left its page, and changes nothing else from there', async () => {
  await beginSession();
  isViewCurrent = false;
  // `toggle` asks the page's own source and gives up silently. `keepQuietly` brings a source that
  // is always current, so leaving the page doesn't stop it, and it shows no notice either.
  act(() => shelf.toggle(world));
  expect(await act(() => shelf.keepQuietly(world))).toBe(world.clockId);
  expect([await keptOnServer(), notices()]).toEqual([[world.clockId], []]);
});
