/*
 * Puts the kept worlds on a wall and lets somebody narrow them to one series or to those on the
 * desktop. The kept worlds, today's feed and the ids on the desktop come from separate hooks, and
 * the page derives from them the items, the counts and the set of owned ids. The filter bar
 * changes the two filter states, from which the items are worked out again. ShelfGrid draws the
 * items once the worlds are ready, and ShelfState gets the status and what is bare.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toast } from 'sonner';
import { toWorldCard, type WorldItem } from '../app/api/worldCard';
import { useDeskWorldIds } from '../app/desk/deskWorlds';
import { useActivationRefresh } from '../app/navigation/useActivationRefresh';
import { useListStart } from './lists/useListStart';
import { ShelfFilterBar } from './shelf/ShelfFilterBar';
import { ShelfGrid } from './shelf/ShelfGrid';
import { ShelfHeader } from './shelf/ShelfHeader';
import type { SlotActions } from './shelf/ShelfSlot';
import { ShelfState } from './shelf/ShelfState';
import { shelfItems } from './shelf/shelfItems';
import { useShelfWorlds } from './shelf/useShelfWorlds';
import { usePlaceWorld } from './usePlaceWorld';
import { usePublishedCount } from './usePublishedCount';
import { useShelf } from './useShelf';
import { useTodayFeed } from './useTodayFeed';
import { useHandOverWorld } from './world/useHandOverWorld';
import './ShelfPage.css';

/**
 * Gathers what a slot can do with its world. Taking a world down addresses its window by the
 * world's id, and leaves the list of kept worlds alone.
 */
function useSlotActions(): SlotActions {
  const { t } = useTranslation();
  const onOpen = useHandOverWorld();
  const place = usePlaceWorld();
  const onPlace = useCallback((world: WorldItem) => place(toWorldCard(world)), [place]);
  const onTakeDown = useCallback(
    ({ id }: WorldItem) => {
      globalThis.desktopBridge?.ipc.sendMessage('image-windows-close', id);
      toast(t('已从桌面拿下，还在架子上'));
    },
    [t],
  );
  return { onOpen, onPlace, onTakeDown };
}

/** The worlds that somebody has kept, on boards along a wall of pegs. */
export function ShelfPage() {
  const shelf = useShelfWorlds();
  const { worlds, status } = shelf;
  const { count } = useShelf();
  const total = usePublishedCount();
  const { today, failed, loadedAt, refresh } = useTodayFeed();
  const { deskIds } = useDeskWorldIds();
  const [deskOnly, setDeskOnly] = useState(false);
  const [selected, setSelected] = useState<number | null>(null);
  // The key differs for each combination of filters: "false null" shows everything, "false 7" one
  // series.
  const { page, start } = useListStart(`${deskOnly} ${selected}`);
  const actions = useSlotActions();
  useActivationRefresh(shelf);
  // The feed offers no retry of its own, so refresh stands in for both.
  useActivationRefresh({ failed, loadedAt, retry: refresh, refresh });

  // Covers the last world of a chosen series leaving the shelf, which would otherwise leave an
  // empty wall under a filter that matches nothing.
  const isSeriesGone = selected !== null && !worlds.some(({ primarySeriesId }) => primarySeriesId === selected);
  // Waits for ready, since a list that is still loading may be empty and would throw the choice
  // away. Once selected is null the condition is false, so setting state during the render doesn't
  // repeat.
  if (status === 'ready' && isSeriesGone) setSelected(null);

  // The unfiltered items can include worlds from today's feed that nobody here has kept, and this
  // set tells the two apart.
  const owned = useMemo(() => new Set(worlds.map(({ id }) => id)), [worlds]);
  // Counts kept worlds only: with 2 and 50 on the desktop and 1 to 4 on the shelf, the result is
  // 1.
  const deskCount = worlds.filter(({ id }) => deskIds.has(id)).length;
  // The order decides. An empty shelf stays empty and gets no silhouettes, the desktop filter wins
  // over a series, and only the unfiltered view mixes in today's worlds.
  const items = useMemo(() => {
    if (worlds.length === 0) return [];
    if (deskOnly) return worlds.filter(({ id }) => deskIds.has(id));
    if (selected !== null) return worlds.filter(({ primarySeriesId }) => primarySeriesId === selected);
    return shelfItems(worlds, today);
  }, [worlds, deskOnly, deskIds, selected, today]);

  return (
    <div ref={page} className="bq-shelf-page">
      <div className="bq-shelf">
        <ShelfHeader count={count} total={total} />
        <div ref={start} />
        <ShelfFilterBar
          worlds={worlds}
          count={count}
          deskCount={deskCount}
          deskOnly={deskOnly}
          selected={selected}
          onDeskOnly={setDeskOnly}
          onSelect={setSelected}
        />
        <div className="bq-shelf-wall">
          {status === 'ready' && <ShelfGrid items={items} owned={owned} deskIds={deskIds} {...actions} />}
          <ShelfState
            status={status}
            onRetry={shelf.retry}
            isBare={worlds.length === 0}
            isDeskBare={deskOnly && deskCount === 0}
          />
        </div>
      </div>
    </div>
  );
}
