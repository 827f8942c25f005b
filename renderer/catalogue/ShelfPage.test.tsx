// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { toast } from 'sonner';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Desk, DeskContext } from '../app/desk/DeskContext';
import { cleanUp, FakeIntersectionObserver, render, setReducedMotion } from '../app/motion/testing/render';
import { worldRouteState } from '../app/session/worldRouteState';
import { fetchShelfIds } from '../app/store/shelfSlice';
import { store } from '../app/store/store';
import { ShelfPage } from './ShelfPage';
import type { ShelfWorlds } from './shelf/useShelfWorlds';

/**
 * Without a second argument the world belongs to no series, so no series filter can match it.
 */
const world = (id: number, primarySeriesId: number | null = null) => ({
  id,
  title: `World ${id}`,
  worldNo: id,
  primarySeriesId,
});
/**
 * World 3 is also among the kept worlds, and 24 is in both lists. That leaves nine different
 * worlds, 20 to 28, to fill silhouettes from.
 */
const today = {
  picks: [3, 20, 21, 22, 23, 24].map((id) => world(id)),
  newThisWeek: [24, 25, 26, 27, 28].map((id) => world(id)),
};

/**
 * The mocked hooks read these two on each call, not when the mocks are set up. They must be
 * assigned before a render, which open and the function it returns take care of.
 */
let shelf: Partial<ShelfWorlds>;
let deskIds: ReadonlySet<number>;
const sent = vi.fn();
const place = vi.fn();
let path: string;
let state: unknown;

vi.mock('./shelf/useShelfWorlds', () => ({
  // The spread comes last, so a test overrides just what it names: with only worlds given, the
  // status stays ready.
  useShelfWorlds: () => ({ status: 'ready', failed: false, loadedAt: 1, retry: () => {}, refresh: () => {}, ...shelf }),
}));
vi.mock('./useTodayFeed', () => ({ useTodayFeed: () => ({ today, failed: false, loadedAt: 1, refresh: () => {} }) }));
vi.mock('./usePublishedCount', () => ({ usePublishedCount: () => 134 }));
// No test world belongs to series 9, which is how the tags show that an empty series gets none.
vi.mock('./lists/useSeries', () => ({
  useSeries: () => [
    { id: 7, name: 'Tea' },
    { id: 8, name: 'Rain' },
    { id: 9, name: 'Dust' },
  ],
}));
vi.mock('../app/desk/deskWorlds', () => ({ useDeskWorldIds: () => ({ deskIds }) }));

/**
 * Sits beside the page inside the router and copies the location out at each render, so a test can
 * read where a click led.
 */
function Place() {
  const location = useLocation();
  path = location.pathname;
  state = location.state;
  return null;
}

/**
 * A function, because React skips a subtree when it is handed the very same element again. Fresh
 * elements make the page call its mocked hooks once more, while the router and the page keep their
 * state.
 */
const page = () => (
  <Provider store={store}>
    <MemoryRouter initialEntries={['/shelf']}>
      <DeskContext value={{ place, openTrial: () => {}, offerSource: () => () => {} } satisfies Desk}>
        <ShelfPage />
      </DeskContext>
      <Place />
    </MemoryRouter>
  </Provider>
);

/**
 * Renders the page and reports each slot of that first render as in view. The function it returns
 * swaps the data and renders again without remounting, so chosen filters and the focus carry over.
 */
function open(next: Partial<ShelfWorlds>, onDesk: readonly number[] = []) {
  shelf = next;
  deskIds = new Set(onDesk);
  const { rerender } = render(page());
  for (const slot of document.querySelectorAll('.bq-shelf-slot')) FakeIntersectionObserver.show(slot, 1);
  // Leaving out the second argument empties the desktop; it doesn't keep the previous ids.
  return (changed: Partial<ShelfWorlds>, nowOnDesk: readonly number[] = []) => {
    shelf = changed;
    deskIds = new Set(nowOnDesk);
    rerender(page());
  };
}

const worlds = [world(1, 7), world(2, 8), world(3, 7), world(4)] as unknown as ShelfWorlds['worlds'];
/** Without what is only fading. */
const all = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => !element.closest('[inert], .is-leaving'));
const texts = (selector: string) => all(selector).map(({ textContent }) => textContent);
const titleOf = (button?: Element | null) => button?.getAttribute('aria-label');
const titles = () => all('.bq-shelf-open').map(titleOf);
/**
 * Positions count only what all lets through. A position with no element does nothing here, so the
 * failure shows up in the assertion that follows.
 */
const click = (selector: string, position = 0) => act(() => all(selector)[position]?.click());
/** A slot shows what can be done with its world once somebody turns to it. */
const turnTo = (position: number) => act(() => all('.bq-shelf-open')[position]?.focus());
const pressed = () => texts('.bq-shelf-tag[aria-pressed="true"]');

