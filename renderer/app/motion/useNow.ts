import { useEffect, useReducer } from 'react';
import { useAlignedTick } from './useAlignedTick';
import { onVisibilityChange, useDocumentVisible } from './useDocumentVisible';

const readClock = () => new Date();

/** The time, renewed just after each multiple of the interval on the wall clock while the page can be seen. */
export function useNow(enabled: boolean, interval = 1000): Date {
  const [now, renew] = useReducer(readClock, null, readClock);
  const isSeen = useDocumentVisible();
  useAlignedTick(renew, enabled && isSeen ? interval : null);
  useEffect(() => {
    if (!enabled) return;
    renew();
    // The time that a computer wakes to must not wait for the next boundary.
    return onVisibilityChange(renew);
  }, [enabled]);
  return now;
}
