import type { DesktopWindow, PageContents } from '../../platform/platform';
import { imageWindowFor } from '../../windows/windowState';
import { clockOf, type FullScreenState } from '../deskClock';

export const fullScreenStateOf = (window: DesktopWindow): FullScreenState =>
  clockOf(window)?.fullScreen ?? { target: null, isReached: window.isFullScreen };

/** True also on the way there. */
export const isImageWindowFullscreen = (window: DesktopWindow): boolean =>
  fullScreenStateOf(window).target ?? window.isFullScreen;

/** In full screen, or on the way there or back: the window's bounds say nothing of the face. */
export const isOffDesk = (window: DesktopWindow): boolean =>
  isImageWindowFullscreen(window) || window.isFullScreen || fullScreenStateOf(window).isReached;

/** The clock window that shows the page, if it stands on the desktop. */
export function clockOnDesk(page: PageContents): DesktopWindow | null {
  const window = imageWindowFor(page);
  return window && !isOffDesk(window) ? window : null;
}
