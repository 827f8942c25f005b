/*
 * Joins the choices made on the discover home with the data they lead to. Selection and sort
 * become a query, the query drives the paged list, and the sentinel asks that list for more. The
 * feed and the series list together supply the selected series' name and, where known, its total.
 */
import { type RefCallback, useMemo, useState } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import type { WorldListQuery } from '../../app/api/endpoints';
import { useLoadMoreSentinel } from '../../app/motion/useLoadMoreSentinel';
import { type SeriesEntry, useSeries } from '../lists/useSeries';
import { useWorldPages, type WorldPages } from '../lists/useWorldPages';
import { categoryGroups, type FeedGroup } from '../todayFeed';
import { useTodayFeed } from '../useTodayFeed';

/** A number is a series. */
export type DiscoverSelection = 'all' | 'popular' | 'newest' | number;
/**
 * Applies to a series only; the three fixed selections each bring their own order.
 */
export type DiscoverSort = 'popularity' | 'newest';

export interface DiscoverBrowse {
  readonly selection: DiscoverSelection;
  readonly setSelection: (selection: DiscoverSelection) => void;
  readonly sort: DiscoverSort;
  readonly setSort: (sort: DiscoverSort) => void;
  readonly feed: ReturnType<typeof useTodayFeed>;
  readonly groups: readonly FeedGroup[];
  readonly series: readonly SeriesEntry[];
  /** The selected series: as the feed has it, else only its name. */
  readonly group: FeedGroup | (SeriesEntry & { readonly total?: undefined }) | null;
  readonly pages: WorldPages;
  readonly sentinel: RefCallback<HTMLElement>;
  /** None while these are still the worlds of the selection before. */
  readonly worlds: readonly WorldCardRecord[];
}

const SORTS = { all: 'recommended', popular: 'popularity', newest: 'newest' } as const;
/**
 * One shared array, so that `worlds` keeps its identity between renders while the list is stale.
 */
const NONE: readonly WorldCardRecord[] = [];

/**
 * Series 71 sorted by newest gives `{ sort: 'newest', series: 71 }`, whereas "popular" gives `{
 * sort: 'popularity' }` whatever `sort` says.
 */
const queryOf = (selection: DiscoverSelection, sort: DiscoverSort): Omit<WorldListQuery, 'page'> =>
  typeof selection === 'number' ? { sort, series: selection } : { sort: SORTS[selection] };

/** What the discover home shows, and what people have chosen there. */
export function useDiscoverBrowse(): DiscoverBrowse {
  const [selection, setSelection] = useState<DiscoverSelection>('all');
  // Kept apart from the selection, so a sort chosen for one series still holds for the next.
  const [sort, setSort] = useState<DiscoverSort>('popularity');
  const feed = useTodayFeed();
  const groups = categoryGroups(feed.today);
  const series = useSeries();
  const group = useMemo(() => {
    // "all", "popular" and "newest" equal no id, so `group` ends up null for them.
    const chosen = series.find(({ id }) => id === selection);
    // Prefers the feed's entry because it has a total: 14 for a series of 14 worlds, say, before
    // its first page has come.
    return (chosen && groups.find(({ id }) => id === chosen.id)) ?? chosen ?? null;
  }, [groups, selection, series]);
  const pages = useWorldPages(queryOf(selection, sort));
  const sentinel = useLoadMoreSentinel(pages.loadMore);
  // Until the new query has answered, the pages may still hold the former worlds, which would
  // stand under the wrong heading.
  const worlds = pages.stale ? NONE : pages.items;
  return { selection, setSelection, sort, setSort, feed, groups, series, group, pages, sentinel, worlds };
}
