import type { Point, WindowOptions } from '../../platform';

/** What the system draws around or over a page. */
export interface WindowParts {
  /** Height of the bar above the page, 0 where the page fills the window. */
  readonly titleBar: number;
  /** macOS: place of the close, minimise and zoom buttons. */
  readonly trafficLights: Point | null;
  /** Windows and Linux: height of the caption buttons at the upper right. */
  readonly captionButtons: number;
}

const TITLE_BAR: Readonly<Record<string, number>> = { darwin: 28, win32: 32 };
const LINUX_TITLE_BAR = 38;

export function windowParts(system: string, options: WindowOptions, areButtonsVisible = true): WindowParts {
  const style = options.titleBar ?? 'normal';
  const isFramed = options.frame !== false && style === 'normal';
  const titleBar = isFramed ? (TITLE_BAR[system] ?? LINUX_TITLE_BAR) : 0;
  if (system === 'darwin') {
    const hasButtons = areButtonsVisible && (isFramed || style !== 'normal');
    return {
      titleBar,
      trafficLights: hasButtons ? (options.buttonPosition ?? { x: 9, y: 8 }) : null,
      captionButtons: 0,
    };
  }
  // On Linux there are none over a transparent window.
  const hasOverlay = style === 'hidden' && !(system === 'linux' && options.transparent);
  const overlay = hasOverlay ? (options.captionOverlay?.height ?? 0) : 0;
  return { titleBar, trafficLights: null, captionButtons: isFramed ? titleBar : overlay };
}
