/*
 * Picks bulb colours in a repeating row and draws the glow around a lamp.
 */
import { clear } from './colour';
import { dot, outward } from './materials';

const BULBS = ['#ff4d4d', '#ffd23f', '#4ddb7a', '#4db8ff', '#ff8ae0'] as const;

export const bulbOf = (index: number): string => BULBS[index % BULBS.length] ?? BULBS[0];

/** The light around a lamp; `power` is 1 at its middle. */
export function glow(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  reach: number,
  colour: string,
  power: number,
): void {
  // Opacity falls from `power` to 35% of it halfway and to 0 at `reach`, so the disc shows no
  // edge.
  const light = outward(ctx, x, y, reach, clear(colour, power), clear(colour, power * 0.35), clear(colour, 0));
  dot(ctx, x, y, light, reach);
}
