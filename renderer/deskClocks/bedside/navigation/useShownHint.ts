import { useCallback, useEffect, useState } from 'react';
import { readSharedText, writeSharedText } from '../../../app/sharedText';

const MOST_TIMES = 3;
const SHOWN_MS = 4000;

export interface ShownHint {
  readonly isShown: boolean;
  /** Nobody needs it any more. */
  readonly dismiss: () => void;
}

/** Explains something the first few times that there is an occasion. The storage counts them under the key. */
export function useShownHint(key: string, hasOccasion: boolean): ShownHint {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    if (!hasOccasion) return;
    const times = Number(readSharedText(key) ?? 0) || 0;
    if (times >= MOST_TIMES) return;
    writeSharedText(key, String(times + 1));
    setIsShown(true);
    const timer = setTimeout(() => setIsShown(false), SHOWN_MS);
    return () => {
      clearTimeout(timer);
      setIsShown(false);
    };
  }, [key, hasOccasion]);
  const dismiss = useCallback(() => {
    setIsShown(false);
    writeSharedText(key, String(MOST_TIMES));
  }, [key]);
  return { isShown, dismiss };
}
