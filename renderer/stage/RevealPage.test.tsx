// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, type NavigateFunction, Route, Routes, useNavigate } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import * as endpoints from '../app/api/endpoints';
import { toWorldCard } from '../app/api/worldCard';
import { ActionSource } from '../app/contexts/ActionSource';
import { OverlayActionsContext } from '../app/contexts/OverlayActionsContext';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { DeskContext, type PlaceRequest } from '../app/desk/DeskContext';
import { cleanUp, render } from '../app/motion/testing/render';
import { loginSuccess, logout } from '../app/session/authSlice';
import { worldRouteState } from '../app/session/worldRouteState';
import { fetchShelfIds } from '../app/store/shelfSlice';
import { store } from '../app/store/store';
import { ToastManager } from '../app/toast/ToastManager';
import { RevealPage } from './RevealPage';

// The other endpoints stay real. `getToday` is a plain function, so the resets in `beforeEach`
// don't touch it.
vi.mock('../app/api/endpoints', async (importOriginal) => ({
  ...(await importOriginal<typeof endpoints>()),
  getShelfIds: vi.fn(),
  putShelfClock: vi.fn(),
  getWorlds: vi.fn(),
  getToday: async () => ({ shelves: [] }),
}));
const { getShelfIds, putShelfClock, getWorlds } = vi.mocked(endpoints);

const world = toWorldCard({ id: 7, title: 'Owl', clockId: 70, clockType: 'code' });
/**
 * The part between the dots is base64 of a JSON object with id 5, which has to agree with `user:5`
 * in `drawn`.
 */
const token = `.${btoa(JSON.stringify({ id: 5 }))}.`;
/**
 * Route state as a twist leaves it; tests spread it and change one member to see what that member
 * decides.
 */
const drawn = { ...worldRouteState(world), owner: 'user:5', twist: 1, fresh: true };

let navigate: NavigateFunction;
let request: SignInRequest | undefined;
let placed: PlaceRequest | undefined;
/**
 * `ActionSource` gets a function that reads this, so a test can switch it without rendering again.
 */
let isOnScreen = true;

/**
 * Stands beside `Routes`, not in it, so it stays mounted and `navigate` works whichever route is
 * open.
 */
function Home() {
  navigate = useNavigate();
  return null;
}

const overlay = {
  openSignIn(asked?: SignInRequest) {
    request = asked;
  },
  openSearch() {},
  close() {},
};

const desk = {
  place(asked: PlaceRequest) {
    placed = asked;
  },
  openTrial() {},
  offerSource: () => () => {},
};

/**
 * Begins at the index route, which shows nothing; each test then goes to the reveal page with the
 * state it needs.
 */
function openStage() {
  render(
    <Provider store={store}>
      <OverlayActionsContext value={overlay}>
        <ActionSource value={() => isOnScreen}>
          <DeskContext value={desk}>
            <MemoryRouter>
              <Home />
              <Routes>
                <Route index />
                <Route path="reveal/:worldId" element={<RevealPage />} />
              </Routes>
            </MemoryRouter>
          </DeskContext>
        </ActionSource>
      </OverlayActionsContext>
    </Provider>,
  );
}

/**
 * A number moves through the history, so `go(-1)` and then `go(1)` come back to the same entry
 * with its state.
 */
const go = (to: string | number, state?: unknown) =>
  act(async () => void (typeof to === 'number' ? navigate(to) : navigate(to, { state })));
/**
 * Compares the whole text. After sign-in the desktop button's text also ends in D, so a test that
 * needs it then has to hold on to the element.
 */
const button = (text: string) =>
  [...document.querySelectorAll('button')].find(({ textContent }) => textContent === text);
const click = (text: string) => act(async () => button(text)?.click());
/**
 * Waits for the shelf's ids as well, so that the page knows what is kept before the test goes on.
 */
const signIn = () =>
  act(async () => {
    store.dispatch(loginSuccess({ token }));
    await store.dispatch(fetchShelfIds());
  });

beforeEach(() => {
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, sendMessage() {}, on: () => () => {} } });
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  getShelfIds.mockReset().mockResolvedValue([]);
  // A put changes what the next read returns, so a later `fetchShelfIds` finds the clock on the
  // shelf.
  putShelfClock.mockReset().mockImplementation(async (clockId) => getShelfIds.mockResolvedValue([clockId]));
  getWorlds.mockReset().mockResolvedValue({ data: [world], total: 1, hasNextPage: false });
  openStage();
});
afterEach(async () => {
  // The store is shared by all tests; without the logout, a session would carry over into the next
  // one.
  await act(async () => store.dispatch(logout()));
  cleanUp();
  request = undefined;
  isOnScreen = true;
});

it('keeps the world of a twist once, and not when somebody comes back to it', async () => {
  await signIn();
  await go('/reveal/7', drawn);
  expect(button('在架子上')?.disabled).toBe(true);
  expect(putShelfClock.mock.calls).toEqual([[70]]);

  await go(-1);
  // With the shelf empty again the world could be kept anew, so the single put at the end shows
  // that coming back doesn't repeat it.
  getShelfIds.mockResolvedValue([]);
  await act(async () => store.dispatch(fetchShelfIds()));
  await go(1);
  expect(button('收进架子')?.disabled).toBe(false);
  expect(putShelfClock).toHaveBeenCalledTimes(1);
});

it.each([
  ['goes to a world that a twist has drawn', drawn, 'Owl'],
  ['stays where a world was opened otherwise', worldRouteState(world), null],
])('the focus %s', async (_case, state, name) => {
  await go('/reveal/7', state);
  expect(document.activeElement?.getAttribute('aria-label')).toBe(name);
});

