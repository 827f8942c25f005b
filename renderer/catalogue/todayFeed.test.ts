/*
 * Pins down in which order findGroup searches a feed and which parts isEmptyFeed leaves out. Each
 * case fills just the lists that matter in an otherwise empty feed.
 */
import { expect, it } from 'vitest';
import { type FeedGroup, findGroup, isEmptyFeed, type TodayFeed } from './todayFeed';

const group = (id: number, key: string): FeedGroup => ({ id, key, name: key, worlds: [] });
const nothing: TodayFeed = { chapters: [], picks: [], top5: [], newThisWeek: [], shelves: [], carousel: [] };

it('finds a group wherever it stands, a shelf before a chapter', () => {
  const feed: TodayFeed = {
    ...nothing,
    chapters: [group(1, 'chapter'), group(2, 'chapter')],
    shelves: [group(1, 'shelf')],
    carousel: [{ group: group(2, 'carousel') }, { group: group(3, 'carousel') }],
    mood: group(4, 'mood'),
  };
  // The keys tell which list won: id 1 is in shelves and chapters, id 2 in chapters and carousel.
  // Id 5 is nowhere, and `?.` turns its null into undefined.
  expect([1, 2, 3, 4, 5].map((id) => findGroup(feed, id)?.key)).toEqual([
    'shelf',
    'chapter',
    'carousel',
    'mood',
    undefined,
  ]);
  expect([findGroup(null, 1), findGroup(nothing, 4)]).toEqual([null, null]);
});

it('is empty with nothing but a carousel and a mood', () => {
  expect(isEmptyFeed({ ...nothing, carousel: [{ group: group(1, 'a') }], mood: group(2, 'b') })).toBe(true);
  expect(isEmptyFeed({ ...nothing, shelves: [group(1, 'a')] })).toBe(false);
});
