import type { DesktopWindow } from '../platform/platform';

export interface ClockFullScreen {
  /** True also while the window is on its way there. */
  isImageWindowFullscreen(window: DesktopWindow): boolean;
  toggleImageWindowFullscreen(window: DesktopWindow): void;
}

let clocks: ClockFullScreen = { isImageWindowFullscreen: () => false, toggleImageWindowFullscreen: () => {} };

/** The desk clocks say at start-up how their windows go full screen; the menu, the tray and the main window use it. */
export function provideClockFullScreen(provided: ClockFullScreen): void {
  clocks = provided;
}

export const isImageWindowFullscreen = (window: DesktopWindow): boolean => clocks.isImageWindowFullscreen(window);

export const toggleImageWindowFullscreen = (window: DesktopWindow): void => clocks.toggleImageWindowFullscreen(window);
