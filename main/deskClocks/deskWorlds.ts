import { handle, sendTo } from '../core/messages';
import { windowState } from '../windows/windowState';

/** The worlds that have a clock on the desktop, each once. */
const deskWorldIds = (): number[] => [...new Set([...windowState.imageWindows.values()].map(({ id }) => id))];

export function broadcastDeskWorlds(): void {
  for (const window of [windowState.mainWindow, windowState.myPageWindow]) {
    if (window && !window.isDestroyed) sendTo(window.page, 'image-windows-changed', deskWorldIds());
  }
}

export function registerDeskWorldIpc(): void {
  handle('image-windows-list', deskWorldIds);
}
