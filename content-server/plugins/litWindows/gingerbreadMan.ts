/*
 * Paints the gingerbread man, and a scene in which he leans on the house until it gives way, and
 * then pushes it upright again. House and man are drawn through separate functions, but both ask
 * for the same occasion with the same moment, and so they stay in step without sharing any state.
 * The side he stands on also sets the direction of the tilt.
 */
import { between, swell } from '../kit/act';
import { tinted } from '../kit/daylight';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Moment } from '../kit/time';
import type { Ctx, Scene } from './building';

/** Somebody leans on the wall, which carries the house. */
const VISIT = 6;
/** Seconds from its start: he leans on it, it gives way, it comes back, and it stands again. */
const [LEANS, GIVES, RETURNS, STANDS] = [1.1, 1.6, 2.5, 4];
const GROUND = 446;

const body = shape(
  'M-10 -33H-25C-35 -33 -35 -19 -25 -19H-13V-5L-17 6C-19 16 -4 17 -2 9L0 3L2 9C4 17 19 16 17 6L13 -5V-19H25C35 -19 35 -33 25 -33Z',
);

/**
 * The name of the part contains isAfraid, which keeps the smiling and the frightened man apart;
 * with one name for both, two pictures would share a key.
 */
export function gingerbreadMan({ stage, hour, light }: Scene, isAfraid = false): void {
  stage.part(`man${isAfraid}`, hour, 70, (ctx) => {
    puffy(ctx, body, '#c9793a', 5, 0.25);
    puffy(ctx, disc(0, -46, 17), '#c9793a', 5, 0.15);
    fill(ctx, together(disc(-6, -49, isAfraid ? 3.2 : 2.2), disc(6, -49, isAfraid ? 3.2 : 2.2)), '#4a2410');
    if (isAfraid) fill(ctx, disc(0, -39, 3.4, 4.4), '#4a2410');
    else line(ctx, shape('M-6 -42Q0 -36 6 -42'), '#ffffff', 2.6);
    line(ctx, shape('M-27 -30V-21M27 -30V-21M-13 5H-4M4 5H13'), '#ffffff', 2.6);
    fill(ctx, together(disc(0, -25, 2.8), disc(0, -15, 2.8)), '#e8414d');
    tinted(ctx, light.near);
  });
}

const leaningAt = (now: Moment): Occasion | null => occasionOf(now, 138, VISIT);

/** Away from him first, then over him until he has pushed it back. */
function tiltAt(since: number): number {
  const away = between(since, GIVES, GIVES + 0.7) * (1 - between(since, RETURNS, RETURNS + 0.4));
  const over = between(since, RETURNS + 0.1, RETURNS + 0.5) * (1 - between(since, RETURNS + 0.7, STANDS));
  const wobble = Math.sin((since - STANDS) * 16) * swell(since, STANDS, STANDS + 0.8) * 0.2;
  return (away - over + wobble) * 0.05;
}

/** The house leans over, but its foot stays where it is. */
export function leanOver(ctx: Ctx, now: Moment): void {
  const leaning = leaningAt(now);
  if (!leaning) return;
  const tilt = tiltAt(leaning.since) * leaning.side;
  // A shear that moves a point sideways by tilt * (GROUND - y). With a tilt of 0.05, y 46 moves by
  // 20 units and y 446 not at all. The transform stays on ctx for whatever is drawn next.
  if (tilt !== 0) ctx.transform(1, 0, -tilt, 1, tilt * GROUND, 0);
}

export function leaningMan(ctx: Ctx, scene: Scene): void {
  const leaning = leaningAt(scene.now);
  if (!leaning) return;
  const { since, side } = leaning;
  // He climbs out in two pulls, 45 percent by 0.35 s and the rest by 0.9 s, and sinks again from
  // 5.1 s.
  const up = between(since, 0, 0.35) * 0.45 + between(since, 0.6, 0.9) * 0.55 - between(since, 5.1, 5.5);
  const leans = between(since, LEANS, LEANS + 0.3) * (1 - between(since, GIVES + 0.4, GIVES + 0.7));
  const pushes = between(since, RETURNS, RETURNS + 0.3) * (1 - between(since, STANDS - 0.1, STANDS + 0.2));
  const strain = Math.sin(since * 38) * 0.03 * pushes;
  const isAfraid = since > GIVES + 0.3 && since < STANDS;
  ctx.save();
  // He comes out of the snow.
  ctx.clip(box(0, 0, 480, GROUND + 4));
  at(
    ctx,
    240 - side * (172 - leans * 5 + pushes * 3),
    GROUND - 16 + (1 - up) * 100 - swell(since, 0.6, 0.95) * 16,
    () => gingerbreadMan(scene, isAfraid),
    side * (leans * 0.3 + pushes * 0.2 + strain),
    1.2,
    1.2 - pushes * 0.12,
  );
  ctx.restore();
  // Called after the restore, so the clip at the ground and its limits don't apply to the crumbs.
  crumbs(ctx, since, side);
}

function crumbs(ctx: Ctx, since: number, side: number): void {
  for (let crumb = 0; crumb < 9; crumb += 1) {
    // Five staggered starts, 0.28 s apart, and 0.8 s of falling each. Crumb 3 lets go at 2.54 s,
    // 127 units from the middle, as 111 % 26 is 7.
    const fall = (since - GIVES - 0.1 - (crumb % 5) * 0.28) / 0.8;
    if (fall <= 0 || fall >= 1) continue;
    const x = 240 - side * (120 + ((crumb * 37) % 26));
    fill(ctx, disc(x - side * fall * 10, 150 + fall ** 2 * 290, 3 + (crumb % 3) * 1.6), '#d98a45');
  }
}
