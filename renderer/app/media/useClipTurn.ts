import { useEffect, useState } from 'react';
import { postersArrived, within } from './posterCache';

const LONGEST_WAIT_MS = 2000;

const waiting = new Set<() => void>();

function startNext(): void {
  const [start] = waiting;
  if (!start) return;
  waiting.delete(start);
  start();
  if (waiting.size > 0) requestAnimationFrame(startNext);
}

/** One with each frame: many at once would hold up the page. */
function queue(start: () => void): void {
  waiting.add(start);
  // By then the posters that have just arrived are on screen.
  if (waiting.size === 1) requestAnimationFrame(() => requestAnimationFrame(startNext));
}

/** True once a clip may start: the still pictures of a page come first. */
export function useClipTurn(): boolean {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    let isCurrent = true;
    const start = () => setDue(true);
    void within(postersArrived(), LONGEST_WAIT_MS).then(() => {
      if (isCurrent) queue(start);
    });
    return () => {
      isCurrent = false;
      waiting.delete(start);
    };
  }, []);
  return isDue;
}
