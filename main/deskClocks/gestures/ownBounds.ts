import type { Area } from '../../../shared/rectangles';
import type { DesktopWindow } from '../../platform/platform';

/** Where the program has last put each clock's window. Whatever stands elsewhere was moved by the system. */
const ownBounds = new WeakMap<DesktopWindow, Area>();

export const ownBoundsOf = (window: DesktopWindow): Area | undefined => ownBounds.get(window);

/** To be called when the window stands where the program wants it. */
export const recordOwnBounds = (window: DesktopWindow): void => void ownBounds.set(window, window.getBounds());
