import { at } from '../kit/shapes';

export const CENTRE = 240;
export const GROUND = 94;
/** Where the minutes are marked. */
export const ORBIT = 204;
/** Where the flyer's middle is: low enough that all of it is over the sky. */
export const FLIGHT = 188;

/** Paints with its own zero at a height over the planet's middle, and the sky up. */
export function around(
  ctx: CanvasRenderingContext2D,
  angle: number,
  radius: number,
  paint: () => void,
  size = 1,
): void {
  at(ctx, CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius, paint, angle, size);
}
