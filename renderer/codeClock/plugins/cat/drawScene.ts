/*
 * Paints the parts of the scene, each in art pixels through the `PaintRect` that it is given, so
 * the same code serves the clock, its opening and the widgets. Nothing is kept between calls:
 * poses and positions come in as arguments, and the caller's order decides what covers what. Where
 * a function takes `wider` or an offset, the default gives the square scene.
 */
import { catSprite, HEAD } from './art/cat';
import { colonBall, digitSprite } from './art/digits';
import { mugSprite } from './art/mug';
import { birds, cloud, cushion, plantSprite, plop } from './art/things';
import type { Bird, CatPose, MugPose, SteamPuff } from './motion';
import { palette } from './palette';
import type { PaintRect } from './pixels/PixelSprite';
import { archSpan, GLASS_RADIUS, MUG_Y, mugX, SCENE, SILL } from './scene';

/** `null` is the empty place before a single hour digit. */
export type Digits = readonly (number | null)[];

const DIGITS_X = [32, 56, 92, 116];
const DIGITS_Y = 31;

/** `wider`: how far the right half of the window and of the sill stands to the right, for wide canvases. */
export function paintWindow(paint: PaintRect, wider = 0): void {
  // From the largest radius to the smallest: each arch covers the middle of the one before and
  // leaves only a ring of it.
  for (const [radius, colour] of [
    [78, palette.ink],
    [77, palette.frame],
    [74, palette.frameShade],
    [GLASS_RADIUS, palette.glass],
  ] as const) {
    for (let row = 0; row < SILL; row += 1) {
      const span = archSpan(radius, row);
      if (span) paint(span.left, row, span.right - span.left + wider, 1, colour);
    }
  }
  // Once more, since on small canvases the frame hides parts of the line around it.
  for (let row = 0; row < SILL; row += 1) {
    const [outer, inner] = [archSpan(78, row), archSpan(77, row)];
    if (!outer) continue;
    // Above the top of the inner arch there is no inner span, so each side takes half of the row
    // and the two meet.
    const width = inner ? inner.left - outer.left : (outer.right - outer.left) / 2;
    paint(outer.left, row, width, 1, palette.ink);
    paint(outer.right - width + wider, row, width, 1, palette.ink);
  }
  for (const [x, y, length] of [
    [22, 99, 9],
    [26, 99, 9],
    [130, 40, 5],
  ] as const) {
    // Goes up one row for each column, so the first glint runs from (22, 99) to (30, 91).
    for (let step = 0; step < length; step += 1) paint(x + step, y - step, 1, 1, palette.glassHi);
  }
}

export function paintClouds(paint: PaintRect, wider = 0): void {
  cloud.flush(paint, 17, 70);
  cloud.flush(paint, 141 + wider, 66);
}

export function paintSill(paint: PaintRect, wider = 0): void {
  for (const [x, y, width] of [
    [0, 111, 172],
    [4, SILL, 164],
  ] as const) {
    // Six rows for each board: ink, three of frame, one of shade, and the ink that stays uncovered
    // below. With `SILL` at 106 the lower edge of the upper board falls on row 111, where the
    // other board begins, so they share one line.
    paint(x, y, width + wider, 6, palette.ink);
    paint(x + 1, y + 1, width + wider - 2, 3, palette.frame);
    paint(x + 1, y + 4, width + wider - 2, 1, palette.frameShade);
  }
}

/** Keeps the bounds of the picture where it has no window, without being seen. */
export function paintCorners(paint: PaintRect): void {
  for (const x of [0, SCENE.width - 1]) {
    for (const y of [0, SCENE.height - 1]) paint(x, y, 1, 1, palette.ink);
  }
}

export function paintDigits(paint: PaintRect, digits: Digits): void {
  for (const [index, digit] of digits.entries()) {
    if (digit !== null) digitSprite(digit).flush(paint, DIGITS_X[index] ?? 0, DIGITS_Y);
  }
}

export function paintColon(paint: PaintRect, x = 81, y = 38): void {
  colonBall.flush(paint, x, y);
  colonBall.flush(paint, x, y + 11);
}

/** `lit`: how many of the twelve marks stand for seconds that have passed. */
export function paintTicks(paint: PaintRect, lit: number, x = 0): void {
  for (let mark = 0; mark < 12; mark += 1) {
    // The marks follow `mugX` at every fifth second, so they stay in line with the mug if its path
    // changes.
    paint(mugX(5 * mark) + 5 + x, SILL + 2, 1, 2, mark < lit ? palette.yarn : palette.ink);
  }
}

/**
 * The mark for second 0 is lit at once: second 0 gives 1, second 14 gives 3 and second 59 gives
 * 12.
 */
export const litTicks = (second: number): number => Math.floor(second / 5) + 1;

export function paintPlant(paint: PaintRect, tilt: number): void {
  // The sprite has three columns on either side to lean into.
  plantSprite(tilt).flush(paint, 10 - 3, 93);
}

export function paintBird(paint: PaintRect, { x, y, wings }: Bird): void {
  birds[wings]?.flush(paint, x - 4, y - 3);
}

export function paintSteam(paint: PaintRect, puffs: readonly SteamPuff[]): void {
  for (const { x, y } of puffs) {
    paint(x, y, 1, 1, palette.steamShade);
    paint(x - 1, y, 1, 1, palette.white);
  }
}

/**
 * Only a mug that stands upright, fully opaque and at rest on the sill steams. The exact
 * comparison holds because halves have no rounding error in floating point; a pose in mid-hop
 * fails it.
 */
export const isSteaming = ({ angle, opacity, pivotY }: MugPose): boolean =>
  angle === 0 && opacity === 1 && pivotY === MUG_Y + 4.5;

export function paintMug(paint: PaintRect, { pivotX, pivotY, angle }: MugPose): void {
  // The pose names the pivot, while the sprite is placed by its corner. A standing mug with its
  // left edge at 60 has its pivot at 64.5 and its sprite at 57.
  mugSprite(angle).flush(paint, Math.round(pivotX - 7.5), Math.round(pivotY - 8.5));
}

export function paintCat(paint: PaintRect, pose: CatPose): void {
  const isMirrored = pose.dir === -1;
  // The mirrored sprite needs another offset, so `pose.x` keeps its meaning when the cat turns
  // round.
  catSprite(pose).flush(paint, pose.x - (isMirrored ? 5 : 1), 77 + pose.dy, isMirrored);
  if (!pose.halo) return;
  const x = pose.x + (isMirrored ? 3 : 16);
  // Adds up all that moves the head, so the halo stays above it in a hop or a crouch.
  const y = 78 + pose.dy + HEAD.y + pose.headDY + pose.crawl - 7;
  paint(x + 2, y, 8, 1, palette.halo);
  paint(x, y + 1, 2, 1, palette.halo);
  paint(x + 10, y + 1, 2, 1, palette.halo);
  paint(x + 2, y + 2, 8, 1, palette.halo);
}

export function paintCushion(paint: PaintRect, wider = 0): void {
  cushion.flush(paint, 140 + wider, 113);
}

export function paintPlop(paint: PaintRect, y: number): void {
  plop.flush(paint, 128, y);
}
