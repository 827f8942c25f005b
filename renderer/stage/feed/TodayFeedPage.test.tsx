// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import * as endpoints from '../../app/api/endpoints';
import { contentKey } from '../../app/http/contentContext';
import { cleanUp, render, setDocumentVisible } from '../../app/motion/testing/render';
import { worldRouteState } from '../../app/session/worldRouteState';
import { store } from '../../app/store/store';
import type { FeedGroup, TodayFeed } from '../../catalogue/todayFeed';
import { TodayFeedPage } from './TodayFeedPage';

// The other endpoints stay real; these two are replaced before the page is imported, since vitest
// hoists the mock above the imports.
vi.mock('../../app/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getToday: vi.fn(),
  getWorldCount: async () => null,
}));
const ask = vi.mocked(endpoints.getToday);

/**
 * Even ids have an English name unlike the title, odd ones the same name twice: 100 is Welt 100
 * and World 100, 101 is World 101 in both. The first two picks cover both cases.
 */
const world = (id: number) => ({
  id,
  title: `World ${id}`,
  nameEn: id % 2 ? `World ${id}` : `Welt ${id}`,
  worldNo: id,
});
const worlds = (count: number, from: number) => Array.from({ length: count }, (_, index) => world(from + index));
/**
 * World ids start at ten times the group's id, so group 2 holds 20 to 23 and stays clear of the
 * lists that begin at 100.
 */
const group = (id: number): FeedGroup => ({ id, key: `g${id}`, name: `Group ${id}`, worlds: worlds(4, id * 10) });
/**
 * Every list that the page draws is longer than its places, so a missing cut shows up in the
 * counts. The shelves carry four worlds each but a total of 45 to 49, which tells the two numbers
 * apart.
 */
const full: TodayFeed = {
  chapters: [1, 2, 3, 4].map(group),
  picks: worlds(8, 100),
  top5: worlds(7, 200),
  newThisWeek: worlds(9, 300),
  shelves: [5, 6, 7, 8, 9].map((id) => ({ ...group(id), total: 40 + id })),
  carousel: [],
  market: 'jp',
};

const sent = vi.fn();
/**
 * Written whenever Place renders, so after a click it holds where the click led.
 */
let place: ReturnType<typeof useLocation>;
let day = 0;

function Place() {
  place = useLocation();
  return null;
}

/**
 * Null makes the next request fail; otherwise the given fields replace those of `full`. The answer
 * has to be queued before the render, because the page asks for its feed as soon as it mounts.
 */
async function open(feed: Partial<TodayFeed> | null) {
  if (feed) ask.mockResolvedValueOnce({ ...full, ...feed });
  else ask.mockRejectedValueOnce(new Error('gone'));
  await act(async () =>
    render(
      <Provider store={store}>
        <MemoryRouter>
          <TodayFeedPage />
          <Place />
        </MemoryRouter>
      </Provider>,
    ),
  );
}

const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
const texts = (selector: string) => all(selector).map(({ textContent }) => textContent);
/**
 * A position without an element clicks nothing and raises no error here; the expectations after it
 * must notice.
 */
const click = (selector: string, position: number) => act(async () => all(selector)[position]?.click());

beforeEach(() => {
  // The window keeps one feed a day.
  day += 1;
  // Only Date is faked, so promises and timers run on as usual.
  vi.useFakeTimers({ now: new Date(2026, 0, day, 12), toFake: ['Date'] });
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, on: () => () => {}, sendMessage: sent } });
});
afterEach(() => {
  cleanUp();
  ask.mockReset();
  sent.mockReset();
  vi.unstubAllGlobals();
});

it('shows the first of everything', async () => {
  await open({});
  // Buttons per section, in the order of the names; each count is the section's limit, not the
  // length of its list.
  const sections = ['chapter', 'picks', 'top', 'new', 'shelf'].map((name) => all(`.bq-feed-${name} button`).length);
  expect(sections).toEqual([3, 6, 5, 6, 3]);
  expect(texts('.bq-feed-new .bq-number')).toEqual(['06']);
  expect(texts('.bq-feed-chapter .bq-feed-group__figure')).toEqual(['01', '02', '03']);
  // A shelf's figure is its total, 40 + 5 = 45 for the first, while a chapter's is its place in
  // the row.
  expect(texts('.bq-feed-shelf .bq-feed-group__figure')).toEqual(['45', '46', '47']);
  expect(texts('.bq-feed-header .bq-label')).toEqual(['往下 · 今天的章节 · 日本', '再往下 · 本周']);
  // A name in two languages stands twice, another one once.
  expect(texts('.bq-feed-picks li').slice(0, 2)).toEqual(['Welt 100World 100', 'World 101']);
});

