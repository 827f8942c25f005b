import { onVisibilityChange } from '../app/motion/useDocumentVisible';
import { repeatWhileVisible } from '../app/motion/useVisibleInterval';

/** How late a new day may be noticed by somebody who watches it begin. */
export const DAY_CHECK_MS = 60_000;

/** Calls when the day may have changed: whenever somebody looks again, and now and then while they look. */
export function onDayCheck(check: () => void): () => void {
  const stopListening = onVisibilityChange(check);
  const stopRepeating = repeatWhileVisible(check, DAY_CHECK_MS);
  return () => {
    stopListening();
    stopRepeating();
  };
}
