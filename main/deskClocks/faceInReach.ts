import { DESK_TOOLBAR_BAND } from '../../shared/clockSizes';
import { maxClockEdge } from '../../shared/faceGeometry';
import { type Area, areOverlapping } from '../../shared/rectangles';
import { faceDisplay, fitInWorkArea } from './clockLayout';

/** The face as near as it can be to where it is, inside a work area and with room for its band. */
export function faceWithin(face: Area, workArea: Area): Area {
  const edge = Math.min(face.width, maxClockEdge(workArea));
  const surplus = (face.width - edge) / 2;
  const middle = { x: face.x + surplus, y: face.y + surplus, width: edge, height: edge };
  const fitted = fitInWorkArea(middle, workArea);
  const lowestOverBand = workArea.y + workArea.height - DESK_TOOLBAR_BAND - edge;
  const highestUnderBand = workArea.y + DESK_TOOLBAR_BAND;
  const hasBand = fitted.y <= lowestOverBand || fitted.y >= highestUnderBand;
  return hasBand ? fitted : { ...fitted, y: Math.max(workArea.y, lowestOverBand) };
}

/** The face itself; one that the user can reach, with its toolbar, when no display shows any of it or it covers one. */
export function faceInReach(face: Area): Area {
  const { workArea } = faceDisplay(face);
  const isInReach = areOverlapping(face, workArea) && face.width <= maxClockEdge(workArea);
  return isInReach ? face : faceWithin(face, workArea);
}
