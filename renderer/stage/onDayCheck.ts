import { isDocumentVisible, onVisibilityChange } from '../app/motion/useDocumentVisible';

const MINUTE_MS = 60_000;
/** A little early would find the old day again. */
const PAST_BOUNDARY_MS = 4;

/** Calls when the day may have changed: whenever somebody looks again, and with every minute that begins while they look. */
export function onDayCheck(check: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitForMinute = () => {
    clearTimeout(timer);
    if (isDocumentVisible()) timer = setTimeout(look, MINUTE_MS - (Date.now() % MINUTE_MS) + PAST_BOUNDARY_MS);
  };
  const look = () => {
    waitForMinute();
    check();
  };
  waitForMinute();
  const stopListening = onVisibilityChange(look);
  return () => {
    stopListening();
    clearTimeout(timer);
  };
}
