// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toWorldCard } from '../app/api/worldCard';
import { OverlayActionsContext } from '../app/contexts/OverlayActionsContext';
import { cleanUp, render } from '../app/motion/testing/render';
import { loginSuccess, logout } from '../app/session/authSlice';
import { store } from '../app/store/store';
import { TrialRequests } from './TrialRequests';

// Each keep succeeds with clock 70, so the component reports `kept: true`, and no real shelf is
// asked.
vi.mock('../catalogue/useWorldShelf', () => ({ useWorldShelf: () => ({ keepQuietly: async () => 70 }) }));

const world = toWorldCard({ id: 7, title: 'Owl' });
const openSignIn = vi.fn();
const sent = vi.fn();
/**
 * The component's own listener for 'trial-request': calling it makes the component take once more.
 */
let ring: () => void;
/**
 * Settles the take that was started last, since each `invoke` replaces it. Until then the take
 * stays pending, so a test can change the session in between.
 */
let answer: (action?: string) => Promise<void>;
let place: unknown;

function Place() {
  const { pathname, state } = useLocation();
  place = [pathname, state];
  return null;
}

beforeEach(async () => {
  vi.stubGlobal('desktopBridge', {
    ipc: {
      invoke: () =>
        new Promise((resolve) => {
          // Without an action the take finds nothing, as null.
          answer = (action) => act(async () => resolve(action ? { action, world } : null));
        }),
      sendMessage: sent,
      on: (_channel: string, listener: typeof ring) => {
        ring = listener;
        return () => {};
      },
    },
  });
  render(
    <Provider store={store}>
      <OverlayActionsContext value={{ openSignIn, openSearch() {}, close() {} }}>
        <MemoryRouter initialEntries={['/reveal/7']}>
          <TrialRequests />
          <Place />
        </MemoryRouter>
      </OverlayActionsContext>
    </Provider>,
  );
});
afterEach(() => {
  // The store outlives a test. Without the logout the next one would not start as a guest.
  act(() => void store.dispatch(logout()));
  cleanUp();
  vi.clearAllMocks();
});

// The first list is the path and state afterwards, the second the sign-in requests. 'google'
// matches none of the named actions, so it arrives as the `method` of a shelf request.
it.each([
  ['again', ['/', { autoTwist: true }], []],
  ['dismiss', ['/', null], []],
  ['signin', ['/reveal/7', null], [{ reason: 'titlebar', world }]],
  ['google', ['/reveal/7', null], [{ reason: 'shelf', world, method: 'google' }]],
])('does for a guest what the trial asks for: %s', async (action, expected, requests) => {
  await answer(action);
  expect(place).toEqual(expected);
  expect(openSignIn.mock.calls).toMatchObject(requests.map((request) => [request]));
});

it('keeps the world of somebody who is signed in, and tells the trial', async () => {
  // Settles the take from mounting with null, so the one that `ring` starts after signing in
  // belongs to the new session.
  await answer();
  act(() => void store.dispatch(loginSuccess({ token: 'a' })));
  act(() => void ring());
  await answer('email');
  expect(sent).toHaveBeenCalledWith('trial-account', { kept: true });
  expect(openSignIn).not.toHaveBeenCalled();
});

// The take from mounting noted the session epoch before the login. Had its answer still counted,
// 'dismiss' would have led to '/'.
it('drops what was taken while the session changed', async () => {
  act(() => void store.dispatch(loginSuccess({ token: 'a' })));
  await answer('dismiss');
  expect(place).toEqual(['/reveal/7', null]);
});
