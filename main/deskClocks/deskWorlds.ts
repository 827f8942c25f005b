/*
 * Tells pages which worlds stand on the desktop, on request or by broadcast. Clocks that aren't
 * published yet are left out, and two clocks of world 7 give a single 7. Closed windows are
 * skipped.
 */
import { handle, sendTo } from '../core/messages';
import { windowState } from '../windows/windowState';
import { clockOf } from './deskClock';

/** The worlds that have a clock on the desktop, each once. */
function deskWorldIds(): number[] {
  const published = [...windowState.imageWindows].filter(([window]) => clockOf(window)?.isPublished);
  return [...new Set(published.map(([, { id }]) => id))];
}

export function broadcastDeskWorlds(): void {
  for (const window of [windowState.mainWindow, windowState.myPageWindow]) {
    if (window && !window.isDestroyed) sendTo(window.page, 'image-windows-changed', deskWorldIds());
  }
}

export function registerDeskWorldIpc(): void {
  handle('image-windows-list', deskWorldIds);
}
