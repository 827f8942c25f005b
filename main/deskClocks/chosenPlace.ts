import { clockFace } from '../../shared/faceGeometry';
import { type Area, containsArea, isSameArea } from '../../shared/rectangles';
import type { DesktopWindow } from '../platform/platform';
import { faceDisplay, toolbarEdgeOf } from './clockLayout';
import { faceInReach, faceWithin } from './faceInReach';
import { panelSessions } from './panel/panelSessions';

/** Where the user wants a clock. While no display has that place, the clock stands elsewhere. */
export interface ChosenPlace {
  /** On the screen. */
  readonly face: Area;
  /** Of the display on which it was chosen; older files don't tell. */
  readonly workArea?: Area | undefined;
}

const places = new WeakMap<DesktopWindow, ChosenPlace>();

export const chosenPlaceOf = (window: DesktopWindow): ChosenPlace | undefined => places.get(window);

export const recordChosenPlace = (window: DesktopWindow, { face, workArea }: ChosenPlace): void =>
  void places.set(window, { face, workArea });

export const placeAt = (face: Area): ChosenPlace => ({ face, workArea: faceDisplay(face).workArea });

/** To be called when the user, not the system, has given the window these bounds. */
export function choosePlace(window: DesktopWindow, bounds: Area): void {
  const clock = panelSessions.get(window.id)?.original ?? bounds;
  places.set(window, placeAt(faceInReach(clockFace(clock, toolbarEdgeOf(window)))));
}

/** On an unchanged display a clock may also hang over the edge: that is how it was left. */
export function isPlaceThere({ face, workArea }: ChosenPlace): boolean {
  const today = faceDisplay(face).workArea;
  return containsArea(today, face) || (workArea !== undefined && isSameArea(today, workArea));
}

/** The face in its place, or as near to it as today's displays allow. */
export const faceAsLeft = (place: ChosenPlace): Area =>
  isPlaceThere(place) ? place.face : faceWithin(place.face, faceDisplay(place.face).workArea);
