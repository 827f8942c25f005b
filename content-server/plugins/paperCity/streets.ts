/*
 * Draws the houses and the Ferris wheel of the paper city onto a canvas that the caller hands in.
 * Each row of houses becomes one closed outline built from a table, and the windows are worked out
 * from the same tables once, when the module loads. Both rows share a single shuffled list of
 * windows, so the number of lit ones is spread over the two calls of `houses`. The wheel comes in
 * separate pieces: the stand and the cabins place themselves by `WHEEL`, while the hub and the
 * spokes are drawn around (0, 0) and need a caller that has moved there.
 */
import { chance } from '../kit/chance';
import { darker, lighter, mix } from '../kit/colour';
import { fill, line, paper } from '../kit/materials';
import { box, disc, shape } from '../kit/shapes';
import { grain } from './sheet';

type Ctx = CanvasRenderingContext2D;
type Roof = 'flat' | 'gable' | 'step' | 'mast' | 'dome' | 'tank' | 'slope';
/**
 * y grows downward, so a smaller `top` is a taller house.
 */
type House = readonly [x: number, width: number, top: number, roof: Roof];

/**
 * Sorted from left to right without gaps: 34 + 30 = 64 is where the next house starts. A gap would
 * become a slanting edge, since the row is one outline.
 */
const FAR: readonly House[] = [
  [34, 30, 206, 'flat'],
  [64, 26, 190, 'gable'],
  [90, 34, 196, 'flat'],
  [124, 24, 164, 'mast'],
  [148, 36, 178, 'step'],
  [184, 22, 150, 'flat'],
  [206, 44, 138, 'dome'],
  [250, 24, 160, 'gable'],
  [274, 34, 172, 'flat'],
  [308, 28, 184, 'tank'],
  [336, 70, 200, 'flat'],
  [406, 40, 208, 'gable'],
];

const NEAR: readonly House[] = [
  [22, 42, 216, 'gable'],
  [64, 40, 196, 'tank'],
  [104, 32, 206, 'flat'],
  [136, 44, 190, 'slope'],
  [180, 34, 202, 'step'],
  [214, 26, 180, 'mast'],
  [240, 38, 196, 'flat'],
  [278, 40, 184, 'gable'],
  [318, 34, 200, 'flat'],
  [352, 46, 192, 'step'],
  [398, 30, 206, 'tank'],
  [428, 30, 216, 'slope'],
];

/**
 * Adds one house to an open outline, from its left eave to its right one. 'flat' has no branch,
 * because the two eaves alone draw it.
 */
function roofLine(path: Path2D, [x, width, top, roof]: House): void {
  const end = x + width;
  const middle = x + width / 2;
  path.lineTo(x, top);
  if (roof === 'gable') path.lineTo(middle, top - width * 0.42);
  if (roof === 'slope') path.lineTo(end, top - 13);
  // Needs a width above 26, or the top tread runs backwards: a house 34 wide keeps 34 - 26 = 8 for
  // it.
  if (roof === 'step') {
    for (const [px, py] of [
      [x + 7, 0],
      [x + 7, -8],
      [x + 13, -8],
      [x + 13, -15],
      [end - 13, -15],
      [end - 13, -8],
      [end - 7, -8],
      [end - 7, 0],
    ] as const)
      path.lineTo(px, top + py);
  }
  if (roof === 'mast') {
    for (const [px, py] of [
      [middle - 7, 0],
      [middle - 4, -12],
      [middle - 1.2, -12],
      [middle - 0.6, -34],
      [middle + 0.6, -34],
      [middle + 1.2, -12],
      [middle + 4, -12],
      [middle + 7, 0],
    ] as const)
      path.lineTo(px, top + py);
  }
  if (roof === 'dome') {
    path.lineTo(x + 5, top);
    path.bezierCurveTo(x + 5, top - 24, middle - 4, top - 26, middle - 1, top - 32);
    path.lineTo(middle, top - 44);
    path.lineTo(middle + 1, top - 32);
    path.bezierCurveTo(middle + 4, top - 26, end - 5, top - 24, end - 5, top);
  }
  if (roof === 'tank') {
    for (const [px, py] of [
      [middle - 7, 0],
      [middle - 5, -5],
      [middle - 8, -5],
      [middle - 8, -16],
      [middle, -22],
      [middle + 8, -16],
      [middle + 8, -5],
      [middle + 5, -5],
      [middle + 7, 0],
    ] as const)
      path.lineTo(px, top + py);
  }
  path.lineTo(end, top);
}

/**
 * Goes up from the foot at the left, over all the roofs and down again at the right; closing the
 * path draws the ground line.
 */
function row(houses: readonly House[], foot: number): Path2D {
  const path = new Path2D();
  path.moveTo(houses[0]?.[0] ?? 0, foot);
  for (const house of houses) roofLine(path, house);
  const last = houses.at(-1) ?? [0, 0, 0, 'flat'];
  path.lineTo(last[0] + last[1], foot);
  path.closePath();
  return path;
}

