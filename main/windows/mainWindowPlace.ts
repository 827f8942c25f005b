import { type Area, containsPoint } from '../../shared/rectangles';
import { type DesktopWindow, platform, type WindowOptions } from '../platform/platform';
import { fittedSize, keepFitting } from './fitToDisplay';

const SIZE = { width: 1300, height: 800, minWidth: 1024, minHeight: 630, hasFixedShape: true };

interface Place {
  readonly bounds: Area;
  /** The size that it has where there is room. */
  readonly size: Pick<Area, 'width' | 'height'>;
}

/** Where the user has closed the window last. Each start of the program begins in the middle. */
let left: Place | null = null;

type PlaceOptions = Pick<WindowOptions, 'x' | 'y' | 'width' | 'height' | 'minWidth' | 'minHeight'>;

/** Where it was, as long as its upper edge can be taken hold of there; in the middle otherwise. */
export function mainWindowPlace(): PlaceOptions {
  const { screens } = platform();
  const own = { ...SIZE, ...left?.size };
  if (left) {
    const { x, y, width } = left.bounds;
    const { workArea } = screens.matching(left.bounds);
    if (containsPoint(workArea, x + width / 2, y)) return { ...fittedSize(own, workArea), x, y };
  }
  return fittedSize(own, screens.primary().workArea);
}

/** To be called when the window has been made. */
export function keepMainWindowPlace(window: DesktopWindow): void {
  const ownSize = keepFitting(window, { ...SIZE, ...left?.size });
  window.on('close', () => {
    const { isMinimized, isMaximized, isFullScreen } = window;
    if (!isMinimized && !isMaximized && !isFullScreen) left = { bounds: window.getBounds(), size: ownSize() };
  });
}
