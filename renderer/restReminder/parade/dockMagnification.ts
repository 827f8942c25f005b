export interface DockIcon {
  readonly scale: number;
  /** Pixels, to the right. */
  readonly shift: number;
}

export interface DockMagnification {
  readonly icons: readonly DockIcon[];
  /** The icon nearest to the pointer. */
  readonly activeIndex: number;
}

/** How far the magnification reaches, in icons. */
const REACH = 2.5;
/** Half of what the icon under the pointer gains. */
const GAIN = 0.4;

/** How much larger an icon is drawn whose centre lies `distance` from the pointer. */
export function dockScale(distance: number, width: number): number {
  const reach = REACH * width;
  const away = Math.abs(distance);
  return away < reach ? 1 + GAIN * (1 + Math.cos((Math.PI * away) / reach)) : 1;
}

/** What the larger icons between here and the pointer push this one away; the integral of their gain. */
function push(away: number, width: number): number {
  const reach = REACH * width;
  if (away >= reach) return width;
  return GAIN * (away + (reach / Math.PI) * Math.sin((Math.PI * away) / reach));
}

/** A row of icons that swell around `x` and make room for each other. */
export function dockMagnification(
  centres: readonly number[],
  x: number,
  width: number,
  spacing: number,
): DockMagnification {
  const distances = centres.map((centre) => centre - x);
  const away = distances.map(Math.abs);
  return {
    icons: distances.map((distance) => ({
      scale: dockScale(distance, width),
      shift: Math.sign(distance) * (width / spacing) * push(Math.abs(distance), width),
    })),
    activeIndex: away.indexOf(Math.min(...away)),
  };
}
