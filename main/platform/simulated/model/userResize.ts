import type { Point, Rectangle } from '../../platform';

export type Edge = 'n' | 's' | 'e' | 'w' | 'ne' | 'nw' | 'se' | 'sw';

export interface ResizeLimits {
  readonly minWidth: number;
  readonly minHeight: number;
  /** Width to height; 0 leaves the shape free. */
  readonly aspectRatio: number;
}

/** Bounds of a window whose edge or corner the user has pulled by `delta`; the opposite side stays. */
export function resizedBounds(start: Rectangle, edge: Edge, delta: Point, limits: ResizeLimits): Rectangle {
  const pullsLeft = edge.includes('w');
  const pullsTop = edge.includes('n');
  const isVertical = edge === 'n' || edge === 's';
  const ratio = limits.aspectRatio;
  const minWidth = Math.max(limits.minWidth, 1, ratio > 0 ? limits.minHeight * ratio : 0);
  const minHeight = Math.max(limits.minHeight, 1);

  let width = start.width + (isVertical ? 0 : pullsLeft ? -delta.x : delta.x);
  let height = start.height + (edge === 'e' || edge === 'w' ? 0 : pullsTop ? -delta.y : delta.y);
  if (ratio > 0) {
    width = Math.max(minWidth, isVertical ? height * ratio : width);
    height = width / ratio;
  }
  width = Math.round(Math.max(minWidth, width));
  height = Math.round(Math.max(minHeight, height));
  return {
    x: pullsLeft ? start.x + start.width - width : start.x,
    y: pullsTop ? start.y + start.height - height : start.y,
    width,
    height,
  };
}
