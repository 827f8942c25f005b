import type { Area } from '../../shared/rectangles';
import { type DesktopWindow, platform, type WindowOptions } from '../platform/platform';
import { bareWindow } from './bareWindow';

/** A hidden sheet of nothing for pictures to move on, which nobody can take hold of. */
export function createSheet(bounds: Area, options: Partial<WindowOptions> = {}): DesktopWindow {
  const window = platform().windows.create({
    ...bareWindow(bounds),
    roundedCorners: false,
    focusable: false,
    movable: false,
    minimizable: false,
    maximizable: false,
    fullScreenable: false,
    inTaskbar: false,
    keepsPaceInBackground: true,
    ...options,
  });
  // A new window is no larger than the taskbar allows, and has the wrong size on a display of another scale.
  window.setBounds(bounds);
  return window;
}
