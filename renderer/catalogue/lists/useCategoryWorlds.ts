import { useMemo } from 'react';
import { toWorldCard } from '../../app/api/worldCard';
import type { FeedGroup } from '../todayFeed';
import type { ListSort } from './filterWorlds';
import { type StyleFilter, styleRule } from './styleFilters';
import { useWorldPages, type WorldPages } from './useWorldPages';

export type CategoryId = number | 'all';

/** Somebody chose its worlds by hand: the feed brings all of them, in their order. */
export const isCurated = (id: CategoryId, category: FeedGroup | null): category is FeedGroup =>
  id !== 'all' && Boolean(category?.type) && category?.type !== 'series';

/** The worlds of a category page: all of them, one series, or a group of the day's feed. */
export function useCategoryWorlds(
  categoryId: CategoryId,
  category: FeedGroup | null,
  sort: ListSort,
  style: StyleFilter = 'all',
): WorldPages {
  const curated = isCurated(categoryId, category) ? category.worlds : null;
  const { asked } = styleRule(style);
  const pages = useWorldPages(
    curated
      ? null
      : {
          sort,
          ...(categoryId !== 'all' && { series: categoryId }),
          ...(asked && { styles: asked }),
        },
  );
  const items = useMemo(() => curated?.map(toWorldCard), [curated]);
  return items ? { ...pages, items, status: 'ready' } : pages;
}
