import type { WorldItem } from '../app/api/worldCard';
import type { TextKey } from '../app/languages/resources';

/** Worlds that belong together: a chapter, a series, a mood. */
export interface FeedGroup {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  /** May hold emphasis and line breaks, like `body`. */
  readonly tagline?: string;
  readonly body?: string;
  /** "holiday", "taste", "scene" or "hobby". */
  readonly dim?: string;
  readonly color?: string;
  /** The first worlds of a series, all of a curated group. */
  readonly worlds: readonly WorldItem[];
  /** How many there are in all. */
  readonly total?: number;
  /** "series", like no type at all: the catalogue lists its worlds. */
  readonly type?: string;
}

export interface CarouselEntry {
  readonly group: FeedGroup;
  readonly dim?: string;
}

/** What the day brings, as the server sends it. */
export interface TodayFeed {
  readonly chapters: readonly FeedGroup[];
  readonly picks: readonly WorldItem[];
  readonly top5: readonly WorldItem[];
  readonly newThisWeek: readonly WorldItem[];
  readonly shelves: readonly FeedGroup[];
  readonly carousel: readonly CarouselEntry[];
  readonly mood?: FeedGroup | null;
  /** A key of `MARKET_NAMES`. */
  readonly market?: string;
  /** First day of the feed's week. */
  readonly startsOn?: string;
}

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
  const groups = [...shelves, ...chapters, ...carousel.map(({ group }) => group), ...(mood ? [mood] : [])];
  return groups.find((group) => group.id === id) ?? null;
}

const NONE: readonly FeedGroup[] = [];

export const categoryGroups = (feed: TodayFeed | null): readonly FeedGroup[] => feed?.shelves ?? NONE;

export const isEmptyFeed = ({ chapters, picks, top5, newThisWeek, shelves }: TodayFeed): boolean =>
  [chapters, picks, top5, newThisWeek, shelves].every((list) => list.length === 0);
