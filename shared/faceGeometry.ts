import type { Rect } from './channels/core';
import type { ResizeHandle, ToolbarEdge } from './channels/deskClocks';
import { DESK_TOOLBAR_BAND } from './clockSizes';
import { type Area, clampPixel } from './rectangles';

/** The smallest face that can still be read. */
export const MIN_CLOCK_EDGE = 120;

/** The face within a window of this size. */
export const clockContentRect = (width: number, height: number, edge: ToolbarEdge = 'bottom'): Rect => ({
  x: 0,
  y: edge === 'top' ? DESK_TOOLBAR_BAND : 0,
  width,
  height: Math.max(0, height - DESK_TOOLBAR_BAND),
});

/** The face on the screen. */
export function clockFace(window: Area, edge?: ToolbarEdge): Rect {
  const face = clockContentRect(window.width, window.height, edge);
  return { ...face, x: window.x + face.x, y: window.y + face.y };
}

export const windowAroundFace = (face: Area, edge: ToolbarEdge): Rect => ({
  x: face.x,
  y: edge === 'top' ? face.y - DESK_TOOLBAR_BAND : face.y,
  width: face.width,
  height: face.height + DESK_TOOLBAR_BAND,
});

/** The band goes above where it fits only there. */
export function toolbarEdgeFor(face: Area, workArea: Area): ToolbarEdge {
  const fitsBelow = face.y + face.height + DESK_TOOLBAR_BAND <= workArea.y + workArea.height;
  const fitsAbove = face.y - DESK_TOOLBAR_BAND >= workArea.y;
  return !fitsBelow && fitsAbove ? 'top' : 'bottom';
}

export const maxClockEdge = (workArea: Area): number =>
  Math.max(MIN_CLOCK_EDGE, Math.min(workArea.width, workArea.height - DESK_TOOLBAR_BAND));

/** The window after its handle has moved so far. The face stays square, the opposite sides where they are. */
export function resizeClockBounds(start: Area, handle: ResizeHandle, dx: number, dy: number, maxEdge: number): Rect {
  const [isNorth, isWest] = [handle.includes('n'), handle.includes('w')];
  const sx = isWest ? -dx : dx;
  const sy = isNorth ? -dy : dy;
  const growth = handle.length === 2 ? (sx + sy) / 2 : handle === 'n' || handle === 's' ? sy : sx;
  const edge = clampPixel(start.width + growth, MIN_CLOCK_EDGE, maxEdge);
  return {
    x: isWest ? start.x + start.width - edge : start.x,
    y: isNorth ? start.y + start.height - DESK_TOOLBAR_BAND - edge : start.y,
    width: edge,
    height: edge + DESK_TOOLBAR_BAND,
  };
}

/** The window with a face of this size, around the middle of the old one and inside the work area. */
export function presetClockBounds(window: Area, faceEdge: number, workArea: Area, edge: ToolbarEdge = 'bottom'): Rect {
  const size = Math.min(faceEdge, maxClockEdge(workArea));
  const old = clockFace(window, edge);
  const face = {
    x: clampPixel(old.x + (old.width - size) / 2, workArea.x, workArea.x + workArea.width - size),
    y: clampPixel(old.y + (old.height - size) / 2, workArea.y, workArea.y + workArea.height - size),
    width: size,
    height: size,
  };
  return windowAroundFace(face, edge);
}
