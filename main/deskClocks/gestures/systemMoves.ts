import { rectDifference } from '../../../shared/rectangles';
import { type DesktopWindow, platform } from '../../platform/platform';
import { changeClock } from '../changeClock';
import { choosePlace } from '../chosenPlace';
import { clockOf } from '../deskClock';
import { isOffDesk } from '../fullScreen/fullScreenState';
import { settleVisibleClock } from './settle';

/** So long before and after a move the displays must have stayed as they are, or it was no wish of the user. */
const CALM_MS = 1000;

let displaysChangedAt = Number.NEGATIVE_INFINITY;

/** The system moves windows about then, sooner or later than it tells of the change. */
export function noticeDisplayChange(): void {
  displaysChangedAt = platform().clock.monotonic();
}

/** The system's shortcuts move a window and leave its size, give or take a pixel on a display of another scale. */
function wasMoved(window: DesktopWindow): boolean {
  const clock = clockOf(window);
  if (!clock) return false;
  const { x, y, width, height } = rectDifference(window.getBounds(), clock.ownBounds);
  return (x !== 0 || y !== 0) && Math.abs(width) <= 1 && Math.abs(height) <= 1;
}

function takeMove(window: DesktopWindow): void {
  const isOnDesk = !window.isDestroyed && window.isVisible && !window.isMinimized && !isOffDesk(window);
  const isCalm = platform().clock.monotonic() - displaysChangedAt > 2 * CALM_MS;
  if (!isOnDesk || !isCalm || clockOf(window)?.isCaptured || !wasMoved(window)) return;
  const ownBounds = window.getBounds();
  changeClock(window, { ownBounds });
  choosePlace(window, ownBounds);
  settleVisibleClock(window);
}

/** People also move clocks by shortcuts of the system: where they leave them is as good as where they drag them. */
export function followSystemMoves(window: DesktopWindow): void {
  let timer: NodeJS.Timeout | undefined;
  window.on('move', () => {
    clearTimeout(timer);
    timer = setTimeout(() => takeMove(window), CALM_MS);
  });
  window.on('closed', () => clearTimeout(timer));
}
