/*
 * Paints what moves above the meadow: falling leaves, petals or snow, butterflies or fireflies, a
 * bird, a cloud, and the shadow of something that passes higher up. Nothing is remembered between
 * frames; each place is worked out anew from the time, the season and numbers drawn in a fixed
 * order. Zero has to be the middle of the meadow when these painters are called. For falling
 * things, butterflies and the bird, `cast` times the height gives how far the shadow lies from its
 * owner.
 */
import { chance } from '../kit/chance';
import { under } from '../kit/colour';
import { fill, outward } from '../kit/materials';
import { at, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { RIM } from './meadow';
import type { Season } from './season';

type Ctx = CanvasRenderingContext2D;
type Vector = readonly [x: number, y: number];

/** Traces one falling thing; without paths of their own dozens of them cost next to nothing. */
type Trace = (ctx: Ctx, x: number, y: number, turn: number, size: number) => void;

const flake: Trace = (ctx, x, y, _, size) => ctx.arc(x, y, 2.6 * size, 0, Math.PI * 2);
const petal: Trace = (ctx, x, y, turn, size) => ctx.ellipse(x, y, 3.4 * size, 2.2 * size, turn, 0, Math.PI * 2);
const leaf: Trace = (ctx, x, y, turn, size) => {
  // The leaf is turned by hand, as it is traced without a transform. Its curves end on its own
  // axis, where y is 0, so `toX` is enough for the end point.
  const [cos, sin] = [Math.cos(turn) * size, Math.sin(turn) * size];
  const curve = (ax: number, ay: number, bx: number, by: number, toX: number) =>
    ctx.bezierCurveTo(
      x + ax * cos - ay * sin,
      y + ax * sin + ay * cos,
      x + bx * cos - by * sin,
      y + bx * sin + by * cos,
      x + toX * cos,
      y + toX * sin,
    );
  ctx.moveTo(x - 6 * cos, y - 6 * sin);
  curve(-3, -4, 3, -4, 7);
  curve(3, 4, -3, 4, -6);
};

interface Fall {
  readonly colours: readonly string[];
  readonly trace: Trace;
  readonly amount: number;
}

/**
 * The first case that fits wins: snow at 0.6 gives flakes even with blossom at 0.5.
 */
function fallOf(season: Season): Fall {
  if (season.snow > 0.5) return { colours: ['#ffffff'], trace: flake, amount: 16 };
  if (season.blossom > 0.25) return { colours: ['#ffffff', '#ffc4d6'], trace: petal, amount: 9 };
  if (season.fallen > 0.1) return { colours: ['#f09a35', '#e2572b', '#f7c243'], trace: leaf, amount: 7 };
  return { colours: [season.leafInSun], trace: leaf, amount: 1 };
}

/** What the tree lets go, or the sky: seen from above it grows smaller on its way, and meets its shadow on the ground. */
export function falling(
  ctx: Ctx,
  now: Moment,
  season: Season,
  cast: Vector,
  tint: string,
  sinceKnock: number | null,
): void {
  const { colours, trace, amount } = fallOf(season);
  const isSnow = season.snow > 0.5;
  const next = chance(61);
  const lit = colours.map((colour) => under(tint, colour));
  // The things wait here until every shadow is down, so no shadow falls across a thing, and the
  // one fill style set for the shadows holds until then.
  const things: (() => void)[] = [];
  const drop = (index: number, share: number, x: number, y: number, from: number): void => {
    const height = from * (1 - share);
    // It grows in the first eighth of its way and shrinks in the last sixth: a share of 0.05 gives
    // 0.4.
    const size = Math.min(1, share * 8, (1 - share) * 6);
    const turn = share * 7 + x * 0.02;
    const [shadowX, shadowY] = [x + cast[0] * height, y + cast[1] * height];
    if (Math.hypot(shadowX, shadowY) < RIM - 6) {
      ctx.beginPath();
      trace(ctx, shadowX, shadowY, turn, size * 0.9);
      ctx.fill();
    }
    things.push(() => {
      ctx.fillStyle = lit[index % lit.length] ?? '#ffffff';
      ctx.beginPath();
      trace(ctx, x, y, turn, size * (1 + height / 70));
      ctx.fill();
    });
  };
  ctx.fillStyle = 'rgba(20,32,76,.32)';
  for (let index = 0; index < amount; index += 1) {
    const angle = next() * Math.PI * 2;
    const share = cycle(now, 4, next());
    // The root spreads flakes evenly over the round instead of crowding them in the middle. Leaves
    // and petals set out 34 from the middle and come down 74 to 184 from it.
    const away = isSnow ? Math.sqrt(next()) * 205 : 34 + share * (40 + next() * 110);
    const gust = swing(now, 2, index / 7) * 4;
    drop(index, share, Math.cos(angle) * away + share * 14, Math.sin(angle) * away + gust, 60);
  }
  if (sinceKnock !== null && sinceKnock < 1.5) {
    const share = sinceKnock / 1.5;
    for (let index = 0; index < 46; index += 1) {
      const angle = next() * Math.PI * 2;
      // Fast at first, then slower: at half the time three quarters of the way is done.
      const away = 36 + (1 - (1 - share) ** 2) * (30 + next() * 140);
      drop(index, share, Math.cos(angle) * away, Math.sin(angle) * away, 40);
    }
  }
  for (const paint of things) paint();
}

/**
 * Seen from above and heading along x. A beat changes only how far the wings reach: 22 at 1, about
 * 10 at 0.45.
 */
const birdShape = (flap: number): Path2D =>
  together(
    disc(0, 0, 8, 3),
    polygon([-7, 0], [-14, -4], [-14, 4]),
    polygon([4, 0], [-1, -22 * flap], [-7, -20 * flap], [-4, 0]),
    polygon([4, 0], [-1, 22 * flap], [-7, 20 * flap], [-4, 0]),
  );

/** Over a meadow in flower, by day. */
export function butterflies(ctx: Ctx, now: Moment, season: Season, cast: Vector): void {
  if (season.flowers < 0.3 || season.snow > 0.2) return;
  for (const [index, colour] of ['#ffffff', '#ffb02e'].entries()) {
    const x = -86 + index * 190 + swing(now, 4, index / 3) * 26;
    const y = 62 + index * 12 + swing(now, 2, index / 2) * 14;
    const open = 0.35 + 0.65 * Math.abs(swing(now, 0.5, index / 4));
    const wings = together(disc(0, -4.4 * open, 4.6, 4.4 * open), disc(0, 4.4 * open, 4.6, 4.4 * open));
    fill(ctx, moved(wings, x + cast[0] * 12, y + cast[1] * 12, index), 'rgba(20,32,76,.3)');
    fill(ctx, moved(wings, x, y, index), colour);
  }
}

/** Over the same meadow by night. */
export function fireflies(ctx: Ctx, now: Moment, season: Season): void {
  if (season.flowers + season.pears < 0.5 || season.snow > 0.2) return;
  const next = chance(83);
  for (let index = 0; index < 12; index += 1) {
    const angle = next() * Math.PI * 2;
    const away = 60 + next() * 130;
    const x = Math.cos(angle) * away + swing(now, 4, next()) * 12;
    const y = Math.sin(angle) * away + swing(now, 4, next()) * 12;
    // Below zero counts as dark, so each firefly goes out for part of its round.
    const power = Math.max(0, swing(now, 4, next()));
    fill(ctx, disc(x, y, 8), `rgba(214,255,92,${(power * 0.25).toFixed(2)})`);
    fill(ctx, disc(x, y, 2.2), `rgba(240,255,170,${power.toFixed(2)})`);
  }
}

/** One crosses each minute, on a way of its own. */
export function bird(ctx: Ctx, now: Moment, season: Season, cast: Vector): void {
  // In the air from second 14 to second 19 of the minute.
  const flight = ((now.time % 60) - 14) / 5;
  if (flight < 0 || flight > 1) return;
  const minute = Math.floor(now.time / 60);
  // Heading and distance from the middle come from the minute alone, so they hold for the whole
  // flight: minute 1 gives 2.4 radians and -33.
  const way = (minute * 2.4) % (Math.PI * 2);
  const side = ((minute * 37) % 140) - 70;
  const far = (flight - 0.5) * 620;
  const [x, y] = [Math.cos(way) * far - Math.sin(way) * side, Math.sin(way) * far + Math.cos(way) * side];
  const path = birdShape(0.45 + 0.55 * Math.abs(Math.sin(now.time * 9)));
  // Neither of the two gets as far as the edge of the picture.
  const there = (atX: number, atY: number) => Math.min(1, Math.max(0, (RIM - 16 - Math.hypot(atX, atY)) / 36));
  // The shadow fades by its own place, as it can near the rim at another moment than the bird.
  const [shadowX, shadowY] = [x + cast[0] * 58, y + cast[1] * 58];
  ctx.save();
  ctx.globalAlpha = there(shadowX, shadowY);
  fill(ctx, moved(path, shadowX, shadowY, way), 'rgba(20,32,76,.38)');
  ctx.globalAlpha = there(x, y);
  fill(ctx, moved(path, x, y, way, 1.25), season.snow > 0.4 ? '#3a3448' : '#ffffff');
  ctx.restore();
}

/**
 * A round of 200 seconds, in which the cloud passes from second 140 to 190 as this goes from 0 to
 * 1. The 86400 seconds of a day hold 432 whole rounds, so midnight makes no jump.
 */
const cloudAt = (time: number): number => ((time + 60) % 200) / 50;

/**
 * The clock asks this too, and paints the ground anew on each frame while it holds, even when the
 * goat rests.
 */
export const isCloudy = (time: number): boolean => cloudAt(time) <= 1;

/** Every few minutes a cloud passes between the meadow and its light. */
export function cloudShadow(stage: Stage, now: Moment, colour: string): void {
  if (!isCloudy(now.time)) return;
  const share = cloudAt(now.time);
  const { ctx } = stage;
  // From -380 to 380: at both ends the whole cloud is outside the round clip, so it neither
  // appears nor vanishes at a stroke.
  const far = (share - 0.5) * 760;
  ctx.save();
  ctx.beginPath();
  ctx.arc(0, 0, 221, 0, Math.PI * 2);
  ctx.clip();
  at(ctx, far, far * 0.25, () =>
    stage.part('cloud', '', 170, (ctx) => {
      for (const [x, y, size] of [
        [-50, 10, 110],
        [40, -20, 120],
        [60, 40, 90],
      ] as const) {
        // `colour` has to be six hex digits, as two more for the alpha are put behind them.
        fill(ctx, disc(x, y, size), outward(ctx, x, y, size, `${colour}4a`, `${colour}30`, `${colour}00`));
      }
    }),
  );
  ctx.restore();
}

const balloon = together(disc(0, 0, 46), box(-9, 60, 18, 15, 3), shape('M-30 34L-8 61H8L30 34Z'));
const goose = shape('M14 0C8 -3 2 -3 -4 -2L-14 -22L-9 -2L-16 0L-9 2L-14 22L-4 2C2 3 8 3 14 0Z');
/**
 * A wedge of seven: the second list begins at row 1, as the leader is already in the first.
 */
const geese = together(
  ...[0, 1, 2, 3].map((row) => moved(goose, 50 - row * 36, row * 28, 0, 1.1)),
  ...[1, 2, 3].map((row) => moved(goose, 50 - row * 36, -row * 28, 0, 1.1)),
);

function deer(x: number): Path2D {
  return moved(
    shape(
      'M-16 -8C-18 -16 -10 -17 0 -16C6 -17 8 -22 12 -28L20 -25L26 -19L17 -17C15 -10 12 -7 8 -6L20 0L18 3L4 -4L-8 -5L-20 4L-23 2L-14 -6ZM13 -28L8 -38L12 -35L13 -42L16 -34L22 -40L17 -27Z',
    ),
    x,
    0,
  );
}

const sleigh = together(
  deer(66),
  deer(22),
  shape('M-10 -14L8 -13V-11L-10 -12Z'),
  shape(
    'M-66 -26C-60 -24 -56 -18 -48 -17H-30C-24 -17 -18 -22 -16 -28C-8 -22 -10 -4 -22 -2H-52C-62 -4 -66 -16 -66 -26Z',
  ),
  shape('M-62 4H-14C-8 4 -4 0 -4 -4L0 -3C0 4 -6 8 -14 8H-62Z'),
  disc(-34, -24, 9),
  disc(-34, -36, 6),
  disc(-54, -22, 10),
);

/** At half past something high up passes the sun or the moon; only its shadow crosses the meadow. */
export function passer(
  stage: Stage,
  now: Moment,
  season: Season,
  hasLights: boolean,
  cast: Vector,
  colour: string,
): void {
  // Runs from 0 to 1 in the 16 seconds after half past.
  const share = ((now.time % 3600) - 1800) / 16;
  if (share < 0 || share > 1) return;
  const { ctx } = stage;
  // Lights come before the season: with them it is the sleigh, even if the balloon's conditions
  // hold too.
  const path = hasLights ? sleigh : season.pears > 0.2 || season.flowers > 0.5 ? balloon : geese;
  const far = (share - 0.5) * 640;
  ctx.save();
  ctx.beginPath();
  ctx.arc(0, 0, 222, 0, Math.PI * 2);
  ctx.clip();
  ctx.globalAlpha = 0.42;
  // It keeps to the side away from the tree's shadow: with `cast` pointing down it passes about 84
  // above the middle.
  at(
    ctx,
    far,
    (cast[1] > 0 ? -84 : 84) + Math.sin(share * 9) * 6,
    () => fill(ctx, path, colour),
    path === balloon ? 0.15 : -0.1,
    1.2,
  );
  ctx.restore();
}
