import { useEffect, useState } from 'react';
import { localLogger } from '../app/log/localLogger';

/** What `load` gives for the key: null until it is there, after a failure, and without a key. */
export function useLoaded<Result>(key: string | null, load: (key: string) => Promise<Result>): Result | null {
  const [loaded, setLoaded] = useState<{ readonly key: string; readonly result: Result } | null>(null);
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
  }, [key, load]);
  return loaded?.key === key ? loaded.result : null;
}
