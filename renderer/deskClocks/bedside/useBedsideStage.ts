/*
 * Follows the window's size and turns it into the canvas's scale and origin.
 */
import { useMemo, useSyncExternalStore } from 'react';
import { type BedsideStage, stageOf } from './canvas';

function subscribe(changed: () => void): () => void {
  window.addEventListener('resize', changed);
  return () => window.removeEventListener('resize', changed);
}

/** How the bedside canvas sits in this window. */
export function useBedsideStage(): BedsideStage {
  // Two plain numbers, because a fresh object as snapshot would look changed at every check.
  const width = useSyncExternalStore(subscribe, () => innerWidth);
  const height = useSyncExternalStore(subscribe, () => innerHeight);
  return useMemo(() => stageOf(width, height), [width, height]);
}
