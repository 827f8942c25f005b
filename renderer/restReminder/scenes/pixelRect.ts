/** Fills a rectangle, its place and size snapped to whole pixels. */
export function pixelRect(
  ctx: Pick<CanvasRenderingContext2D, 'fillStyle' | 'fillRect'>,
  color: string,
  x: number,
  y: number,
  width: number,
  height: number,
): void {
  ctx.fillStyle = color;
  ctx.fillRect(Math.round(x), Math.round(y), Math.round(width), Math.round(height));
}
