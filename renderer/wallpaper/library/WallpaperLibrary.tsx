/*
 * Draws the wall of wallpaper cards, the bar that sorts and filters it, the notes for loading,
 * failure and emptiness, and the preview above it all. The items come in through the props; a
 * local hook puts them in order and works out which of them the chosen category shows, while the
 * others are rendered hidden. Picking a card stores its item as the previewed one, which mounts
 * the dialog. Applying, stopping and the marks on the cards all go by one desktop control, and
 * closing waits for the picture to shrink before the dialog is unmounted.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { trackEvent } from '../../app/analytics/usageEvents';
import { Button, Crown, LoadingCrown, StatusView } from '../../app/kit';
import { useLatest } from '../../app/motion/useLatest';
import { useOncePerKey } from '../../app/motion/useOncePerKey';
import { ViewedSentinel } from '../../app/motion/ViewedSentinel';
import { useDesktopWallpaperControl } from '../control/useDesktopWallpaperControl';
import { useWallpaperActions } from '../control/useWallpaperActions';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { shrinkPicture } from '../preview/growPicture';
import { WallpaperPreviewDialog } from '../preview/WallpaperPreviewDialog';
import { activeDisplayCount } from './activeDisplayCount';
import type { WallpaperCatalogState } from './useWallpaperCatalog';
import { WallpaperCard } from './WallpaperCard';
import { WallpaperCategoryNav } from './WallpaperCategoryNav';
import { WallpaperHeader } from './WallpaperHeader';
import { WallpaperSortSelect } from './WallpaperSortSelect';
import {
  ALL_CATEGORIES,
  filterWallpapersByCategory,
  useCategoryLabel,
  wallpaperCategoryOf,
  wallpaperCategoryTabs,
} from './wallpaperCategories';
import { sortWallpapers, useWallpaperSort } from './wallpaperSort';
import './WallpaperLibrary.css';

/**
 * Only what the catalog has read is taken from its state. The wall loads nothing itself and hands
 * a failed later page back through onRetryLoadMore.
 */
interface Props
  extends Pick<
    WallpaperCatalogState,
    'items' | 'isLoading' | 'error' | 'hasNextPage' | 'isLoadingMore' | 'loadMoreError'
  > {
  readonly onRetryLoadMore: () => void;
}

/** The backgrounds in the order and of the category that somebody has chosen. */
function useShownWallpapers(items: Props['items']) {
  const { sort, selectSort } = useWallpaperSort();
  // The choice is kept even while its category is missing from the tabs, so it takes effect again
  // as soon as an item of that category comes back.
  const [chosen, selectCategory] = useState(ALL_CATEGORIES);
  // The whole list is sorted, not just the chosen category, because a card's number is its place
  // in this list: the fifth card stays number 5 when a tab hides the four before it.
  const sorted = useMemo(() => sortWallpapers(items, sort), [items, sort]);
  const tabs = useMemo(() => wallpaperCategoryTabs(items), [items]);
  // One that the server no longer has would leave an empty wall.
  const category = tabs.some(({ key }) => key === chosen) ? chosen : ALL_CATEGORIES;
  // Membership goes by object identity. That holds because sorting and filtering hand on the same
  // item objects, so the wall can ask has(item) for each card without searching a list.
  const shown = useMemo(() => new Set(filterWallpapersByCategory(sorted, category)), [sorted, category]);
  return { sort, selectSort, tabs, category, selectCategory, sorted, shown };
}

