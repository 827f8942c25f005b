import { type DesktopWindow, platform } from '../platform/platform';
import { pageState } from './pageState';

/** A page that dies twice within this time would do so again and again. */
const CALM_MS = 60_000;

/**
 * Without its page a window is an invisible sheet that takes clicks: it loads the page again, or goes. `beforeEnd` is
 * called while the window is still there.
 */
export function reviveAfterCrash(window: DesktopWindow, beforeEnd: () => void = () => {}): void {
  let lastCrash = Number.NEGATIVE_INFINITY;
  window.page.on('gone', () => {
    const now = platform().clock.monotonic();
    const isHopeless = now - lastCrash < CALM_MS;
    lastCrash = now;
    // The engine can't load a page while it tells of its end.
    setImmediate(() => {
      // Somebody may have asked for the window meanwhile, and so for its page.
      if (window.isDestroyed || pageState(window.page) !== 'blank') return;
      if (!isHopeless) {
        window.page.reload();
        return;
      }
      beforeEnd();
      window.destroy();
    });
  });
}
