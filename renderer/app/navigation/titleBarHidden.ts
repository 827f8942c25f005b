import { useSyncExternalStore } from 'react';

let isHidden = false;
const listeners = new Set<() => void>();

/** Slides the title bar away, where the page's title bar can; it comes back with every change of page. */
export function setTitleBarHidden(hidden: boolean): void {
  if (hidden === isHidden) return;
  isHidden = hidden;
  for (const notify of listeners) notify();
}

function subscribe(changed: () => void): () => void {
  listeners.add(changed);
  return () => void listeners.delete(changed);
}

export const useTitleBarHidden = (): boolean => useSyncExternalStore(subscribe, () => isHidden);
