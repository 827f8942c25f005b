/*
 * Picks the worlds that float around the dial and exchanges one of them from time to time. New
 * picks fill the list and the shared id set in a layout effect; after that `useWorldSwaps` times
 * the exchanges, while `pick` chooses slot and world and `change` runs the fades on the slot's
 * element. The twist gets `freeze` and `reset` to take hold of the floats and to let them go.
 */
import { useCallback, useLayoutEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import type { StagePicks } from '../../app/api/endpoints';
import type { WorldItem } from '../../app/api/worldCard';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { freezeFloats, resetFloats } from '../twist/floatPose';
import type { FloatsControl } from '../twist/useTwist';
import { type OnScreenWorlds, replaceIds } from './OnScreenWorlds';
import { floatCountOf, pickFloatSwap, pickFloats } from './pickFloats';
import { STAGE_CONSTANTS } from './stageConstants';
import { type Swap, useWorldSwaps } from './useWorldSwaps';

const THERE = { opacity: 1, scale: 1 };
const AWAY = { opacity: 0, scale: 0.86 };

/** The elements of the floats, by slot. */
export type FloatSlots = (HTMLElement | null)[];

export interface Floats extends FloatsControl {
  readonly floats: readonly WorldItem[];
  readonly slots: FloatSlots;
}

/**
 * One shared empty list: setting it again while there are no picks leaves the state identical, so
 * React has nothing to redraw.
 */
const NO_WORLDS: readonly WorldItem[] = [];

/** Somebody points at it, or is about to press Enter: it must not become another world now. */
const isChosen = (slot: HTMLElement): boolean => slot.matches(':hover, :focus-within');

/** The worlds that hover around the dial. */
export function useFloats(picks: StagePicks | null, onScreen: OnScreenWorlds, running: boolean): Floats {
  const [floats, setFloats] = useState(NO_WORLDS);
  // One array for the life of the component, filled in place with elements, so callbacks that
  // depend on it stay stable.
  const [slots] = useState<FloatSlots>(() => []);
  const candidates = picks?.floatCandidates ?? NO_WORLDS;

  async function change({ index, world }: Swap, show: () => void, signal: AbortSignal): Promise<void> {
    const slot = slots[index];
    // Returning without `show` leaves the old world in place, and the end of the swap releases the
    // id reserved for the new one.
    if (typeof slot?.animate !== 'function' || isChosen(slot)) return;
    const fade = (keyframes: Keyframe[], timing: KeyframeAnimationOptions): Animation => {
      const animation = slot.animate(keyframes, timing);
      // Cancelling takes the fade's effect off the element and rejects `finished`, which ends
      // `change` at its await.
      signal.addEventListener('abort', () => animation.cancel());
      return animation;
    };
    // `forwards` holds the faded state after 450 ms; without it the old world would flash back
    // before the exchange.
    const leaving = fade([THERE, AWAY], { duration: STAGE_CONSTANTS.floatFadeOutMs, fill: 'forwards' });
    await leaving.finished;
    if (signal.aborted) return;
    // Asked again because somebody may have pointed at it during the fade. In that case the same
    // world fades back in.
    if (!isChosen(slot)) {
      show();
      // The slot must hold the new poster before it comes back.
      flushSync(() => setFloats((shown) => shown.with(index, world)));
    }
    // The fade-in starts in the same task, so the slot is not painted at full opacity between the
    // two.
    leaving.cancel();
    const easing = 'cubic-bezier(0.25, 0.8, 0.25, 1)';
    await fade([AWAY, THERE], { duration: STAGE_CONSTANTS.floatFadeInMs, easing }).finished;
  }

  const stop = useWorldSwaps({
    shown: floats,
    candidates,
    ids: onScreen.floats,
    periodMs: STAGE_CONSTANTS.floatSwapMs,
    running,
    pick(others) {
      const swap = pickFloatSwap(floats, others, onScreen.wall);
      return swap && { index: swap.slot, world: swap.world };
    },
    change,
  });

  // Before the wall fills itself: it leaves out what floats.
  useLayoutEffect(() => {
    // The cleanup below has already stopped a swap of the previous picks, so its index cannot land
    // in this new list.
    const picked = picks ? pickFloats(picks.floatCandidates ?? NO_WORLDS, floatCountOf(picks)) : NO_WORLDS;
    replaceIds(onScreen.floats, picked);
    setFloats(picked);
    return stop;
  }, [picks, onScreen, stop]);

  // A swap under way ends even with reduced motion, where no pose is frozen.
  const freeze = useCallback(() => {
    if (!prefersReducedMotion()) freezeFloats(slots);
    stop();
  }, [slots, stop]);
  const reset = useCallback(() => resetFloats(slots), [slots]);
  return { floats, slots, freeze, reset };
}
