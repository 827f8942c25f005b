import { type DesktopWindow, platform } from '../platform/platform';
import { windowState } from './windowState';

/** What was hidden with the program, and stays out of sight although others show again. */
const absent = new Set<DesktopWindow>();
/** The clocks, from the lowest to the one on top. */
let clockStack: () => Iterable<DesktopWindow> = () => [];

function leaveAbsent(window: DesktopWindow): void {
  absent.add(window);
  window.hide();
  const stop = window.on('show', () => {
    stop();
    absent.delete(window);
  });
}

export function showAbsent(): void {
  const stack = [...clockStack()];
  const returning = [...absent]
    .filter(({ isDestroyed }) => !isDestroyed)
    .sort((one, other) => stack.indexOf(one) - stack.indexOf(other));
  absent.clear();
  for (const window of returning) window.showInactive();
  returning.find((window) => window === windowState.mainWindow)?.focus();
}

/** Somebody has picked it in the tray. A break's covers are nobody's choice. */
const isClockInSight = (): boolean =>
  [...clockStack()].some((one) => !one.isDestroyed && one.isVisible && !one.isFullScreen);

/** From now on, whoever turns to the program sees all that he had hidden with it. */
export function followReturnToProgram(clocks: () => Iterable<DesktopWindow>): void {
  const { application } = platform();
  clockStack = clocks;
  application.on('activate', showAbsent);
  application.on('became-active', () => {
    // A click on the one that shows isn't meant for the others.
    if (!isClockInSight()) showAbsent();
  });
}

/**
 * Shows a window without the keyboard, also when the user has hidden the whole program (macOS). A program comes back as a
 * whole: what he had open is hidden by itself first, so that it doesn't jump into his work.
 */
export function showAlone(window: DesktopWindow): void {
  const { application, windows } = platform();
  if (application.isHidden) {
    // Wallpapers, covers and fish are in nobody's way, nor is what has a space of its own: hidden, it would leave that black.
    const isInTheWay = (one: DesktopWindow) =>
      one !== window && one.isShown && !one.isMinimized && !one.isFullScreen && one.isFocusable;
    const others = windows.all().filter(isInTheWay);
    for (const other of others) leaveAbsent(other);
    application.reveal();
  }
  window.showInactive();
}
