/*
 * Loads the list of worlds when the bedside begins, preloads the neighbours of the one on show,
 * and swaps to the next or previous world on request. A step claims the swap first, loads the list
 * itself if it is not there yet, picks a target and hands it to replaceWorld. Refs carry what
 * outlives a render: the current stay, the last step, and whether a step is still searching.
 * Results that arrive after their stay has ended are dropped, and the effect's cleanup settles a
 * swap that was still searching.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toast } from 'sonner';
import type { WorldCardRecord } from '../../../../shared/channels';
import { toWorldCard } from '../../../app/api/worldCard';
import { localLogger } from '../../../app/log/localLogger';
import { useLatest } from '../../../app/motion/useLatest';
import { ToastManager } from '../../../app/toast/ToastManager';
import { getCachedTwistPool } from '../../../stage/getCachedTwistPool';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { clearPreloads, preloadWorld } from '../../worlds/preloadWorld';
import { replaceWorld } from '../../worlds/replaceWorld';
import { beginWorldSwap, settleWorldSwap } from '../../worlds/worldSwap';
import { cardOfShown, cycleList } from './cycleList';
import type { Direction } from './direction';

export interface WorldCycle {
  readonly list: readonly WorldCardRecord[] | null;
  /** Of the world on show; -1 without a list. */
  readonly index: number;
  readonly step: (direction: Direction) => void;
}

const loadList = async (shown: DisplayWorld): Promise<readonly WorldCardRecord[]> =>
  cycleList((await getCachedTwistPool()).map(toWorldCard), cardOfShown(shown));

/**
 * Wraps at both ends: with four worlds, index 0 and step -1 give (0 - 1 + 4) % 4 = 3. An empty
 * list gives undefined, because the remainder by zero is NaN.
 */
const around = <T>(list: readonly T[], index: number, step: number): T | undefined =>
  list[(index + step + list.length) % list.length];

/**
 * `from` is the world that was on show, even if the search began further on, so several failures
 * in a row keep moving ahead: 1 to 2, then 1 to 3.
 */
interface Step {
  readonly from: number;
  readonly to: number;
  readonly direction: Direction;
}

/** A world that could not be shown, so that the last one came back, is stepped over. */
const startOf = (last: Step | null, shownId: number, direction: Direction): number =>
  last?.from === shownId && last.direction === direction ? last.to : shownId;

/** Steps through other worlds while the window fills the screen. The next and the last one are ready before that. */
export function useWorldCycle(active: boolean, world: DisplayWorld | null, onSwapStart: () => void): WorldCycle {
  const { t } = useTranslation();
  const [list, setList] = useState<readonly WorldCardRecord[] | null>(null);
  const isRunning = active && world !== null;
  const latest = useLatest({ world, list, onSwapStart });
  /** Another one each time the bedside begins: what an earlier one has asked for comes too late. */
  const stay = useRef<symbol | null>(null);
  const lastStep = useRef<Step | null>(null);
  /** A step that has taken the swap for itself, and still looks for its world. */
  const isSearching = useRef(false);

  useEffect(() => {
    // Read through the ref, so that a swap to another world does not end the stay and load the
    // list again.
    const { world } = latest.current;
    if (!isRunning || !world) return;
    const own = Symbol('stay');
    stay.current = own;
    // A step may have set a list meanwhile; that one is kept.
    loadList(world).then(
      (loaded) => stay.current === own && setList((last) => last ?? loaded),
      (error) => stay.current === own && localLogger.warn('clock', 'world list prefetch failed', { error }),
    );
    return () => {
      // Clearing the stay first makes pending loads and steps give up. They return without
      // settling, so a swap still searching is settled here; one already handed to replaceWorld is
      // left alone.
      stay.current = null;
      if (isSearching.current) settleWorldSwap();
      isSearching.current = false;
      clearPreloads();
      setList(null);
    };
  }, [isRunning, latest]);

  const index = list?.findIndex(({ id }) => id === world?.id) ?? -1;
  useEffect(() => {
    if (!list || list.length < 2 || index < 0) return;
    for (const step of [-1, 1]) {
      // With two worlds both directions reach the same one.
      const neighbour = around(list, index, step);
      if (neighbour) preloadWorld(neighbour.id);
    }
  }, [list, index]);

  const step = useCallback(
    async (direction: Direction) => {
      const { world: shown } = latest.current;
      const own = stay.current;
      // The swap is claimed before anything is awaited, so a second step during loading ends here.
      if (!shown || !own || !beginWorldSwap({ slide: direction })) return;
      isSearching.current = true;
      latest.current.onSwapStart();
      try {
        const known = latest.current.list ?? (await loadList(shown));
        if (stay.current !== own) return;
        const worlds = cycleList(known, cardOfShown(shown));
        setList(worlds);
        const startId = startOf(lastStep.current, shown.id, direction);
        const start = worlds.findIndex(({ id }) => id === startId);
        // A start that is not in the list counts as index 0.
        const target = around(worlds, Math.max(0, start), direction);
        lastStep.current = target ? { from: shown.id, to: target.id, direction } : null;
        isSearching.current = false;
        // With worlds 1 and 2, where 2 has failed, the next step forward starts at 2 and lands on
        // 1, which is on show: the toast appears, and the step after that tries 2 again.
        if (target && target.id !== shown.id) {
          replaceWorld(target);
          return;
        }
        settleWorldSwap();
        toast(t('暂时没有别的世界'));
      } catch (error) {
        if (stay.current !== own) return;
        isSearching.current = false;
        settleWorldSwap();
        localLogger.warn('clock', 'swap world failed', { error });
        ToastManager.error('换一个世界失败，请稍后再试');
      }
    },
    [latest, t],
  );
  return { list, index, step };
}
