import { disc } from '../kit/shapes';

export type Ctx = CanvasRenderingContext2D;
export type Side = 'left' | 'right';

/** The house stands with its corner towards us; its walls run back to either side. */
export const CORNER = { x: 240, y: 316 };
export const WALL = { width: 178, height: 204 };
export const SLOPE = 0.22;
export const STREET = { x: 240, y: 346, width: 234, height: 112 };
/** Where the owner of the dog steps, and where the signs get their current from. */
export const PUDDLE = { x: 246, y: 336 };

export const street = disc(STREET.x, STREET.y, STREET.width, STREET.height);

/** Height on the picture at which the house meets the pavement. */
export const footOf = (x: number): number => CORNER.y - Math.abs(x - CORNER.x) * SLOPE;

/** Draws on a wall as on a sheet of paper: x from its left end, y up from the pavement in negative numbers. */
export function onWall(ctx: Ctx, side: Side, paint: () => void): void {
  const isLeft = side === 'left';
  const x = isLeft ? CORNER.x - WALL.width : CORNER.x;
  ctx.save();
  ctx.transform(1, isLeft ? SLOPE : -SLOPE, 0, 1, x, footOf(x));
  paint();
  ctx.restore();
}

/** Keeps to one side of the corner. */
export function inHalf(ctx: Ctx, side: Side, paint: () => void): void {
  ctx.save();
  ctx.beginPath();
  ctx.rect(side === 'left' ? 0 : CORNER.x, 0, CORNER.x, CORNER.x * 2);
  ctx.clip();
  paint();
  ctx.restore();
}
