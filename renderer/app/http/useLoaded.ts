import { useEffect, useState } from 'react';
import { localLogger } from '../log/localLogger';
import { useContentKey } from './useContentKey';
import { useRetries } from './useRetries';

interface Loaded<Result> {
  /** Of the content too: in another language it is another result. */
  readonly place: string;
  readonly result: Result;
}

/** What each loader gave last: a page that opens begins with it, and reads it anew. */
const latest = new WeakMap<object, Loaded<unknown>>();

/** What `load` gives for the key: null until it is there, and without a key. What failed is tried again later. */
export function useLoaded<Result>(key: string | null, load: (key: string) => Promise<Result>): Result | null {
  const place = JSON.stringify([useContentKey(), key]);
  const [loaded, setLoaded] = useState(() => latest.get(load) as Loaded<Result> | undefined);
  const [hasFailed, setFailed] = useState(false);
  const retries = useRetries(hasFailed);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry reads again, and so does every language
  useEffect(() => {
    setFailed(false);
    if (key === null) return;
    let isCurrent = true;
    load(key).then(
      (result) => {
        if (!isCurrent) return;
        latest.set(load, { place, result });
        setLoaded({ place, result });
      },
      (error) => {
        localLogger.warn('content', 'load failed', error);
        if (isCurrent) setFailed(true);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [key, place, load, retries]);
  return key !== null && loaded?.place === place ? loaded.result : null;
}
