import { clockFace, windowAroundFace } from '../../../shared/faceGeometry';
import type { DesktopWindow } from '../../platform/platform';
import { changeClock } from '../changeClock';
import { toolbarEdgeOf } from '../clockLayout';
import { clockOf } from '../deskClock';
import { returnClock } from './settle';

export function rememberImageWindowBounds(window: DesktopWindow): void {
  const clock = clockOf(window);
  // The bounds of full screen are no clock's.
  if (!clock || window.isDestroyed || window.isFullScreen || clock.faceBefore) return;
  clock.panel?.restore();
  changeClock(window, { faceBefore: clockFace(window.getBounds(), toolbarEdgeOf(window)) });
}

/** Without a remembered face the clock stays where the system has put it, if it can be reached there. */
export function restoreImageWindowBounds(window: DesktopWindow): void {
  const face = clockOf(window)?.faceBefore;
  changeClock(window, { faceBefore: null });
  if (!window.isDestroyed) returnClock(window, face ? windowAroundFace(face, toolbarEdgeOf(window)) : undefined);
}
