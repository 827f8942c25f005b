import { useSyncExternalStore } from 'react';
import { onVisibilityChange } from '../app/motion/useDocumentVisible';
import { repeatWhileVisible } from '../app/motion/useVisibleInterval';

const READ_EVERY_MS = 60_000;

/** An engine that can't read the computer's setting reports a zone that it wouldn't take itself. */
export function getSystemTimeZone(): string {
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  return !timeZone || timeZone === 'Etc/Unknown' ? 'UTC' : timeZone;
}

/** The engine announces no change of zone, so it is read again and again while somebody can see the clock. */
function subscribe(listener: () => void): () => void {
  const stopRepeating = repeatWhileVisible(listener, READ_EVERY_MS);
  const stopListening = onVisibilityChange(listener);
  return () => {
    stopRepeating();
    stopListening();
  };
}

/** Follows the computer from one zone into the next. */
export const useSystemTimeZone = (): string => useSyncExternalStore(subscribe, getSystemTimeZone);
