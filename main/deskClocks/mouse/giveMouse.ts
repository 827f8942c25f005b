import { clockContentRect } from '../../../shared/faceGeometry';
import { type Area, containsPoint } from '../../../shared/rectangles';
import { sendTo } from '../../core/messages';
import { type DesktopWindow, type Point, platform } from '../../platform/platform';
import { isCursorAlwaysTold } from '../../windows/followCursor';
import { clockOf, type DeskClock } from '../deskClock';
import { isOffDesk } from '../fullScreen/fullScreenState';
import { isInSight } from './isInSight';

/** In which a cursor that goes on has made another move. */
const REST_MS = 50;

/** What the desktop was told last, and what held then. */
interface Decision extends Pick<DeskClock, 'mouseRects'> {
  readonly letsPass: boolean;
  /** The page hears of the moves that pass. */
  readonly isTold: boolean;
  readonly isUnderCursor: boolean;
}

const decisions = new WeakMap<DesktopWindow, Decision>();

/** In the window: where its page wants the mouse, or what is right until it has said so. */
function interactiveRects({ mouseRects, preferences, edge }: DeskClock, { width, height }: Area): readonly Area[] {
  return mouseRects ?? (preferences.clickThrough ? [] : [clockContentRect(width, height, edge)]);
}

/** Who can't see the cursor come back keeps the mouse, as long as the page wants it anywhere. */
const wantMouse = (rects: readonly Area[], x: number, y: number): boolean =>
  isCursorAlwaysTold() ? rects.some((rect) => containsPoint(rect, x, y)) : rects.length > 0;

/**
 * While any window has moves forwarded, Windows asks this process about every move of the mouse, wherever it is, and
 * waits: a busy moment would be felt in all programs.
 */
const isTellingDear = (): boolean => platform().identity.system === 'win32';

/** A cursor that came to rest before anybody forwarded its moves has been heard of by nobody. */
function tellOfRest(window: DesktopWindow, { x, y }: Point): void {
  setTimeout(() => {
    const cursor = platform().screens.cursor();
    if (cursor.x !== x || cursor.y !== y || !isInSight(window)) return;
    const bounds = window.getBounds();
    window.page.passCursor({ x: x - bounds.x, y: y - bounds.y });
  }, REST_MS);
}

function stopTelling(window: DesktopWindow): void {
  const before = decisions.get(window);
  if (window.isDestroyed || !isTellingDear() || !before?.isTold) return;
  decisions.set(window, { ...before, isTold: false });
  window.setClickThrough(true);
}

/** A desktop can only hand a window the mouse or keep it away; where it belongs changes as the cursor moves. */
export function giveMouse(window: DesktopWindow, clock = clockOf(window), cursor?: Point): void {
  if (!clock) return;
  if (!isInSight(window)) {
    stopTelling(window);
    return;
  }
  const before = decisions.get(window);
  const { mouseRects } = clock;
  const takesAll = clock.isCaptured || clock.panel !== null || isOffDesk(window);
  const bounds = window.getBounds();
  const { x, y } = cursor ?? platform().screens.cursor();
  const isUnderCursor = containsPoint(bounds, x, y);
  const letsPass = !takesAll && !wantMouse(interactiveRects(clock, bounds), x - bounds.x, y - bounds.y);
  const isTold = letsPass && (isUnderCursor || !isTellingDear());
  if (letsPass !== before?.letsPass || isTold !== before.isTold) window.setClickThrough(letsPass, { forward: isTold });
  if (isTold && !before?.isTold && isTellingDear()) tellOfRest(window, { x, y });
  decisions.set(window, { mouseRects, letsPass, isTold, isUnderCursor });
  if (!before || !letsPass || isUnderCursor) return;
  // Windows tells a page of the moves that pass its window, but not of the end of them. A cursor may also have come and
  // gone between two looks: then only what the page wants tells of it.
  if (before.isUnderCursor || before.mouseRects !== mouseRects) sendTo(window.page, 'emoji-pack-cursor-left');
}

/** The same, where the system or another program may have had its way with the window. */
export function giveMouseAnew(window: DesktopWindow, clock?: DeskClock): void {
  decisions.delete(window);
  giveMouse(window, clock);
}
