import { type DesktopWindow, platform } from '../platform/platform';
import { windowState } from './windowState';

/** What was hidden with the program, and stays out of sight although others show again. */
const absent = new Set<DesktopWindow>();

function leaveAbsent(window: DesktopWindow): void {
  absent.add(window);
  window.hide();
  const stop = window.on('show', () => {
    stop();
    absent.delete(window);
  });
}

function showAbsent(): void {
  const returning = [...absent].filter(({ isDestroyed }) => !isDestroyed);
  absent.clear();
  for (const window of returning) window.showInactive();
  returning.find((window) => window === windowState.mainWindow)?.focus();
}

const isAnyInSight = (): boolean =>
  platform()
    .windows.all()
    .some((one) => one.isVisible && one.isFocusable);

/** From now on, whoever turns to the program sees all that he had hidden with it. */
export function followReturnToProgram(): void {
  const { application } = platform();
  application.on('activate', showAbsent);
  application.on('became-active', () => {
    // A click on the one that shows isn't meant for the others.
    if (!isAnyInSight()) showAbsent();
  });
}

/**
 * Shows a window without the keyboard, also when the user has hidden the whole program (macOS). A program comes back as a
 * whole: what he had open is hidden by itself first, so that it doesn't jump into his work.
 */
export function showAlone(window: DesktopWindow): void {
  const { application, windows } = platform();
  if (application.isHidden) {
    // Wallpapers, covers and fish are in nobody's way.
    const others = windows.all().filter((one) => one !== window && one.isShown && !one.isMinimized && one.isFocusable);
    for (const other of others) leaveAbsent(other);
    application.reveal();
  }
  window.showInactive();
}
