/*
 * Checks how many places the shelf gets for a number of kept worlds, and that the worlds filling
 * it up repeat none.
 */
import { expect, it } from 'vitest';
import type { TodayFeed } from '../todayFeed';
import { shelfItems } from './shelfItems';

const worlds = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: from + index, title: `World ${from + index}` }));

const feed = (picks: TodayFeed['picks'], newThisWeek: TodayFeed['newThisWeek'] = []): TodayFeed => ({
  chapters: [],
  picks,
  top5: [],
  newThisWeek,
  shelves: [],
  carousel: [],
});

// 4 worlds get 2 to fill their board and 6 more for a short shelf; 13 only get the 5 that their
// third board lacks.
it.each([
  [1, 12],
  [4, 12],
  [6, 12],
  [11, 18],
  [12, 12],
  [13, 18],
])('%i worlds stand among %i places', (kept, places) => {
  expect(shelfItems(worlds(1, kept), feed(worlds(100, 20)))).toHaveLength(places);
});

it('shows no world twice, and fewer places where there are no others', () => {
  // Of the others 3 to 6 and 5 to 7, only 5, 6 and 7 are left, though 8 places are free.
  const ids = shelfItems(worlds(1, 4), feed(worlds(3, 4), worlds(5, 3))).map(({ id }) => id);
  expect(ids).toEqual([1, 2, 3, 4, 5, 6, 7]);
  expect(shelfItems(worlds(1, 4), null)).toHaveLength(4);
});
