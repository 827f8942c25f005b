import { useEffect, useState } from 'react';
import { whileMissing } from './retryMissing';

/** Counts the moments at which something that is missing may be had after all. */
export function useRetries(isMissing: boolean): number {
  const [retries, setRetries] = useState(0);
  useEffect(() => (isMissing ? whileMissing(() => setRetries((count) => count + 1)) : undefined), [isMissing]);
  return retries;
}
