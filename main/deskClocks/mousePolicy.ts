import { clockContentRect } from '../../shared/faceGeometry';
import { type Area, containsPoint } from '../../shared/rectangles';
import { type DesktopWindow, type Point, platform, type Unsubscribe } from '../platform/platform';
import { toolbarEdgeOf } from './clockLayout';
import { isOffDesk } from './fullScreen/fullScreenState';
import { followCursor } from './mouse/cursorWatch';
import { sanitizeInteractiveRects } from './mouse/interactiveRects';
import { panelSessions } from './panel/panelSessions';

/** A desktop can only hand a window the mouse or keep it away; where it belongs changes as the cursor moves. */
interface ClockMouse {
  readonly window: DesktopWindow;
  /** Where the page wants the mouse; null until it has said so. */
  rects: readonly Area[] | null;
  /** During a gesture. */
  isCaptured: boolean;
  /** What the window does now; null: it has to be told anew. */
  letsPass: boolean | null;
  /** Set while the window can be seen. */
  stopFollowing: Unsubscribe | null;
}

/** By the page's id. */
const clocks = new Map<number, ClockMouse>();

const isInSight = ({ window }: ClockMouse): boolean => !window.isDestroyed && window.isVisible && !window.isMinimized;

function isOnClock({ window, rects }: ClockMouse, cursor: Point): boolean {
  const { x, y, width, height } = window.getBounds();
  const interactive = rects ?? [clockContentRect(width, height, toolbarEdgeOf(window))];
  return interactive.some((rect) => containsPoint(rect, cursor.x - x, cursor.y - y));
}

function decide(clock: ClockMouse, cursor = platform().screens.cursor()): void {
  if (!isInSight(clock)) return;
  const { window, isCaptured } = clock;
  const takesAll = isCaptured || panelSessions.has(window.id) || isOffDesk(window);
  const letsPass = !takesAll && !isOnClock(clock, cursor);
  if (letsPass === clock.letsPass) return;
  window.setClickThrough(letsPass, { forward: true });
  clock.letsPass = letsPass;
}

function follow(clock: ClockMouse): void {
  if (isInSight(clock)) {
    clock.stopFollowing ??= followCursor((cursor) => decide(clock, cursor));
    return;
  }
  clock.stopFollowing?.();
  clock.stopFollowing = null;
}

/** Follows a new clock window until it closes. */
export function attachImageMousePolicy(window: DesktopWindow): void {
  const { page } = window;
  const clock: ClockMouse = { window, rects: null, isCaptured: false, letsPass: null, stopFollowing: null };
  clocks.set(page.id, clock);

  // The cursor may rest while the window comes to it.
  for (const event of ['focus', 'show', 'restore', 'move', 'resize', 'hide', 'minimize'] as const) {
    window.on(event, () => {
      follow(clock);
      decide(clock);
    });
  }
  const startAnew = (rects: readonly Area[] | null) => {
    Object.assign(clock, { rects, isCaptured: false, letsPass: null });
    decide(clock);
  };
  page.on('navigation-started', () => startAnew(null));
  // Nothing is left to see, and nothing that could take a click.
  page.on('gone', () => startAnew([]));
  window.on('closed', () => {
    clocks.delete(page.id);
    clock.stopFollowing?.();
  });
  follow(clock);
  decide(clock);
}

export function updateImageMouseRects(pageId: number, rects: unknown): void {
  const clock = clocks.get(pageId);
  if (!clock) return;
  clock.rects = rects === null ? null : sanitizeInteractiveRects(rects);
  decide(clock);
}

export function setImageMouseCapture(pageId: number, isCaptured: boolean): void {
  const clock = clocks.get(pageId);
  if (!clock) return;
  clock.isCaptured = isCaptured;
  decide(clock);
}

export const isImageMouseCaptured = (pageId: number): boolean => clocks.get(pageId)?.isCaptured ?? false;

/** False when the page belongs to no clock window. */
export function refreshImageWindowMousePolicy(pageId: number): boolean {
  const clock = clocks.get(pageId);
  if (!clock) return false;
  clock.letsPass = null;
  decide(clock);
  return true;
}

/** Another program may have had its way with the windows meanwhile. */
export function refreshImageMousePolicy(): void {
  for (const pageId of clocks.keys()) refreshImageWindowMousePolicy(pageId);
}
