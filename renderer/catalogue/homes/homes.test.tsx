// @vitest-environment happy-dom
import { act, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { feedGet } from '../../app/api/contentCalls';
import * as endpoints from '../../app/api/endpoints';
import { toWorldCard } from '../../app/api/worldCard';
import { cleanUp, FakeIntersectionObserver, render, setReducedMotion } from '../../app/motion/testing/render';
import { worldRouteState } from '../../app/session/worldRouteState';
import { store } from '../../app/store/store';
import { DiscoverPage } from '../DiscoverPage';
import { WorldsPage } from '../WorldsPage';

// Only `feedGet` is replaced; everything else in the module stays real.
vi.mock('../../app/api/contentCalls', async (original) => ({ ...(await original<object>()), feedGet: vi.fn() }));
vi.mock('../../app/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getToday: vi.fn(),
  getWorlds: vi.fn(),
}));
/**
 * The same mock with its types: tests queue its answers and read the queries it was called with.
 */
const ask = vi.mocked(endpoints.getWorlds);

/**
 * World 2 is a calendar and world 3 belongs to series 70. The others have neither, so their tiles
 * get an empty label.
 */
const world = (id: number) =>
  toWorldCard({
    id,
    title: `World ${id}`,
    clockType: id === 2 ? 'calendar' : 'code',
    primarySeriesId: id === 3 ? 70 : null,
    media: { posterUrl: `${id}.webp`, trial: { 256: { webm: `${id}.webm` } } },
  });
/**
 * `worlds(3, 90)` gives the ids 90, 91 and 92.
 */
const worlds = (count: number, from = 1) => Array.from({ length: count }, (_, index) => world(from + index));

interface Answer {
  readonly data: ReturnType<typeof worlds>;
  readonly total?: number | null;
  readonly hasNextPage?: boolean;
}
/** For the list's next request; null fails it. */
const prepare = (answer: Answer | null) =>
  answer
    ? ask.mockResolvedValueOnce({ total: null, hasNextPage: false, ...answer })
    : ask.mockRejectedValueOnce(new Error('gone'));

/**
 * Receives whatever the app sends through the bridge; `clicks` picks the analytics out of it.
 */
const sent = vi.fn();
let place: ReturnType<typeof useLocation>;
let day = 0;

/**
 * Sits beside the home in the same router and copies the location out on each render, so that a
 * test can read where a click led.
 */
function Place() {
  place = useLocation();
  return null;
}

/**
 * The async `act` lets the mocked answers, which are promises, arrive and render before the test
 * goes on.
 */
const open = (home: ReactNode) =>
  act(async () =>
    render(
      <Provider store={store}>
        <MemoryRouter>
          {home}
          <Place />
        </MemoryRouter>
      </Provider>,
    ),
  );

const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
const texts = (selector: string) => all(selector).map(({ textContent }) => textContent);
/**
 * Finds a button by its aria-label first. A tile's text also holds badge and label, so "World 4"
 * would not match by text alone.
 */
const press = (name: string) =>
  act(async () => {
    const button = all('button').find((each) => (each.getAttribute('aria-label') ?? each.textContent) === name);
    if (!button) throw new Error(`No button ${name}`);
    button.click();
  });
/**
 * Keeps the third argument of each `analytics-capture` message, which is the data.
 */
const clicks = () => sent.mock.calls.filter(([channel]) => channel === 'analytics-capture').map(([, , data]) => data);

