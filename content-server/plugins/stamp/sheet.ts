/*
 * Makes the two things that turn a picture into a stamp: the perforated outline of its sheet and
 * the dated postmark. Both work in the coordinates of the issue itself, and neither keeps any
 * state.
 */
import { clear, darker } from '../kit/colour';
import { POSTER_FACE, write } from '../kit/fonts';
import { fill, line } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Issue } from './issue';

const TOOTH = 17;

/** The sheet's outline with half a hole bitten out at every step. */
export function perforated(corners: Issue['corners']): Path2D {
  const outline = new Path2D();
  // The half circle runs anticlockwise, which bites inwards only if the outline goes clockwise on
  // screen. Corners listed the other way round would give bumps. `arc` itself draws the straight
  // piece from the last hole.
  const bite = (x: number, y: number, along: number) => outline.arc(x, y, 5.4, along + Math.PI, along, true);
  if (corners === 'round') {
    for (let index = 0; index < 80; index += 1) {
      const angle = (index / 80) * Math.PI * 2;
      bite(240 + Math.cos(angle) * 226, 240 + Math.sin(angle) * 226, angle + Math.PI / 2);
    }
  } else {
    for (const [index, [x, y]] of corners.entries()) {
      const [toX, toY] = corners[(index + 1) % corners.length] ?? [x, y];
      const along = Math.atan2(toY - y, toX - x);
      // Rounding fits whole steps to the edge: 444 / 17 gives 26 steps of about 17.1. Holes start
      // at step 1 and end before `count`, so the corners stay whole.
      const count = Math.round(Math.hypot(toX - x, toY - y) / TOOTH);
      outline.lineTo(x, y);
      for (let step = 1; step < count; step += 1) {
        bite(x + ((toX - x) * step) / count, y + ((toY - y) * step) / count, along);
      }
    }
  }
  outline.closePath();
  return outline;
}

/** A postmark with the day of the month. */
export function drawPostmark(
  ctx: CanvasRenderingContext2D,
  [x, y]: Issue['postmark'],
  ground: string,
  day: number,
): void {
  at(
    ctx,
    x,
    y,
    () => {
      const ink = clear(darker(ground, 0.7), 0.62);
      line(ctx, disc(0, 0, 45), ink, 3);
      line(ctx, disc(0, 0, 31), ink, 2);
      for (let wave = -2; wave <= 2; wave += 1) line(ctx, shape(`M46 ${wave * 13}q11 -8 22 0t22 0t22 0`), ink, 2.6);
      // One dot at radius 38, midway between the rings of 31 and 45, turned eight times.
      for (let star = 0; star < 8; star += 1)
        at(ctx, 0, 0, () => fill(ctx, disc(0, -38, 2.4), ink), (star * Math.PI) / 4);
      write(ctx, String(day), 0, 13, `32px ${POSTER_FACE}`, ink);
    },
    -0.3,
    0.92,
  );
}