/** Windows under the roofs, in the order in which their people go to bed: one for every minute of the hour. */
const windows = [FAR, NEAR].flatMap((houses, index) =>
  houses.flatMap(([x, width, top]) =>
    Array.from({ length: Math.floor((width - 8) / 9) * (index ? 1 : 2) }, (_, slot) => {
      // A window takes 9 units with its gap. A far house at 90 with width 34 gets 2 columns, at
      // 100 and 109, and a second row 11 lower; near houses get one row.
      const columns = Math.floor((width - 8) / 9);
      const column = slot % columns;
      const start = x + (width - columns * 9 + 4) / 2;
      return { layer: index ? 'near' : 'far', x: start + column * 9, y: top + 7 + Math.floor(slot / columns) * 11 };
    }),
  ),
);
/**
 * Draws one lot for each window in table order, so a house added or resized deals the lots out
 * anew for those behind it.
 */
const order = (() => {
  const next = chance(31);
  return windows
    .map((window) => ({ window, lot: next() }))
    .sort((a, b) => a.lot - b.lot)
    .map(({ window }) => window)
    .slice(0, 60);
})();

/** A row of houses cut from one sheet, with `lit` windows bright in both rows together. */
export function houses(
  ctx: Ctx,
  layer: 'far' | 'near',
  glow: string,
  lit: number,
  [lightX, lightY]: readonly [number, number],
): void {
  const isNear = layer === 'near';
  const colour = isNear ? '#202768' : mix('#5b52ad', glow, 0.14);
  const path = isNear ? row(NEAR, 371) : row(FAR, 364);
  // Canvas shadows ignore the transform, so blur and offsets are scaled by hand.
  const { a } = ctx.getTransform();
  ctx.save();
  ctx.shadowColor = 'rgba(14,8,48,.5)';
  ctx.shadowBlur = 9 * a;
  // The moon throws it.
  ctx.shadowOffsetX = Math.max(-7, Math.min(7, (240 - lightX) * 0.045)) * a;
  // A light at y 100 drops the shadow by 3; from 200 downward it stays at 0 and is never thrown
  // up.
  ctx.shadowOffsetY = Math.max(0, (200 - lightY) * 0.03) * a;
  fill(ctx, path, colour);
  ctx.restore();
  ctx.save();
  // The shadow is already laid down outside the outline; from here the shading and the bright edge
  // stay inside it.
  ctx.clip(path);
  const fade = ctx.createLinearGradient(0, 140, 0, 371);
  fade.addColorStop(0, lighter(colour, 0.1));
  fade.addColorStop(0.35, colour);
  fade.addColorStop(1, isNear ? '#3a2a6c' : darker(colour, 0.3));
  fill(ctx, path, fade);
  line(ctx, path, 'rgba(206,214,255,.55)', 1.1);
  ctx.restore();
  for (const [index, { layer: own, x, y }] of order.entries()) {
    // Skipped windows still use up their index, which is what makes `lit` count over both rows.
    if (own !== layer) continue;
    const isLit = index < lit;
    // The colour hangs on the fixed index, so a window keeps its shade as others go dark.
    fill(ctx, box(x, y, 4.6, 6.6, 0.4), isLit ? (index % 4 ? '#ffcf6b' : '#ffa94d') : darker(colour, 0.35));
  }
  grain(ctx, isNear ? 0.6 : 0.35);
}

/** Hub of the Ferris wheel. */
export const WHEEL = [372, 152] as const;
/**
 * Spokes and cabins both divide the circle by this, which puts a cabin at the end of each spoke
 * when their turns agree.
 */
const CABINS = 8;

/** What stands still of the Ferris wheel behind the roofs: its legs and rims. */
export function wheelStand(ctx: Ctx): void {
  const [x, y] = WHEEL;
  line(ctx, shape(`M${x} ${y}L${x - 24} 232M${x} ${y}L${x + 24} 232`), '#e8dcff', 3);
  line(ctx, disc(x, y, 41), '#f3e8ff', 2.4);
  line(ctx, disc(x, y, 35), '#c9b8f0', 1.2);
}

export function hub(ctx: Ctx): void {
  paper(ctx, disc(0, 0, 6), '#ff6a4d', 2);
}

const SPOKES = Array.from({ length: CABINS }, (_, spoke) => {
  const angle = (spoke / CABINS) * Math.PI * 2;
  return `M0 0L${(Math.cos(angle) * 41).toFixed(2)} ${(Math.sin(angle) * 41).toFixed(2)}`;
}).join('');

/** Spokes around (0, 0). They look the same after an eighth of a turn. */
export function wheel(ctx: Ctx): void {
  line(ctx, shape(SPOKES), '#d9cbf7', 1.3);
}

/**
 * `turn` counts in eighths: at 2 the first cabin has gone from the right to the bottom, (372,
 * 193), and at 1 the picture equals that at 0. Only the places go round, so the cabins stay
 * upright.
 */
export function cabins(ctx: Ctx, turn: number): void {
  const places = Array.from({ length: CABINS }, (_, cabin) => {
    const angle = ((cabin + turn) / CABINS) * Math.PI * 2;
    return [WHEEL[0] + Math.cos(angle) * 41, WHEEL[1] + Math.sin(angle) * 41] as const;
  });
  ctx.fillStyle = '#ff7a55';
  for (const [x, y] of places) ctx.fillRect(x - 5, y + 1, 10, 8);
  ctx.fillStyle = '#ffe6a3';
  for (const [x, y] of places) ctx.fillRect(x - 3.4, y + 2.6, 6.8, 3.2);
}
