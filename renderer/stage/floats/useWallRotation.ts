/*
 * Fills the wall with worlds that do not float and exchanges one cell at a time. `useWorldSwaps`
 * sets the pace; `change` first marks the cell as fading, which the caller turns into a CSS class,
 * and puts the new world in after the fade time. List and mark share one state, so they change in
 * the same render.
 */
import { useEffect, useState } from 'react';
import type { WorldItem } from '../../app/api/worldCard';
import { wait } from '../../app/motion/wait';
import { type OnScreenWorlds, replaceIds } from './OnScreenWorlds';
import { STAGE_CONSTANTS } from './stageConstants';
import { type Swap, useWorldSwaps } from './useWorldSwaps';
import { fillWall, pickWallSwap } from './wallWorlds';

export interface WallRotation {
  readonly cells: readonly WorldItem[];
  /** The cell whose world is on its way out. */
  readonly fading: number | null;
}

/** The worlds on the wall, of which one changes now and then. */
export function useWallRotation(
  worlds: readonly WorldItem[],
  count: number,
  onScreen: OnScreenWorlds,
  running: boolean,
): WallRotation {
  const [wall, setWall] = useState<WallRotation>({ cells: [], fading: null });
  const { cells } = wall;

  async function change({ index, world }: Swap, show: () => void, signal: AbortSignal): Promise<void> {
    // Returns the same object when nothing fades, which spares a render.
    const stay = () => setWall((wall) => (wall.fading === null ? wall : { ...wall, fading: null }));
    signal.addEventListener('abort', stay);
    // `cells` is the list as the swap began. A refill stops the swap first, so the old list is not
    // written back over it.
    setWall({ cells, fading: index });
    await wait(STAGE_CONSTANTS.wallFadeMs);
    // The wait is not given the signal and runs its full time, so a stopped swap still arrives
    // here.
    if (signal.aborted) return;
    show();
    setWall({ cells: cells.with(index, world), fading: null });
  }

  const stop = useWorldSwaps({
    shown: cells,
    candidates: worlds,
    ids: onScreen.wall,
    periodMs: STAGE_CONSTANTS.wallRotateMs,
    running,
    pick(others) {
      const swap = pickWallSwap(cells, others, onScreen.floats);
      return swap && { index: swap.cell, world: swap.world };
    },
    change,
  });

  // Reads the floating ids once per fill; a float that changes later does not refill the wall.
  useEffect(() => {
    const filled = fillWall(count, worlds, onScreen.floats);
    replaceIds(onScreen.wall, filled);
    setWall({ cells: filled, fading: null });
    // Gives the ids back, so the floats may use these worlds again.
    return () => {
      stop();
      onScreen.wall.clear();
    };
  }, [worlds, count, onScreen, stop]);

  return wall;
}
