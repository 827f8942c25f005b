import { bridgeScriptPath } from '../../core/appPages';
import { type DesktopWindow, platform, type Rectangle, type WindowOptions } from '../../platform/platform';

/** Where macOS draws the desktop picture: the lowest 32-bit number and 25. */
export const MACOS_DESKTOP_WINDOW_LEVEL = -2147483623;

/** A black ground that nobody can take hold of. */
export const desktopWallpaperWindowOptions = (bounds: Rectangle): WindowOptions => ({
  ...bounds,
  show: false,
  ...(platform().identity.system === 'darwin' && { kind: 'desktop' }),
  title: '',
  frame: false,
  shadow: false,
  roundedCorners: false,
  focusable: false,
  movable: false,
  resizable: false,
  minimizable: false,
  maximizable: false,
  fullScreenable: false,
  inTaskbar: false,
  mayExceedScreen: true,
  menuBarHidden: true,
  backgroundColor: '#000000',
  bridgeScript: bridgeScriptPath(),
  keepsPaceInBackground: true,
});

export function configureDesktopWallpaperWindow(window: DesktopWindow): void {
  window.setClickThrough(true);
  if (platform().identity.system !== 'darwin') return;
  window.setAlwaysOnTop(true, 'normal', MACOS_DESKTOP_WINDOW_LEVEL);
  window.setHiddenInOverview(true);
  window.setOnAllWorkspaces(true, { overFullScreen: false });
}
