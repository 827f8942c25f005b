import { type DesktopWindow, platform } from '../platform/platform';
import type { DeskClock } from './deskClock';

/** Puts the window on the level that its clock wants. */
export function pinAsWanted(window: DesktopWindow, { isPinned, isPinSuspended, panel, fullScreen }: DeskClock): void {
  // On macOS a clock on the highest level covers the words that an input method offers for what is typed in its panel.
  const isTypedIn = panel !== null && platform().identity.system === 'darwin';
  const fills = platform().identity.system !== 'darwin' && fullScreen.isReached;
  window.setAlwaysOnTop(
    fills ? window.isFocused : isPinned && !isPinSuspended,
    isTypedIn ? 'floating' : 'screen-saver',
  );
}
