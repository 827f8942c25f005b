import { clockFace, windowAroundFace } from '../../../shared/faceGeometry';
import { type Area, isSameArea } from '../../../shared/rectangles';
import { sendTo } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';
import { changeClock } from '../changeClock';
import { choosePlace, isPlaceThere } from '../chosenPlace';
import { layoutForFace, toolbarEdgeOf } from '../clockLayout';
import { clockOf, deskClocks } from '../deskClock';
import { faceInReach } from '../faceInReach';
import { isOffDesk } from '../fullScreen/fullScreenState';

/** The band is to change sides as soon as the page can draw it there in the same frame. */
interface PendingFlip {
  readonly token: number;
  /** Of the window when the flip was prepared: one that has moved since is looked at again. */
  readonly bounds: Area;
  readonly proposed: Area | undefined;
}

const pendingFlips = new WeakMap<DesktopWindow, PendingFlip>();
let lastToken = 0;

export const pendingFlipToken = (window: DesktopWindow): number | undefined => pendingFlips.get(window)?.token;

const canSettle = (window: DesktopWindow): boolean =>
  !window.isDestroyed && !isOffDesk(window) && !clockOf(window)?.panel && !clockOf(window)?.isCaptured;

/** The window in the place that was chosen for it, if a display has that. Given once after the displays have changed. */
function takeHomeBounds(window: DesktopWindow): Area | undefined {
  const clock = clockOf(window);
  if (!clock?.isUnsettled) return undefined;
  changeClock(window, { isUnsettled: false });
  return isPlaceThere(clock) ? windowAroundFace(clock.face, clock.edge) : undefined;
}

/** Puts the window where it is, or where it is proposed to be, with its band on the side that has room for it. */
export function settleClock(window: DesktopWindow, proposed?: Area): Area {
  const bounds = window.getBounds();
  const edge = toolbarEdgeOf(window);
  const layout = layoutForFace(faceInReach(clockFace(proposed ?? bounds, edge)));
  if (!isSameArea(layout.bounds, bounds)) window.setBounds(layout.bounds);
  changeClock(window, { edge: layout.edge, ownBounds: window.getBounds() });
  return layout.face;
}

/** Like `settleClock`, but a band that changes sides before the user's eyes waits for the page. */
export function settleVisibleClock(window: DesktopWindow, wanted?: Area): void {
  if (!canSettle(window)) return;
  pendingFlips.delete(window);
  const proposed = wanted ?? takeHomeBounds(window);
  const bounds = window.getBounds();
  const edge = toolbarEdgeOf(window);
  const face = clockFace(proposed ?? bounds, edge);
  const isFlipSeen = window.isVisible && faceInReach(face) === face && layoutForFace(face).edge !== edge;
  if (!isFlipSeen) {
    settleClock(window, proposed);
    return;
  }
  lastToken += 1;
  pendingFlips.set(window, { token: lastToken, bounds, proposed });
  sendTo(window.page, 'emoji-pack-toolbar-edge', 'prepare', lastToken);
}

/** The user wants the clock's window there. */
export function moveClock(window: DesktopWindow, bounds: Area): void {
  if (!canSettle(window)) return;
  if (!isSameArea(bounds, window.getBounds())) choosePlace(window, bounds);
  settleVisibleClock(window, bounds);
}

/** The page stands still and waits for the end of it. */
export function commitFlip(window: DesktopWindow, token: unknown): void {
  const flip = pendingFlips.get(window);
  if (!flip || flip.token !== token) return;
  pendingFlips.delete(window);
  if (!canSettle(window)) return;
  if (isSameArea(window.getBounds(), flip.bounds)) settleClock(window, takeHomeBounds(window) ?? flip.proposed);
  // The system has moved it: what was right there may be wrong here.
  else settleVisibleClock(window);
}

export function beginClockGesture(window: DesktopWindow): void {
  pendingFlips.delete(window);
}

export const finishClockGesture = (window: DesktopWindow): void => settleVisibleClock(window);

export function displayAreaChanged(): void {
  for (const window of deskClocks.keys()) {
    changeClock(window, { isUnsettled: true });
    const panel = clockOf(window)?.panel;
    const original = panel?.original;
    // On macOS nobody else brings it back from a display that has gone.
    if (original && faceInReach(original) !== original) panel?.restore();
    if (!pendingFlips.has(window)) settleVisibleClock(window);
  }
}

/** After full screen or a panel: to where the clock was before, or home if a display has come back meanwhile. */
export function returnClock(window: DesktopWindow, before?: Area): void {
  settleClock(window, takeHomeBounds(window) ?? before);
}
