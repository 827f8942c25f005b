/*
 * Checks the pure helpers behind the wall: sorting, grouping into categories and counting
 * displays. Each test feeds in a small list and compares the ids or counts as short text.
 */
import { expect, it } from 'vitest';
import { background } from '../testing/background';
import { activeDisplayCount } from './activeDisplayCount';
import { filterWallpapersByCategory, wallpaperCategoryTabs } from './wallpaperCategories';
import { sortWallpapers } from './wallpaperSort';

const ids = (items: readonly { readonly animationId: string }[]) =>
  items.map(({ animationId }) => animationId).join(' ');

it('puts the newest first, and those without a date last as they stood', () => {
  // The dates of b and e are equal, so they keep their order after d. Neither a nor c has a
  // readable date, and both end up last, a still before c.
  const dates = {
    a: undefined,
    b: '2026-01-02T00:00:00Z',
    c: 'soon',
    d: '2026-03-01T00:00:00Z',
    e: '2026-01-02T00:00:00Z',
  };
  const items = Object.entries(dates).map(([id, createdAt]) => background(id, { createdAt }));
  expect(ids(sortWallpapers(items, 'newest'))).toBe('d b e a c');
  expect(sortWallpapers(items, 'recommended')).toBe(items);
});

it('sorts backgrounds into categories, the known ones first', () => {
  // Names are trimmed but keep their case: " noise " joins noise, while "Noise" is a category of
  // its own. A missing or blank name counts as custom, which makes c and e its two.
  const categories = { a: 'beta', b: ' noise ', c: undefined, d: 'alpha', e: ' ', f: 'gradient', g: 'Noise' };
  const items = Object.entries(categories).map(([id, category]) => background(id, { category }));
  const tabs = wallpaperCategoryTabs(items).map(({ key, count }) => `${key} ${count}`);
  expect(tabs).toEqual(['all 7', 'gradient 1', 'noise 1', 'custom 2', 'alpha 1', 'beta 1', 'Noise 1']);
  expect(ids(filterWallpapersByCategory(items, 'custom'))).toBe('c e');
  expect(wallpaperCategoryTabs([])).toEqual([{ key: 'all', count: 0 }]);
});

it('counts the connected displays on which a wallpaper plays', () => {
  const displays = [1, 2, 3].map((id) => ({ id, label: '', isPrimary: false, isInternal: false }));
  // No scope and a null list both mean all three displays. Of 1 and 5 only 1 is connected, which
  // leaves one.
  const counts = [undefined, { displayIds: null }, { displayIds: [1, 5] }].map((scope) =>
    activeDisplayCount(scope, displays),
  );
  expect(counts).toEqual([3, 3, 1]);
});
