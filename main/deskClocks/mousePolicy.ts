import { type Area, containsPoint } from '../../shared/rectangles';
import { type DesktopWindow, type Point, platform, type Unsubscribe } from '../platform/platform';
import { followCursor, isCursorAlwaysTold } from '../windows/followCursor';
import { changeClock } from './changeClock';
import { clockOf, deskClocks } from './deskClock';
import { giveMouse, giveMouseAnew } from './mouse/giveMouse';
import { sanitizeInteractiveRects } from './mouse/interactiveRects';
import { isInSight } from './mouse/isInSight';

/** macOS tells no page of a cursor that passes while another window of ours has the keyboard. */
function tellOfPassing(window: DesktopWindow, { x, y }: Point): void {
  const { identity, windows } = platform();
  if (identity.system !== 'darwin' || !clockOf(window)?.preferences.clickThrough) return;
  const bounds = window.getBounds();
  if (!containsPoint(bounds, x, y) || [null, window].includes(windows.focused())) return;
  window.page.passCursor({ x: x - bounds.x, y: y - bounds.y });
}

/** Follows a new clock window until it closes. */
export function attachImageMousePolicy(window: DesktopWindow): void {
  const { page } = window;
  /** Set while the window can be seen, where that helps. */
  let stopFollowing: Unsubscribe | null = null;
  const follow = () => {
    if (isInSight(window) && isCursorAlwaysTold()) {
      stopFollowing ??= followCursor((cursor) => {
        giveMouse(window, undefined, cursor);
        tellOfPassing(window, cursor);
      });
      return;
    }
    stopFollowing?.();
    stopFollowing = null;
  };

  const startAnew = (mouseRects: readonly Area[] | null) => {
    changeClock(window, { mouseRects, isCaptured: false });
    giveMouseAnew(window);
  };

  // The cursor may rest while the window comes to it.
  for (const event of ['focus', 'show', 'restore', 'move', 'resize', 'hide', 'minimize'] as const) {
    window.on(event, () => {
      follow();
      giveMouse(window);
    });
  }
  page.on('navigation-started', () => startAnew(null));
  // Nothing is left to see, and nothing that could take a click.
  page.on('gone', () => startAnew([]));
  window.on('closed', () => stopFollowing?.());
  follow();
  giveMouse(window);
}

export const updateImageMouseRects = (window: DesktopWindow, rects: unknown): void =>
  changeClock(window, { mouseRects: rects === null ? null : sanitizeInteractiveRects(rects) });

/** Another program may have had its way with the windows meanwhile. */
export function refreshImageMousePolicy(): void {
  for (const window of deskClocks.keys()) giveMouseAnew(window);
}
