import type { Area } from '../../shared/rectangles';

/** To the main window, and to the edge of the work area. */
export const GAP = 16;
/** What stands beside the main window begins so far below its top. */
export const BELOW_MAIN_TOP = 80;

/** The left side of something that wide next to the main window; null where neither side has room. */
export function besideMainWindow(main: Area, workArea: Area, width: number): number | null {
  const right = main.x + main.width + GAP;
  if (right + width <= workArea.x + workArea.width - GAP) return right;
  const left = main.x - GAP - width;
  return left >= workArea.x + GAP ? left : null;
}
