import type { ShellRequest, ShellTarget } from '../../shared/channels';
import { log } from '../core/log';
import { handle, listen, sendTo } from '../core/messages';
import { platform } from '../platform/platform';
import { isImageWindowFullscreen, toggleImageWindowFullscreen } from './clockFullScreen';
import { imageWindowFor, windowState } from './windowState';

const MOST_REQUESTS = 8;

type ShowMainWindow = () => Promise<void>;

let requests: readonly ShellRequest[] = [];
let showMainWindow: ShowMainWindow | null = null;

/** Tells the main window that requests wait. The page takes them: what rings before it listens is not lost. */
function ringMainWindow(): void {
  const { mainWindow } = windowState;
  if (mainWindow && !mainWindow.isDestroyed) sendTo(mainWindow.page, 'shell-request');
}

/** Asks the main window's page to show something; with `wait`, the window comes to the front first. */
export async function sendShellRequest(request: ShellRequest, wait = true): Promise<void> {
  requests = [...requests, request].slice(-MOST_REQUESTS);
  try {
    if (wait) await showMainWindow?.();
    ringMainWindow();
  } catch (error) {
    log.error('[window] shell request failed', error);
  }
}

export const openShellTarget = (target: ShellTarget): Promise<void> => sendShellRequest({ kind: 'navigate', target });

export function clearShellRequests(): void {
  requests = [];
}

export function registerShellRequestIpc(show: ShowMainWindow): void {
  showMainWindow = show;

  handle('shell-request-take', ({ page }) => {
    if (page !== windowState.mainWindow?.page) return [];
    const taken = [...requests];
    clearShellRequests();
    return taken;
  });

  listen('emoji-pack-open-in-app', ({ page }) => {
    const window = imageWindowFor(page);
    const id: unknown = window && windowState.imageWindows.get(window)?.id;
    if (typeof id === 'number') void openShellTarget(`/world/${id}`);
  });

  listen('emoji-pack-enter-fullscreen', ({ page }, windowId) => {
    if (page !== windowState.mainWindow?.page || typeof windowId !== 'number') return;
    const window = platform().windows.byId(windowId);
    if (!window || window.isDestroyed || !windowState.imageWindows.has(window)) return;
    if (!window.isVisible) window.show();
    if (!isImageWindowFullscreen(window)) toggleImageWindowFullscreen(window);
  });
}
