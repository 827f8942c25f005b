/*
 * Plays the entrance of the reveal page before its first paint and reports when the layer has
 * covered the stage. The caller puts the three returned refs on its elements; the layout effect
 * then animates those that are there. Only the layer's burst decides when to report, while the
 * wave and the clock merely go along.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { useRevealTransitionComplete } from '../../app/contexts/RevealTransitionContext';
import { useLatest } from '../../app/motion/useLatest';
import type { WindowPoint } from '../revealRouteState';
import { playClockArrival, playRevealBurst } from './playRevealBurst';

/** Runs ahead of the page. */
const WAVE_MS = 520;

export interface RevealEntrance {
  readonly wave: RefObject<HTMLElement | null>;
  readonly layer: RefObject<HTMLElement | null>;
  readonly clock: RefObject<HTMLDivElement | null>;
}

/** Bursts the page open once, where there is a point to burst from; tells the stage below when it is covered. */
export function useRevealEntrance(point: WindowPoint | null): RevealEntrance {
  const wave = useRef<HTMLElement>(null);
  const layer = useRef<HTMLElement>(null);
  const clock = useRef<HTMLDivElement>(null);
  // Keeps the point of the first render, so a new point object later does not burst again.
  const [start] = useState(point);
  const complete = useLatest(useRevealTransitionComplete());
  useLayoutEffect(() => {
    if (!start || !layer.current) return;
    const burst = playRevealBurst(layer.current, start);
    // Without an animation nothing would ever finish, so the stage is told right away.
    if (!burst) return complete.current();
    burst.onfinish = () => complete.current();
    const company = [
      wave.current && playRevealBurst(wave.current, start, WAVE_MS),
      clock.current && playClockArrival(clock.current, start),
    ];
    return () => {
      // Cleared first, so that a page already left cannot report any more.
      burst.onfinish = null;
      for (const animation of [burst, ...company]) animation?.cancel();
    };
  }, [start, complete]);
  return { wave, layer, clock };
}
