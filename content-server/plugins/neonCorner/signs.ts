import { clear, lighter } from '../kit/colour';
import { fill, line, neon } from '../kit/materials';
import { numeralLine } from '../kit/numerals';
import { moved, polygon, together } from '../kit/shapes';
import { CORNER, type Ctx, footOf, inHalf, onWall, type Side, SLOPE, WALL } from './corner';

const COLOURS = { left: '#ff2f84', right: '#19dcff' } as const;
const TUBE = 15;

/** Two numerals of glass on their wall; with `isLit` false the tubes are cold. */
export function paintTubes(ctx: Ctx, side: Side, digits: readonly number[], isLit: boolean): void {
  const colour = COLOURS[side];
  const paint = () => {
    for (const [index, digit] of digits.entries()) {
      const path = moved(numeralLine(digit), 20 + index * 78, -187, 0, 1.02, 1.16);
      neon(ctx, path, colour, TUBE, isLit ? 1 : 0);
      if (!isLit) continue;
      line(ctx, path, lighter(colour, 0.5), TUBE * 0.5);
      line(ctx, path, lighter(colour, 0.92), TUBE * 0.24);
    }
  };
  // The walls face away from each other, so neither sign shines past the corner.
  inHalf(ctx, side, () => onWall(ctx, side, paint));
}

const TOP = CORNER.y - WALL.height;
const RISE = WALL.width * SLOPE;
const ROOF = polygon(
  [CORNER.x, TOP],
  [CORNER.x - WALL.width, TOP - RISE],
  [CORNER.x, TOP - RISE * 2],
  [CORNER.x + WALL.width, TOP - RISE],
);

/** A sign that is on: its tubes, and what they throw on the house. */
export function paintLight(ctx: Ctx, side: Side, digits: readonly number[]): void {
  const away = side === 'left' ? -1 : 1;
  const colour = COLOURS[side];
  const end = CORNER.x + away * WALL.width;
  const wall = polygon([CORNER.x, CORNER.y], [CORNER.x, TOP], [end, TOP - RISE], [end, footOf(end)]);
  const middle = CORNER.x + away * 88;
  const light = ctx.createRadialGradient(middle, 180, 10, middle, 180, 180);
  light.addColorStop(0, clear(colour, 0.5));
  light.addColorStop(0.5, clear(colour, 0.22));
  light.addColorStop(1, clear(colour, 0.03));
  fill(ctx, wall, light);
  const sky = ctx.createLinearGradient(end, 0, CORNER.x - away * 60, 0);
  sky.addColorStop(0, clear(colour, 0.3));
  sky.addColorStop(1, clear(colour, 0));
  fill(ctx, ROOF, sky);
  // Light in the air would stand around the house as a pale cloud on a bright desktop.
  ctx.save();
  ctx.clip(together(wall, ROOF));
  paintTubes(ctx, side, digits, true);
  ctx.restore();
}
