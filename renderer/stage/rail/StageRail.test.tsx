// @vitest-environment happy-dom
import { act } from 'react';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { cleanUp, render } from '../../app/motion/testing/render';
import { loadToday } from '../../catalogue/loadToday';
import type { FeedGroup, TodayFeed } from '../../catalogue/todayFeed';
import { StageRail } from './StageRail';
import { dayNumber, todaysEntry } from './todaysChapter';

// Vitest lifts these mocks above the imports, so the rail already loads with them. heldToday
// answers null, which leaves loadToday as the one source that a test fills.
vi.mock('../../app/analytics/usageEvents', () => ({ trackHomeModule: vi.fn() }));
vi.mock('../../catalogue/loadToday', () => ({ loadToday: vi.fn(), heldToday: () => null }));

const group = (id: number, worlds: number, total?: number): FeedGroup => ({
  id,
  key: `${id}`,
  name: `Group ${id}`,
  worlds: Array.from({ length: worlds }, (_, index) => ({ id: index, title: '' })),
  total,
});

const carousel = [{ group: group(1, 2), dim: 'holiday' }];
const emptyFeed = { chapters: [], picks: [], top5: [], newThisWeek: [], shelves: [], carousel: [] };

let path: string;
const onScrollDown = vi.fn();

/**
 * Writes the router's current path into the shared variable on each render. It has to sit inside
 * the same MemoryRouter as the rail to see where a card leads.
 */
function Place() {
  path = useLocation().pathname;
  return null;
}

/**
 * Mounts the rail with the given parts laid over an empty feed. The empty act lets the resolved
 * promise and its state update through before the buttons are read. They come in document order:
 * the chapter, the mood, then the scroll button, without those that the feed lacks.
 */
async function open(feed: Partial<TodayFeed>): Promise<readonly HTMLButtonElement[]> {
  vi.mocked(loadToday).mockResolvedValue({ ...emptyFeed, ...feed });
  const { container } = render(
    <MemoryRouter>
      <Place />
      <StageRail onScrollDown={onScrollDown} />
    </MemoryRouter>,
  );
  await act(async () => {});
  return [...container.querySelectorAll('button')];
}

// The void matters: mockClear returns the mock, and Vitest would run a function returned from
// beforeEach as a teardown.
beforeEach(() => void vi.mocked(trackHomeModule).mockClear());
afterEach(cleanUp);

it('moves on by one chapter a day', () => {
  // One minute before midnight, local time, still counts as 21 December. That is day 20808, and
  // 20808 % 5 = 3 while 20808 % 7 = 4.
  const date = new Date(2026, 11, 21, 23, 59);
  expect([dayNumber(date), todaysEntry(5, date), todaysEntry(7, date)]).toEqual([20808, 3, 4]);
  expect(todaysEntry(7, new Date(2026, 0, 1))).toBe(0);
});

it.each([
  [{ carousel, mood: group(2, 1) }, ['/category/1', '/category/2', '/']],
  [{ carousel }, ['/category/1', '/']],
  [{ mood: group(2, 1) }, ['/category/2', '/']],
])('counts its cards by their place', async (feed, paths) => {
  // Each place gets a rail of its own, because a click may leave the start page. The last place is
  // the scroll button, which reports itself but leaves the path at "/".
  for (const [position, expected] of paths.entries()) {
    const cards = await open(feed);
    expect(cards).toHaveLength(paths.length);
    act(() => cards[position]?.click());
    expect(path).toBe(expected);
    expect(vi.mocked(trackHomeModule).mock.lastCall).toEqual(['today', position]);
    cleanUp();
  }
  expect(onScrollDown).toHaveBeenCalled();
});

it('says that nothing came, and tries again', async () => {
  vi.mocked(loadToday).mockRejectedValueOnce(new Error('offline'));
  const { container } = render(
    <MemoryRouter>
      <StageRail onScrollDown={onScrollDown} />
    </MemoryRouter>,
  );
  await act(async () => {});
  expect(container.querySelector('[role="alert"]')?.textContent).toContain('出了点问题');
  // Set before the click, since the retry calls loadToday again; the rejection above held for one
  // call only.
  vi.mocked(loadToday).mockResolvedValue({ ...emptyFeed, carousel });
  await act(async () => container.querySelector('button')?.click());
  expect(container.textContent).toContain('Group 1');
});

it.each([
  [5, 2, '+2'],
  [5, 40, '+37'],
  [3, undefined, undefined],
])('a mood of %i worlds and a total of %s shows %s', async (worlds, total, badge) => {
  // Without a carousel the mood card is the first button. A missing badge reads as undefined,
  // which is what the third case expects.
  const [card] = await open({ mood: group(2, worlds, total) });
  expect(card?.querySelector('b')?.textContent).toBe(badge);
});

it('names the day’s pick by market and kind', async () => {
  const [card, scroll] = await open({ carousel, market: 'hk' });
  expect(card?.textContent).toContain('今日推荐 · 港澳台 · 节日');
  expect(scroll?.textContent).toContain('00');
});
