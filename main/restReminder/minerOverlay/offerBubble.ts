import { type DesktopWindow, platform, type Rectangle, type Unsubscribe } from '../../platform/platform';
import { followCursor } from '../../windows/followCursor';

/** Gives a window the mouse at the bubble of a miner who looks in: elsewhere it belongs to whatever lies below. */
export interface BubbleOffer {
  /** The page hears that the cursor has come to the bubble, or left it. */
  reach(isThere: boolean): void;
  /** The parts of the window in which there is something to see. */
  showWithin(areas: readonly Rectangle[]): void;
  end(): void;
}

/** Linux tells nobody of a cursor that passes: there the window is no larger than what it shows, and keeps the mouse. */
const offerByShape = (window: DesktopWindow): BubbleOffer => ({
  reach() {},
  showWithin(areas) {
    window.setShape(areas);
    window.setClickThrough(areas.length === 0);
  },
  end() {
    if (!window.isDestroyed) window.setShape(null);
  },
});

/**
 * macOS itself tells a page nothing while another window of ours has the keyboard. Windows lets every move of the mouse
 * wait for this process then, and stops for good once that was busy for too long.
 */
const tellOfCursor = (window: DesktopWindow): Unsubscribe =>
  followCursor((cursor) => {
    const { x, y } = window.getBounds();
    window.page.passCursor({ x: cursor.x - x, y: cursor.y - y });
  });

const offerByCursor = (window: DesktopWindow): BubbleOffer => ({
  reach: (isThere) => window.setClickThrough(!isThere),
  showWithin() {},
  end: tellOfCursor(window),
});

export const offerBubble = (window: DesktopWindow): BubbleOffer =>
  platform().identity.system === 'linux' ? offerByShape(window) : offerByCursor(window);
