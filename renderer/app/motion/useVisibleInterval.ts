import { useEffect } from 'react';
import { isDocumentVisible, onVisibilityChange } from './useDocumentVisible';
import { useLatest } from './useLatest';

/** Repeats the callback while the page can be seen; a page that comes back starts a full period. Returns what ends it. */
export function repeatWhileVisible(callback: () => void, period: number): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const restart = () => {
    clearInterval(timer);
    timer = isDocumentVisible() ? setInterval(callback, period) : undefined;
  };
  restart();
  const stopListening = onVisibilityChange(restart);
  return () => {
    stopListening();
    clearInterval(timer);
  };
}

export function useVisibleInterval(callback: () => void, period: number, enabled: boolean): void {
  const latest = useLatest(callback);
  useEffect(
    () => (enabled ? repeatWhileVisible(() => latest.current(), period) : undefined),
    [period, enabled, latest],
  );
}
