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
}

/** By the page's id. */
const clocks = new Map<number, ClockMouse>();
let stopFollowing: Unsubscribe | null = null;

function isOnClock({ window, rects }: ClockMouse, cursor: Point): boolean {
  const { x, y, width, height } = window.getBounds();
  const interactive = rects ?? [clockContentRect(width, height, toolbarEdgeOf(window))];
  return interactive.some((rect) => containsPoint(rect, cursor.x - x, cursor.y - y));
}

function decide(clock: ClockMouse, cursor = platform().screens.cursor()): void {
  const { window, isCaptured } = clock;
  if (window.isDestroyed || !window.isVisible || window.isMinimized) return;
  const takesAll = isCaptured || panelSessions.has(window.id) || isOffDesk(window);
  const letsPass = !takesAll && !isOnClock(clock, cursor);
  if (letsPass === clock.letsPass) return;
  window.setClickThrough(letsPass, { forward: true });
  clock.letsPass = letsPass;
}

/** Follows a new clock window until it closes. */
export function attachImageMousePolicy(window: DesktopWindow): void {
  const { page } = window;
  const clock: ClockMouse = { window, rects: null, isCaptured: false, letsPass: null };
  clocks.set(page.id, clock);
  stopFollowing ??= followCursor((cursor) => {
    for (const each of clocks.values()) decide(each, cursor);
  });

  // The cursor may rest while the window comes to it.
  for (const event of ['focus', 'show', 'restore', 'move', 'resize'] as const) window.on(event, () => decide(clock));
  const startAnew = (rects: readonly Area[] | null) => {
    Object.assign(clock, { rects, isCaptured: false, letsPass: null });
    decide(clock);
  };
  page.on('navigation-started', () => startAnew(null));
  // Nothing is left to see, and nothing that could take a click.
  page.on('gone', () => startAnew([]));
  window.on('closed', () => {
    clocks.delete(page.id);
    if (clocks.size > 0) return;
    stopFollowing?.();
    stopFollowing = null;
  });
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
