/*
 * Reads the document's visibility, offers a subscription whose return value ends it, and joins
 * both into a value that re-renders React components.
 */
import { useSyncExternalStore } from 'react';

export const isDocumentVisible = (): boolean => document.visibilityState !== 'hidden';

export function onVisibilityChange(changed: () => void): () => void {
  document.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
}

export const useDocumentVisible = (): boolean => useSyncExternalStore(onVisibilityChange, isDocumentVisible);
