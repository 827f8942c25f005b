import { type Area, clampPixel } from '../../shared/rectangles';
import { type DesktopWindow, platform, type WindowOptions } from '../platform/platform';

type Size = Pick<Area, 'width' | 'height'>;
type WindowSize = Size & Required<Pick<WindowOptions, 'minWidth' | 'minHeight'>>;

interface OwnSize extends WindowSize {
  /** Its width and height only change together. */
  readonly hasFixedShape: boolean;
}

/** A system that takes the window to another display moves it more than once, and so does the user. */
const REST_MS = 300;
/** On scales like 125 % the system gives back other sizes than it got. */
const ROUNDING = 2;

const isSameSize = (a: Size, b: Size): boolean =>
  Math.abs(a.width - b.width) <= ROUNDING && Math.abs(a.height - b.height) <= ROUNDING;

/** The size and the least size on such a work area: no larger than that. */
export function fittedSize(own: OwnSize, workArea: Size): WindowSize {
  const [across, down] = [Math.min(1, workArea.width / own.width), Math.min(1, workArea.height / own.height)];
  const both = Math.min(across, down);
  const width = Math.floor(own.width * (own.hasFixedShape ? both : across));
  const height = Math.floor(own.height * (own.hasFixedShape ? both : down));
  return { width, height, minWidth: Math.min(own.minWidth, width), minHeight: Math.min(own.minHeight, height) };
}

/**
 * Keeps the window no larger than the display that it is on. Where there is room it has its own size again: the returned
 * function tells which that is.
 */
export function keepFitting(window: DesktopWindow, own: OwnSize): () => Size {
  const { screens } = platform();
  /** The size that the window would have, as long as it has the one that it got instead. */
  let shrunk: { readonly from: Size; readonly to: Size } = { from: own, to: window.getBounds() };

  function ownSize({ width, height }: Size): Size {
    return isSameSize({ width, height }, shrunk.to) ? shrunk.from : { width, height };
  }

  function fit(): void {
    if (window.isDestroyed || window.isMinimized || window.isMaximized || window.isFullScreen) return;
    const bounds = window.getBounds();
    const { workArea } = screens.matching(bounds);
    const { width, height } = ownSize(bounds);
    const fitted = fittedSize({ ...own, width, height }, workArea);
    shrunk = { from: { width, height }, to: fitted };
    window.setMinimumSize(fitted.minWidth, fitted.minHeight);
    if (isSameSize(fitted, bounds)) return;
    window.setBounds({
      x: clampPixel(bounds.x, workArea.x, workArea.x + workArea.width - fitted.width),
      y: clampPixel(bounds.y, workArea.y, workArea.y + workArea.height - fitted.height),
      width: fitted.width,
      height: fitted.height,
    });
  }

  let timer: NodeJS.Timeout | undefined;
  const fitSoon = () => {
    clearTimeout(timer);
    timer = setTimeout(fit, REST_MS);
  };
  for (const event of ['move', 'resize', 'restore'] as const) window.on(event, fitSoon);
  const stopWatching = [screens.on('display-changed', fitSoon), screens.on('display-removed', fitSoon)];
  window.on('closed', () => {
    clearTimeout(timer);
    for (const stop of stopWatching) stop();
  });
  return () => ownSize(window.getBounds());
}
