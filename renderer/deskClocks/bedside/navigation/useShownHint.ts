import { useCallback, useEffect, useState } from 'react';
import { readSharedText, writeSharedText } from '../../../app/sharedText';

const MOST_TIMES = 3;
const SHOWN_MS = 4000;

export interface ShownHint {
  readonly isShown: boolean;
  /** On this occasion it has been shown, or needn't be. */
  readonly isOver: boolean;
  /** Nobody needs it any more. */
  readonly dismiss: () => void;
}

/** Explains something the first few times that there is an occasion. The storage counts them under the key. */
export function useShownHint(key: string, hasOccasion: boolean): ShownHint {
  const [turn, setTurn] = useState<'before' | 'now' | 'over'>('before');
  useEffect(() => {
    if (!hasOccasion) return;
    const times = Number(readSharedText(key) ?? 0) || 0;
    const isWanted = times < MOST_TIMES;
    if (isWanted) writeSharedText(key, String(times + 1));
    setTurn(isWanted ? 'now' : 'over');
    const timer = setTimeout(() => setTurn('over'), SHOWN_MS);
    return () => {
      clearTimeout(timer);
      setTurn('before');
    };
  }, [key, hasOccasion]);
  const dismiss = useCallback(() => {
    setTurn('over');
    writeSharedText(key, String(MOST_TIMES));
  }, [key]);
  return { isShown: turn === 'now', isOver: turn === 'over', dismiss };
}
