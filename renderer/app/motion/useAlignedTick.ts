import { useEffect } from 'react';
import { onVisibilityChange } from './useDocumentVisible';
import { useLatest } from './useLatest';

/** Waking a little late meets the new second; a little early would meet the old one again. */
const ALIGNED_TICK_MARGIN_MS = 4;

/** Calls just after each multiple of the period on the wall clock. Null never wakes. */
export function useAlignedTick(callback: () => void, period: number | null): void {
  const latest = useLatest(callback);
  useEffect(() => {
    if (period === null) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(tick, period - (Date.now() % period) + ALIGNED_TICK_MARGIN_MS);
    };
    const tick = () => {
      wait();
      latest.current();
    };
    wait();
    // Timers stand still while a computer sleeps: what is left of them says nothing about the next boundary.
    const stopListening = onVisibilityChange(wait);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [period, latest]);
}
