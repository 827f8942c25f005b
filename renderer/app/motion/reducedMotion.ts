/*
 * Tells whether the system asks for reduced motion: once, by subscription, or as a hook made of
 * both. Without matchMedia the answer is false and nothing is subscribed.
 */
import { useSyncExternalStore } from 'react';

const preference = (): MediaQueryList | undefined => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

export const prefersReducedMotion = (): boolean => preference()?.matches ?? false;

export function onReducedMotionChange(changed: () => void): () => void {
  const query = preference();
  query?.addEventListener?.('change', changed);
  return () => query?.removeEventListener?.('change', changed);
}

export const useReducedMotion = (): boolean => useSyncExternalStore(onReducedMotionChange, prefersReducedMotion);
