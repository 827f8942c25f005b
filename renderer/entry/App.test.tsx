// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render, setReducedMotion } from '../app/motion/testing/render';

/**
 * Keyed by the channel that the page invokes. A channel without an entry answers null.
 */
type Answers = Partial<Record<string, () => unknown>>;

/**
 * Holds one listener for each channel, a later one in place of the earlier, so that a test can
 * speak for the main process by calling it.
 */
const heard = new Map<string, (payload?: unknown) => void>();
/**
 * Shared by all tests and emptied after each, or a message from one window could satisfy the next
 * test.
 */
const sent = vi.fn();

/** A window as the main process opens it: a bridge, a route, and nobody signed in. */
async function openWindow(route: string, answers: Answers = {}) {
  for (const level of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  const ipc = {
    // An answer may be a promise: one that never settles keeps the page waiting, which some tests
    // rely on.
    invoke: async (channel: string) => answers[channel]?.() ?? null,
    sendMessage: sent,
    on: (channel: string, listener: () => void) => {
      heard.set(channel, listener);
      return () => void heard.delete(channel);
    },
  };
  vi.stubGlobal('desktopBridge', { platform: 'darwin', env: { API_BASE_URL: 'http://127.0.0.1' }, ipc });
  window.location.hash = route;
  // Gives each window a fresh store and fresh module state. The imports below have to follow it,
  // and the bridge and the route, so that the store returned here is the one that the page uses.
  vi.resetModules();
  const { App } = await import('./App');
  const { ClockWindow } = await import('./ClockWindow');
  const { PageRoot } = await import('./PageRoot');
  const { store } = await import('../app/store/store');
  const { logout } = await import('../app/session/authSlice');
  const { httpClientBuilder } = await import('../app/http/httpClient');
  const { defaults } = httpClientBuilder.getInstance();
  // Requests stay pending, so nothing reaches a network. A test that needs a response puts its own
  // adapter on the returned defaults.
  defaults.adapter = () => new Promise(() => {});
  // Taken before the first render, so that an entry pushed by a redirect would show as a
  // difference.
  const historyLength = window.history.length;
  const page = route.startsWith('/image-viewer') ? <ClockWindow /> : <App />;
  await act(async () => render(<PageRoot>{page}</PageRoot>));
  // The page comes a frame after the window's own frame.
  await act(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 1))));
  return { historyLength, store, defaults, signOut: () => store.dispatch(logout()) };
}

const path = () => window.location.hash.slice(1);
/**
 * The label of the first open dialog, or null without one, which lets a test compare path and
 * dialog in one go.
 */
const dialog = () => document.querySelector('[role="dialog"]')?.getAttribute('aria-label') ?? null;
const link = (label: string) => [...document.querySelectorAll('a')].find((each) => each.textContent === label);
/**
 * A missing element is passed over without an error, so a wrong label shows only in the
 * expectations that follow.
 */
const click = (element?: HTMLElement | null) => act(async () => element?.click());
const goTo = (route: string) =>
  act(async () => {
    // The event is sent by hand because the router follows popstate; the test then doesn't depend
    // on what the DOM does with a new hash.
    window.location.hash = route;
    window.dispatchEvent(new PopStateEvent('popstate'));
  });

// The first import reads every module of the page.
beforeAll(() => import('./App'));
beforeEach(() => setReducedMotion(true));
afterEach(() => {
  cleanUp();
  localStorage.clear();
  sent.mockClear();
});

it.each(['/success', '/nowhere', '/calendar/more', '/shelf', '/my'])(
  'leads a guest home from %s and leaves no trace in the history',
  async (route) => {
    const { historyLength } = await openWindow(route);
    expect(path()).toBe('/');
    expect(window.history.length).toBe(historyLength);
  },
);

// The second visit starts from the home that the first redirect led to, so a redirect that works
// only once would fail here.
it('leads a guest home each time', async () => {
  await openWindow('/shelf');
  await goTo('/shelf');
  expect(path()).toBe('/');
});

it('closes a clock window without a session', async () => {
  // Has to be in place before the window opens, since the closing happens while openWindow still
  // runs.
  const close = vi.spyOn(window, 'close').mockReturnValue();
  await openWindow('/image-viewer');
  expect(close).toHaveBeenCalledOnce();
});

it('shows a clock window nothing and every other one a sign of life when it takes a while to read the session', async () => {
  // With the token never read, initialization doesn't end, and both windows stay in their waiting
  // state.
  const isNeverRead = { 'secure-get-token': () => new Promise(() => {}) };
  await openWindow('/image-viewer?deskPlace', isNeverRead);
  expect(document.querySelector('#root, body > div')?.textContent).toBe('');
  expect(document.querySelector('[role="status"]')).toBeNull();
  cleanUp();
  await openWindow('/my', isNeverRead);
  // The page's own timer of 100 ms started at mount, before this one, so it has run out by the
  // time this one ends.
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(document.querySelector('[role="status"]')?.getAttribute('aria-label')).toBe('Initializing...');
});