beforeEach(() => {
  // The window keeps one feed a day.
  day += 1;
  // Only `Date` is faked. Timers go on running for real, so nothing has to advance them by hand.
  vi.useFakeTimers({ now: new Date(2026, 0, day, 12), toFake: ['Date'] });
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, on: () => () => {}, sendMessage: sent } });
  // Without it everything counts as near.
  vi.stubGlobal('IntersectionObserver', undefined);
  setReducedMotion(false);
  // Both series have names, but the feed below has a group only for 70. So 71 is a series whose
  // total nobody knows yet.
  vi.mocked(feedGet).mockResolvedValue([
    { id: 70, name: 'Lamps' },
    { id: 71, name: 'Paper' },
  ]);
  const group = { id: 70, key: 'lamps', name: 'Lamps', total: 14, worlds: [] };
  const lists = { chapters: [], picks: [], carousel: [], shelves: [group] };
  // World 2 is in both lists on purpose, to show that one world never gets two marks.
  vi.mocked(endpoints.getToday).mockResolvedValue({ ...lists, top5: [world(2)], newThisWeek: [world(2), world(4)] });
});
afterEach(() => {
  cleanUp();
  ask.mockReset();
  sent.mockReset();
});

it('lays the worlds out in blocks of six, with their kinds and marks', async () => {
  prepare({ data: worlds(7), total: 7 });
  await open(<DiscoverPage />);
  const isWide = all('.bq-discover-tile').map(({ classList }) => classList.contains('is-wide'));
  // Seven tiles: 0 and 5 are the wide ones of the first block, and 6 starts the second.
  expect(isWide).toEqual([true, false, false, false, false, true, true]);
  expect(texts('.bq-discover-name small')).toEqual(['', '日历', 'Lamps', '', '', '', '']);
  // World 2 takes the popular mark, so "new" moves on to world 4. World 7 is alone in its block
  // and in neither list.
  expect(texts('.bq-discover-badge')).toEqual(['热门', 'NEW']);
  expect(texts('.bq-discover-heading .bq-label')).toEqual(['发现 · 7 个世界']);

  await press('World 4');
  expect([place.pathname, place.state]).toEqual(['/world/4', worldRouteState(world(4))]);
  // Positions count from 0, so world 4 is at 3.
  expect(clicks()).toEqual([{ module: 'grid', position: 3, world_id: 4 }]);
});

it('leaves out the mark that every world of a selection would have', async () => {
  prepare({ data: worlds(6) });
  await open(<DiscoverPage />);
  // The answer has to be queued before the press, because the new selection sends its request
  // straight away.
  prepare({ data: worlds(6) });
  await press('热门');
  // Without popular marks, world 2 is free to take "new" as the first fresh world of the block.
  expect(texts('.bq-discover-badge')).toEqual(['NEW']);
  prepare({ data: worlds(6) });
  await press('最新');
  // Now the fresh set is empty, and world 2 has the popular mark again.
  expect(texts('.bq-discover-badge')).toEqual(['热门']);
  expect(ask.mock.calls.map(([query]) => query?.sort)).toEqual(['recommended', 'popularity', 'newest']);
});

it('empties the grid for a series, then counts and sorts it', async () => {
  prepare({ data: worlds(36), total: 134, hasNextPage: true });
  await open(<DiscoverPage />);
  // The promise's executor runs at once and puts the real resolver here. The request then stays
  // open until the test calls it.
  let answer = (_page: endpoints.WorldListPage) => {};
  ask.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  await press('Paper');
  // While the request is open the old worlds are already gone, and a single status stands in their
  // place.
  expect([all('.bq-discover-tile').length, all('[role="status"]').length]).toEqual([0, 1]);
  // With no total and more pages to come, 36 loaded worlds are shown as "36+".
  await act(async () => answer({ data: worlds(36, 50), total: null, hasNextPage: true }));
  expect([texts('h1'), texts('.bq-discover-heading p'), texts('h2')]).toEqual([
    ['Paper'],
    ['筛选结果 · 36+ 款'],
    ['Paper · 36+ 款'],
  ]);
  prepare({ data: worlds(3, 90), total: 120 });
  // The second sort button is the one for the newest.
  await act(async () => all('.bq-discover-sorts button')[1]?.click());
  // Only three worlds came, but a total that is known goes before the number loaded.
  expect(texts('h2')).toEqual(['Paper · 120 款']);
  // Leaves out the request made on opening. Another series and another sort both start again at
  // page 1.
  expect(ask.mock.calls.slice(1).map(([query]) => query)).toEqual([
    { sort: 'popularity', series: 71, limit: 36, page: 1 },
    { sort: 'newest', series: 71, limit: 36, page: 1 },
  ]);
  // Three fixed chips and Lamps come first, so Paper is at 4. Changing the sort adds no entry.
  expect(clicks()).toEqual([{ module: 'category', position: 4, world_id: undefined }]);
});

