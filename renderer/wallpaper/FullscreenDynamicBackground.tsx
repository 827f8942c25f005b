import type { LoadedDynamicBackground } from './loadedBackground';

export interface FullscreenDynamicBackgroundProps {
  readonly loaded: LoadedDynamicBackground | null;
  readonly onReadyChange?: (isReady: boolean) => void;
  /** Told with the text of what went wrong in the background itself. */
  readonly onFailure?: (message: string) => void;
  readonly maxFramesPerSecond?: number;
  readonly maxPixelCount?: number;
}

/** Plays a background over the whole of its parent; the pointer reaches what lies beneath. */
export const FullscreenDynamicBackground = (_props: FullscreenDynamicBackgroundProps) => null;
