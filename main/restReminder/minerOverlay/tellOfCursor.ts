import { type DesktopWindow, platform, type Unsubscribe } from '../../platform/platform';
import { followCursor } from '../../windows/followCursor';

/**
 * Nobody could press what floats in a page that hears of no cursor: Linux tells none that it passes, and macOS none while
 * another window of ours has the keyboard.
 */
export function tellOfCursor(window: DesktopWindow): Unsubscribe {
  if (platform().identity.system === 'win32') return () => {};
  return followCursor((cursor) => {
    const { x, y } = window.getBounds();
    window.page.passCursor({ x: cursor.x - x, y: cursor.y - y });
  });
}
