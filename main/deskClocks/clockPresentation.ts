import { type DesktopWindow, platform } from '../platform/platform';
import { hideWindow } from '../windows/hideWindow';
import { changeClock } from './changeClock';
import { clockOf } from './deskClock';

const isMac = (): boolean => platform().identity.system === 'darwin';
const isLinux = (): boolean => platform().identity.system === 'linux';

export const getImageWindowAlwaysOnTop = (window: DesktopWindow): boolean =>
  clockOf(window)?.isPinned ?? window.isAlwaysOnTop;

export function setImageWindowAlwaysOnTop(window: DesktopWindow, change: 'set' | 'unset' | 'toggle'): void {
  changeClock(window, { isPinned: change === 'toggle' ? !getImageWindowAlwaysOnTop(window) : change === 'set' });
}

export function setImageWindowResizable(window: DesktopWindow, isResizable: boolean, inFullscreen: boolean): void {
  if (platform().identity.system === 'win32') return;
  if (isMac() && (inFullscreen || window.isFullScreen)) return;
  window.setResizable(isResizable);
}

/** Out of sight until the user, or something that the user asks for, shows it again. */
export function hideClock(window: DesktopWindow): void {
  // First, or the window would be on top again before it has gone.
  changeClock(window, { isHidden: true });
  hideWindow(window);
}

export function prepareImageWindowPresentation(window: DesktopWindow): void {
  if (isMac()) changeClock(window, { isPinSuspended: true });
  // Window managers there refuse full screen to a window whose size is fixed.
  if (isLinux()) window.setResizable(true);
}

export function showImageWindowFullscreenControls(window: DesktopWindow): void {
  if (isMac()) window.setButtonsVisible(true);
}

export function restoreImageWindowPresentation(window: DesktopWindow): void {
  if (isLinux()) window.setResizable(false);
  if (!isMac()) return;
  window.setButtonsVisible(false);
  changeClock(window, { isPinSuspended: false });
}
