import type { Rectangle } from './platform';

/** Desktops know whole pixels only. Edges are rounded, so that what touches goes on touching. */
export function wholePixels({ x, y, width, height }: Rectangle): Rectangle {
  const left = Math.round(x);
  const top = Math.round(y);
  return { x: left, y: top, width: Math.round(x + width) - left, height: Math.round(y + height) - top };
}
