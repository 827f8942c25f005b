/*
 * Runs the real store in a simulated window whose HTTP adapter holds every request until the test
 * answers it by its index. A later request can so be answered before an earlier one, to show that
 * only the latest counts. Each test starts signed in, with a new desktop, window and set of
 * modules.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { speakInKeys, startDesktop, type TestDesktop, type TestWindow } from '../testing/desktop';

let desktop: TestDesktop;
let window: TestWindow;
let actions: typeof import('../api/storeActions');
/** Answers the waiting requests by hand, oldest first. */
let answers: ((data: unknown) => void)[];

beforeAll(speakInKeys);
beforeEach(async () => {
  desktop = startDesktop('http://127.0.0.1:9', '');
  window = await desktop.openWindow();
  // Imported after the window has reset the modules; otherwise these thunks would come from
  // another set than the window's store and client.
  actions = await import('../api/storeActions');
  answers = [];
  window.client.defaults.adapter = (config) =>
    new Promise((resolve) => {
      // Wraps the data in the envelope of a successful response, so a test gives only what lies
      // inside.
      const respond = (data: unknown) =>
        resolve({ config, data: { code: 200, message: '', data }, status: 200, statusText: '', headers: {} });
      answers.push(respond);
    });
  window.store.dispatch(window.auth.loginSuccess({ token: 'a1' }));
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * Counts all requests since the test began, answered ones included. Without this wait, answering
 * an index too early would do nothing, and the test would hang on the request.
 */
const answered = (count: number) => vi.waitFor(() => expect(answers).toHaveLength(count), { interval: 1 });

it('knows the user by the latest answer only, and forgets them at the sign-out', async () => {
  const { store } = window;
  const early = store.dispatch(actions.fetchUserAsync());
  await answered(1);
  const late = store.dispatch(actions.fetchUserAsync());
  await answered(2);
  // The later request is answered first, so 8 stands, and the 7 that follows reaches neither the
  // state nor the analytics.
  answers[1]?.({ id: 8 });
  await late;
  answers[0]?.({ id: 7 });
  await early;
  expect(store.getState().user).toMatchObject({ currentUser: { id: 8 }, isLoading: false, error: null });
  expect(desktop.messages).toContainEqual(['analytics-identify', 8]);
  expect(desktop.messages).not.toContainEqual(['analytics-identify', 7]);

  const changed = store.dispatch(actions.updateUserAsync({ firstName: 'Ann' }));
  await answered(3);
  // An update answered without a user counts as failed, and the former user stays.
  answers[2]?.(null);
  await changed;
  expect(store.getState().user).toMatchObject({ currentUser: { id: 8 }, error: '更新用户信息失败' });

  store.dispatch(window.auth.refreshTokenFailure('over'));
  expect(store.getState().user).toEqual({ currentUser: null, isLoading: false, error: null, requestId: null });
});

it('reads the shelf of the session at hand', async () => {
  const { store } = window;
  const { fetchShelfIds } = await import('./shelfSlice');
  const first = store.dispatch(fetchShelfIds());
  await answered(1);
  // The thunk's condition stops this one before it starts: it ends as rejected, sends no request
  // and leaves the first read loading.
  expect((await store.dispatch(fetchShelfIds('if-idle'))).meta.requestStatus).toBe('rejected');
  expect(store.getState().shelf.status).toBe('loading');
  const second = store.dispatch(fetchShelfIds());
  await answered(2);
  answers[1]?.([3, 1]);
  await second;
  answers[0]?.([2]);
  await first;
  expect(store.getState().shelf).toMatchObject({ clockIds: [3, 1], status: 'ready' });
  store.dispatch(window.auth.logout());
  expect(store.getState().shelf).toMatchObject({ clockIds: [], status: 'idle' });
});
