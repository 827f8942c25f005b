/*
 * Answers questions about a day's feed without changing it: which group has an id, which groups
 * are its categories, and whether its main lists hold anything. A missing feed gives null or an
 * empty list.
 */
import type { FeedGroup, TodayFeed } from '../app/api/todayFeed';
import type { TextKey } from '../app/languages/resources';
import type { SeriesEntry } from './lists/useSeries';

export type { FeedGroup, TodayFeed };

export const MARKET_NAMES: Readonly<Record<string, TextKey>> = {
  na: '北美',
  jp: '日本',
  eu: '欧洲',
  kr: '韩国',
  hk: '港澳台',
  latam: '拉美',
};

export function findGroup(feed: TodayFeed | null, id: number): FeedGroup | null {
  if (!feed) return null;
  const { shelves, chapters, carousel, mood } = feed;
  // The order decides when an id occurs twice: shelves, chapters, carousel, and the mood last.
  const groups = [...shelves, ...chapters, ...carousel.map(({ group }) => group), ...(mood ? [mood] : [])];
  return groups.find((group) => group.id === id) ?? null;
}

/**
 * One shared array, so that callers without a feed get the same reference at every render.
 */
const NONE: readonly FeedGroup[] = [];

export const categoryGroups = (feed: TodayFeed | null): readonly FeedGroup[] => feed?.shelves ?? NONE;

/** The day's categories, then the series that aren't among them. */
export const allCategories = (
  groups: readonly FeedGroup[],
  series: readonly SeriesEntry[],
): readonly (FeedGroup | SeriesEntry)[] => [
  ...groups,
  ...series.filter(({ id }) => groups.every((group) => group.id !== id)),
];

export const isEmptyFeed = ({ chapters, picks, top5, newThisWeek, shelves }: TodayFeed): boolean =>
  [chapters, picks, top5, newThisWeek, shelves].every((list) => list.length === 0);
