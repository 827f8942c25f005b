/*
 * Draws a potted plant that grows taller and gains a leaf with each day of the month. `stemAt` is
 * the one measure of its growth: the stem, leaves and petals take their places from it.
 * `paintPlant` and `plantOutline` share these helpers, so the shadow has the shape of the plant.
 */
import { clear, darker, lighter } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { disc, moved, shape } from '../kit/shapes';

type Ctx = CanvasRenderingContext2D;

/**
 * The root of the leaf is at 0,0, so `moved` can turn, mirror and size it without taking it off
 * the stem.
 */
const leafShape = shape('M0 0C2 -10 14 -15 27 -10C22 2 10 6 0 0Z');
const vein = shape('M2 -1C9 -5 16 -8 23 -8.6');
const pot = shape('M-17 0C-20 0 -21 -2 -21.5 -5L-24 -27H24L21.5 -5C21 -2 20 0 17 0Z');
const potRim = shape('M-27 -27C-28 -35 -27 -38 -24 -38H24C27 -38 28 -35 27 -27Z');

const FOOT = -36;

interface Leaf {
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly side: number;
  readonly size: number;
}

const heightOn = (day: number): number => 26 + day * 4.9;

function stemAt(share: number, day: number): readonly [x: number, y: number] {
  // The bend grows with the height and is 0 at the pot. On day 10 the stem is 75 high, and halfway
  // up the point is about 2.6, -73.5.
  return [Math.sin(share * 4.2) * 6 * share, FOOT - heightOn(day) * share];
}

/** One for each day of the month that has come. */
function leavesOn(day: number): readonly Leaf[] {
  return Array.from({ length: day }, (_, index) => {
    const share = (index + 1) / day;
    const [x, y] = stemAt(share, day);
    const side = index % 2 ? 1 : -1;
    // Largest a little below the middle: a share of 0.475 gives 1.15, and the top leaf gets about
    // 0.92.
    const size = 0.7 + 0.45 * Math.sin(Math.min(1, share + 0.12) * Math.PI * 0.84);
    // Low leaves hang and high ones rise; the sign changes at a share of about 0.36.
    return { x, y, side, size, turn: side * (0.2 - share * 0.55) };
  });
}

function stem(day: number): Path2D {
  const path = new Path2D();
  for (let step = 0; step <= 12; step += 1) path.lineTo(...stemAt(step / 12, day));
  return path;
}

function petals(day: number): readonly Path2D[] {
  const [x, y] = stemAt(1, day);
  return Array.from({ length: 9 }, (_, petal) => {
    const angle = (petal / 9) * Math.PI * 2;
    return disc(x + Math.cos(angle) * 12, y - 8 + Math.sin(angle) * 12, 9, 5, angle);
  });
}

/** Stands with its foot at 0,0. It opens its flower on the last day of the month. */
export function paintPlant(ctx: Ctx, day: number, flowers: boolean): void {
  line(ctx, stem(day), '#3f7d3c', 3.6);
  for (const { x, y, turn, side, size } of leavesOn(day)) {
    const green = side > 0 ? '#5fb254' : '#479a4c';
    const leaf = moved(leafShape, x, y, turn, side * size, size);
    puffy(ctx, leaf, green, 3, 0.18);
    line(ctx, moved(vein, x, y, turn, side * size, size), clear(lighter(green, 0.5), 0.6), 0.9);
  }
  if (flowers) {
    const [x, y] = stemAt(1, day);
    for (const petal of petals(day)) puffy(ctx, petal, '#ff7f9c', 3, 0.2);
    puffy(ctx, disc(x, y - 8, 6.6), '#ffd23f', 3, 0.2);
  }
  // The pot comes last, since its rim hides the start of the stem at -36.
  puffy(ctx, pot, '#d9714c', 8, 0.35);
  puffy(ctx, potRim, '#e5825a', 5, 0.25);
  line(ctx, shape('M-22 -15H22'), clear(darker('#d9714c', 0.4), 0.4), 1.6);
}

/** What the plant takes up of a square picture whose lower side it stands on. */
export function plantBounds(day: number, edge: number) {
  // The 34 leaves room above the tip, where the flower reaches 29. Day 31 needs 247.9, which still
  // fits a picture of 256; faster growth would be cut off.
  const height = heightOn(day) - FOOT + 34;
  return { x: edge / 2 - 56, y: edge - height, width: 112, height };
}

/** The same as a flat outline, for its shadow. */
export function plantOutline(ctx: Ctx, day: number, flowers: boolean): void {
  line(ctx, stem(day), '#000000', 4);
  const all = new Path2D();
  for (const { x, y, turn, side, size } of leavesOn(day)) all.addPath(moved(leafShape, x, y, turn, side * size, size));
  fill(ctx, all, '#000000');
  if (flowers) for (const petal of petals(day)) fill(ctx, petal, '#000000');
  fill(ctx, pot, '#000000');
  fill(ctx, potRim, '#000000');
}
