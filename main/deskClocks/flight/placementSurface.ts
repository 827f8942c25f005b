import type { Area } from '../../../shared/rectangles';
import type { DesktopWindow } from '../../platform/platform';
import { createSheet } from '../../windows/createSheet';

/** A sheet of nothing over the work area, for a picture to fly across. Neither clicks nor keys notice it. */
export function createPlacementSurface(work: Area): DesktopWindow {
  const surface = createSheet(work);
  try {
    surface.setClickThrough(true);
    // Where clocks are: the picture would slip under those that stand around its landing place.
    surface.setAlwaysOnTop(true, 'screen-saver');
    return surface;
  } catch (error) {
    surface.destroy();
    throw error;
  }
}
