import { clockFace } from '../../shared/faceGeometry';
import { type Area, containsArea, isSameArea } from '../../shared/rectangles';
import { type DesktopWindow, platform } from '../platform/platform';
import { changeClock } from './changeClock';
import { faceDisplay, toolbarEdgeOf } from './clockLayout';
import { type ChosenPlace, clockOf } from './deskClock';
import { faceInReach, faceWithin } from './faceInReach';

export const placeAt = (face: Area): ChosenPlace => ({ face, workArea: faceDisplay(face).workArea });

/** To be called when the user, not the system, has given the window these bounds. */
export function choosePlace(window: DesktopWindow, bounds: Area): void {
  const clock = clockOf(window)?.panel?.original ?? bounds;
  changeClock(window, placeAt(faceInReach(clockFace(clock, toolbarEdgeOf(window)))));
}

/** On an unchanged display a clock may also hang over the edge: that is how it was left. */
export function isPlaceThere({ face, workArea }: ChosenPlace): boolean {
  const today = faceDisplay(face).workArea;
  return containsArea(today, face) || (workArea !== undefined && isSameArea(today, workArea));
}

/** Of the system, which may have come to the display or gone from it. */
const HIGHEST_BAR = 120;

/** The face where its display stands today: a laptop's own is the first on the road, and a neighbour at the desk. */
function faceOnSameDisplay({ face, workArea }: ChosenPlace): Area {
  const isSameDisplay = ({ width, height }: Area) =>
    width === workArea?.width && Math.abs(height - workArea.height) <= HIGHEST_BAR;
  const today = platform()
    .screens.all()
    .find((display) => isSameDisplay(display.workArea))?.workArea;
  if (!today || !workArea) return face;
  return { ...face, x: face.x - workArea.x + today.x, y: face.y - workArea.y + today.y };
}

/** The face in its place, or as near to it as today's displays allow. */
export function faceAsLeft(place: ChosenPlace): Area {
  if (isPlaceThere(place)) return faceInReach(place.face);
  const face = faceOnSameDisplay(place);
  return faceWithin(face, faceDisplay(face).workArea);
}
