type Box = Pick<DOMRect, 'left' | 'top' | 'width' | 'height'>;

export interface Flip {
  readonly x: number;
  readonly y: number;
  readonly scaleX: number;
  readonly scaleY: number;
}

/** What puts a box that now lies at `to` back on `from`. */
export const inverseFlip = (from: Box, to: Box): Flip => ({
  x: from.left - to.left,
  y: from.top - to.top,
  scaleX: to.width === 0 ? 1 : from.width / to.width,
  scaleY: to.height === 0 ? 1 : from.height / to.height,
});
