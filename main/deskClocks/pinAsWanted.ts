import { areOverlapping, containsPoint } from '../../shared/rectangles';
import { type DesktopWindow, platform } from '../platform/platform';
import { type DeskClock, deskClocks } from './deskClock';
import { isInSight } from './mouse/isInSight';

/** Until the system has given the keyboard to its next window, and has put windows where a display is left. */
const SETTLING_MS = 50;

/** The clocks that fill a screen, and that nothing has come before since they had the keyboard. */
let inFront: readonly DesktopWindow[] = [];
let timer: NodeJS.Timeout | undefined;

const isMac = (): boolean => platform().identity.system === 'darwin';

/** On macOS it has a space of its own; elsewhere it is one window among others. */
const fillsScreen = ({ fullScreen }: DeskClock): boolean => fullScreen.isReached && !isMac();

/** Whether the window that has the keyboard now lies on this one. */
function isCovered(window: DesktopWindow): boolean {
  const { screens, windows } = platform();
  const area = window.getBounds();
  const holder = windows.focused();
  if (holder) {
    // A break comes before everything, and leaves it as it was.
    const isBreak = holder.isAlwaysOnTop && !deskClocks.has(holder);
    return !isBreak && areOverlapping(area, holder.getBounds());
  }
  // That of another program, which is where somebody has clicked.
  const { x, y } = screens.cursor();
  return containsPoint(area, x, y);
}

/** Somebody looks at a clock that fills the screen there: no other one may stand on its face. */
const isInTheWay = (window: DesktopWindow): boolean =>
  inFront.some(
    (front) => front !== window && !front.isDestroyed && areOverlapping(front.getBounds(), window.getBounds()),
  );

/** Puts the window on the level that its clock wants. */
export function pinAsWanted(window: DesktopWindow, clock: DeskClock): void {
  const { isPinned, isHidden, isPinSuspended, panel } = clock;
  const isOnTop = isPinned && !isHidden && !isPinSuspended && !fillsScreen(clock) && !isInTheWay(window);
  // Windows puts one that is told again before all others there.
  if (!isMac() && isOnTop === window.isAlwaysOnTop) return;
  // On macOS a clock on the highest level covers the words that an input method offers for what is typed in its panel.
  window.setAlwaysOnTop(isOnTop, isMac() && panel ? 'floating' : 'screen-saver');
}

/** To be called when a clock has come into full screen or left it, or has got the keyboard. */
export function pinAllAsWanted(): void {
  if (isMac()) return;
  const stays = (window: DesktopWindow) => inFront.includes(window) && !isCovered(window);
  inFront = [...deskClocks]
    .filter(([window, clock]) => isInSight(window) && fillsScreen(clock) && (window.isFocused || stays(window)))
    .map(([window]) => window);
  for (const [window, clock] of deskClocks) if (!window.isDestroyed) pinAsWanted(window, clock);
  // Windows puts those that are on top no more before all other windows.
  inFront.find(({ isFocused }) => isFocused)?.moveToTop();
}

/** To be called when a clock has lost the keyboard, or its place. */
export function pinAllSoon(): void {
  clearTimeout(timer);
  timer = setTimeout(pinAllAsWanted, SETTLING_MS);
}