// One chapter makes the picks number 1 + 1. With none they are 01, and the chapters' header goes
// too, which leaves only the week's.
it.each([
  { chapters: [group(1)], headers: 2, number: '02' },
  { chapters: [], headers: 1, number: '01' },
])('counts the picks as chapter $number', async ({ chapters, headers, number }) => {
  await open({ chapters });
  expect(texts('.bq-feed-picks__figure')).toEqual([number]);
  expect(all('.bq-feed-header')).toHaveLength(headers);
});

// Positions count from 0, so place 5 among picks that start at 100 is world 105. Chapters, shelves
// and the all-worlds button report no world.
it.each([
  ['.bq-feed-chapter button', 1, 'chapters', undefined, '/flow', { chapterId: 2 }],
  ['.bq-feed-picks button', 5, 'picks', 105, '/world/105', worldRouteState(world(105))],
  ['.bq-feed-top button', 4, 'top5', 204, '/world/204', worldRouteState(world(204))],
  ['.bq-feed-new button', 0, 'new_this_week', 300, '/world/300', worldRouteState(world(300))],
  ['.bq-feed-shelf button', 2, 'category', undefined, '/category/7', { group: full.shelves[2], context: contentKey() }],
  ['.bq-feed-header button', 0, 'all_worlds', undefined, '/category/all', null],
] as const)('%s leads on', async (selector, position, module, worldId, path, state) => {
  await open({});
  await click(selector, position);
  expect([place.pathname, place.state]).toEqual([path, state]);
  const event = ['analytics-capture', 'pc_home_module_clicked', { module, position, world_id: worldId }];
  // Other messages over the bridge are left out, and a click must give exactly one event. toEqual
  // treats an undefined world_id like a missing one.
  expect(sent.mock.calls.filter(([channel]) => channel === 'analytics-capture')).toEqual([event]);
});

it.each([
  { onLine: false, title: '连不上网络', buttons: ['重试', '看看架子上的'] },
  { onLine: true, title: '出了点问题', buttons: ['重试'] },
])('says why there is no feed, and tries again: $title', async ({ onLine, title, buttons }) => {
  // Has to stand before the page opens: the connection is looked at when the request fails, and
  // that decides between the two views.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(onLine);
  await open(null);
  expect([texts('h2'), texts('button')]).toEqual([[title], buttons]);
  ask.mockResolvedValueOnce(full);
  await click('button', 0);
  expect(all('.bq-feed-screen')).toHaveLength(2);
});

// A carousel alone does not fill the page: it shows the empty view, which offers no button.
it('waits for chapters that are still to come', async () => {
  await open({ chapters: [], picks: [], top5: [], newThisWeek: [], shelves: [], carousel: [{ group: group(1) }] });
  expect([texts('h2'), texts('button')]).toEqual([['今天的章节还在排'], []]);
});

it('turns the page when somebody looks again on a new day, and not before its feed is there', async () => {
  await open({ chapters: [group(1)] });
  // A month on, so it is a new day for the page and one that no other test has used.
  vi.setSystemTime(new Date(2026, 1, day, 0, 1));
  ask.mockRejectedValueOnce(new Error('gone'));
  await act(async () => setDocumentVisible(true));
  // Kept to compare with later. The failed request must leave the old feed standing, with its
  // single chapter.
  const [, secondScreen] = all('.bq-feed-screen');
  expect(all('.bq-feed-chapter')).toHaveLength(1);

  ask.mockResolvedValueOnce({ ...full, chapters: [group(2), group(3)] });
  // The day has not changed since the failed request; the focus alone makes the page ask again.
  await act(async () => void window.dispatchEvent(new Event('focus')));
  expect(all('.bq-feed-chapter')).toHaveLength(2);
  // The same DOM element, not just an equal one: the new feed updates the second screen without
  // mounting it afresh.
  expect(all('.bq-feed-screen')[1]).toBe(secondScreen);
});