beforeEach(() => {
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, on: () => () => {}, sendMessage: sent } });
  setReducedMotion(true);
  // The store is one module shared by all tests, so the shelf is put back to a finished read with
  // no ids. Both actions carry the same request id, as those of one real read would.
  store.dispatch(fetchShelfIds.pending('read', undefined));
  store.dispatch(fetchShelfIds.fulfilled([], 'read', undefined));
});
afterEach(() => {
  cleanUp();
  sent.mockReset();
  place.mockReset();
  // Toasts live outside the rendered tree, so unmounting doesn't remove them and the next test
  // would still find them.
  for (const { id } of toast.getToasts()) toast.dismiss(id);
});

it('fills its boards with silhouettes of worlds to come', () => {
  open({ worlds });
  // Four kept worlds and eight silhouettes make twelve places, spread over two labelled boards.
  expect([titles().length, all('.bq-shelf-silhouette').length]).toEqual([4, 8]);
  expect(texts('.bq-shelf-tape')).toEqual(['Shelf 01 · 最近收下', 'Shelf 02']);
});

it('shows a series, or what stands on the desktop, without silhouettes', () => {
  const change = open({ worlds }, [2]);
  // The 0 comes from the store, whose list of ids is empty here, not from the four mocked worlds.
  // Tea counts worlds 1 and 3, Rain only world 2.
  expect(texts('.bq-shelf-tag')).toEqual(['全部 · 0', '在桌面上 · 1', 'Tea · 2', 'Rain · 1']);
  click('.bq-shelf-tag', 3);
  expect([titles(), pressed(), all('.bq-shelf-silhouette')]).toEqual([['World 2'], ['Rain · 1'], []]);
  // The last of its series goes.
  change({ worlds: worlds.toSpliced(1, 1) });
  // World 2 was the only one of series 8. With it gone the page drops the filter by itself and
  // shows the remaining three.
  expect([titles().length, pressed()]).toEqual([3, ['全部 · 0']]);

  // The change above named no desktop ids, so the desktop filter now finds nothing and its own
  // empty message appears.
  click('.bq-shelf-tag', 1);
  expect([titles(), texts('h2')]).toEqual([[], ['桌面上还没有钟']]);
  expect(all('.bq-shelf-board')).toEqual([]);
  change({ worlds }, [3, 4]);
  expect([titles(), texts('h2')]).toEqual([['World 3', 'World 4'], []]);
});

it('opens a world, puts it on the desktop and takes it down', () => {
  const change = open({ worlds });
  turnTo(1);
  // Only the slot that was turned to offers an action, so the first match belongs to World 2.
  click('.bq-shelf-action');
  expect(place).toHaveBeenCalledWith(expect.objectContaining({ id: 2, world: expect.objectContaining({ id: 2 }) }));
  change({ worlds }, [2]);
  expect(texts('.bq-shelf-on-desk')).toEqual(['在桌面上']);
  // The same button now does the opposite, because world 2 has since arrived on the desktop.
  click('.bq-shelf-action');
  expect(sent).toHaveBeenCalledWith('image-windows-close', 2);
  expect(toast.getToasts()).toMatchObject([{ title: '已从桌面拿下，还在架子上' }]);
  click('.bq-shelf-open', 3);
  expect([path, state]).toEqual(['/world/4', worldRouteState(worlds[3] ?? world(0))]);
});

it.each([true, false])(
  'gives the focus of a clock that goes to its neighbour, with less motion: %s',
  (reducedMotion) => {
    setReducedMotion(reducedMotion);
    const change = open({ worlds }, [1, 2]);
    click('.bq-shelf-tag', 1);
    // The slot has to be turned to first: its action button isn't there to take the focus before
    // that.
    turnTo(0);
    act(() => all('.bq-shelf-action')[0]?.focus());
    change({ worlds }, [2]);
    expect(titleOf(document.activeElement)).toBe('World 2');
    // With no neighbour left, the focus goes to the desktop filter's tag and isn't lost to the
    // document body.
    change({ worlds }, []);
    expect(document.activeElement?.textContent).toBe('在桌面上 · 0');
  },
);

// The last row gives no status and so falls back to ready: a shelf that has loaded and is empty.
// Being online or not changes the heading only for the two error rows.
it.each([
  [{ status: 'loading', worlds: [] }, true, [], 1],
  [{ status: 'error', worlds: [] }, true, ['出了点问题'], 0],
  [{ status: 'error', worlds: [] }, false, ['连不上网络'], 0],
  [{ worlds: [] }, true, ['架子还空着'], 0],
] as const)('says why there is no world: %o, online %s', (next, onLine, headings, crowns) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(onLine);
  open(next);
  expect([texts('h2'), all('.bq-loading-crown').length, all('.bq-shelf-cell').length]).toEqual([headings, crowns, 0]);
});
