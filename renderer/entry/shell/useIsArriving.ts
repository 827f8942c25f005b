import { useEffect, useState } from 'react';

/** Longer than most people take between the two presses of a double click. */
const ARRIVAL_MS = 400;

/** True in a page's first moments on screen, unless the program starts with it: nobody has clicked anywhere yet. */
export function useIsArriving(isCurrent: boolean, isFirst: boolean): boolean {
  const [hasArrived, setArrived] = useState(isFirst);
  useEffect(() => {
    if (!isCurrent) return;
    const timer = setTimeout(setArrived, ARRIVAL_MS, true);
    return () => {
      clearTimeout(timer);
      setArrived(false);
    };
  }, [isCurrent]);
  return isCurrent && !hasArrived;
}