it('the focus stays on the main button when a guest has signed in', async () => {
  await go('/reveal/7', drawn);
  // Held from before the sign-in, so that the last check proves it is the same element and not a
  // new button in its place.
  const main = button('放到桌面');
  main?.focus();
  await signIn();
  expect(main?.textContent).toMatch(/^放到桌面.*D$/);
  expect(document.activeElement).toBe(main);
});

// Each row has one ground that prevents the automatic put: clock 70 is on the shelf, the owner
// differs, or the state has no twist. All are signed in, so a missing session can't be the reason.
it.each([
  ['is kept already', drawn, [70]],
  ['was drawn by somebody else', { ...drawn, owner: 'guest' }, []],
  ['comes without a twist', worldRouteState(world), []],
])('leaves the shelf alone when the world %s', async (_case, state, clockIds) => {
  getShelfIds.mockResolvedValue(clockIds);
  await signIn();
  await go('/reveal/7', state);
  expect(button(clockIds.length > 0 ? '在架子上' : '收进架子')).toBeDefined();
  expect(putShelfClock).not.toHaveBeenCalled();
});

it('keeps the world of a guest once they have signed in', async () => {
  await go('/reveal/7', { ...drawn, owner: 'guest' });
  await click('收进我的架子');
  expect(request).toMatchObject({ reason: 'shelf', world: { id: 7 } });
  // Calls `onSignedIn` by hand, as the stubbed overlay just stores the request; this carries on
  // the save that the guest asked for.
  await act(async () => {
    store.dispatch(loginSuccess({ token }));
    request?.onSignedIn?.();
  });
  expect(button('在架子上')).toBeDefined();
  expect(putShelfClock).toHaveBeenCalledTimes(1);
});

it('keeps the world for which a guest signed in to put it on the desktop', async () => {
  await go('/reveal/7', { ...drawn, owner: 'guest' });
  await click('放到桌面');
  await signIn();
  expect(placed).toMatchObject({ id: 7 });
  // Handing the world to the desk doesn't keep it yet; the put of clock 70 comes when `onOpened`
  // is called.
  expect(putShelfClock).not.toHaveBeenCalled();
  await act(async () => placed?.onOpened?.());
  expect(button('在架子上')).toBeDefined();
  expect(putShelfClock.mock.calls).toEqual([[70]]);
});

it('says once that a world was not kept, and offers it again', async () => {
  const toast = vi.spyOn(ToastManager, 'error').mockReturnValue();
  await signIn();
  // Opened without a twist, so no put happens by itself and the one toast belongs to the click.
  await go('/reveal/7', worldRouteState(world));
  putShelfClock.mockRejectedValue(new Error('503'));
  await click('收进架子');
  expect(toast.mock.calls).toEqual([['收进架子失败，请稍后再试']]);
  expect(button('收进架子')?.disabled).toBe(false);
});

it('has kept the world when somebody turns back to a page that was giving way', async () => {
  await signIn();
  await go('/reveal/7', worldRouteState(world));
  // Takes the resolver out of the promise, so the put stays pending until the test answers; the
  // busy label can be checked in between.
  let answer = () => {};
  putShelfClock.mockReturnValue(
    new Promise<void>((resolve) => {
      answer = resolve;
    }),
  );
  await click('收进架子');
  expect(button('正在收进架子')).toBeDefined();
  // The answer arrives while the page counts as off screen, and the button still has to show the
  // result.
  isOnScreen = false;
  await act(async () => answer());
  expect(button('在架子上')).toBeDefined();
});

it('offers no shelf to a world that can not be kept', async () => {
  await go('/reveal/7', worldRouteState({ ...world, clockId: null }));
  expect(button('这款收不进架子')?.disabled).toBe(true);
  await signIn();
  expect(button('这款收不进架子')?.disabled).toBe(true);
});

// Rows hold the state, the world's number, the label and the stamp. Number 7 is padded to
// `No.007`; twist 1 keeps the plain wording, and twist 3 names its count.
it.each([
  [drawn, 7, 'No.007 · 今日小世界', '印章第 1 拧'],
  [{ ...drawn, twist: 3 }, 7, 'No.007 · 今天第 3 拧', '印章第 3 拧'],
  [worldRouteState(world), null, '今日小世界', undefined],
])('counts the twists of the day on label and stamp', async (state, worldNo, label, stamp) => {
  await go('/reveal/7', { ...state, world: { ...world, worldNo } });
  expect(document.querySelector('.bq-reveal-side > .bq-label')?.textContent).toBe(label);
  // The count is in the stamp's second span; where there is none, index 1 gives undefined, as the
  // last row expects.
  expect(document.querySelectorAll('.bq-reveal-stamp > span')[1]?.textContent).toBe(stamp);
});

it('looks a world up that nobody has handed over', async () => {
  // Fails once, so the retry gets the list from `beforeEach`. That list holds world 7 alone, which
  // is why 8 isn't found.
  getWorlds.mockRejectedValueOnce(new Error('503'));
  await go('/reveal/7');
  expect(document.querySelector('h2')?.textContent).toBe('出了点问题');
  await click('重试');
  expect(document.querySelector('h1')?.textContent).toBe('Owl');
  await go('/reveal/8');
  expect(document.querySelector('h2')?.textContent).toBe('没找到这个小世界');
  // Forgets the earlier lookups, so the last check speaks for `x` alone: an id that is no number
  // must not cause a request.
  getWorlds.mockClear();
  await go('/reveal/x');
  expect(document.querySelector('h2')?.textContent).toBe('没找到这个小世界');
  expect(getWorlds).not.toHaveBeenCalled();
});
