import { type DesktopWindow, platform } from '../platform/platform';

/**
 * Hides a window and leaves the keyboard to the user's program. Windows would leave it with the hidden one; that of a
 * minimised window goes to whatever lies next below: without its level, that is no clock that stays on top. Whoever shows
 * the window again sets its level anew.
 */
export function hideWindow(window: DesktopWindow): void {
  if (platform().identity.system === 'win32' && window.isFocused) {
    window.setAlwaysOnTop(false);
    window.minimize();
  }
  window.hide();
}
