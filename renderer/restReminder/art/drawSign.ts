/*
 * Paints a sign from plain boxes and pixel text, back to front: pole, board, letters.
 */
import { Palette } from './palette';
import { pixelText, textWidth } from './pixelText';

/** A board with its text centred on `x`, on a pole. */
export function drawSign(ctx: CanvasRenderingContext2D, x: number, y: number, text: string, pole = 15): void {
  const width = textWidth(text);
  const left = Math.round(x - width / 2);
  const top = Math.round(y);
  const poleLeft = left + Math.floor(width / 2) + 4;
  const fill = (color: string, ...box: readonly [number, number, number, number]) => {
    ctx.fillStyle = color;
    ctx.fillRect(...box);
  };
  // The board hides the pole's first 3 rows, so a pole of 15 shows 12 below it. A pole of 0 also
  // becomes 15.
  fill(Palette.HALO, poleLeft, top + 11, 3, pole || 15);
  fill(Palette.INK, poleLeft + 1, top + 11, 1, pole || 15);
  fill(Palette.HALO, left - 3, top - 3, width + 6, 17);
  fill(Palette.INK, left - 2, top - 2, width + 4, 15);
  pixelText(ctx, text, left, top);
}
