import { Palette } from '../art/palette';
import { pixelRect } from './pixelRect';

export type Piece = readonly [color: string, x: number, y: number, width: number, height: number];

/** Pieces of one thing with an outline about all of them: the miner's own, or one that sets it off from him. */
export function drawOutlined(
  ctx: CanvasRenderingContext2D,
  pieces: readonly Piece[],
  outline: string = Palette.HALO,
): void {
  for (const [, x, y, width, height] of pieces) pixelRect(ctx, outline, x - 1, y - 1, width + 2, height + 2);
  for (const piece of pieces) pixelRect(ctx, ...piece);
}
