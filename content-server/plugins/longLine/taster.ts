import { between, during, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { type Ctx, part, type Scene } from './line';

/** Where it looks over the cake, between two cherries; the cake's back edge is there. */
const SEATS = [129, 351] as const;
const EDGE = 140;
/** What stands before it: the top of the cake, and the cream on both sides. */
const before = (x: number): readonly Path2D[] => [
  disc(240, 180, 204, 52),
  ...[x - 37, x + 37].flatMap((side) => [disc(side, side < 100 || side > 380 ? 168 : 146, 21, 14)]),
];

function drawMouse(ctx: Ctx, full: number, blinks: boolean): void {
  puffy(ctx, together(disc(-20, -21, 15), disc(20, -21, 15)), '#a5a9bd', 6, 0.3);
  fill(ctx, together(disc(-20, -20, 8.5), disc(20, -20, 8.5)), '#f0b3bd');
  puffy(ctx, shape('M-26 60V16H26V60Z'), '#a5a9bd', 8, 0.2);
  puffy(ctx, disc(0, 0, 25 + full * 4, 22), '#b4b8ca', 9, 0.3);
  if (blinks) line(ctx, shape('M-14 -4Q-10 0 -6 -4M6 -4Q10 0 14 -4'), '#22151f', 2.8);
  else fill(ctx, together(disc(-10, -4, 4), disc(10, -4, 4)), '#22151f');
  if (full) fill(ctx, together(disc(-18, 7, 8, 7), disc(18, 7, 8, 7)), '#c6cad9');
  fill(ctx, disc(0, 5, 4.4, 3.6), '#e2748a');
  line(ctx, shape('M-7 8L-26 5M-7 11L-25 14M7 8L26 5M7 11L25 14'), '#8d91a6', 1.4);
}

/** Its bowl is at 0. */
function drawSpoon(ctx: Ctx, cream: boolean): void {
  line(ctx, shape('M3 -6L14 -44'), '#c3ccd9', 5);
  puffy(ctx, disc(0, 0, 10, 7.5, -0.3), '#dfe6f0', 4, 0.3);
  if (cream) puffy(ctx, shape('M-10 -2C-9 -13 -2 -9 0 -16C4 -9 10 -10 10 -2C4 3 -4 3 -10 -2Z'), '#ffb0c8', 4, 0.2);
}

/** Somebody has to eat the cake. It's hard work, and it is done with a spoon. */
export function drawTaster(scene: Scene): void {
  const { stage, now } = scene;
  const visit = occasionOf(now, 142, 6);
  if (!visit) return;
  const { ctx } = stage;
  const time = visit.since;
  const x = SEATS[visit.luck < 0.5 ? 0 : 1];
  const up = during(time, 0.1, 5.9, 0.6);
  const full = time > 2.7 && time < 4.6 ? 1 : 0;
  const blinks = (time > 0.9 && time < 1.05) || time > 4.3;
  const chews = full * Math.sin(time * 20) * 0.04;
  // Two spoonfuls would be one too many: it sighs.
  const sighs = swell(time, 4.5, 5.3);
  ctx.save();
  for (const path of before(x)) ctx.clip(together(box(0, 0, 480, 480), path), 'evenodd');
  at(
    ctx,
    x,
    EDGE + 34 - up * 46 + sighs * 5,
    () => part(scene, `mouse ${full}${blinks}`, 62, (still) => drawMouse(still, full, blinks)),
    Math.sin(time * 5) * 0.05 * up,
    1 + sighs * 0.08,
    1 + chews - sighs * 0.06,
  );
  ctx.restore();
  const spoon = during(time, 0.9, 4.2, 0.3);
  if (!spoon) return;
  const dips = during(time, 1.3, 2.2, 0.35);
  const eats = between(time, 2.1, 2.6);
  const cream = time > 1.8 && time < 2.7;
  at(
    ctx,
    x + 26 - eats * 22 + dips * 4,
    EDGE + 8 + (1 - spoon) * 20 + dips * 22 - eats * 10,
    () => part(scene, `spoon ${cream}`, 50, (still) => drawSpoon(still, cream)),
    dips * 0.3 - eats * 0.3,
    spoon,
  );
}
