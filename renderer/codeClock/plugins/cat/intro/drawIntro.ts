/*
 * Paints the parts that only the opening has: the blind, its cord and the cat that peeks from
 * behind the sill. All three are fitted to the arch of the glass or to the sill's edge, since the
 * sprites and rectangles themselves know nothing of those shapes.
 */
import { headSprite } from '../art/cat';
import { tassel as tasselSprite } from '../art/things';
import { palette } from '../palette';
import { clippedToRows } from '../pixels/artPixels';
import { type PaintRect, PixelSprite } from '../pixels/PixelSprite';
import { archSpan, GLASS_RADIUS, SILL, type Span } from '../scene';
import type { Peek, Point } from './choreography';

const FOLDS = [46, 86, 126];

const glassSpan = (row: number): Span | null => (row < SILL ? archSpan(GLASS_RADIUS, row) : null);

/** `hasFrame`: without the window's frame around it, the blind gets an outline of its own. */
export function paintBlind(paint: PaintRect, hem: number, hasFrame: boolean): void {
  for (let row = 0; row < Math.min(hem, SILL); row += 1) {
    const span = glassSpan(row);
    if (!span) continue;
    const { left, right } = span;
    // The top row has no row above it; a span of no width in the middle lets the two outline
    // pieces below meet there.
    const above = glassSpan(row - 1) ?? { left: (left + right) / 2, right: (left + right) / 2 };
    if (!hasFrame) {
      paint(left - 1, row, 1, 1, palette.ink);
      paint(right, row, 1, 1, palette.ink);
      paint(left, row - 1, above.left - left, 1, palette.ink);
      paint(above.right, row - 1, right - above.right, 1, palette.ink);
    }
    // Counts from the lowest visible row, so the coloured border travels with the hem: at hem 48,
    // row 47 is ink and row 42 is plain again.
    const colour = hemColour(hem - 1 - row);
    paint(left, row, right - left, 1, colour);
    if (colour !== palette.frame) continue;
    // A fold shows only where both of its columns fit, so it starts lower down near the sides of
    // the arch.
    for (const fold of FOLDS) if (fold >= left && fold + 2 <= right) paint(fold, row, 2, 1, palette.frameShade);
  }
}

function hemColour(distance: number): string {
  if (distance > 4) return palette.frame;
  return [palette.ink, palette.yarnDark, palette.yarn, palette.yarn, palette.yarnLight][distance] ?? palette.frame;
}

export function paintCord(paint: PaintRect, { x, y }: Point): void {
  // Cuts the tassel off at the sides of the glass. It paints a single row whatever height it is
  // given, so it suits only rectangles one row high.
  const inGlass: PaintRect = (left, row, width, _height, colour) => {
    const span = glassSpan(row);
    if (!span) return;
    const from = Math.max(left, span.left);
    paint(from, row, Math.min(left + width, span.right) - from, 1, colour);
  };
  // Stops one row above the tassel's sprite, which starts at `y - 9`.
  for (let row = 0; row <= y - 10; row += 1) {
    const span = glassSpan(row);
    if (!span || x - 1 < span.left || x + 2 > span.right) continue;
    paint(x - 1, row, 1, 1, palette.ink);
    paint(x, row, 1, 1, palette.yarnDark);
    paint(x + 1, row, 1, 1, palette.ink);
  }
  tasselSprite.flush(inGlass, x - 4, y - 9);
}

const hookedPaw = (() => {
  const paw = new PixelSprite(4, 3);
  paw.art(0, 0, ['.oo.', 'oooo', 'wwww'], { o: palette.cat, w: palette.frame });
  return paw.outlined(palette.ink);
})();

/** The cat behind the sill, as far as it shows. */
export function paintPeek(paint: PaintRect, { x, rise, look, squint, paws }: Peek): void {
  const head = headSprite(squint ? 'squint' : 'open', look).outlined(palette.ink);
  head.flush(clippedToRows(paint, 0, SILL), x + 16, SILL - 1 - rise);
  if (!paws) return;
  // The paws are not clipped as the head is, so they can lie over the edge of the sill.
  hookedPaw.flush(paint, x + 12, 104);
  hookedPaw.flush(paint, x + 28, 104);
}
