import { clockCameForward } from '../deskClocks/changeClock';
import { hideClock } from '../deskClocks/clockPresentation';
import type { DesktopWindow } from '../platform/platform';
import { isImageWindowFullscreen } from '../windows/clockFullScreen';
import { showAlone } from '../windows/showAlone';
import { windowState } from '../windows/windowState';
import type { TrayClockItem } from './trayMenu';

/** A clock in full screen is no clock on the desktop. */
const isOnDesktop = (window: DesktopWindow): boolean => !window.isDestroyed && !isImageWindowFullscreen(window);

export const listTrayClocks = (): readonly TrayClockItem[] =>
  [...windowState.imageWindows]
    .filter(([window]) => isOnDesktop(window))
    .map(([window, { title }]) => ({ id: window.id, title, visible: window.isVisible }));

export function toggleTrayClock(id: number): void {
  const window = [...windowState.imageWindows.keys()].find((clock) => isOnDesktop(clock) && clock.id === id);
  if (window?.isVisible) hideClock(window);
  else if (window) {
    // One that was hidden with the keyboard is minimised, too. Restored first, it would be there on Windows, but deaf.
    showAlone(window);
    if (window.isMinimized) window.restore();
    clockCameForward(window);
  }
}
