import { useCallback, useLayoutEffect, useRef } from 'react';
import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { preparePoster } from '../../app/media/posterCache';
import { useLatest } from '../../app/motion/useLatest';
import { useVisibleInterval } from '../../app/motion/useVisibleInterval';

export interface Swap {
  /** Place on the layer. */
  readonly index: number;
  readonly world: WorldItem;
}

interface Layer {
  /** What the layer shows, by place. */
  readonly shown: readonly WorldItem[];
  readonly candidates: readonly WorldItem[];
  /** The ids that the layer keeps from the other one. */
  readonly ids: Set<number>;
  readonly periodMs: number;
  readonly running: boolean;
  readonly pick: (candidates: readonly WorldItem[]) => Swap | null;
  /**
   * Lets the old world go and calls `show` when the new one may take its place. Nothing may change once `signal` is
   * aborted; a rejection ends the swap.
   */
  readonly change: (swap: Swap, show: () => void, signal: AbortSignal) => Promise<void>;
}

/** Now and then one world of a layer gives way to another, one at a time. The result stops a swap under way. */
export function useWorldSwaps(layer: Layer): () => void {
  const latest = useLatest(layer);
  const underWay = useRef<AbortController | null>(null);
  const failedId = useRef<number | null>(null);

  const stop = useCallback(() => {
    underWay.current?.abort();
    underWay.current = null;
  }, []);

  async function swapOne(): Promise<void> {
    const { shown, candidates, ids, pick, change } = latest.current;
    const swap = pick(candidates.filter(({ id }) => id !== failedId.current));
    failedId.current = null;
    if (!swap || underWay.current) return;

    const { world, index } = swap;
    const controller = new AbortController();
    const { signal } = controller;
    const retreat = () => ids.delete(world.id);
    signal.addEventListener('abort', retreat);
    underWay.current = controller;
    // From here on the other layer leaves this world alone.
    ids.add(world.id);
    const show = () => {
      signal.removeEventListener('abort', retreat);
      ids.delete(shown[index]?.id ?? Number.NaN);
    };
    const poster = await preparePoster(worldPosterOf(world)).catch(() => null);
    if (signal.aborted) return;
    if (poster) await change(swap, show, signal).catch(() => {});
    else failedId.current = world.id;
    if (underWay.current === controller) stop();
  }

  const { running, periodMs } = layer;
  useVisibleInterval(swapOne, periodMs, running && layer.candidates.length > layer.shown.length);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every pause ends what is under way
  useLayoutEffect(() => stop, [running, stop]);
  return stop;
}
