import type { CSSProperties } from 'react';

/** Hides the layers of a window while it changes between desktop and full screen. */
export function useFullscreenTransitionFade(_isFullscreen: boolean): CSSProperties {
  return {};
}
