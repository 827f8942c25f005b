import type { PaintRect } from './PixelSprite';
import type { RectBatchPainter } from './RectBatchPainter';

/**
 * Paints in art pixels. Neighbours share their device edges, so they meet without gaps, and none vanishes where the
 * picture is smaller than its art.
 */
export function artPixels(originX: number, originY: number, scale: number, painter: RectBatchPainter): PaintRect {
  return (x, y, width, height, colour) => {
    if (width <= 0 || height <= 0) return;
    const left = Math.round(originX + x * scale);
    const top = Math.round(originY + y * scale);
    const right = Math.round(originX + (x + width) * scale);
    const bottom = Math.round(originY + (y + height) * scale);
    painter.rect(left, top, Math.max(1, right - left), Math.max(1, bottom - top), colour);
  };
}

/** Lets through only what lies in the rows from `top` up to `bottom`, which is left out. */
export function clippedToRows(paint: PaintRect, top: number, bottom: number): PaintRect {
  return (x, y, width, height, colour) => {
    const from = Math.max(y, top);
    paint(x, from, width, Math.min(y + height, bottom) - from, colour);
  };
}
