import type { Rect } from './channels/core';

/** A rectangle that others only look at. */
export type Area = Readonly<Rect>;

/** Of a record that holds more, such as an element's bounds. */
export const justRect = ({ x, y, width, height }: Area): Rect => ({ x, y, width, height });

export function validBounds(value: unknown): value is Rect {
  if (typeof value !== 'object' || value === null) return false;
  const { x, y, width, height } = value as Partial<Record<keyof Rect, unknown>>;
  return [x, y, width, height].every(Number.isFinite) && Number(width) > 0 && Number(height) > 0;
}

/** The largest rectangle of the inner one's shape that fits into the outer one, in its middle. */
export function containedRect(outer: Area, inner: Pick<Area, 'width' | 'height'>): Rect {
  const scale = Math.min(outer.width / inner.width, outer.height / inner.height);
  const [width, height] = [inner.width * scale, inner.height * scale];
  return { x: outer.x + (outer.width - width) / 2, y: outer.y + (outer.height - height) / 2, width, height };
}

export const rectDifference = (a: Area, b: Area): Rect => ({
  x: a.x - b.x,
  y: a.y - b.y,
  width: a.width - b.width,
  height: a.height - b.height,
});

export const isSameArea = (a: Area, b: Area): boolean =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

/** Rectangles that only touch don't overlap. */
export const areOverlapping = (a: Area, b: Area): boolean =>
  a.x < b.x + b.width && a.x + a.width > b.x && a.y < b.y + b.height && a.y + a.height > b.y;

export const containsArea = (outer: Area, { x, y, width, height }: Area): boolean =>
  x >= outer.x && y >= outer.y && x + width <= outer.x + outer.width && y + height <= outer.y + outer.height;

/** The left and upper edges belong to it, the others don't. */
export const containsPoint = ({ x: left, y: top, width, height }: Area, x: number, y: number): boolean =>
  x >= left && x < left + width && y >= top && y < top + height;

/** Limited to the range. In an empty one the lower end wins. */
export const clamp = (value: number, low: number, high: number): number => Math.max(low, Math.min(value, high));

/** The same in whole pixels. */
export const clampPixel = (value: number, low: number, high: number): number => Math.round(clamp(value, low, high));
