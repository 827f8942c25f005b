/*
 * Plays expired, revoked and replaced sessions through whole windows against one running test
 * server. A test spoils the session on the server or lines up faults for a path, sends requests
 * from one or more windows, and then counts the refresh calls that reached the server. The windows
 * of a desktop share its token store, while each also holds a token in its own state, and many
 * tests turn on the two being out of step. The desktop and its session are new for each test, but
 * the server is not, so its faults have to be reset in between.
 */
import { toast } from 'sonner';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { signIn, startTestServer, type TestServer, testSecret } from '../../../content-server/testing/testServer';
import { createLocks, speakInKeys, startDesktop, type TestDesktop, type TestWindow } from '../testing/desktop';

const ANN = 7;
const REFRESH = '/api/v1/auth/refresh';
const SHELF = '/api/v1/clock-favorites/ids';
const SETTINGS = '/api/v1/clock-settings';

let server: TestServer;
let desktop: TestDesktop;

beforeAll(async () => {
  // The texts expected below are the very ones that the code hands to `i18next.t`.
  await speakInKeys();
  server = await startTestServer();
});
afterAll(() => server.close());

beforeEach(async () => {
  desktop = startDesktop(server.apiUrl, testSecret, createLocks());
  vi.spyOn(toast, 'error');
  // Comes last, since it writes into the token store of the desktop just started.
  await storeSession();
});
afterEach(() => {
  server.control.reset();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Ends Ann's session on this desktop, as the server sees it. Returns what puts the new one in its place. */
async function beginSession(): Promise<() => void> {
  const refreshToken = await signIn(server, server.client);
  // Read after the sign-in, which returns the refresh token alone.
  const token = server.client.token ?? '';
  // Until this is called, the desktop keeps the old pair, which the server no longer accepts. One
  // test uses that gap to let new tokens arrive in the middle of a refresh.
  return () => desktop.tokens.set('access', token).set('refresh', refreshToken);
}

const storeSession = async () => (await beginSession())();

async function openWindows(count: number): Promise<readonly TestWindow[]> {
  const windows: TestWindow[] = [];
  while (windows.length < count) windows.push(await desktop.openWindow());
  return windows;
}

const refreshCalls = () => server.control.requests().filter(({ path }) => path === REFRESH).length;
const readShelf = ({ calls }: TestWindow) => calls.feedSend('get', SHELF);
const heldTokens = (windows: readonly TestWindow[]) => windows.map(({ store }) => store.getState().auth.token);
/**
 * Polls every millisecond, so that a test can act while the fault still holds the refresh answer
 * back for 100 ms.
 */
const refreshCall = () => vi.waitFor(() => expect(refreshCalls()).toBe(1), { interval: 1 });
const lineTexts = () => desktop.log.filter(({ scope }) => scope === 'auth').map(({ message }) => message);

describe('an expired access token', () => {
  it('is refreshed once for any number of requests in any number of windows', async () => {
    const windows = await openWindows(3);
    server.control.changeSession(ANN, 'expireAccess');
    const answers = await Promise.all(
      windows.flatMap((window) => [
        readShelf(window),
        readShelf(window),
        window.calls.feedSend('patch', `${SETTINGS}/501`, { data: { bedside: { scale: 1.5 } } }),
      ]),
    );
    expect(answers).toHaveLength(9);
    // Inside a window, the three requests wait in one queue. Between windows, the lock lets the
    // first one refresh; the other two then find a stored token that differs from the refused one
    // and adopt it, hence the two log lines.
    expect(refreshCalls()).toBe(1);
    expect(heldTokens(windows)).toEqual(Array(3).fill(desktop.tokens.get('access')));
    expect(lineTexts().filter((text) => text === '采用其他窗口的凭证')).toHaveLength(2);
    // Holds for the repeated requests too, the one with a body included.
    expect(server.control.requests().filter(({ signature }) => signature !== 'valid')).toEqual([]);
    expect([desktop.logouts, vi.mocked(toast.error).mock.calls]).toEqual([[], []]);
  });

  it('is refreshed once more when another window’s newer tokens have expired too', async () => {
    const [awake, asleep] = [await desktop.openWindow(), await desktop.openWindow()];
    server.control.changeSession(ANN, 'expireAccess');
    await readShelf(awake);
    // The store now has a newer pair than `asleep` was opened with, and its access token is
    // worthless as well. Adopting it therefore leads to another 401, which must start a refresh
    // and not end the session.
    server.control.changeSession(ANN, 'expireAccess');

    // The second request hears of its 401 between the adoption of those tokens and their own 401.
    for (const delayMs of [1, 200]) server.control.addFault({ path: SHELF, delayMs });
    server.control.addFault({ path: SETTINGS, delayMs: 100 });
    // The shelf's first 401 comes after about 1 ms and leads to the adoption. The settings' 401
    // comes at about 100 ms, finds a newer token in the window and is sent again at once. That
    // token is not one this window has refreshed, so it counts as adopted and a further 401 may
    // still refresh: one call from `awake`, one from `asleep`.
    await Promise.all([readShelf(asleep), asleep.calls.feedSend('get', SETTINGS)]);
    expect(refreshCalls()).toBe(2);
    expect(desktop.logouts).toEqual([]);
  });

  it('is refreshed without locks where a page has none', async () => {
    desktop = startDesktop(server.apiUrl, testSecret);
    // The session stored before the test went to the earlier desktop.
    await storeSession();
    const window = await desktop.openWindow();
    server.control.changeSession(ANN, 'expireAccess');
    expect(await readShelf(window)).toEqual([]);
    expect(desktop.log).toContainEqual(expect.objectContaining({ message: '开始刷新', data: { locked: false } }));
  });
});

describe('a refresh that fails', () => {
  // The last column is the status that the waiting shelf request fails with: that of the refresh,
  // not its own 401. An answer without usable tokens becomes a 502, which counts as passing like
  // any status from 500 up.
  it.each([
    ['429', { status: 429 }, 429],
    ['503', { status: 503 }, 503],
    ['429 inside an answer', { body: { code: 429, message: 'later' } }, 429],
    ['407', { status: 407 }, 407],
    ['408', { status: 408 }, 408],
    ['425', { status: 425 }, 425],
    ['a refused signature', { status: 403, body: { reason: 'invalidSignature' }, times: 2 }, 403],
    ['a firewall’s page', { status: 403, body: '<html>Blocked</html>' }, 403],
    ['a firewall’s record', { status: 403, body: { error: 'blocked' } }, 403],
    ['a gateway’s record', { status: 404, body: { message: 'no Route matched' } }, 404],
    ['a proxy’s 401', { status: 401, body: { message: 'Unauthorized' } }, 401],
    ['no content', { status: 204 }, 502],
    ['an answer without tokens', { body: '<html>Welcome to our hotel</html>' }, 502],
    ['a broken connection', { drop: true }, 500],
    ['silence', { delayMs: 5000 }, 500],
  ])('with %s keeps the session', async (_name, fault, status) => {
    const window = await desktop.openWindow();
    // Only the faulty call may run out of time: the others get what a busy machine needs.
    const impatience = window.client.interceptors.request.use((request) =>
      'delayMs' in fault && request.url === REFRESH ? { ...request, timeout: 100 } : request,
    );
    server.control.changeSession(ANN, 'expireAccess');
    server.control.addFault({ path: REFRESH, ...fault });
    const refreshToken = desktop.tokens.get('refresh');
    await expect(readShelf(window)).rejects.toMatchObject({ status });
    expect(desktop.tokens.get('refresh')).toBe(refreshToken);
    expect([desktop.logouts, vi.mocked(toast.error).mock.calls]).toEqual([[], []]);
    window.client.interceptors.request.eject(impatience);
    // With the fault used up and the usual timeout back, the same refresh token still works.
    expect(await readShelf(window)).toEqual([]);
  });

  // A replaced session carries its reason to the logout and shows no toast here; a revoked one has
  // no reason and shows one.
  it.each([
    ['revoke', undefined, [['请求失败', { description: '登录已过期，请重新登录' }]]],
    ['replace', 'sessionReplaced', []],
  ] as const)('for good (%s) ends the session once, in every window', async (action, reason, toasts) => {
    const windows = await openWindows(3);
    server.control.changeSession(ANN, action);
    // Every window has heard its own 401 before any hears that the session is over.
    server.control.addFault({ path: REFRESH, delayMs: 300 });
    // The window that gets the lock first is refused and clears the store. The others then find
    // neither token there and give up without a call of their own, so six failed requests make one
    // refresh.
    const outcomes = await Promise.allSettled([...windows, ...windows].map(readShelf));
    expect(outcomes.map(({ status }) => status)).toEqual(Array(6).fill('rejected'));
    // Polled, because the other windows may hear of the end later than their requests fail.
    await vi.waitFor(() => expect(heldTokens(windows)).toEqual([null, null, null]));
    expect(refreshCalls()).toBe(1);
    expect(desktop.logouts).toEqual([reason]);
    expect(vi.mocked(toast.error).mock.calls).toEqual(toasts);
    expect(desktop.tokens.size).toBe(0);
  });

  it('for good is told once, however late a request hears of it', async () => {
    const { client } = await desktop.openWindow();
    server.control.changeSession(ANN, 'revoke');
    server.control.addFault({ path: SETTINGS, delayMs: 500 });
    // The shelf's 401 ends the session long before the settings' 401 arrives after 500 ms. By then
    // the session epoch has moved on, so `tryRefresh` leaves the late request alone.
    await Promise.allSettled([client.get(SHELF), client.get(SETTINGS)]);
    expect(toast.error).toHaveBeenCalledExactlyOnceWith('请求失败', { description: '登录已过期，请重新登录' });
  });

  it('gives way to tokens that another window has stored meanwhile', async () => {
    const window = await desktop.openWindow();
    // The window was opened before, so it holds tokens of the session that this sign-in ends. Its
    // refresh will be refused, but by then the store has another refresh token, and the window
    // adopts that pair without a second call.
    const storeTokens = await beginSession();
    server.control.addFault({ path: REFRESH, delayMs: 100 });
    const shelf = readShelf(window);
    await refreshCall();
    storeTokens();
    expect(await shelf).toEqual([]);
    expect([refreshCalls(), desktop.logouts]).toEqual([1, []]);
  });
});

it('keeps nothing of a refresh that a sign-out has overtaken', async () => {
  const window = await desktop.openWindow();
  server.control.changeSession(ANN, 'expireAccess');
  server.control.addFault({ path: REFRESH, delayMs: 100 });
  const shelf = readShelf(window);
  await refreshCall();
  // The refresh itself succeeds on the server. Its answer meets a changed session epoch and is
  // dropped before anything is stored.
  window.store.dispatch(window.auth.logout());
  await expect(shelf).rejects.toThrow('登录状态已变更');
  expect([desktop.tokens.size, window.store.getState().auth.token]).toEqual([0, null]);
});

it.each([
  ['is refused again after a refresh', {}, 1],
  ['may not refresh', { skipAuthRefresh: true }, 0],
])('ends the session when a request %s', async (_name, options, refreshes) => {
  const window = await desktop.openWindow();
  // In the first case the repeated request uses up the second 401, and as its token came fresh
  // from the server, the session ends. In the second case the first 401 is enough.
  server.control.addFault({ path: SHELF, status: 401, times: 2 });
  await expect(window.calls.feedSend('get', SHELF, options)).rejects.toMatchObject({ status: 401 });
  expect(refreshCalls()).toBe(refreshes);
  expect(desktop.logouts).toEqual([undefined]);
  expect(desktop.tokens.size).toBe(0);
});

it('outlives a proxy that answers 401 whatever the token', async () => {
  const window = await desktop.openWindow();
  // The body sets this 401 apart from those in the test above: it is not the content server's
  // judgement of the token.
  server.control.addFault({ path: SHELF, status: 401, body: { message: 'Unauthorized' }, times: 2 });
  await expect(readShelf(window)).rejects.toMatchObject({ status: 401 });
  expect([await readShelf(window), desktop.logouts]).toEqual([[], []]);
});

it('refreshes with what the window holds while the stored tokens can’t be read', async () => {
  const window = await desktop.openWindow();
  server.control.changeSession(ANN, 'expireAccess');
  // Locked after the window has read its tokens. The refresh falls back on the pair in the
  // window's own state.
  desktop.areTokensLocked = true;
  expect(await readShelf(window)).toEqual([]);
  expect([refreshCalls(), desktop.logouts]).toEqual([1, []]);
});

it('leaves a guest’s 401 alone', async () => {
  // Cleared before the window opens, so the request goes out without an Authorization header and
  // there is no session to end.
  desktop.tokens.clear();
  const window = await desktop.openWindow();
  await expect(window.client.get(SHELF)).rejects.toMatchObject({ message: '未授权，请重新登录', status: 401 });
  expect(toast.error).toHaveBeenCalledWith('请求失败', { description: '未授权，请重新登录' });
  expect([refreshCalls(), desktop.logouts]).toEqual([0, []]);
});
