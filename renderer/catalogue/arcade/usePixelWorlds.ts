/*
 * Loads the pixel worlds for a component and reports failure with a way to retry. The effect reads
 * again when the user retries or when the retry hook returns a new value. Worlds that have arrived
 * stay in place if a later read fails.
 */
import { useCallback, useEffect, useState } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { useRetries } from '../../app/http/useRetries';
import { localLogger } from '../../app/log/localLogger';
import { loadPixelWorlds } from './loadPixelWorlds';

export interface PixelWorlds {
  /** Null until they are there. */
  readonly pixel: readonly WorldCardRecord[] | null;
  readonly failed: boolean;
  readonly retry: () => void;
}

export function usePixelWorlds(): PixelWorlds {
  const [pixel, setPixel] = useState<PixelWorlds['pixel']>(null);
  const [failed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const returns = useRetries(failed);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt reads again
  useEffect(() => {
    let isCurrent = true;
    // The loader keeps asking this callback, so unmounting also withdraws this component's
    // interest in the read.
    loadPixelWorlds(() => isCurrent).then(
      (worlds) => {
        if (!isCurrent) return;
        setPixel(worlds);
        setFailed(false);
      },
      (error) => {
        if (!isCurrent) return;
        localLogger.warn('content', 'pixel worlds failed', error);
        setFailed(true);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [attempt, returns]);

  const retry = useCallback(() => {
    // Clears the failure at once, before the new read has an outcome.
    setFailed(false);
    setAttempt((count) => count + 1);
  }, []);
  return { pixel, failed, retry };
}
