import type { ResizeHandle } from '../../shared/channels';
import { CLOCK_WINDOW_SIZES, isClockWindowSize } from '../../shared/clockSizes';
import {
  clockContentRect,
  clockFace,
  maxClockEdge,
  presetClockBounds,
  resizeClockBounds,
} from '../../shared/faceGeometry';
import { containsPoint } from '../../shared/rectangles';
import { log } from '../core/log';
import { listen } from '../core/messages';
import { type DesktopWindow, type PageContents, platform } from '../platform/platform';
import { imageWindowFor } from '../windows/windowState';
import { faceDisplay, toolbarEdgeOf } from './clockLayout';
import { clockOnDesk } from './fullScreen/fullScreenState';
import { continueGesture, endGesture, startGesture } from './gestures/gesture';
import { moveClock } from './gestures/settle';
import { giveMouseAnew } from './mouse/giveMouse';
import { updateImageMouseRects } from './mousePolicy';

const HANDLES: readonly unknown[] = ['n', 's', 'e', 'w', 'ne', 'nw', 'se', 'sw'] satisfies ResizeHandle[];

const isResizeHandle = (value: unknown): value is ResizeHandle => HANDLES.includes(value);

const workAreaOf = (window: DesktopWindow) =>
  faceDisplay(clockFace(window.getBounds(), toolbarEdgeOf(window))).workArea;

function startDrag(page: PageContents): void {
  const window = clockOnDesk(page);
  if (!window) return;
  const start = window.getBounds();
  const from = platform().screens.cursor();
  const face = clockContentRect(start.width, start.height, toolbarEdgeOf(window));
  if (!containsPoint(face, from.x - start.x, from.y - start.y)) return;
  startGesture('drag', window, ({ x, y }) => ({ ...start, x: start.x + x - from.x, y: start.y + y - from.y }));
}

function startResize(page: PageContents, handle: unknown): void {
  const window = clockOnDesk(page);
  if (!window || !isResizeHandle(handle)) return;
  const start = window.getBounds();
  const from = platform().screens.cursor();
  const maxEdge = maxClockEdge(workAreaOf(window));
  startGesture('resize', window, ({ x, y }) => resizeClockBounds(start, handle, x - from.x, y - from.y, maxEdge));
}

function takePresetSize(page: PageContents, size: unknown): void {
  const window = clockOnDesk(page);
  if (!window || !isClockWindowSize(size)) return;
  try {
    const bounds = window.getBounds();
    const workArea = workAreaOf(window);
    moveClock(window, presetClockBounds(bounds, CLOCK_WINDOW_SIZES[size], workArea, toolbarEdgeOf(window)));
  } catch (error) {
    log.warn('Failed to resize image window to a preset:', error);
  }
}

/** How a page moves its window, and where it wants the mouse. */
export function registerMouseIpc(): void {
  listen('emoji-pack-window-drag-start', ({ page }) => startDrag(page));
  listen('emoji-pack-window-drag-move', ({ page }) => continueGesture('drag', page));
  listen('emoji-pack-window-drag-end', ({ page }) => endGesture('drag', page));
  listen('emoji-pack-update-interactive-rects', ({ page }, rects) => {
    const window = imageWindowFor(page);
    if (window) updateImageMouseRects(window, rects);
  });
  listen('emoji-pack-set-ignore-mouse-events', ({ page }, ignore, forward) => {
    const clock = imageWindowFor(page);
    // Where a clock takes the mouse isn't its page's to say.
    if (clock) giveMouseAnew(clock);
    else if (typeof ignore === 'boolean') {
      platform()
        .windows.byPage(page)
        ?.setClickThrough(ignore, { forward: forward !== false });
    }
  });
}

export function registerWindowResizeIpc(): void {
  listen('emoji-pack-window-resize-start', ({ page }, handle) => startResize(page, handle));
  listen('emoji-pack-window-resize-move', ({ page }) => continueGesture('resize', page));
  listen('emoji-pack-window-resize-end', ({ page }) => endGesture('resize', page));
  listen('emoji-pack-window-set-size', ({ page }, size) => takePresetSize(page, size));
}
