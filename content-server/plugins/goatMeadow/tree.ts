/*
 * Paints the tree from above, one floor of the crown at a time, and from the side as the shadow it
 * throws. Leaves, blossom, pears and snow all follow the season, and bare boughs show through on
 * the lowest floor when the crown is thin. Each floor has a random generator of its own, so it can
 * be painted alone, but the caller has to go from floor 0 upwards for the floors to overlap
 * rightly. The side outline is built once and kept.
 */
import { chance } from '../kit/chance';
import { clear, darker, mix } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { at, blob, disc, polygon, shape, together } from '../kit/shapes';
import type { Season } from './season';

type Ctx = CanvasRenderingContext2D;

/** Floors of the crown from the ground up: how far each reaches and how many leaves it has. */
const FLOORS = [
  { reach: 42, leaves: 210, height: 0 },
  { reach: 33, leaves: 160, height: 0.5 },
  { reach: 21, leaves: 90, height: 1 },
] as const;

const leafShape = shape('M-5 0C-3 -4 3 -4.4 6.4 0C3 4.4 -3 4 -5 0Z');

/** A bare tree from above: boughs that fork on their way out. */
function boughs(ctx: Ctx, reach: number, snow: number): void {
  const next = chance(19);
  const sizes = [6, 3.6, 2] as const;
  const paths = sizes.map(() => new Path2D());
  // Each call adds one bough to the path of its order, then forks: three ways from the trunk's
  // boughs, two ways after that, and none at order 2. Seven boughs thus make 7 + 21 + 42 pieces in
  // just three paths.
  const grow = (x: number, y: number, way: number, long: number, order: 0 | 1 | 2): void => {
    const bend = (next() - 0.5) * 0.5;
    const [toX, toY] = [x + Math.cos(way) * long, y + Math.sin(way) * long];
    paths[order]?.moveTo(x, y);
    paths[order]?.quadraticCurveTo(
      x + Math.cos(way + bend) * long * 0.5,
      y + Math.sin(way + bend) * long * 0.5,
      toX,
      toY,
    );
    if (order === 2) return;
    for (const fork of order ? [-0.5, 0.4] : [-0.62, 0.05, 0.6]) {
      grow(toX, toY, way + fork + (next() - 0.5) * 0.3, long * (0.6 + next() * 0.25), order === 0 ? 1 : 2);
    }
  };
  for (let bough = 0; bough < 7; bough += 1) grow(0, 0, (bough / 7) * Math.PI * 2 + next() * 0.3, reach * 0.42, 0);
  ctx.save();
  ctx.shadowColor = 'rgba(16,20,50,.45)';
  // `shadowBlur` is measured in canvas pixels and ignores the transform, so it is scaled by hand.
  // `a` equals the scale as long as the context isn't turned.
  ctx.shadowBlur = 5 * ctx.getTransform().a;
  for (const [order, path] of paths.entries()) line(ctx, path, '#5f4030', sizes[order] ?? 2);
  ctx.restore();
  // The same boughs again, thinner and slightly shifted, as light or snow on top. The shift is
  // undone by hand below, because the leaves are painted on the same context.
  ctx.translate(-0.5, -0.9);
  for (const [order, path] of paths.entries()) {
    line(ctx, path, snow > 0.5 ? '#ffffff' : '#9a6f50', (sizes[order] ?? 2) * (snow > 0.5 ? 0.62 : 0.35));
  }
  ctx.translate(0.5, 0.9);
}

