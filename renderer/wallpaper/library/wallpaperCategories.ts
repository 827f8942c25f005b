import { useTranslation } from 'react-i18next';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';

export const ALL_CATEGORIES = 'all';

/** In the order of their tabs; the server may name others, which follow. */
const LABELS = { gradient: '渐变', noise: '噪点', particle: '粒子', custom: '创意' } as const;
const KNOWN: readonly string[] = Object.keys(LABELS);

const isKnown = (category: string): category is keyof typeof LABELS => KNOWN.includes(category);

export interface WallpaperCategoryTab {
  readonly key: string;
  readonly count: number;
}

export const wallpaperCategoryOf = ({ category }: DynamicBackgroundItem): string => category?.trim() || 'custom';

/** The known ones as they stand, then the others by name. */
function compareCategories(one: string, other: string): number {
  const places = [one, other].map((category) => (isKnown(category) ? KNOWN.indexOf(category) : KNOWN.length));
  return (places[0] ?? 0) - (places[1] ?? 0) || one.localeCompare(other);
}

/** One for everything, then one for each category that has something to show. */
export function wallpaperCategoryTabs(items: readonly DynamicBackgroundItem[]): readonly WallpaperCategoryTab[] {
  const counts = new Map<string, number>();
  for (const category of items.map(wallpaperCategoryOf)) counts.set(category, (counts.get(category) ?? 0) + 1);
  const tabs = [...counts].map(([key, count]) => ({ key, count }));
  return [
    { key: ALL_CATEGORIES, count: items.length },
    ...tabs.sort((one, other) => compareCategories(one.key, other.key)),
  ];
}

export const filterWallpapersByCategory = (
  items: readonly DynamicBackgroundItem[],
  key: string,
): readonly DynamicBackgroundItem[] =>
  key === ALL_CATEGORIES ? items : items.filter((item) => wallpaperCategoryOf(item) === key);

/** A category that only the server knows is called by its key. */
export function useCategoryLabel(): (key: string) => string {
  const { t } = useTranslation();
  return (key) => (key === ALL_CATEGORIES ? t('全部') : isKnown(key) ? t(LABELS[key]) : key);
}
