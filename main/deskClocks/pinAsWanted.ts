import { type DesktopWindow, platform } from '../platform/platform';
import type { DeskClock } from './deskClock';

/** Puts the window on the level that its clock wants. */
export function pinAsWanted(window: DesktopWindow, { isPinned, isPinSuspended, panel }: DeskClock): void {
  // On macOS a clock on the highest level covers the words that an input method offers for what is typed in its panel.
  const isTypedIn = panel !== null && platform().identity.system === 'darwin';
  window.setAlwaysOnTop(isPinned && !isPinSuspended, isTypedIn ? 'floating' : 'screen-saver');
}
