import { useSyncExternalStore } from 'react';

const preference = (): MediaQueryList | undefined => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

export const prefersReducedMotion = (): boolean => preference()?.matches ?? false;

function subscribe(changed: () => void): () => void {
  const query = preference();
  query?.addEventListener?.('change', changed);
  return () => query?.removeEventListener?.('change', changed);
}

export const useReducedMotion = (): boolean => useSyncExternalStore(subscribe, prefersReducedMotion);
