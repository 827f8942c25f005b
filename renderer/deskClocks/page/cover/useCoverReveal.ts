import { useState } from 'react';

export interface CoverReveal {
  readonly revealed: boolean;
  /** The picture is on show. */
  readonly loaded: boolean;
  readonly onLoad: () => void;
  /** It has breathed in and out once. */
  readonly onCycle: () => void;
}

/** Lets the picture of a world end its breath before the clock takes its place, unless that shows `atOnce`. */
export function useCoverReveal(coverUrl: string | null, ready: boolean, atOnce: boolean): CoverReveal {
  const [loadedUrl, setLoadedUrl] = useState<string | null>(null);
  const [revealed, setRevealed] = useState(false);
  const loaded = coverUrl !== null && loadedUrl === coverUrl;
  // A clock waits for no picture, and one that comes later doesn't cover it again.
  if (ready && !revealed && (atOnce || !loaded)) setRevealed(true);
  return {
    revealed,
    loaded,
    onLoad: () => setLoadedUrl(coverUrl),
    onCycle: () => {
      if (ready) setRevealed(true);
    },
  };
}
