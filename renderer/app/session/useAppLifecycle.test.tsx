// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { speakInKeys, startDesktop } from '../testing/desktop';

const ann = { id: 7, email: 'ann@example.com', provider: 'email', role: { id: 2, name: 'User' }, status: 'Active' };

beforeAll(speakInKeys);
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
});

function Page({ useLifecycle }: { readonly useLifecycle: () => { readonly isInitialized: boolean } }) {
  const { pathname } = useLocation();
  return useLifecycle().isInitialized ? pathname : 'waiting';
}

it('carries a window from the stored session to the sign-out', async () => {
  const desktop = startDesktop('http://127.0.0.1:9', '');
  const { store, client } = await desktop.openWindow({ isRead: false });
  const { useAppLifecycle } = await import('./useAppLifecycle');
  client.defaults.adapter = async (config) => ({ config, data: ann, status: 200, statusText: '', headers: {} });
  desktop.tokens.set('access', 'a1').set('refresh', 'r1');
  localStorage.setItem('brisquel.desktop-oauth-state', '{}');

  const { container } = render(
    <Provider store={store}>
      <MemoryRouter initialEntries={['/shelf']}>
        <Page useLifecycle={useAppLifecycle} />
      </MemoryRouter>
    </Provider>,
  );
  expect(container.textContent).toBe('waiting');
  await act(() => vi.waitFor(() => expect(store.getState().user.currentUser).toEqual(ann)));
  expect(container.textContent).toBe('/shelf');
  expect(desktop.messages).toEqual([['analytics-identify', 7]]);
  expect(localStorage.getItem('brisquel.desktop-oauth-state')).toBeNull();
  const data = { id: 7, role: 'User', status: 'Active', provider: 'email' };
  expect(desktop.log).toContainEqual({ level: 'info', scope: 'user', message: 'current user loaded', data });

  act(() => desktop.emit('app-logout'));
  expect(container.textContent).toBe('/');
  expect(store.getState()).toMatchObject({ auth: { isAuthenticated: false }, user: { currentUser: null } });
  await vi.waitFor(() => expect(desktop.tokens.size).toBe(0));
});
