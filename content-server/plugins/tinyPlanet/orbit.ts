import { at } from '../kit/shapes';

export const CENTRE = 240;
export const GROUND = 77;
/** Above the highest roof, and with what flies there still within the picture at every quarter. */
export const ORBIT = 202;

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
