import { getWorldCount } from '../app/api/endpoints';
import { useContentKey } from '../app/http/useContentKey';
import { useLoaded } from '../app/http/useLoaded';

const FRESH_MS = 300_000;

interface CountRead {
  readonly key: string;
  readonly startedAt: number;
  readonly count: Promise<number | null>;
}

/** One for all headers of the window. */
let latest: CountRead | null = null;

function readCount(key: string): Promise<number | null> {
  const startedAt = performance.now();
  if (latest?.key === key && startedAt - latest.startedAt <= FRESH_MS) return latest.count;
  const count = getWorldCount();
  const read = { key, startedAt, count };
  latest = read;
  count.catch(() => {
    if (latest === read) latest = null;
  });
  return count;
}

/** How many worlds there are for this language and market; null while that isn't known. */
export function usePublishedCount(enabled = true): number | null {
  const key = useContentKey();
  return useLoaded(enabled ? key : null, readCount);
}
