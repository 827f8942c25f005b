import { useEffect, useState } from 'react';
import { useRetries } from '../app/http/useRetries';
import { localLogger } from '../app/log/localLogger';

/** What `load` gives for the key: null until it is there, and without a key. What failed is tried again later. */
export function useLoaded<Result>(key: string | null, load: (key: string) => Promise<Result>): Result | null {
  const [loaded, setLoaded] = useState<{ readonly key: string; readonly result: Result } | null>(null);
  const isThere = loaded?.key === key;
  const retries = useRetries(key !== null && !isThere);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry reads again
  useEffect(() => {
    if (key === null) return;
    let isCurrent = true;
    load(key).then(
      (result) => {
        if (isCurrent) setLoaded({ key, result });
      },
      (error) => localLogger.warn('content', 'load failed', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [key, load, retries]);
  return isThere ? loaded.result : null;
}
