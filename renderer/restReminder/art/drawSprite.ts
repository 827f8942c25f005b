import './carriedPick';
import { Palette } from './palette';
import { PixelFrames } from './pixelFrames';

const COLORS: Readonly<Record<string, string>> = {
  H: Palette.HELM,
  F: Palette.DUG,
  K: Palette.INK,
  P: Palette.INK,
  G: Palette.GEM,
  W: Palette.WHITE,
  D: Palette.GEM_DARK,
};

/** Draws a frame with its feet at (`x`, `feetY`), turned about them by `angle` radians. */
export function drawSprite(
  ctx: CanvasRenderingContext2D,
  name: string,
  x: number,
  feetY: number,
  dir = 1,
  angle = 0,
  hidePick = false,
): void {
  const rows = PixelFrames[name] ?? [];
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  const pixels: { readonly color: string; readonly left: number; readonly top: number }[] = [];
  for (const [row, line] of rows.entries()) {
    for (const [column, letter] of [...line].entries()) {
      const color = COLORS[letter];
      if (!color || (hidePick && letter === 'P')) continue;
      const dx = (column - line.length / 2) * (dir || 1);
      const dy = row - rows.length;
      pixels.push({ color, left: Math.round(x + dx * cos - dy * sin), top: Math.round(feetY + dx * sin + dy * cos) });
    }
  }
  // The light outline first, so that it never covers the miner himself.
  ctx.fillStyle = Palette.HALO;
  for (const { left, top } of pixels) ctx.fillRect(left - 1, top - 1, 3, 3);
  for (const { color, left, top } of pixels) {
    ctx.fillStyle = color;
    ctx.fillRect(left, top, 1, 1);
  }
}
