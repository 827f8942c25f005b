import { log } from '../core/log';
import { showMessage } from '../core/messageBox';
import { listen, sendTo } from '../core/messages';
import { nativeT } from '../core/nativeLanguage';
import { isProgramEnding } from '../core/quit';
import { broadcastDeskWorlds } from '../deskClocks/deskWorlds';
import { forgetClocks } from '../deskClocks/keptClocks';
import { closeTrial } from '../deskClocks/trialWindow';
import type { DesktopWindow } from '../platform/platform';
import { stopWallpaperAndReminder } from '../wallpaper/wallpaperSubsystem';
import { hasMainWindow } from '../windows/mainWindowAccess';
import { clearShellRequests, openShellTarget } from '../windows/shellRequests';
import { windowState } from '../windows/windowState';

const SESSION_REPLACED = 'sessionReplaced';

let isBoxOpen = false;

/** Several windows may meet the end of the same session: one box tells of it. */
export async function showSessionReplacedDialog(owner: DesktopWindow | null): Promise<void> {
  if (isBoxOpen) return;
  isBoxOpen = true;
  try {
    await showMessage({
      kind: 'warning',
      message: nativeT('Signed in on another device'),
      detail: nativeT('Your account was signed in on another computer, so you have been signed out here.'),
      buttons: [nativeT('OK')],
      ...(owner && !owner.isDestroyed && { owner }),
    });
    // With the clocks the last window may have gone, and with it the way to sign in again.
    if (!hasMainWindow() && !isProgramEnding()) await openShellTarget('/');
  } catch (error) {
    log.warn('[auth] session replaced dialog failed', error);
  } finally {
    isBoxOpen = false;
  }
}

/** A session ends everywhere at once: every page resets, and what only a signed-in user has goes away. */
function endSession(reason: unknown): void {
  clearShellRequests();
  closeTrial();
  forgetClocks();
  void stopWallpaperAndReminder();
  const { mainWindow, imageWindows, myPageWindow } = windowState;
  const closing = [...imageWindows.keys(), myPageWindow].filter((window) => window !== null);
  for (const window of [mainWindow, ...closing]) {
    if (window && !window.isDestroyed) sendTo(window.page, 'app-logout');
  }
  for (const window of closing) {
    if (!window.isDestroyed) window.close();
  }
  imageWindows.clear();
  broadcastDeskWorlds();
  windowState.myPageWindow = null;
  if (reason === SESSION_REPLACED) void showSessionReplacedDialog(windowState.mainWindow);
}

export function registerLogoutIpc(): void {
  listen('app-logout', (_sender, reason) => endSession(reason));
}
