import { clockContentRect, clockFace } from '../../../shared/faceGeometry';
import { type Area, areOverlapping, containsPoint } from '../../../shared/rectangles';
import { sendTo } from '../../core/messages';
import { type DesktopWindow, type Point, platform } from '../../platform/platform';
import { clockOf, type DeskClock } from '../deskClock';
import { isOffDesk } from '../fullScreen/fullScreenState';
import { clocksAbove } from './clocksAbove';
import { isInSight } from './isInSight';

/** What the desktop was told last, and what held then. */
interface Decision extends Pick<DeskClock, 'mouseRects'> {
  readonly letsPass: boolean;
  readonly isCovered: boolean;
  readonly isPointedAt: boolean;
}

const decisions = new WeakMap<DesktopWindow, Decision>();

/** In the window: where its page wants the mouse, or what is right until it has said so. */
function interactiveRects({ mouseRects, preferences, edge }: DeskClock, { width, height }: Area): readonly Area[] {
  return mouseRects ?? (preferences.clickThrough ? [] : [clockContentRect(width, height, edge)]);
}

function takesMouseAt({ x, y }: Point, clock: DeskClock, bounds: Area): boolean {
  if (clock.isCaptured) return true;
  if (clock.panel) return containsPoint(bounds, x, y);
  return interactiveRects(clock, bounds).some((rect) => containsPoint(rect, x - bounds.x, y - bounds.y));
}

/**
 * Whether the cursor belongs to a clock above, or would on its way into this one: of all clocks that lie over each other
 * only the topmost is to hear of it.
 */
function isCoveredAt(cursor: Point, window: DesktopWindow, bounds: Area, letsPass: boolean): boolean {
  const isUnderCursor = containsPoint(bounds, cursor.x, cursor.y);
  return clocksAbove(window).some(([above, clock]) => {
    const boundsAbove = above.getBounds();
    const face = clockFace(boundsAbove, clock.edge);
    if (!isUnderCursor) return areOverlapping(face, bounds);
    // What clicks pass through, they reach the clock below, and so do the moves.
    return takesMouseAt(cursor, clock, boundsAbove) || (letsPass && containsPoint(face, cursor.x, cursor.y));
  });
}

/** A desktop can only hand a window the mouse or keep it away; where it belongs changes as the cursor moves. */
export function giveMouse(window: DesktopWindow, clock = clockOf(window), cursor?: Point): void {
  if (!clock || !isInSight(window)) return;
  const before = decisions.get(window);
  const { mouseRects } = clock;
  const takesAll = clock.isCaptured || clock.panel !== null || isOffDesk(window);
  const bounds = window.getBounds();
  const at = cursor ?? platform().screens.cursor();
  const letsPass = !takesAll && !takesMouseAt(at, clock, bounds);
  const isCovered = !takesAll && isCoveredAt(at, window, bounds, letsPass);
  const isPointedAt = !isCovered && containsPoint(bounds, at.x, at.y);
  if (letsPass !== before?.letsPass || (letsPass && isCovered !== before.isCovered)) {
    window.setClickThrough(letsPass, { forward: !isCovered });
  }
  decisions.set(window, { mouseRects, letsPass, isCovered, isPointedAt });
  if (!before || takesAll || isPointedAt) return;
  // Windows tells a page of the moves that pass its window, but not of the end of them. A cursor may also have come and
  // gone between two looks: then only what the page wants tells of it.
  if (before.isPointedAt || before.mouseRects !== mouseRects) sendTo(window.page, 'emoji-pack-cursor-left');
}

/** The same, where the system or another program may have had its way with the window. */
export function giveMouseAnew(window: DesktopWindow, clock?: DeskClock): void {
  decisions.delete(window);
  giveMouse(window, clock);
}
