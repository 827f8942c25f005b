import type { Area } from '../../shared/rectangles';
import { type DesktopWindow, platform, type WindowOptions } from '../platform/platform';
import { bareWindow } from './bareWindow';

/** A hidden sheet of nothing for pictures to move on, which nobody can take hold of. */
export const createSheet = (bounds: Area, options: Partial<WindowOptions> = {}): DesktopWindow =>
  platform().windows.create({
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
