// @vitest-environment happy-dom
import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { act, useState } from 'react';
import { Provider } from 'react-redux';
import { toast } from 'sonner';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { speakInKeys, startDesktop } from '../testing/desktop';

/**
 * The server's answer; the tests expect the same content in the store.
 */
const ann = {
  id: 7,
  email: 'ann@example.com',
  firstName: 'Ann',
  lastName: null,
  provider: 'email',
  role: { id: 2, name: 'User' },
  status: 'Active',
};

beforeAll(speakInKeys);
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * Only the type is taken here; openPage loads the hook itself once the window is open.
 */
type Lifecycle = typeof import('./useAppLifecycle').useAppLifecycle;

/**
 * Shows the path once the session has been looked for and 'waiting' before, so one text tells both
 * the progress and the route. The hook's logout callback leads to '/'.
 */
function Page({ useLifecycle, route }: { readonly useLifecycle: Lifecycle; readonly route: string }) {
  const [path, setPath] = useState(route);
  return useLifecycle(path, () => setPath('/')).isInitialized ? path : 'waiting';
}

/** A window that finds a stored session; the network fails for the first `failures` requests. */
async function openPage({ failures = 0, route = '/shelf', isLocked = false } = {}) {
  const desktop = startDesktop('http://127.0.0.1:9', '');
  desktop.areTokensLocked = isLocked;
  const { store, client } = await desktop.openWindow({ isRead: false });
  const { useAppLifecycle } = await import('./useAppLifecycle');
  const answer = vi.fn(async (config: InternalAxiosRequestConfig) => {
    // The mock counts a call before it runs it, so the current request is included: with 2
    // failures, requests 1 and 2 throw and the third is answered.
    if (answer.mock.calls.length <= failures) throw new AxiosError('', 'ERR_NETWORK', config);
    return { config, data: ann, status: 200, statusText: '', headers: {} };
  });
  client.defaults.adapter = answer;
  // The tokens must lie there before the render, because the hook's first effects read the stored
  // session.
  desktop.tokens.set('access', 'a1').set('refresh', 'r1');
  // A leftover of an unfinished browser sign-in, which a signed-in window has to discard.
  localStorage.setItem('brisquel.desktop-oauth-state', '{}');
  const { container } = render(
    <Provider store={store}>
      <Page useLifecycle={useAppLifecycle} route={route} />
    </Provider>,
  );
  return { desktop, store, container, answer };
}

it('carries a window from the stored session to the sign-out', async () => {
  const { desktop, store, container } = await openPage();
  expect(container.textContent).toBe('waiting');
  await act(() => vi.waitFor(() => expect(store.getState().user.currentUser).toEqual(ann)));
  expect(container.textContent).toBe('/shelf');
  expect(desktop.messages).toEqual([['analytics-identify', 7]]);
  expect(localStorage.getItem('brisquel.desktop-oauth-state')).toBeNull();
  // The log gets the role's name rather than its id 2, and neither the email address nor the
  // person's names.
  const data = { id: 7, role: 'User', status: 'Active', provider: 'email' };
  expect(desktop.log).toContainEqual({ level: 'info', scope: 'user', message: 'current user loaded', data });

  // The main process sends this when another window has signed out. One event must clear the
  // session and the user and also take the page home.
  act(() => desktop.emit('app-logout'));
  expect(container.textContent).toBe('/');
  expect(store.getState()).toMatchObject({ auth: { isAuthenticated: false }, user: { currentUser: null } });
  // Clearing the stored tokens is a queued job that may end after the store has changed, hence the
  // wait.
  await vi.waitFor(() => expect(desktop.tokens.size).toBe(0));
});

// A locked store must not look like a sign-out: the page opens without a user, yet both tokens
// stay and no analytics message goes out.
it('is nobody’s window while the stored session can’t be read, and then its owner’s', async () => {
  const { desktop, store, container } = await openPage({ isLocked: true });
  await act(() => vi.waitFor(() => expect(container.textContent).toBe('/shelf')));
  expect(store.getState().auth).toMatchObject({ isAuthenticated: false, isUnread: true });
  // Whose the events are stays as it was, too.
  expect([desktop.messages, desktop.tokens.size]).toEqual([[], 2]);
  desktop.areTokensLocked = false;
  // Coming back to the window counts as a new try, which reads the session again now that the
  // tokens are within reach.
  act(() => void window.dispatchEvent(new Event('focus')));
  await act(() => vi.waitFor(() => expect(store.getState().user.currentUser).toEqual(ann)));
});

it('leaves a new session alone when the old one turns up', async () => {
  const { store } = await openPage({ isLocked: true });
  await act(() => vi.waitFor(() => expect(store.getState().auth.isUnread).toBe(true)));
  const { checkAuthState, loginSuccess } = await import('./authSlice');
  // The sign-in happens while a reading is under way. The tokens are still locked, so that reading
  // ends empty-handed, and it must neither sign b1 out nor mark the new session as unread.
  await act(async () => {
    const reading = store.dispatch(checkAuthState());
    store.dispatch(loginSuccess({ token: 'b1' }));
    await reading;
  });
  expect(store.getState().auth).toMatchObject({ isAuthenticated: true, isUnread: false, token: 'b1' });
});

it('asks for the user until it knows them, and complains once', async () => {
  vi.spyOn(toast, 'error');
  const { store, answer } = await openPage({ failures: 2 });
  // Waits for the end of the request as well as for its start: a retry depends on the error that a
  // finished request leaves in the store.
  const hasAsked = (times: number) =>
    act(() =>
      vi.waitFor(() => {
        expect(answer).toHaveBeenCalledTimes(times);
        expect(store.getState().user.isLoading).toBe(false);
      }),
    );
  await hasAsked(1);
  // The counts run 2, 3, 3: the second request fails again, the third brings the user, and the
  // last focus finds nothing left to ask for.
  for (const [index, occasion] of ['focus', 'online', 'focus'].entries()) {
    act(() => void window.dispatchEvent(new Event(occasion)));
    await hasAsked(Math.min(index + 2, 3));
  }
  expect(store.getState().user.currentUser).toEqual(ann);
  // Two requests failed, but the second was a retry and kept quiet.
  expect(toast.error).toHaveBeenCalledExactlyOnceWith('请求失败', { description: '网络错误' });
});

it('complains in no clock on the desktop', async () => {
  vi.spyOn(toast, 'error');
  const { store } = await openPage({ failures: 1, route: '/image-viewer' });
  // The failure has to reach the store first, or the check below would pass before anything had
  // gone wrong.
  await act(() => vi.waitFor(() => expect(store.getState().user.error).not.toBeNull()));
  expect(toast.error).not.toHaveBeenCalled();
});
