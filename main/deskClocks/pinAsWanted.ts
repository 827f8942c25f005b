import { areOverlapping } from '../../shared/rectangles';
import { type DesktopWindow, platform } from '../platform/platform';
import { type DeskClock, deskClocks } from './deskClock';

const isMac = (): boolean => platform().identity.system === 'darwin';

/** On macOS it has a space of its own; elsewhere it is one window among others. */
const fillsScreen = ({ fullScreen }: DeskClock): boolean => fullScreen.isReached && !isMac();

/** The clock that somebody looks at in full screen. */
const clockInFront = (): DesktopWindow | undefined =>
  [...deskClocks].find(([window, clock]) => fillsScreen(clock) && window.isFocused)?.[0];

/** No other clock may stand on its face. */
function isInItsWay(window: DesktopWindow): boolean {
  const front = clockInFront();
  return front !== undefined && areOverlapping(front.getBounds(), window.getBounds());
}

/** Puts the window on the level that its clock wants. */
export function pinAsWanted(window: DesktopWindow, clock: DeskClock): void {
  const { isPinned, isHidden, isPinSuspended, panel } = clock;
  const isOnTop = isPinned && !isHidden && !isPinSuspended && !fillsScreen(clock) && !isInItsWay(window);
  // Windows puts one that is told again before all others there.
  if (!isMac() && isOnTop === window.isAlwaysOnTop) return;
  // On macOS a clock on the highest level covers the words that an input method offers for what is typed in its panel.
  window.setAlwaysOnTop(isOnTop, isMac() && panel ? 'floating' : 'screen-saver');
}

/** To be called when a clock has come into full screen or left it, and when the keyboard has come or gone. */
export function pinAllAsWanted(): void {
  if (isMac()) return;
  for (const [window, clock] of deskClocks) if (!window.isDestroyed) pinAsWanted(window, clock);
  // Windows puts those that are on top no more before all other windows.
  clockInFront()?.moveToTop();
}
