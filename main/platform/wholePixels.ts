import type { Rectangle } from './platform';

/** Not −0, which the engine takes for a fraction and refuses. */
const rounded = (length: number): number => Math.round(length) + 0;

/** Desktops know whole pixels only. Edges are rounded, so that what touches goes on touching. */
export function wholePixels({ x, y, width, height }: Rectangle): Rectangle {
  const left = rounded(x);
  const top = rounded(y);
  return { x: left, y: top, width: rounded(x + width) - left, height: rounded(y + height) - top };
}
