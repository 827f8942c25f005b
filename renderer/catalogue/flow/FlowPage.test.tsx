// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, type NavigateFunction, useLocation, useNavigate } from 'react-router';
import { toast } from 'sonner';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import * as endpoints from '../../app/api/endpoints';
import type { FlowChapter, FlowPage as Page } from '../../app/api/todayFeed';
import { RouteActiveContext } from '../../app/contexts/RouteActiveContext';
import { cleanUp, render, setReducedMotion } from '../../app/motion/testing/render';
import { store } from '../../app/store/store';
import { FlowPage } from '../FlowPage';

// The spread keeps the other endpoints as they are, and only these three are replaced. The fixed
// count of 134 turns up again in the bar of the last test.
vi.mock('../../app/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getFlow: vi.fn(),
  getToday: vi.fn(),
  getWorldCount: async () => 134,
}));
const ask = vi.mocked(endpoints.getFlow);

/**
 * World ids follow from the chapter's: chapter 2 with 8 worlds holds 20 to 27. Up to ten worlds,
 * no chapter runs into the ids of the next.
 */
const chapter = (id: number, count = 6): FlowChapter => ({
  group: { id, key: '', name: `Chapter ${id}`, worlds: [] },
  worlds: Array.from({ length: count }, (_, index) => ({ id: id * 10 + index, title: `World ${id * 10 + index}` })),
});
/** The flow by its pages; null is a page that fails. */
function serve(...pages: readonly (readonly FlowChapter[] | null)[]) {
  // Pages count from 1, and one past the end fails just as null does. A null page still counts for
  // `hasNextPage`, so `[[1], null]` announces a second page that then fails.
  ask.mockImplementation(async (page = 1): Promise<Page> => {
    const chapters = pages[page - 1];
    if (!chapters) throw new Error('gone');
    return { chapters, hasNextPage: page < pages.length };
  });
}

let place: ReturnType<typeof useLocation>;
let navigate: NavigateFunction;
/**
 * Sits in the router beside the page, so that a test can read where the page has led and can
 * navigate from outside it.
 */
function Place() {
  place = useLocation();
  navigate = useNavigate();
  return null;
}

const page = (state: unknown, isActive = true) => (
  <Provider store={store}>
    <MemoryRouter initialEntries={[{ pathname: '/flow', state }]}>
      <RouteActiveContext value={isActive}>
        <FlowPage />
      </RouteActiveContext>
      <Place />
    </MemoryRouter>
  </Provider>
);
const open = (state: unknown = null) => act(async () => render(page(state)));

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const title = () => find('.bq-flow-header h2')?.textContent;
const press = (key: string) =>
  act(async () => void window.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true })));
const click = (selector: string) => act(async () => find(selector)?.click());

beforeEach(() => {
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  vi.spyOn(toast, 'error');
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, on: () => () => {}, sendMessage: () => {} } });
  // Chapters change at once.
  setReducedMotion(true);
  // The flow has to open without today's feed too; only the last test provides one.
  vi.mocked(endpoints.getToday).mockRejectedValue(new Error('gone'));
});
afterEach(() => {
  cleanUp();
  vi.unstubAllGlobals();
});

// Left from index 0 wraps to the last known chapter without a request, hence still one call. Right
// from there runs past the two known chapters, so page 2 is read first; after Chapter 3 nothing is
// left to load and the index goes back to 0.
it('leafs round and round, and reads on at the end', async () => {
  serve([chapter(1), chapter(2, 8)], [chapter(3, 2)]);
  await open();
  expect([title(), find('.bq-flow-header .bq-label')?.textContent]).toEqual([
    'Chapter 1',
    'Chapter 01 / 02+ · Chapter 1',
  ]);
  await press('ArrowLeft');
  expect([title(), ask.mock.calls.length]).toEqual(['Chapter 2', 1]);
  expect(document.querySelectorAll('.bq-flow-grid .bq-world')).toHaveLength(6);
  await press('ArrowRight');
  expect(title()).toBe('Chapter 3');
  await press('ArrowRight');
  expect(title()).toBe('Chapter 1');
});

// The failed page leaves the index alone and gives one toast. The second step is then held open
// while a row is picked: its answer still adds a third row, but the pick has raised the turn
// count, so the older step no longer selects anything.
it('stays where it is when the next page fails, and lets a pick overtake a step', async () => {
  serve([chapter(1), chapter(2)], null);
  await open();
  await press('ArrowLeft');
  await press('ArrowRight');
  expect([title(), vi.mocked(toast.error).mock.calls.length]).toEqual(['Chapter 2', 1]);

  // Replaced by the promise's own `resolve` once the page is asked for, which lets the test answer
  // after the click.
  let answer = (_page: Page) => {};
  ask.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  await press('ArrowRight');
  await click('.bq-flow-list__row');
  await act(async () => answer({ chapters: [chapter(3)], hasNextPage: false }));
  expect([title(), document.querySelectorAll('.bq-flow-list__row').length]).toEqual(['Chapter 1', 3]);
});

