import { type DesktopWindow, platform } from '../../platform/platform';

/**
 * macOS gives the keyboard back to the program that had it only when this one hides, and then everything of it goes:
 * clocks and wallpaper are worth more.
 */
export function giveFocusBack(leaving: readonly DesktopWindow[] = []): void {
  const { identity, application, windows } = platform();
  if (identity.system !== 'darwin') return;
  if (!windows.all().some((window) => window.isVisible && !leaving.includes(window))) application.hide();
}

/** The windows let mouse and keyboard go. Whichever had the keyboard is hidden then. */
export function releaseMinerFocus(windows: readonly DesktopWindow[]): void {
  const present = windows.filter(({ isDestroyed }) => !isDestroyed);
  const hadFocus = present.some(({ isFocused }) => isFocused);
  for (const window of present) {
    if (window.isFocused) window.hide();
    window.setClickThrough(true, { forward: true });
    window.setFocusable(false);
    if (window.isFocused) window.blur();
  }
  if (hadFocus) giveFocusBack(present);
}
