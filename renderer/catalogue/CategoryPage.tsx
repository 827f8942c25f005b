/*
 * Shows the worlds of one category, or of all, under a header and a filter bar. The category from
 * `useCategory` and the chosen sort and style decide what `useCategoryWorlds` reads;
 * `filterWorlds` then narrows the result on this side by style and by shelf. Header, bar and list
 * are all fed from this one component, so their counts and names change together.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { PATHS } from '../app/navigation/paths';
import { CategoryFilterBar } from './lists/CategoryFilterBar';
import { CategoryHeader } from './lists/CategoryHeader';
import { filterWorlds } from './lists/filterWorlds';
import { ListPage } from './lists/ListPage';
import { keptCount, loadedCount } from './lists/loadedCount';
import { categoryTone, useCategory } from './lists/useCategory';
import { useCategoryFilter } from './lists/useCategoryFilter';
import { isCurated, useCategoryWorlds } from './lists/useCategoryWorlds';
import { useSeries } from './lists/useSeries';
import { allCategories } from './todayFeed';
import { usePublishedCount } from './usePublishedCount';
import { useShelf } from './useShelf';
import { useWorldShelf } from './useWorldShelf';
import { useHandOverWorld } from './world/useHandOverWorld';

export function CategoryPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const open = useHandOverWorld();
  const { isKept, signedIn } = useWorldShelf();
  const shelf = useShelf();
  const category = useCategory();
  const { id, group, groups } = category;
  const series = useSeries();
  const published = usePublishedCount();
  const [filter, setFilter] = useCategoryFilter();
  const list = useCategoryWorlds(id, group, filter.sort, filter.style);
  const { items, stale, status } = list;
  // The old worlds stay as they were read until the new ones are there.
  const [shownStyle, setShownStyle] = useState(filter.style);
  // Setting state while rendering makes React render again at once, and the comparison ends it
  // after one round. When the style goes from A to B, the old items are still filtered by A as
  // long as they are stale; filtering them by B at once could empty the list for a moment.
  if (!stale && shownStyle !== filter.style) setShownStyle(filter.style);

  const isAll = id === 'all';
  // A "mine" filter left on has no effect for a guest, who would otherwise face an empty list.
  const mine = signedIn && filter.mine;
  const worlds = filterWorlds(items, { style: shownStyle, mine }, isKept);
  // The name comes from the day's group first, then from the series, and is a general word until
  // either knows the id.
  const name = isAll ? t('全部') : (group?.name ?? series.find((entry) => entry.id === id)?.name ?? t('类别'));
  // The published number covers the whole catalogue, so a single category shows how many are
  // loaded instead.
  const total = isAll ? published : null;
  const loaded = loadedCount(list);
  // An unknown count stays null and doesn't become the text "null"; a shelf with 0 worlds gives
  // "0".
  const shelfCount = shelf.count === null ? null : String(shelf.count);
  const kept = isAll ? shelfCount : keptCount(list, isKept);
  // Until the first items arrive, the group's own worlds can supply the header's pictures.
  const heroCandidates = items.length > 0 ? items : (group?.worlds ?? []);
  return (
    <ListPage
      header={
        <CategoryHeader
          tone={categoryTone(category)}
          title={name}
          subtitle={isAll ? t('每个小世界') : group?.tagline}
          crumb={isAll ? name : t('类别 / {{name}}', { name })}
          bigNumber={total === null ? loaded : String(total)}
          countLabel={
            total === null ? t('已加载 {{count}} 个世界', { count: loaded }) : t('{{count}} 个世界', { count: total })
          }
          keptCount={signedIn ? kept : null}
          hero={heroCandidates.filter(({ isTransparent }) => isTransparent === true).slice(0, 3)}
          plateKey={`cat-${id}`}
          isWaiting={items.length === 0 && status !== 'ready'}
        />
      }
      bar={
        <CategoryFilterBar
          current={id}
          categories={allCategories(groups, series)}
          total={published}
          showMine={signedIn}
          curated={isCurated(id, group)}
          filter={filter}
          onCategory={(next) => next !== id && void navigate(PATHS.category(next), { replace: true })}
          onFilter={setFilter}
        />
      }
      list={list}
      worlds={worlds}
      filter={`${shownStyle} ${mine}`}
      isKept={isKept}
      onOpen={open}
      empty={{
        title: t('这个筛选下没有世界'),
        message: t(mine ? '只看架子上：这一类还没有收下的。' : '换个风格或排序试试。'),
      }}
    />
  );
}
