import { useCallback, useEffect, useRef } from 'react';
import { type LoadedDynamicBackground, releaseDynamicBackgroundResource } from './loadedBackground';

/**
 * Releases backgrounds that others have replaced. The last one stays on screen until its successor draws, so that is
 * when to call the function that comes back; the rest go with their view.
 */
export function useLateRelease(loaded: LoadedDynamicBackground | null): () => void {
  const replaced = useRef(new Set<LoadedDynamicBackground>());
  const release = useCallback(() => {
    for (const old of replaced.current) releaseDynamicBackgroundResource(old);
    replaced.current.clear();
  }, []);
  // The order counts: what was on screen last is among the replaced when the view goes.
  useEffect(
    () => () => {
      if (loaded) replaced.current.add(loaded);
    },
    [loaded],
  );
  useEffect(() => release, [release]);
  useEffect(() => {
    if (!loaded) release();
  }, [loaded, release]);
  return release;
}
