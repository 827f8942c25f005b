/*
 * Loads the bundled poster font once and writes single lines of text, squeezed to fit where
 * needed.
 */
import anton from '@fontsource/anton/files/anton-latin-400-normal.woff2';

/** System faces that carry the scripts the bundled ones lack. */
const FALLBACK = '"PingFang SC","Microsoft YaHei","Noto Sans CJK SC",sans-serif';

export const POSTER_FACE = `BrisquelPoster,${FALLBACK}`;

const loading = new Map<string, Promise<unknown>>();

function load(family: string, address: string): Promise<unknown> {
  // The promise is kept, not the result: calls during loading share it, and a failed load stays
  // failed.
  let face = loading.get(family);
  if (!face) {
    const font = new FontFace(family, `url(${address})`);
    document.fonts.add(font);
    face = font.load();
    loading.set(family, face);
  }
  return face;
}

export const loadPosterFace = (): Promise<unknown> => load('BrisquelPoster', anton);

/** One line of text, narrowed when it is wider than its place. */
export function write(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  font: string,
  colour: string,
  { width = Number.POSITIVE_INFINITY, align = 'center' as CanvasTextAlign, spacing = 0 } = {},
): void {
  ctx.save();
  ctx.font = font;
  ctx.fillStyle = colour;
  ctx.textAlign = align;
  ctx.textBaseline = 'alphabetic';
  ctx.letterSpacing = `${spacing}px`;
  const wide = ctx.measureText(text).width;
  ctx.translate(x, y);
  // Scaling after the move keeps the anchor at `x`. Text 300 wide in a place of 240 is drawn at
  // 0.8 of its width and full height.
  if (wide > width) ctx.scale(width / wide, 1);
  ctx.fillText(text, 0, 0);
  ctx.restore();
}