it('asks a guest to sign in before a personal page, and forgets it with the next page', async () => {
  await openWindow('/flow');
  await click(link('装饰'));
  expect([path(), dialog()]).toEqual(['/flow', '登录']);

  // Without cancelable, preventDefault would have no effect and defaultPrevented would stay false.
  const shortcut = new KeyboardEvent('keydown', { key: 'K', metaKey: true, cancelable: true });
  await act(async () => window.dispatchEvent(shortcut));
  // The shortcut is taken, yet the sign-in dialog stays and no search opens over it.
  expect([shortcut.defaultPrevented, dialog()]).toEqual([true, '登录']);

  await click(link('日历'));
  expect([path(), dialog()]).toEqual(['/calendar', null]);
  // Back on the page where the question came up, it must not come up again.
  await click(link('世界流'));
  expect(dialog()).toBeNull();
  // The same shortcut now opens the search, so it was the sign-in dialog that held it back before.
  await act(async () => window.dispatchEvent(shortcut));
  expect(dialog()).toBe('搜索');
});

it('signs in who comes back from the browser to another page', async () => {
  const { store, defaults } = await openWindow('/flow');
  await click(link('装饰'));
  await click([...document.querySelectorAll('button')].find(({ textContent }) => textContent?.startsWith('用 Google')));
  // The address sent to the browser carries the state that the callback has to bring back.
  const [, address] = sent.mock.calls.find(([channel]) => channel === 'oauth-open') ?? [];
  await click(link('日历'));
  expect(dialog()).toBeNull();
  const data = { code: 200, message: '', data: { token: 'eyJ.eyJpZCI6N30.x' } };
  // Swapped in only now, so that the code exchange gets a token while requests made earlier stay
  // pending.
  defaults.adapter = async (config) => ({ config, headers: {}, status: 200, statusText: '', data });
  const state = new URL(address).searchParams.get('state');
  await act(async () => heard.get('oauth-success')?.({ code: 'c', state }));
  // The exchange may go on after act has returned, hence the wait for the store.
  await vi.waitFor(() => expect(store.getState().auth.isAuthenticated).toBe(true));
});

/**
 * Targets are unknown on purpose, so that malformed ones such as the number 7 can be sent too.
 */
const requests = (...targets: unknown[]) => targets.map((target) => ({ kind: 'navigate', target }));

// Of several valid requests the last one wins: /world/12 and then /arcade ends at /arcade. Targets
// that aren't accepted, entries of another shape and answers that are no list leave the guest at
// home, while personal targets ask for a sign-in there.
it.each([
  { asked: requests('/world/12'), to: '/world/12' },
  { asked: requests('/world/12', '/arcade'), to: '/arcade' },
  { asked: requests('/world/twelve', '/calendar', '/category/1', '/reveal/1', 7, '//world/1'), to: '/' },
  { asked: [null, { kind: 'open', target: '/flow' }], to: '/' },
  { asked: 'nothing of the kind', to: '/' },
  { asked: requests('settings'), to: '/', asks: '登录' },
  { asked: requests('/shelf'), to: '/', asks: '登录' },
])('takes the requests $asked of the main process to $to', async ({ asked, to, asks = null }) => {
  await openWindow('/', { 'shell-request-take': () => asked });
  expect([path(), dialog()]).toEqual([to, asks]);
});

it('uncovers the page that is asked for where it is there already', async () => {
  // Each take removes one batch: the first opens the sign-in dialog over the home, the second asks
  // for that same home. The path doesn't change, so the dialog has to go for another reason than a
  // new route.
  const asked = [requests('settings'), requests('/')];
  await openWindow('/', { 'shell-request-take': () => asked.shift() });
  expect(dialog()).toBe('登录');
  await act(async () => void heard.get('shell-request')?.());
  expect([path(), dialog()]).toEqual(['/', null]);
});

it('drops requests that were taken while the session ended', async () => {
  // Always resolves the latest take, as every new one overwrites it.
  let answer = (_requests: unknown) => {};
  const taking = { 'shell-request-take': () => new Promise((resolve) => (answer = resolve)) };
  const { signOut } = await openWindow('/', taking);
  await act(async () => {
    // The sign-out has to come before the answer: the take began in the old session, and its
    // result must no longer lead anywhere.
    signOut();
    answer(requests('/flow'));
  });
  expect(path()).toBe('/');
  // Starts a second take, whose answer is followed. Only the one under way at the sign-out is
  // dropped.
  await act(async () => void heard.get('shell-request')?.());
  await act(async () => answer(requests('/flow')));
  expect(path()).toBe('/flow');
});

it('keeps pages mounted, out of reach', async () => {
  await openWindow('/flow');
  // Kept from before the change of page: finding this very node in a layer afterwards proves that
  // the page wasn't mounted anew.
  const flow = document.querySelector('.bq-route-layer section');
  await click(link('今日'));
  const layers = [...document.querySelectorAll('.bq-route-layer')];
  expect(layers.map((layer) => [layer.contains(flow), layer.hasAttribute('inert'), layer.className])).toEqual([
    [true, true, 'bq-route-layer bq-route-hidden'],
    [false, false, 'bq-route-layer'],
  ]);
});

it('shows the world in place of its reveal where the home has no stage', async () => {
  // Stored before the window opens, since the variant is read while the page mounts.
  localStorage.setItem('bq.uiVariant', 'b');
  await openWindow('/');
  expect(document.documentElement.className).toContain('ui-b');
  expect(sent).toHaveBeenCalledWith('analytics-sync-ui-variant', 'b');
  expect(link('发现')).toBeDefined();
  await goTo('/reveal/7');
  expect(path()).toBe('/world/7');
  // Unmounts ahead of afterEach, to see that the theme's class leaves the document together with
  // the page.
  cleanUp();
  expect(document.documentElement.className).not.toContain('ui-b');
});
