import * as v from 'valibot';
import { listOf, listOrNone, someOf, spare } from '../../../shared/records';
import { WorldItem } from './worldCard';

const text = spare(v.string());
const worlds = spare(listOf(WorldItem), []);

/** Worlds that belong together: a chapter, a series, a mood. */
export const FeedGroup = v.object({
  id: v.number(),
  /** Seed of the group's picture. */
  key: spare(v.string(), ''),
  name: v.string(),
  /** May hold emphasis and line breaks, like `body`. */
  tagline: text,
  body: text,
  /** "holiday", "taste", "scene" or "hobby". */
  dim: text,
  color: text,
  /** The first worlds of a series, all of a curated group. */
  worlds,
  /** How many there are in all. */
  total: spare(v.number()),
  /** "series", like no type at all: the catalogue lists its worlds. */
  type: text,
});
export type FeedGroup = Readonly<v.InferOutput<typeof FeedGroup>>;

/** What the day brings. */
export const TodayFeed = someOf({
  chapters: spare(listOf(FeedGroup), []),
  picks: worlds,
  top5: worlds,
  newThisWeek: worlds,
  shelves: spare(listOf(FeedGroup), []),
  carousel: spare(listOf(v.object({ group: FeedGroup, dim: text })), []),
  mood: spare(v.nullable(FeedGroup)),
  /** A key of `MARKET_NAMES`. */
  market: text,
  /** First day of the feed's week. */
  startsOn: text,
});
export type TodayFeed = Readonly<v.InferOutput<typeof TodayFeed>>;

const FlowChapter = v.object({ group: FeedGroup, worlds });
/** A group with the worlds that the flow shows of it. */
export type FlowChapter = Readonly<v.InferOutput<typeof FlowChapter>>;

export const FlowPage = someOf({
  chapters: listOrNone(FlowChapter),
  hasNextPage: spare(v.boolean(), false),
});
export type FlowPage = Readonly<v.InferOutput<typeof FlowPage>>;
