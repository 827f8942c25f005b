import { listen, sendTo } from '../core/messages';
import type { DesktopWindow, PageContents } from '../platform/platform';

/** How long a page may take over its closing animation. */
const PATIENCE_MS = 600;

/** Windows that are about to close, each with what ends the wait for its page. */
const pendingCloses = new Map<DesktopWindow, () => void>();

function completeClose(window: DesktopWindow): void {
  pendingCloses.get(window)?.();
  if (!window.isDestroyed) window.close();
}

/** Lets the page finish, then closes its window; a page that doesn't answer can't hold it open. */
export function requestWindowClose(window: DesktopWindow): void {
  if (window.isDestroyed || pendingCloses.has(window)) return;
  const timer = setTimeout(() => completeClose(window), PATIENCE_MS);
  const stopWatching = window.on('closed', () => endWait());
  const endWait = () => {
    clearTimeout(timer);
    stopWatching();
    pendingCloses.delete(window);
  };
  pendingCloses.set(window, endWait);
  try {
    sendTo(window.page, 'window-close-request');
  } catch {
    completeClose(window);
  }
}

/** The page has finished. */
export function acknowledgeWindowClose(page: PageContents): void {
  const window = [...pendingCloses.keys()].find((pending) => pending.page === page);
  if (window) completeClose(window);
}

export function registerWindowCloseIpc(): void {
  listen('window-close-ready', ({ page }) => acknowledgeWindowClose(page));
}