// The step waits for the refresh, then counts on from where Chapter 2 has moved to. With [9, 1, 2]
// it stands at index 2, so index 3 is Chapter 3; with [2] it stands at 0 and index 1 is Chapter 3;
// with [1, 2, 8] it stays at 1 and index 2 is Chapter 8.
it.each([
  ['more', [9, 1, 2], 'Chapter 3'],
  ['fewer', [2], 'Chapter 3'],
  ['its own next', [1, 2, 8], 'Chapter 8'],
])('turns to the next chapter when a refresh brings %s chapters meanwhile', async (_case, fresh, next) => {
  serve([chapter(1), chapter(2)], [chapter(3), chapter(4)]);
  await open();
  await press('ArrowRight');
  serve(
    fresh.map((id) => chapter(id)),
    [chapter(3), chapter(4)],
  );
  const answers: (() => void)[] = [];
  // Taken after the second `serve`, so that the gate below hands out the fresh pages once it is
  // opened.
  const answer = ask.getMockImplementation();
  ask.mockImplementation(async (page) => {
    await new Promise<void>((resolve) => answers.push(resolve));
    return answer?.(page) as Promise<Page>;
  });
  // Makes the chapters 400 seconds old, so that the focus event below starts a refresh. That is
  // the first held request, and the step's load is the second.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 400_000);
  await act(async () => void window.dispatchEvent(new Event('focus')));
  await press('ArrowRight');
  await act(async () => answers[0]?.());
  await act(async () => answers[1]?.());
  expect([title(), answers.length]).toEqual([next, 2]);
});

it('doesn’t look for ever for a chapter in a flow that only repeats itself', async () => {
  // Says that there is more up to the 50th call, so a search without a limit of its own would
  // still end and fail the count below. The expected 11 calls show that the flow stops by itself.
  ask.mockImplementation(async () => ({ chapters: [chapter(1)], hasNextPage: ask.mock.calls.length < 50 }));
  ask.mockClear();
  await open({ chapterId: 7 });
  expect([title(), ask.mock.calls.length]).toEqual(['Chapter 1', 11]);
});

// A chapter that no page holds opens the first one silently; a page that fails on the way does so
// with a toast. Either way the state is replaced by an empty one, so the request isn't carried out
// again on coming back.
it.each([
  { id: 5, pages: [[1], [2], [5, 6]], shown: 'Chapter 5', toasts: 0 },
  { id: 9, pages: [[1], [2], [5, 6]], shown: 'Chapter 1', toasts: 0 },
  { id: 9, pages: [[1], null], shown: 'Chapter 1', toasts: 1 },
])('opens chapter $id of $pages when it is asked for', async ({ id, pages, shown, toasts }) => {
  serve(...pages.map((ids) => ids?.map((id) => chapter(id)) ?? null));
  await open({ chapterId: id });
  expect([title(), place.state, vi.mocked(toast.error).mock.calls.length]).toEqual([shown, {}, toasts]);
  expect(find('.bq-loading-layer')?.classList.contains('is-loading')).toBe(false);
});

// A request counts once per history entry, so turning on to Chapter 3 isn't undone. Navigating to
// the same path makes a new entry with a new key, and its request is carried out.
it('keeps the chapter that somebody has turned to since, and opens the next one that is asked for', async () => {
  serve([chapter(1), chapter(2), chapter(3)]);
  await open({ chapterId: 2 });
  await press('ArrowRight');
  expect(title()).toBe('Chapter 3');
  await act(async () => void navigate('/flow', { state: { chapterId: 1 } }));
  expect(title()).toBe('Chapter 1');
});

// World 10 is at place 0, which Chapter 2 has too. World 14 is at place 4, which a chapter of one
// world lacks, so the focus falls back to its first button.
it('keeps the focus at its place when the chapter changes', async () => {
  serve([chapter(1), chapter(2, 1)]);
  await open();
  const focus = (label: string) => act(() => find(`.bq-flow-grid [aria-label="${label}"]`)?.focus());
  focus('World 10');
  await press('ArrowRight');
  expect(document.activeElement?.getAttribute('aria-label')).toBe('World 20');
  await press('ArrowLeft');
  focus('World 14');
  await press('ArrowRight');
  expect(document.activeElement?.getAttribute('aria-label')).toBe('World 20');
});

it.each([
  { pages: [[]], online: true, heading: '世界流还在排', buttons: [] },
  { pages: [null], online: true, heading: '出了点问题', buttons: ['重试'] },
  { pages: [null], online: false, heading: '连不上网络', buttons: ['重试', '看看架子上的'] },
])('says "$heading" without a chapter', async ({ pages, online, heading, buttons }) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online);
  serve(...pages);
  await open();
  // Leafing without chapters must neither throw nor change what is shown.
  await press('ArrowLeft');
  expect(find('.bq-status h2')?.textContent).toBe(heading);
  expect([...document.querySelectorAll('.bq-status button')].map(({ textContent }) => textContent)).toEqual(buttons);
  serve([chapter(1)]);
  // The empty flow has no button, so the click does nothing there and no title appears.
  await click('.bq-status button');
  expect(title()).toBe(buttons.length > 0 ? 'Chapter 1' : undefined);
});

it('jumps to any world of any chapter', async () => {
  serve([chapter(1), chapter(2, 8)]);
  await open();
  // Close enough to 1 to draw the last of all 14 worlds. World 27 is the eighth of its chapter,
  // beyond the six on show, so the draw isn't limited to what can be seen.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  await click('.bq-side-crown button');
  expect([place.pathname, place.state.world.title]).toEqual(['/world/27', 'World 27']);
});

// 29 December 2025 is a Monday whose Thursday is 1 January 2026, hence week 1. The last button but
// one belongs to the first shelf, group 41.
it('says for whom and when, and leads on to the categories', async () => {
  const shelves = [chapter(41).group, chapter(42).group];
  const today = { chapters: [], picks: [], top5: [], newThisWeek: [], carousel: [], shelves };
  vi.mocked(endpoints.getToday).mockResolvedValue({ ...today, market: 'jp', startsOn: '2025-12-29' });
  serve([chapter(1)]);
  await open();
  expect(find('.bq-flow-bar')?.textContent).toBe('世界流 · 日本 · 第 1 周像素游戏厅类别 2全部 134 →');
  await click('.bq-flow-bar .bq-button:nth-last-child(2)');
  expect(place.pathname).toBe('/category/41');
});
