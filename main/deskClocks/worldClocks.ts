/*
 * Finds the clock windows of one world and brings them forward, makes one fullscreen or closes
 * them. The window state is read anew each time, and destroyed windows are left out. A window
 * still awaiting its landing is not shown early: fullscreen waits for its show event, and focusing
 * passes it over.
 */
import type { DesktopWindow } from '../platform/platform';
import { isImageWindowFullscreen, toggleImageWindowFullscreen } from '../windows/clockFullScreen';
import { requestWindowClose } from '../windows/windowClose';
import { windowState } from '../windows/windowState';
import { clockCameForward } from './changeClock';
import { awaitingDeskLanding } from './opening/clockReveal';

export const imageWindowsOf = (worldId: number): DesktopWindow[] =>
  [...windowState.imageWindows]
    .filter(([window, { id }]) => id === worldId && !window.isDestroyed)
    .map(([window]) => window);

function bringBack(window: DesktopWindow): void {
  if (window.isVisible) return;
  // In this order: a hidden window that is only restored would be there on Windows, but deaf.
  window.show();
  if (window.isMinimized) window.restore();
}

export function fullscreenWhenShown(window: DesktopWindow): void {
  // The call is a toggle: without this check a window that is already fullscreen would leave it.
  const enter = () => {
    if (!isImageWindowFullscreen(window)) toggleImageWindowFullscreen(window);
  };
  if (window.isDestroyed) return;
  if (window.isVisible) {
    enter();
    return;
  }
  const stop = window.on('show', () => {
    // Stops first, so that a later show doesn't force fullscreen again.
    stop();
    enter();
  });
}

/** False when the world has no clock. */
export function fullscreenOpenWorld(worldId: number): boolean {
  const [window] = imageWindowsOf(worldId);
  if (!window) return false;
  if (awaitingDeskLanding(window)) {
    fullscreenWhenShown(window);
    return true;
  }
  bringBack(window);
  if (isImageWindowFullscreen(window)) window.focus();
  else toggleImageWindowFullscreen(window);
  return true;
}

export function focusWorldWindows(worldId: number): void {
  const windows = imageWindowsOf(worldId).filter((window) => !awaitingDeskLanding(window));
  for (const window of windows) {
    bringBack(window);
    window.moveToTop();
    clockCameForward(window);
  }
  // Focus is given once, to the last window raised; with none, nothing happens.
  windows.at(-1)?.focus();
}

export function closeWorldWindows(worldId: number): void {
  for (const window of imageWindowsOf(worldId)) requestWindowClose(window);
}
