import { clockFace, windowAroundFace } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import type { DesktopWindow } from '../../platform/platform';
import { toolbarEdgeOf } from '../clockLayout';
import { panelSessions } from '../panel/panelSessions';
import { returnClock } from './settle';

/** Where clocks were before full screen, by the window's id. */
const faces = new Map<number, Area>();

export function rememberImageWindowBounds(window: DesktopWindow): void {
  // The bounds of full screen are no clock's.
  if (window.isDestroyed || window.isFullScreen || faces.has(window.id)) return;
  panelSessions.get(window.id)?.restore();
  faces.set(window.id, clockFace(window.getBounds(), toolbarEdgeOf(window)));
}

/** Without a remembered face the clock stays where the system has put it, if it can be reached there. */
export function restoreImageWindowBounds(window: DesktopWindow): void {
  const face = faces.get(window.id);
  faces.delete(window.id);
  if (!window.isDestroyed) returnClock(window, face && windowAroundFace(face, toolbarEdgeOf(window)));
}

export const forgetImageWindowBounds = (windowId: number): boolean => faces.delete(windowId);