it('counts a series from the start, as the feed does', async () => {
  prepare({ data: worlds(36), total: 134, hasNextPage: true });
  await open(<DiscoverPage />);
  // This request never settles, so the count can only be the feed's 14 for series 70.
  ask.mockReturnValueOnce(new Promise(() => {}));
  await press('Lamps');
  expect([texts('.bq-discover-heading p'), texts('h2')]).toEqual([['筛选结果 · 14 款'], ['Lamps · 14 款']]);
});

it.each([
  { home: <DiscoverPage />, onLine: true, title: '出了点问题' },
  { home: <WorldsPage />, onLine: false, title: '连不上网络' },
])('says that nothing came, tries again, and says that there is nothing: $title', async ({ home, onLine, title }) => {
  // The same failure has two titles: an error while online, and no connection while offline.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(onLine);
  prepare(null);
  await open(home);
  expect(texts('h2')).toEqual([title]);
  // Trying again succeeds this time but brings no worlds, which must read as empty and not as an
  // error.
  prepare({ data: [], total: 0 });
  await press('重试');
  expect(texts('h2')).toEqual(['这个筛选下没有世界']);
});

it('plays only the world under the pointer', async () => {
  prepare({ data: worlds(3) });
  await open(<WorldsPage />);
  // React derives `onPointerLeave` from bubbling `pointerout` events, so these two types are
  // enough to enter and leave a cell.
  const point = (type: 'pointerover' | 'pointerout', position: number) =>
    act(() => void all('.bq-explore-cell')[position]?.dispatchEvent(new PointerEvent(type, { bubbles: true })));
  const playing = () => all('.bq-explore-cell').map((cell) => cell.querySelectorAll('.bq-live-poster').length);
  expect(playing()).toEqual([0, 0, 0]);
  point('pointerover', 0);
  expect(playing()).toEqual([1, 0, 0]);
  point('pointerout', 0);
  point('pointerover', 2);
  expect(playing()).toEqual([0, 0, 1]);
  point('pointerout', 2);
  expect(playing()).toEqual([0, 0, 0]);
});

it('jumps to any world that it has read', async () => {
  prepare({ data: [] });
  await open(<WorldsPage />);
  // Looked up anew each time, since the second half of the test renders another page.
  const jump = () => all('button').find(({ textContent }) => textContent === '随机跳一个世界') as HTMLButtonElement;
  expect(jump().disabled).toBe(true);
  // Takes the empty page down first, or `jump` would find its disabled button again.
  cleanUp();

  prepare({ data: worlds(4) });
  await open(<WorldsPage />);
  // A draw just below 1 has to land on the last of the four worlds and not beyond it.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  await act(async () => jump().click());
  expect([place.pathname, place.state]).toEqual(['/world/4', worldRouteState(world(4))]);
});

it('draws only what is near', async () => {
  // Replaces the undefined from `beforeEach`, so a tile is no longer near by default.
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  prepare({ data: worlds(2) });
  await open(<DiscoverPage />);
  const drawn = () => all('.bq-discover-tile').map((tile) => tile.childElementCount > 0);
  expect(drawn()).toEqual([false, false]);
  const [, second] = all('.bq-discover-tile');
  if (!second) throw new Error('No tile');
  FakeIntersectionObserver.show(second, 1);
  expect(drawn()).toEqual([false, true]);
  // A tile that was drawn is emptied again when it goes out of view, while its button stays.
  FakeIntersectionObserver.show(second, 0);
  expect(drawn()).toEqual([false, false]);
});
