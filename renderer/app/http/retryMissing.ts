import { repeatWhileVisible } from '../motion/useVisibleInterval';

const PAUSE_MS = 30_000;

const waiting = new Set<() => void>();
let stopListening = () => {};

/** Asks again for everything that this window misses. */
export function retryMissing(): void {
  for (const retry of [...waiting]) retry();
}

function listen(): () => void {
  const stopRepeating = repeatWhileVisible(() => navigator.onLine && retryMissing(), PAUSE_MS);
  window.addEventListener('online', retryMissing);
  window.addEventListener('focus', retryMissing);
  return () => {
    stopRepeating();
    window.removeEventListener('online', retryMissing);
    window.removeEventListener('focus', retryMissing);
  };
}

/**
 * Calls `retry` whenever something that is missing may be had after all: the network is back, or the user is, somebody
 * has asked for something else again, or a pause is over. Returns what ends it.
 */
export function whileMissing(retry: () => void): () => void {
  if (waiting.size === 0) stopListening = listen();
  waiting.add(retry);
  return () => {
    if (waiting.delete(retry) && waiting.size === 0) stopListening();
  };
}