/** Every background on a wall, the one that plays among them, and the preview of the one that was picked. */
export function WallpaperLibrary(props: Props) {
  const { items, isLoading, error, hasNextPage, isLoadingMore, loadMoreError, onRetryLoadMore } = props;
  const { t } = useTranslation();
  const labelOf = useCategoryLabel();
  const control = useDesktopWallpaperControl(true);
  const { applyWallpaper, stopWallpaper } = useWallpaperActions(control);
  const { sort, selectSort, tabs, category, selectCategory, sorted, shown } = useShownWallpapers(items);
  const [previewed, setPreviewed] = useState<DynamicBackgroundItem | null>(null);
  // The place is looked up by id, since a refreshed list may hold another object for the same
  // wallpaper. An item that has left the list gives -1 and so number 0.
  const numberOf = ({ animationId }: DynamicBackgroundItem) =>
    1 + sorted.findIndex((item) => item.animationId === animationId);
  const once = useOncePerKey('wallpaper');
  // Taken out of control so that the callback below depends on this function alone and isn't made
  // anew whenever something else in control changes.
  const { readDisplays } = control;

  const preview = useCallback(
    (item: DynamicBackgroundItem) => {
      trackEvent('pc_wallpaper_previewed', { animation_id: item.animationId });
      // The dialog takes its displays from control, so they are asked for at each opening.
      readDisplays();
      setPreviewed(item);
    },
    [readDisplays],
  );
  // The close function below remembers the item of the render it was made in; this tells it which
  // one is open now. If A is still being applied while somebody closes it and opens B, A's late
  // close finds B here and leaves it open.
  const latest = useLatest(previewed);
  const close = async () => {
    // Another one may have been opened since, or while this one goes back to the wall.
    if (!previewed || latest.current !== previewed) return;
    // The dialog has to stay mounted until this is done, so the state is cleared only afterwards.
    await shrinkPicture(previewed.animationId);
    // Compared once more inside the update, because the wait above leaves time to open another
    // one, which must not be cleared.
    setPreviewed((current) => (current === previewed ? null : current));
  };

  // Current means chosen, active means chosen and playing. A wallpaper that is set but not playing
  // gets no mark on its card, yet the dialog still starts from its parameters.
  const isCurrent = ({ animationId }: DynamicBackgroundItem) => control.animationId === animationId;
  const isActive = (item: DynamicBackgroundItem) => control.active && isCurrent(item);
  const displayCount = activeDisplayCount(control.scope, control.displays);
  // Stopping is also offered when nothing plays but an error, a chosen wallpaper or a restorable
  // one is left. This holds the first truthy value and not a boolean, hence the conversion at the
  // header.
  const canStop = control.active || control.animationId || control.error || control.restorable;

  // Loading comes before an error, and an error before the empty note, so at most one of the three
  // shows. The tabs carry counts only once no further page is due, loading or failed, since until
  // then the numbers would be too low.
  return (
    <>
      <div className="bq-wallpapers">
        <WallpaperHeader showStop={Boolean(canStop)} stopping={control.pending} onStop={stopWallpaper} />
        {control.ready && !control.supported && (
          <p className="bq-wallpapers-note">{control.reason ?? t('当前系统暂不支持动态桌面壁纸。')}</p>
        )}
        {control.error && (
          <p className="bq-wallpapers-note bq-accent" role="alert">
            {control.error}
          </p>
        )}
        {items.length > 0 && (
          <div className="bq-wallpapers-bar">
            <WallpaperCategoryNav
              tabs={tabs}
              value={category}
              showCounts={!hasNextPage && !isLoadingMore && !loadMoreError}
              onChange={selectCategory}
            />
            <WallpaperSortSelect value={sort} onChange={selectSort} />
          </div>
        )}
        {isLoading && <LoadingCrown label={t('正在加载壁纸…')} />}
        {!isLoading && error && <StatusView kind="error" message={error} />}
        {!isLoading && !error && items.length === 0 && <StatusView kind="empty" title={t('暂无数据')} />}
        <ul className="bq-wallpapers-wall">
          {sorted.map((item, position) => (
            // Those of other categories stay: coming back, they need no new cover.
            <li key={item.animationId} hidden={!shown.has(item)}>
              <ViewedSentinel
                onViewed={() =>
                  once(item.animationId, () =>
                    trackEvent('pc_wallpaper_viewed', { animation_id: item.animationId, position }),
                  )
                }
              >
                <WallpaperCard
                  item={item}
                  number={position + 1}
                  categoryLabel={labelOf(wallpaperCategoryOf(item))}
                  active={isActive(item)}
                  displayCount={isActive(item) ? displayCount : 0}
                  onPreview={preview}
                />
              </ViewedSentinel>
            </li>
          ))}
        </ul>
        {isLoadingMore && (
          <div className="bq-wallpapers-more" role="status" aria-label={t('正在加载壁纸…')}>
            <Crown size={22} />
          </div>
        )}
        {loadMoreError && (
          <div className="bq-wallpapers-more" role="status">
            {loadMoreError}
            <Button variant="outline" size="sm" onClick={onRetryLoadMore}>
              {t('重试')}
            </Button>
          </div>
        )}
      </div>
      {previewed && (
        <WallpaperPreviewDialog
          key={previewed.animationId}
          item={previewed}
          number={numberOf(previewed)}
          categoryLabel={labelOf(wallpaperCategoryOf(previewed))}
          active={isActive(previewed)}
          supported={control.supported}
          supportReady={control.ready}
          applying={control.pending}
          displays={control.displays}
          initialScope={control.scope}
          initialParams={isCurrent(previewed) ? control.defaultParams : undefined}
          lockScreen={control.lockScreen}
          onApply={async (item, scope) => {
            // The dialog stays open when applying doesn't succeed. Closing isn't awaited, so this
            // handler is done before the picture has shrunk.
            if (await applyWallpaper(item, scope)) close();
          }}
          onClose={close}
        />
      )}
    </>
  );
}
