// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, type NavigateFunction, Route, Routes, useLocation, useNavigate } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import * as endpoints from '../app/api/endpoints';
import { type EmojiPackDetail, toWorldCard, type WorldItem } from '../app/api/worldCard';
import { DeskContext } from '../app/desk/DeskContext';
import { cleanUp, render } from '../app/motion/testing/render';
import { loginSuccess, logout } from '../app/session/authSlice';
import { worldRouteState } from '../app/session/worldRouteState';
import { store } from '../app/store/store';
import { WorldDetailPage } from './WorldDetailPage';

// Keeps the real module and replaces only the requests named here, so its other exports work as
// usual.
vi.mock('../app/api/endpoints', async (importOriginal) => ({
  ...(await importOriginal<typeof endpoints>()),
  getWorlds: vi.fn(),
  getWorldDetail: vi.fn(),
  getSimilar: vi.fn(),
  // Series 5 is the one that the test world belongs to, which is how its name gets into the info
  // line.
  getToday: async () => ({ shelves: [{ id: 5, name: 'Pocket Islands' }], chapters: [], carousel: [] }),
}));
vi.mock('../app/api/contentCalls', () => ({ feedGet: async () => [], accountGet: vi.fn(), feedSend: vi.fn() }));
const { getWorlds, getWorldDetail, getSimilar } = vi.mocked(endpoints);

/**
 * The spaces around the subtitle are deliberate: the tests expect it trimmed, as "Reads".
 */
const item: WorldItem = { id: 7, title: 'Eule', nameEn: 'Owl', subtitle: ' Reads ', worldNo: 7, clockType: 'code' };
const world = toWorldCard({ ...item, styles: ['paper', 'glass'], primarySeriesId: 5 });
/**
 * Builds the card and the raw detail from the same fields, so an override such as another id
 * reaches both.
 */
const detail = (rest: Partial<EmojiPackDetail>) => {
  const whole = { ...item, description: 'One more chapter.', ...rest };
  return { card: toWorldCard(whole), detail: whole };
};

const place = vi.fn();
/**
 * Returns a function because the desk's offerSource hands back a way to withdraw the offer.
 */
const offerSource = vi.fn(() => () => {});
let navigate: NavigateFunction;
let path: string;

/**
 * Lives inside the router to bring its navigate function and current path out to the tests.
 */
function Window() {
  navigate = useNavigate();
  path = useLocation().pathname;
  return null;
}

/**
 * A timer fires only after the promise callbacks already queued, so mocked answers have arrived
 * and rendered by the time act returns.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve)));

/**
 * The page is the second entry, with the shelf behind it, so that going back has somewhere to
 * lead.
 */
async function open(pathname: string, state?: unknown) {
  render(
    <Provider store={store}>
      <DeskContext value={{ place, offerSource, openTrial: () => {} }}>
        <MemoryRouter initialEntries={['/shelf', { pathname, state }]} initialIndex={1}>
          <Window />
          <Routes>
            <Route path="world/:worldId" element={<WorldDetailPage />} />
            <Route path="*" element={null} />
          </Routes>
        </MemoryRouter>
      </DeskContext>
    </Provider>,
  );
  await settle();
}

const go = async (to: string | number, state?: unknown) => {
  // A number moves through the history and a string adds an entry. void drops whatever navigate
  // returns, which keeps act synchronous; settle does the waiting.
  act(() => void (typeof to === 'number' ? navigate(to) : navigate(to, { state })));
  await settle();
};
const signIn = async () => {
  // Only the middle part of the token is filled, with a payload that carries the user's id.
  act(() => void store.dispatch(loginSuccess({ token: `.${btoa('{"id":5}')}.` })));
  await settle();
};
/**
 * Compares the whole name, the label before the text, and gives undefined when nothing matches.
 * Tests use that to show that a button is absent.
 */
const button = (name: string) =>
  [...document.querySelectorAll('button')].find(
    (each) => (each.getAttribute('aria-label') ?? each.textContent) === name,
  );
const description = () => document.querySelector('.bq-detail-description')?.textContent;

beforeEach(() => {
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, sendMessage() {}, on: () => () => {} } });
  vi.spyOn(console, 'warn').mockReturnValue();
  // mockReset also removes answers that an earlier test set, so each test starts from these
  // defaults.
  getWorlds.mockReset().mockResolvedValue({ data: [world], total: 1, hasNextPage: false });
  getWorldDetail.mockReset().mockResolvedValue(detail({}));
  getSimilar.mockReset().mockResolvedValue([]);
  localStorage.clear();
});
afterEach(() => {
  // Signing out is needed because the store outlives the test: the next one would otherwise begin
  // signed in.
  act(() => void store.dispatch(logout()));
  cleanUp();
  // Forgets the calls but keeps the implementations, so offerSource goes on returning its
  // function.
  vi.clearAllMocks();
});

it.each(['0', '-3', 'abc', '1.5'])('knows without asking that there is no world %s', async (id) => {
  await open(`/world/${id}`);
  // Signing in is what normally triggers the request for the detail, so this shows that even then
  // nothing is asked for an impossible id.
  await signIn();
  expect([document.querySelector('h2')?.textContent, button('重试')]).toEqual(['没找到这个小世界', undefined]);
  for (const request of [getWorlds, getSimilar, getWorldDetail]) expect(request).not.toHaveBeenCalled();
});

