import { useEffect, useState } from 'react';

/** Counts the moments at which something that is missing may be had after all: the network is back, or the user is. */
export function useRetries(isMissing: boolean): number {
  const [retries, setRetries] = useState(0);
  useEffect(() => {
    if (!isMissing) return;
    const retry = () => setRetries((count) => count + 1);
    window.addEventListener('online', retry);
    window.addEventListener('focus', retry);
    return () => {
      window.removeEventListener('online', retry);
      window.removeEventListener('focus', retry);
    };
  }, [isMissing]);
  return retries;
}
