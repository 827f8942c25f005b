import type { ToolbarEdge } from '../../shared/channels';
import { CLOCK_WINDOW_SIZES, isClockWindowSize } from '../../shared/clockSizes';
import { toolbarEdgeFor, windowAroundFace } from '../../shared/faceGeometry';
import { type Area, clampPixel } from '../../shared/rectangles';
import { type DesktopWindow, type Display, platform } from '../platform/platform';
import { clockOf } from './deskClock';

/** Between a window that is put somewhere and the edge of the work area. */
const MARGIN = 16;

export function fitInWorkArea<Fitted extends Area>(rect: Fitted, workArea: Area): Fitted {
  const [left, top] = [workArea.x + MARGIN, workArea.y + MARGIN];
  return {
    ...rect,
    x: clampPixel(rect.x, left, workArea.x + workArea.width - rect.width - MARGIN),
    y: clampPixel(rect.y, top, workArea.y + workArea.height - rect.height - MARGIN),
  };
}

/** Edge of the face that a size stands for; the middle one for whatever else was sent. */
export const imageWindowEdge = (size: unknown): number => CLOCK_WINDOW_SIZES[isClockWindowSize(size) ? size : 'M'];

export const toolbarEdgeOf = (window: DesktopWindow): ToolbarEdge => clockOf(window)?.edge ?? 'bottom';

export const faceDisplay = ({ x, y, width, height }: Area): Display =>
  platform().screens.nearest({ x: Math.round(x + width / 2), y: Math.round(y + height / 2) });

export interface ClockLayout {
  readonly edge: ToolbarEdge;
  readonly face: Area;
  /** Of the window: face and band. */
  readonly bounds: Area;
}

/** On which side of a face the band goes, and the window that follows. */
export function layoutForFace(face: Area): ClockLayout {
  const edge = toolbarEdgeFor(face, faceDisplay(face).workArea);
  return { edge, face, bounds: windowAroundFace(face, edge) };
}
