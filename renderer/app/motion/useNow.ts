import { useEffect, useState } from 'react';
import { onVisibilityChange } from './useDocumentVisible';

/** Waking a little late shows the new second; a little early would show the old one again. */
const PAST_BOUNDARY_MS = 4;

/** The time, renewed just after each multiple of the interval on the wall clock. */
export function useNow(enabled: boolean, interval = 1000): Date {
  const [now, setNow] = useState(() => new Date());
  useEffect(() => {
    if (!enabled) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const tick = () => {
      clearTimeout(timer);
      const time = Date.now();
      setNow(new Date(time));
      timer = setTimeout(tick, interval - (time % interval) + PAST_BOUNDARY_MS);
    };
    tick();
    // Timers stand still while a computer sleeps: the time it wakes to must not wait for them.
    const stopListening = onVisibilityChange(tick);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [enabled, interval]);
  return now;
}
