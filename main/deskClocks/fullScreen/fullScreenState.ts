import type { DesktopWindow, PageContents } from '../../platform/platform';
import { imageWindowFor } from '../../windows/windowState';

export interface FullScreenState {
  /** Where the last request leads, also when it has been met; null on the desktop. */
  readonly target: boolean | null;
  /** Whether the window arrived in full screen and hasn't left it. */
  readonly isReached: boolean;
}

const states = new WeakMap<DesktopWindow, FullScreenState>();

export const fullScreenStateOf = (window: DesktopWindow): FullScreenState =>
  states.get(window) ?? { target: null, isReached: window.isFullScreen };

export const recordFullScreenState = (window: DesktopWindow, state: FullScreenState): void =>
  void states.set(window, state);

export const forgetFullScreenState = (window: DesktopWindow): boolean => states.delete(window);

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
