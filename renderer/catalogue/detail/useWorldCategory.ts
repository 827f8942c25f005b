/*
 * Looks up a world's category by its primary series, first in the series list, then in today's
 * feed.
 */
import type { WorldCardRecord } from '../../../shared/channels';
import { useSeries } from '../lists/useSeries';
import { findGroup } from '../todayFeed';
import { useTodayFeed } from '../useTodayFeed';

export interface WorldCategory {
  readonly id: number;
  readonly name: string;
}

export function useWorldCategory({ primarySeriesId }: WorldCardRecord): WorldCategory | null {
  const series = useSeries();
  const { today } = useTodayFeed();
  // Stays below the hooks, which must run on every render.
  if (primarySeriesId === null) return null;
  return series.find(({ id }) => id === primarySeriesId) ?? findGroup(today, primarySeriesId);
}
