import { handle, sendTo } from '../core/messages';
import type { DesktopWindow } from '../platform/platform';
import { windowState } from '../windows/windowState';

/** Clocks whose world is still in flight: they don't stand on the desktop yet. */
export const unpublishedDeskWindows = new WeakSet<DesktopWindow>();

/** The worlds that have a clock on the desktop, each once. */
function deskWorldIds(): number[] {
  const published = [...windowState.imageWindows].filter(([window]) => !unpublishedDeskWindows.has(window));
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
