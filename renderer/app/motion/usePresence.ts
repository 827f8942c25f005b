import { type AnimationEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useReducedMotion } from './reducedMotion';
import { useLatest } from './useLatest';

export type PresencePhase = 'entering' | 'entered' | 'exiting' | 'exited';

export interface Presence {
  readonly mounted: boolean;
  readonly phase: PresencePhase;
  readonly onAnimationEnd: (event?: AnimationEvent) => void;
}

/** An animation whose end never comes must not keep an overlay half open. */
const FALLBACK_MS = 100;

const settled = (phase: PresencePhase): PresencePhase =>
  phase === 'entering' ? 'entered' : phase === 'exiting' ? 'exited' : phase;

function phaseFor(open: boolean, phase: PresencePhase): PresencePhase {
  if (open) return phase === 'exited' || phase === 'exiting' ? 'entering' : phase;
  return phase === 'entering' || phase === 'entered' ? 'exiting' : phase;
}

/** Keeps an overlay on the page until its way out has been played. */
export function usePresence(open: boolean, duration: number, onExited?: () => void): Presence {
  const [phase, setPhase] = useState<PresencePhase>(open ? 'entering' : 'exited');
  const shown = useRef(phase);
  const exited = useLatest(onExited);
  const reducedMotion = useReducedMotion();

  const wanted = phaseFor(open, phase);
  if (wanted !== phase) setPhase(wanted);

  useLayoutEffect(() => {
    const before = shown.current;
    shown.current = phase;
    if (before === 'exiting' && phase === 'exited') exited.current?.();
    if (reducedMotion) setPhase(settled);
  }, [phase, reducedMotion, exited]);

  useEffect(() => {
    if (settled(phase) === phase) return;
    const timer = setTimeout(() => setPhase(settled), duration + FALLBACK_MS);
    return () => clearTimeout(timer);
  }, [phase, duration]);

  const onAnimationEnd = (event?: AnimationEvent) => {
    // The end of an animation inside the overlay bubbles up here too.
    if (event && event.target !== event.currentTarget) return;
    setPhase(settled);
  };
  return { mounted: phase !== 'exited', phase, onAnimationEnd };
}
