import { useState } from 'react';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';

/** "recommended" is the server's own order. */
export type WallpaperSort = 'recommended' | 'newest';

/** For as long as the window is there: a new start begins with what is recommended. */
const STORAGE_KEY = 'wallpaper-sort';

const timeOf = ({ createdAt }: DynamicBackgroundItem): number =>
  Date.parse(createdAt ?? '') || Number.NEGATIVE_INFINITY;

/** Those without a readable date come last. */
export function sortWallpapers(
  items: readonly DynamicBackgroundItem[],
  sort: WallpaperSort,
): readonly DynamicBackgroundItem[] {
  if (sort === 'recommended') return items;
  // Equal times give NaN where both are endless, and any order but theirs would be a wrong one.
  return items.toSorted((one, other) => timeOf(other) - timeOf(one) || 0);
}

function readSort(): WallpaperSort {
  try {
    return sessionStorage.getItem(STORAGE_KEY) === 'newest' ? 'newest' : 'recommended';
  } catch {
    return 'recommended';
  }
}

export function useWallpaperSort(): {
  readonly sort: WallpaperSort;
  readonly selectSort: (sort: WallpaperSort) => void;
} {
  const [sort, setSort] = useState(readSort);
  const selectSort = (next: WallpaperSort) => {
    setSort(next);
    try {
      sessionStorage.setItem(STORAGE_KEY, next);
    } catch {
      // The view keeps its order without it.
    }
  };
  return { sort, selectSort };
}