/** One floor of the crown, lit from where the sun stands. */
export function paintFloor(ctx: Ctx, floor: 0 | 1 | 2, season: Season, sun: readonly [number, number]): void {
  const { reach, leaves, height } = FLOORS[floor];
  const next = chance(100 + floor);
  if (floor === 0 && season.leaves + season.blossom < 0.9) boughs(ctx, reach + 4, season.snow);
  // At month 2.8, leaves of 0.15 and blossom of 0.5 make 0.6: enough for the solid body below, and
  // for 126 of the lowest floor's 210 leaves.
  const fullness = Math.min(1, season.leaves + season.blossom * 0.9);
  if (fullness > 0.55) {
    // Reaches 0.8 to 0.9 of the floor, so the outer leaves stick out and hide its smooth edge.
    const body = blob(0, 0, 17, () => reach * (0.8 + next() * 0.1));
    ctx.save();
    ctx.shadowColor = 'rgba(16,20,50,.5)';
    ctx.shadowBlur = 9 * ctx.getTransform().a;
    fill(ctx, body, season.blossom > 0.5 ? '#d98aa8' : darker(season.leaf, 0.3));
    ctx.restore();
  }
  for (let leaf = 0; leaf < leaves * fullness; leaf += 1) {
    const angle = next() * Math.PI * 2;
    const away = Math.sqrt(next());
    const [x, y] = [Math.cos(angle) * away, Math.sin(angle) * away];
    // Adds up the side turned to the sun, the height of the floor and some chance. Chance aside, a
    // leaf in the middle of the top floor gets 0.3 and a share of 0.59, which mixes in 18% of the
    // sunlit colour; on the lowest floor it gets 0.38 and is darkened.
    const facing = (x * sun[0] + y * sun[1]) * 0.62 + height * 0.3 + (next() - 0.5) * 0.5;
    const share = Math.max(0, Math.min(1, 0.38 + facing * 0.7));
    const isBlossom = next() < season.blossom;
    const size = 0.85 + next() * 0.5;
    if (isBlossom) {
      const colour = mix(mix('#e490ae', '#ffd5e2', share), '#ffffff', share * 0.55);
      for (let petal = 0; petal < 5; petal += 1) {
        const way = petal * 1.2566 + angle;
        fill(ctx, disc(x * reach + Math.cos(way) * 2.7, y * reach + Math.sin(way) * 2.7, 2.3), colour);
      }
      fill(ctx, disc(x * reach, y * reach, 1.1), '#e0577f');
    } else {
      const dark = darker(season.leaf, 0.26 * (1 - share));
      const tone = share > 0.5 ? mix(season.leaf, season.leafInSun, (share - 0.5) * 2) : dark;
      at(ctx, x * reach, y * reach, () => fill(ctx, leafShape, tone), angle + (next() - 0.5) * 1.6, size);
    }
  }
  if (floor > 0) {
    // Up to nine pears on each of the two upper floors.
    for (let pear = 0; pear < Math.round(season.pears * 9); pear += 1) {
      const angle = next() * Math.PI * 2;
      at(ctx, Math.cos(angle) * reach * 0.8, Math.sin(angle) * reach * 0.8, () => {
        puffy(ctx, shape('M0 -6C3 -6 3 -2 5 1C7 6 -7 6 -5 1C-3 -2 -3 -6 0 -6Z'), '#e8cf3e', 3, 0.3);
      });
    }
  }
  if (season.snow > 0.4) {
    // The floors carry 8, 6 and 4 heaps, spaced evenly before chance shifts them.
    for (let heap = 0; heap < 8 - floor * 2; heap += 1) {
      const angle = (heap / (8 - floor * 2)) * Math.PI * 2 + next();
      const away = reach * (0.42 + next() * 0.3);
      const size = (5 + next() * 5) * season.snow;
      const lump = blob(Math.cos(angle) * away, Math.sin(angle) * away, 8, () => size * (0.8 + next() * 0.4));
      puffy(ctx, lump, '#f7faff', 4, 0.35);
    }
  }
}

/** Short enough to end before the band that the goat grazes. */
const TIP = 142;
const FOOT = 34;

function crownSide(): Path2D {
  const next = chance(3);
  // The crown is widest, 26 to each side, about 30% of the way up. The inner `Math.min` keeps the
  // sine from turning negative near the tip, where the two sides would cross.
  const half = (share: number): number => 26 * Math.sin(Math.min(1, share * 1.02) ** 0.58 * Math.PI);
  const points: [number, number][] = [];
  for (const side of [-1, 1]) {
    for (let step = 0; step <= 22; step += 1) {
      // The left side runs up and the right side down again, so the points go around the crown in
      // one loop.
      const share = side < 0 ? step / 22 : 1 - step / 22;
      const bump = step % 2 ? 1.6 : 0;
      points.push([side * (half(share) + bump * next()), -FOOT - share * (TIP - FOOT)]);
    }
  }
  const leaves = points.map(([x, y]) => disc(x, y, 0.8 + (Math.abs(x) / 26) * (2 + next() * 2)));
  return together(polygon(...points), ...leaves);
}

/**
 * Depends on neither season nor colour, so the first shadow builds it and later ones reuse it.
 */
let side: Path2D | null = null;

/** The tree from the side, its foot at 0,0 and its tip up: what lies on the meadow as its shadow. */
export function paintTreeShadow(ctx: Ctx, season: Season, colour: string): void {
  side ??= crownSide();
  const fullness = Math.min(1, season.leaves + season.blossom);
  fill(ctx, polygon([-10, 0], [10, 0], [7, -80], [-7, -80]), colour);
  if (fullness > 0.3) {
    fill(ctx, side, colour);
    return;
  }
  fill(ctx, side, clear(colour, 0.86));
  // An angle of 0 points up. The first branch bends back towards upright, the other two spread.
  // Each is thinner than its parent, which ends the recursion once a twig is below 1.4.
  const twigs = (x: number, y: number, angle: number, long: number, thick: number): void => {
    const [toX, toY] = [x + Math.sin(angle) * long, y - Math.cos(angle) * long];
    const path = new Path2D();
    path.moveTo(x, y);
    path.lineTo(toX, toY);
    line(ctx, path, colour, thick);
    if (thick < 1.4) return;
    twigs(toX, toY, angle * 0.55, long * 0.8, thick * 0.72);
    twigs(toX, toY, angle + 0.55, long * 0.62, thick * 0.6);
    twigs(toX, toY, angle - 0.55, long * 0.62, thick * 0.6);
  };
  // The straight middle line takes seven pieces and ends near -131, still inside the crown's tip
  // at -142.
  twigs(0, -40, 0, 23, 9);
}
