import { useEffect, useState } from 'react';
import { postersArrived, within } from '../app/media/posterCache';

const LONGEST_WAIT_MS = 2000;

/** By then the posters that have just arrived are on screen. */
const afterNextFrame = (then: () => void) => () =>
  void requestAnimationFrame(() => requestAnimationFrame(() => requestIdleCallback(then, { timeout: 1000 })));

/** True once a clip may start: the still pictures of a page come first. */
export function useClipTurn(): boolean {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    let isCurrent = true;
    const start = () => {
      if (isCurrent) setDue(true);
    };
    void within(postersArrived(), LONGEST_WAIT_MS).then(afterNextFrame(start));
    return () => {
      isCurrent = false;
    };
  }, []);
  return isDue;
}
