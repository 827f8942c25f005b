import { clockFace, windowAroundFace } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import { platform } from '../../platform/platform';
import { windowState } from '../../windows/windowState';
import { BELOW_MAIN_TOP, besideMainWindow, GAP } from '../besideMainWindow';
import { type ClockLayout, fitInWorkArea, layoutForFace } from '../clockLayout';

/** Each further clock stands a little lower and more to the right. */
const CASCADE = 28;

const centred = (workArea: Area, edge: number) => ({
  x: workArea.x + (workArea.width - edge) / 2,
  y: workArea.y + (workArea.height - edge) / 2,
});

/** The window of a new clock, with its band below. */
export function placeImageWindow(main: Area | null, workArea: Area, faceEdge: number, openCount: number): Area {
  const start = main
    ? {
        x: besideMainWindow(main, workArea, faceEdge) ?? workArea.x + workArea.width - faceEdge - GAP,
        y: main.y + BELOW_MAIN_TOP,
      }
    : centred(workArea, faceEdge);
  const shift = openCount * CASCADE;
  const face = { x: start.x + shift, y: start.y + shift, width: faceEdge, height: faceEdge };
  return windowAroundFace(fitInWorkArea(face, workArea), 'bottom');
}

function mainWindowInSight(): Area | null {
  const { mainWindow } = windowState;
  const isInSight = mainWindow && !mainWindow.isDestroyed && mainWindow.isVisible && !mainWindow.isMinimized;
  return isInSight ? mainWindow.getBounds() : null;
}

/** Where a new clock goes: beside the main window, or to the display that the user points at. */
export function imageWindowPlacementOptions(faceEdge: number): ClockLayout {
  const { screens } = platform();
  const main = mainWindowInSight();
  const { workArea } = main ? screens.matching(main) : screens.nearest(screens.cursor());
  return layoutForFace(clockFace(placeImageWindow(main, workArea, faceEdge, windowState.imageWindows.size)));
}
