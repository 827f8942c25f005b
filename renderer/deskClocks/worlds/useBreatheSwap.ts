/*
 * Draws a random other world and sends it into this window, one swap at a time. While preloading
 * is enabled, an effect draws ahead and has that world fetched; the returned function takes the
 * same draw from a shared ref, so what was prepared is what appears. A swap that has found its
 * world is left running here, while an empty pool, an error or an unmount during the search
 * settles it.
 */
import { useCallback, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { toast } from 'sonner';
import { toWorldCard, type WorldItem } from '../../app/api/worldCard';
import { localLogger } from '../../app/log/localLogger';
import { ToastManager } from '../../app/toast/ToastManager';
import { getCachedTwistPool } from '../../stage/getCachedTwistPool';
import { pickOtherWorld } from './pickOtherWorld';
import { preloadWorld } from './preloadWorld';
import { replaceWorld } from './replaceWorld';
import { beginWorldSwap, settleWorldSwap } from './worldSwap';

/** Brings another world into this window, one that is ready where `preloadEnabled` has left the time. */
export function useBreatheSwap(currentWorldId: number | undefined, preloadEnabled = false): () => Promise<void> {
  const { t } = useTranslation();
  const next = useRef<WorldItem | null>(null);
  /** Set while a swap of this view looks for its world. */
  const search = useRef<symbol | null>(null);

  const pick = useCallback(
    async (isWanted: () => boolean): Promise<WorldItem | null> => {
      const pool = await getCachedTwistPool();
      if (!isWanted()) return null;
      // A draw stands until it is used or has itself become the world on show. Drawing anew each
      // time would waste what was preloaded.
      if (!next.current || next.current.id === currentWorldId) next.current = pickOtherWorld(pool, currentWorldId);
      return next.current;
    },
    [currentWorldId],
  );

  useEffect(() => {
    if (!preloadEnabled) return;
    let isWanted = true;
    pick(() => isWanted).then(
      (world) => world && preloadWorld(world.id),
      (error) => localLogger.warn('clock', 'random world preload failed', { error }),
    );
    return () => {
      isWanted = false;
    };
  }, [preloadEnabled, pick]);

  useEffect(
    () => () => {
      // Only an open search is settled. A swap already handed to replaceWorld, or begun elsewhere,
      // keeps its lock.
      if (search.current) settleWorldSwap();
      search.current = null;
    },
    [],
  );

  return async () => {
    if (!beginWorldSwap('breathe')) return;
    const own = Symbol('search');
    search.current = own;
    const isWanted = () => search.current === own;
    try {
      const world = await pick(isWanted);
      if (!isWanted()) return;
      // The draw is used up, so the next swap looks for another.
      next.current = null;
      if (world) {
        replaceWorld(toWorldCard(world));
      } else {
        settleWorldSwap();
        toast(t('暂时没有别的世界'));
      }
    } catch (error) {
      // After an unmount the cleanup has already settled; doing it again could end a swap that
      // began since.
      if (!isWanted()) return;
      settleWorldSwap();
      localLogger.warn('clock', 'swap world failed', { error });
      ToastManager.error('换一个世界失败，请稍后再试');
    }
    search.current = null;
  };
}
