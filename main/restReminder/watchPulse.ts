import type { PageContents, Unsubscribe } from '../platform/platform';

const BEAT_MS = 1000;
/** Counted, not timed: a machine that slept has not asked meanwhile. */
const MOST_UNANSWERED = 3;

/** Asks the page again and again, and calls back once it has stopped answering: its script hangs. */
export function watchPulse(page: PageContents, onSilence: () => void): Unsubscribe {
  let unanswered = 0;
  const timer = setInterval(() => {
    if (unanswered === MOST_UNANSWERED) {
      clearInterval(timer);
      onSilence();
      return;
    }
    unanswered += 1;
    if (unanswered > 1) return;
    const hear = () => {
      unanswered = 0;
    };
    page.answer().then(hear, hear);
  }, BEAT_MS);
  return () => clearInterval(timer);
}