it('finds a world after a failure', async () => {
  // Only the first request fails. The retry gets the default answer from the setup.
  getWorlds.mockRejectedValueOnce(new Error('503'));
  await open('/world/7');
  act(() => button('重试')?.click());
  await settle();
  expect(document.querySelector('h1')?.textContent).toBe('Owl');
});

it('tells guests what the lists know, and the rest for as long as somebody is signed in', async () => {
  await open('/world/7');
  expect(document.querySelector('.bq-detail-info')?.textContent).toContain('No.007 · Pocket Islands · paper · glass');
  // A guest sees the subtitle as the description, and the detail is never requested.
  expect([description(), getWorldDetail.mock.calls, button('架子') !== undefined]).toEqual(['Reads', [], true]);
  await signIn();
  expect([description(), button('架子')]).toEqual(['One more chapter.', undefined]);
  expect(offerSource).toHaveBeenCalledTimes(1);
  // This request never ends, so any longer description seen after the second sign-in could only be
  // left over from the first.
  getWorldDetail.mockReturnValue(new Promise(() => {}));
  act(() => void store.dispatch(logout()));
  expect(description()).toBe('Reads');
  await signIn();
  expect(description()).toBe('Reads');
});

it('takes no other world’s detail for its own', async () => {
  // The answer carries id 8 while the page shows 7, so its description must not appear.
  getWorldDetail.mockResolvedValue(detail({ id: 8 }));
  await open('/world/7');
  await signIn();
  expect(description()).toBe('Reads');
});

// The second column is what the list says: undefined means that it says nothing, null that there
// is no clock. In the last row that null outweighs the clock 3 named by the detail.
it.each([
  ['the detail names no clock at all', undefined, {}, false],
  ['the detail says that there is none', undefined, { clockId: null, emojiGroup: [{ id: 3 }] }, false],
  ['the bundle holds a clock', undefined, { emojiGroup: [{ id: 3 }] }, true],
  ['the list has said that there is none', null, { clockId: 3 }, false],
])('offers to keep a world or not when %s', async (_case, clockId, rest, canBeKept) => {
  getWorldDetail.mockResolvedValue(detail(rest));
  // Takes the key out altogether, because a missing clockId and one that is null lead to different
  // results.
  const { clockId: _none, ...card } = world;
  await open('/world/7', worldRouteState(clockId === undefined ? card : { ...card, clockId }));
  await signIn();
  // If no button has the expected label, the left side is undefined and the test fails as well.
  expect(button(canBeKept ? '收进架子' : '这款收不进架子')?.disabled).toBe(!canBeKept);
});

it('places a world once for who came for that, in the size chosen last', async () => {
  // XL isn't among the sizes on offer here, so the page falls back to M, as checked below.
  localStorage.setItem('bq.desk.size', 'XL');
  await open('/world/7', { ...worldRouteState(world), place: true });
  // The state asks for placing, but this entry was there from the start and wasn't navigated to,
  // so nothing is placed.
  expect(place).not.toHaveBeenCalled();
  expect(document.querySelector('[aria-pressed="true"]')?.textContent).toBe('M');
  act(() => button('L')?.click());

  await go('/flow');
  // Arriving by a new navigation does place the world, in the size L chosen a moment ago.
  await go('/world/7', { ...worldRouteState(world), place: true });
  expect(place.mock.calls).toMatchObject([[{ id: 7, size: 'L' }]]);
  await go('/flow');
  // Back, forward and back again return to an entry whose state still says place. The count must
  // stay at 1, or leafing through the history would put the world down again.
  await go(-1);
  await go(1);
  await go(-1);
  expect([path, place.mock.calls.length]).toEqual(['/world/7', 1]);
});

it.each([
  [0, '/flow'],
  [1, '/shelf'],
])('Escape leads back from the entry %i of the history to %s', async (idx, expected) => {
  // The position is written into the browser's own history state, which the memory router doesn't
  // fill. At 0 there is no earlier page and Escape goes to /flow; at 1 it steps back to the shelf.
  history.replaceState({ idx }, '');
  await open('/world/7');
  // The event has to bubble to reach a listener above the body.
  act(() => void document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true })));
  await settle();
  expect(path).toBe(expected);
});

it('shows four similar worlds, and opens one as a page of its own', async () => {
  getSimilar.mockResolvedValue([8, 9, 10, 11, 12].map((id) => ({ ...item, id, title: `Near ${id}` })));
  await open('/world/7');
  // Five worlds are returned; Near 11 is the fourth and the last one shown.
  expect([button('Near 11') !== undefined, button('Near 12')]).toEqual([true, undefined]);
  // Forgets the request made for world 7, so the empty list below proves that world 9 opened from
  // what the click handed over.
  getWorlds.mockClear();
  act(() => button('Near 9')?.click());
  await settle();
  expect([path, document.querySelector('.bq-detail-names')?.textContent, getWorlds.mock.calls]).toEqual([
    '/world/9',
    'Near 9',
    [],
  ]);
});
