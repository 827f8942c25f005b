import { localLogger } from '../../app/log/localLogger';
import type { DeskIntro } from '../../codeClock/DeskIntroContext';

/** A flight that never ends must not hold a clock back for ever. */
const SETTLE_TIMEOUT_MS = 8000;

/** Lets a clock that arrives by flight open once it has landed. `deskPlace` is false for every other one. */
export function createDeskIntro(deskPlace: boolean): DeskIntro {
  let reason = deskPlace ? 'desk-place' : 'desk-restore';
  let isSettled = false;
  let held: ((intro: boolean) => void) | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const isPending = () => reason === 'desk-place';

  const begin = () => {
    clearTimeout(timer);
    if (!held) return;
    const start = held;
    held = null;
    const intro = isPending();
    localLogger.debug('clock', 'code clock begin', { intro, reason });
    // Another player for this clock plays it no second time.
    if (intro) reason = 'desk-remount';
    start(intro);
  };

  return {
    get pending() {
      return isPending();
    },
    get reason() {
      return reason;
    },
    manifest(isSupported, start) {
      if (!isSupported) {
        reason = 'desk-place-unsupported';
        localLogger.debug('clock', 'code clock start', { intro: false, reason });
        return;
      }
      held = start;
      if (isSettled || !isPending()) return begin();
      clearTimeout(timer);
      timer = setTimeout(() => {
        if (!isPending()) return;
        reason = 'desk-place-timeout';
        localLogger.warn('clock', 'desk placement settle timeout', { timeoutMs: SETTLE_TIMEOUT_MS });
        begin();
      }, SETTLE_TIMEOUT_MS);
    },
    settle() {
      isSettled = true;
      begin();
    },
    cancel(cause) {
      if (isPending()) reason = cause;
      begin();
    },
  };
}
