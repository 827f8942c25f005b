/** The stage is drawn in units of its own and scaled into the window. */
interface StageSurface {
  readonly left: number;
  readonly top: number;
  /** Window pixels a stage unit. */
  readonly scale: number;
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

function measure(surface: HTMLElement): StageSurface {
  const { left, top, width } = surface.getBoundingClientRect();
  return { left, top, scale: width / surface.offsetWidth || 1 };
}

/** Gives the stage point of a point in the window. */
export function stagePoints(surface: HTMLElement): (x: number, y: number) => Point {
  const { left, top, scale } = measure(surface);
  return (x, y) => ({ x: (x - left) / scale, y: (y - top) / scale });
}

export function windowPoint(surface: HTMLElement, { x, y }: Point): Point {
  const { left, top, scale } = measure(surface);
  return { x: left + x * scale, y: top + y * scale };
}
