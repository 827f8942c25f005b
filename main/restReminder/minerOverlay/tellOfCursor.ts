import { type DesktopWindow, platform, type Unsubscribe } from '../../platform/platform';
import { followCursor } from '../../windows/followCursor';

/** Linux tells no page of a cursor that passes its window: nobody could press what floats in there. */
export function tellOfCursor(window: DesktopWindow): Unsubscribe {
  if (platform().identity.system !== 'linux') return () => {};
  return followCursor((cursor) => {
    const { x, y } = window.getBounds();
    window.page.passCursor({ x: cursor.x - x, y: cursor.y - y });
  });
}
