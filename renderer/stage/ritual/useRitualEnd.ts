/*
 * Decides when the ritual ends and calls onDone after the fade. A click or a key goes through
 * start, which also counts the use; the timer only sets isLeaving. From there both ways are one:
 * the last effect waits for the fade, or for 0 ms with reduced motion, and then reports.
 */
import { useCallback, useEffect, useState } from 'react';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { useLatest } from '../../app/motion/useLatest';
import { useVisibleInterval } from '../../app/motion/useVisibleInterval';

const AUTO_ADVANCE_MS = 2400;
const FADE_MS = 320;

const MODIFIERS = ['Shift', 'Meta', 'Control', 'Alt', 'CapsLock'];

const isStart = ({ key, metaKey, ctrlKey, altKey }: KeyboardEvent): boolean =>
  !metaKey && !ctrlKey && !altKey && !MODIFIERS.includes(key);

interface RitualEnd {
  readonly isLeaving: boolean;
  /** Somebody wants to get on. */
  readonly start: () => void;
}

/** Ends the ritual on a click, on any key, or when it has been looked at for a while. */
export function useRitualEnd(onDone: () => void): RitualEnd {
  const [isLeaving, setLeaving] = useState(false);
  const done = useLatest(onDone);
  const fadeMs = useReducedMotion() ? 0 : FADE_MS;

  const start = useCallback(() => {
    // Keys pressed during the fade are still taken from the page, but start does nothing more.
    if (isLeaving) return;
    trackHomeModule('ritual', 0);
    setLeaving(true);
  }, [isLeaving]);

  useEffect(() => {
    const press = (event: KeyboardEvent) => {
      if (!isStart(event)) return;
      event.preventDefault();
      start();
    };
    // In the capture phase the key is heard here before it reaches handlers further down in the
    // page.
    window.addEventListener('keydown', press, true);
    return () => window.removeEventListener('keydown', press, true);
  }, [start]);

  // Goes around start, so an end by itself is not tracked.
  useVisibleInterval(() => setLeaving(true), AUTO_ADVANCE_MS, !isLeaving);

  useEffect(() => {
    if (!isLeaving) return;
    // Reads the latest onDone, so a new callback does not start the fade again.
    const timer = setTimeout(() => done.current(), fadeMs);
    return () => clearTimeout(timer);
  }, [isLeaving, fadeMs, done]);

  return { isLeaving, start };
}
