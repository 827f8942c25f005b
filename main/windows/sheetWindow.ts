import type { Area } from '../../shared/rectangles';
import type { WindowOptions } from '../platform/platform';
import { bareWindow } from './bareWindow';

/** A sheet of nothing for pictures to move on, which nobody can take hold of. */
export const sheetWindow = (bounds: Area): WindowOptions => ({
  ...bareWindow(bounds),
  roundedCorners: false,
  focusable: false,
  movable: false,
  minimizable: false,
  maximizable: false,
  fullScreenable: false,
  inTaskbar: false,
  keepsPaceInBackground: true,
});
