/*
 * Drives the session modules through a window on a test desktop, both made anew before each test.
 * Actions go into the window's store, and the tests compare the auth state, the tokens that the
 * desktop holds and the calls that crossed the bridge. Token writes are queued behind the store,
 * so the tokens are looked at only after that queue has settled.
 */
import i18next from 'i18next';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { speakInKeys, startDesktop, type TestDesktop, type TestWindow } from '../testing/desktop';

// Nobody listens there: no test here needs an answer.
const NOWHERE = 'http://127.0.0.1:9';

let desktop: TestDesktop;
let window: TestWindow;

beforeAll(speakInKeys);
beforeEach(async () => {
  desktop = startDesktop(NOWHERE, '');
  window = await desktop.openWindow();
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const auth = () => window.store.getState().auth;
/**
 * Waits for the queued writes first. Empty tokens are left out, because a sign-in without a
 * refresh token writes an empty text over the old one, and that counts as none.
 */
const stored = async () => {
  const { waitForTokenPersistence } = await import('./tokenPersistence');
  await waitForTokenPersistence();
  return Object.fromEntries([...desktop.tokens].filter(([, token]) => token));
};

describe('the stored tokens', () => {
  it('follow every sign-in, refresh and sign-out', async () => {
    const { loginSuccess, refreshTokenSuccess, logout } = window.auth;
    window.store.dispatch(loginSuccess({ token: 'a1', refreshToken: 'r1' }));
    // Without a refresh token in the payload only the access token is written, so r1 stays. The
    // epoch stays too: 1 from the sign-in, 2 only after the sign-out.
    window.store.dispatch(refreshTokenSuccess({ token: 'a2' }));
    expect(await stored()).toEqual({ access: 'a2', refresh: 'r1' });
    expect(auth()).toMatchObject({ token: 'a2', refreshToken: 'r1', isAuthenticated: true, sessionEpoch: 1 });
    window.store.dispatch(logout());
    expect(await stored()).toEqual({});
    expect(auth()).toMatchObject({ token: null, refreshToken: null, isAuthenticated: false, sessionEpoch: 2 });
  });

  it('never mix two accounts, wherever the writing breaks off', async () => {
    window.store.dispatch(window.auth.loginSuccess({ token: 'ann', refreshToken: 'ann-refresh' }));
    await stored();
    // Set only after Ann's tokens are stored, so that it records Bob's writes alone.
    const invoke = vi.spyOn(desktopBridgeIpc(), 'invoke');
    window.store.dispatch(window.auth.loginSuccess({ token: 'bob' }));
    expect(await stored()).toEqual({ access: 'bob' });
    // The order matters: Ann's refresh token is emptied before Bob's access token is written, so a
    // break between the two leaves no mixed pair.
    expect(invoke.mock.calls.map(([, entry]) => entry)).toEqual([
      { type: 'refresh', token: '' },
      { type: 'access', token: 'bob' },
    ]);
  });

  it('are stored in the order of what happened, whatever fails', async () => {
    // Only the first call fails, which is the write of r1. The write of a1 has started beside it,
    // and the failed job ends in a warning instead of a rejection, so the queue still reaches the
    // clearing.
    const invoke = vi.spyOn(desktopBridgeIpc(), 'invoke').mockRejectedValueOnce(new Error('disk full'));
    window.store.dispatch(window.auth.loginSuccess({ token: 'a1', refreshToken: 'r1' }));
    window.store.dispatch(window.auth.logout());
    expect(await stored()).toEqual({});
    expect(invoke.mock.calls.map(([channel]) => channel)).toEqual([
      'secure-set-token',
      'secure-set-token',
      'secure-clear-tokens',
    ]);
    const warning = '登录凭证未能写入安全存储，重启后需要重新登录';
    expect(desktop.log).toContainEqual({ level: 'warn', scope: 'auth', message: warning });
  });
});

/**
 * Gives the ipc object that secureStorage calls as well, so a spy set on it sees the token writes.
 */
function desktopBridgeIpc() {
  const { desktopBridge } = globalThis;
  if (!desktopBridge) throw new Error('no bridge');
  return desktopBridge.ipc;
}

it('signs out after two seconds of silence from the server', async () => {
  const { logoutSession } = await import('./logoutSession');
  window.store.dispatch(window.auth.loginSuccess({ token: 'a1', refreshToken: 'r1' }));
  // Must come before logoutSession is dispatched, since that starts the timer which the test moves
  // by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // A request that never settles leaves the timeout as the only way to win the race.
  window.client.defaults.adapter = () => new Promise(() => {});
  const signedOut = window.store.dispatch(logoutSession());
  await vi.advanceTimersByTimeAsync(1999);
  // The sign-in made the epoch 1 and the begun sign-out 2, so results of the old session are void
  // even while the server is still being told. The final logout makes it 3.
  expect(auth()).toMatchObject({ isAuthenticated: true, sessionEpoch: 2 });
  await vi.advanceTimersByTimeAsync(1);
  await signedOut;
  expect(auth()).toMatchObject({ isAuthenticated: false, sessionEpoch: 3 });
});

it('lets a late result count only for its own session and view', async () => {
  const { sessionAction } = await import('./sessionAction');
  let isOnScreen = true;
  const isCurrent = () => isOnScreen;
  // Without a token the answer is false, whatever the view says.
  expect(sessionAction(isCurrent)()).toBe(false);
  window.store.dispatch(window.auth.loginSuccess({ token: 'a1' }));
  // Both remember the epoch of this moment; only the first also asks whether the view is on
  // screen.
  const [first, second] = [sessionAction(isCurrent), sessionAction(() => true)];
  expect([first(), second()]).toEqual([true, true]);
  isOnScreen = false;
  expect([first(), second()]).toEqual([false, true]);
  // The second sign-in raises the epoch, which voids the check even though its own view still
  // holds.
  window.store.dispatch(window.auth.loginSuccess({ token: 'b1' }));
  expect(second()).toBe(false);
});

it('hands a world over within one visit and one language', async () => {
  const { worldRouteState, currentWorld } = await import('./worldRouteState');
  const world = { id: 7, title: '夜雨' };
  const state = worldRouteState(world);
  expect([currentWorld(state, 7), currentWorld(state, 8), currentWorld(null, 7)]).toEqual([world, null, null]);
  // Another visit mark stands for a history entry that has outlived a reload.
  expect(currentWorld({ ...state, visit: 'earlier' }, 7)).toBeNull();
  // The language is part of the content key, so a title in the old language isn't shown. It is set
  // back below because i18next is shared with other tests.
  await i18next.changeLanguage('ja');
  expect(currentWorld(state, 7)).toBeNull();
  await i18next.changeLanguage('en');
});
