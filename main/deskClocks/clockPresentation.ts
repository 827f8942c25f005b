import { type DesktopWindow, platform } from '../platform/platform';

/** Whether the user wants a clock on top, while macOS shows it in full screen, where it can't be. */
const wishes = new WeakMap<DesktopWindow, boolean>();

const isMac = (): boolean => platform().identity.system === 'darwin';

export const getImageWindowAlwaysOnTop = (window: DesktopWindow): boolean => wishes.get(window) ?? window.isAlwaysOnTop;

export function setImageWindowAlwaysOnTop(window: DesktopWindow, change: 'set' | 'unset' | 'toggle'): void {
  const isWanted = change === 'toggle' ? !getImageWindowAlwaysOnTop(window) : change === 'set';
  if (wishes.has(window)) wishes.set(window, isWanted);
  else window.setAlwaysOnTop(isWanted, 'screen-saver');
}

export function setImageWindowResizable(window: DesktopWindow, isResizable: boolean, inFullscreen: boolean): void {
  if (platform().identity.system === 'win32') return;
  if (isMac() && (inFullscreen || window.isFullScreen)) return;
  window.setResizable(isResizable);
}

export function prepareImageWindowPresentation(window: DesktopWindow): void {
  if (!isMac() || wishes.has(window)) return;
  wishes.set(window, window.isAlwaysOnTop);
  window.setAlwaysOnTop(false);
}

export function showImageWindowFullscreenControls(window: DesktopWindow): void {
  if (isMac()) window.setButtonsVisible(true);
}

export function restoreImageWindowPresentation(window: DesktopWindow): void {
  if (!isMac()) return;
  window.setButtonsVisible(false);
  const wish = wishes.get(window);
  if (wish === undefined) return;
  wishes.delete(window);
  window.setAlwaysOnTop(wish, 'screen-saver');
}
