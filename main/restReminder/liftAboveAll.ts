import { type DesktopWindow, platform } from '../platform/platform';

/** Puts a break's window above everything else, on whatever desktop the user is. */
export function liftAboveAll(window: DesktopWindow): void {
  window.setAlwaysOnTop(true, 'screen-saver');
  if (platform().identity.system !== 'darwin') return;
  window.setOnAllWorkspaces(true, { overFullScreen: true });
  window.setHiddenInOverview(true);
}
