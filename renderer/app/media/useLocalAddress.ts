import { useCallback, useLayoutEffect, useSyncExternalStore } from 'react';
import { useRetries } from '../http/useRetries';
import { cachedPoster, holdPoster, resolvePoster } from './posterCache';

const nothing = () => {};

/** An address that the page may show at once: a remote file's as soon as it is here, null until then. */
export function useLocalAddress(address: string | null): string | null {
  const hold = useCallback((changed: () => void) => (address ? holdPoster(address, changed) : nothing), [address]);
  const src = useSyncExternalStore(hold, () => cachedPoster(address));
  const retries = useRetries(address !== null && src === null);
  // Asked for before the frame is painted: a long list's first frame takes a while.
  useLayoutEffect(() => void resolvePoster(address, retries > 0), [address, retries]);
  return src;
}
