/*
 * Leads one snake through the four numerals in a desert. From the burrow she runs under the sand
 * to the start of the first, and from the end of each to the start of the next; ridges mark these
 * tunnels and heaps the holes. Body, tunnels, heaps and head fit together because their points
 * follow the same line of the digit. What moves is drawn tail first, then the watch, then the
 * head, so the head lies on top.
 */
import { between, during, REST } from '../kit/act';
import { chance } from '../kit/chance';
import { clear, darker, lighter, under } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { sceneLight } from '../kit/heavens';
import { fill, line, outward, puffy, rod } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { cycle, type Moment, swing } from '../kit/time';
import { type Ctx, dashes, type Line, part, type Scene, square } from './line';
import { onRail, type Writing } from './writing';

const SIZE = 1.6;
const places = square(124, 332, 88);
const SAND = '#efd49a';
/**
 * The first tunnel, the tail and the watch all start here, and her glance at the watch aims 40
 * above it.
 */
const BURROW = [242, 438] as const;

const DESERT =
  'M76 22C154 8 328 8 402 22C446 32 462 86 462 164V322C462 400 444 440 394 450C316 464 154 462 82 450C36 440 18 392 18 312V148C18 80 32 32 76 22Z';

function ends(digit: number, index: number): readonly [from: readonly [number, number], to: readonly [number, number]] {
  const [x, y] = places[index] ?? [0, 0];
  const point = (share: number) => {
    const [dx, dy] = onRail(digit, share);
    return [x + dx * SIZE, y + dy * SIZE] as const;
  };
  return [point(0), point(1)];
}

/** She is one snake: between two numerals she lies under the sand, which rises over her back. */
function drawTunnels(ctx: Ctx, writings: readonly Writing[], sand: string): void {
  // Holds the point where she last went under. It moves on to the end of each numeral, so the
  // order of the writings is the order of her body.
  let [x, y]: readonly [number, number] = BURROW;
  for (const [index, { digit }] of writings.entries()) {
    const [from, to] = ends(digit, index);
    // Both control points lie at this height, so a tunnel leaves and arrives upright: between 438
    // and 92 it is 265.
    const middle = (y + from[1]) / 2;
    const way = `M${x.toFixed(0)} ${y.toFixed(0)}C${x.toFixed(0)} ${middle.toFixed(0)} ${from[0].toFixed(0)} ${middle.toFixed(0)} ${from[0].toFixed(0)} ${from[1].toFixed(0)}`;
    const ridge = new Path2D(way);
    at(ctx, 2, 5, () => line(ctx, ridge, clear(darker(sand, 0.6), 0.22), 22));
    line(ctx, ridge, sand, 18);
    at(ctx, -2, -3, () => line(ctx, ridge, clear(lighter(sand, 0.6), 0.5), 7));
    [x, y] = to;
  }
}

/** Where she comes out and goes in again, the sand closes over her. */
function drawHeaps(ctx: Ctx, writings: readonly Writing[], sand: string): void {
  for (const [index, { digit, share }] of writings.entries()) {
    for (const [end, [x, y]] of ends(digit, index).entries()) {
      // A line that isn't fully laid has no far hole yet, and the last numeral never gets one,
      // since her head rests there in the open.
      if (end && (share < 1 || index === 3)) continue;
      fill(ctx, disc(x, y, 24, 21), outward(ctx, x, y, 24, sand, sand, sand, clear(sand, 0)));
      line(ctx, shape(`M${(x - 11).toFixed(0)} ${(y + 3).toFixed(0)}q11 -9 22 0`), clear(darker(sand, 0.5), 0.5), 3);
    }
  }
}

const CHECKS = 5;

/** Seconds since she began to look at her watch. */
const checkOf = ({ now }: Scene): number => sinceOf(now, 176, CHECKS);

/** The end of her, as much of it as comes out of the burrow to be looked at. */
function drawWatch(ctx: Ctx, { hourHand, minute }: Moment): void {
  puffy(ctx, shape('M-9 -40C-9 -58 0 -70 11 -78C10 -64 11 -52 8 -40Z'), '#3fa344', 6);
  rod(ctx, shape('M0 30C-5 4 5 -24 -1 -42'), '#3fa344', 17, { shine: 0.45 });
  dashes(ctx, shape('M0 30C-5 4 5 -24 -1 -46'), '#f7d648', 7, [7, 11], 'round');
  line(ctx, shape('M-10 -24H11'), '#c8433a', 13, 'butt');
  puffy(ctx, disc(0, -24, 17), '#f2c230', 5, 0.4);
  fill(ctx, disc(0, -24, 13), '#fffdf2');
  // The hands are drawn pointing up and then turned around the centre: minute 15 gives half of
  // Math.PI, a quarter turn to the right.
  for (const [angle, long] of [
    [hourHand, 6],
    [(minute / 30) * Math.PI, 10],
  ] as const)
    at(ctx, 0, -24, () => line(ctx, shape(`M0 0V${-long}`), '#2b1a20', 2.6), angle);
}

/** The end of her comes up and taps: the next numeral is due. */
function drawWristwatch(scene: Scene): void {
  const { stage, now, light } = scene;
  const { ctx } = stage;
  const check = checkOf(scene);
  const up = during(check, 0.2, CHECKS, 0.5);
  if (!up) return;
  ctx.save();
  // The window ends 4 below the burrow's middle and is set before the move, so what is still lower
  // stays hidden as she rises from 130 below. The part's key holds the minute beside the tint
  // because the hands depend on it.
  ctx.clip(box(BURROW[0] - 60, BURROW[1] - 150, 120, 154));
  at(
    ctx,
    BURROW[0],
    BURROW[1] + (1 - up) * 130,
    () => part(scene, 'watch', 84, (still) => drawWatch(still, now), `${now.minute}/${light.tint}`),
    Math.sin(check * 11) * 0.07 * during(check, 1.2, 4, 0.3),
    1.42,
  );
  ctx.restore();
}

function drawHead(scene: Scene): void {
  const { stage, now, light, pen, beat } = scene;
  const { ctx } = stage;
  const looks = during(checkOf(scene), 0.9, 4.3, 0.4);
  // While a new line is being laid the head rides on the pen; otherwise it belongs to the last
  // numeral.
  const index = pen && pen.share < 1 && beat > 0 ? pen.index : 3;
  // When the last numeral itself changes, the pen's digit and share count even before the full
  // minute, so she draws back along the old line with it.
  const { digit, share } = index === pen?.index ? pen : { digit: now.digits[3], share: 1 };
  const [left, top] = places[index] ?? [0, 0];
  const [x, y, turn] = onRail(digit, share);
  const eager = pen ? pen.near : 0;
  // When eager, her tongue is out for half of every half second, otherwise for 0.6 of every two
  // seconds.
  const flick = eager ? cycle(now, 0.5) > 0.5 : cycle(now, 2) > 0.7;
  const [headX, headY] = [left + x * SIZE, top + y * SIZE];
  // She turns to it the short way.
  const away = Math.atan2(BURROW[1] - 40 - headY, BURROW[0] - headX) - turn;
  // Sine and cosine bring the angle between -Math.PI and Math.PI: 5 becomes about -1.28, which
  // spares her most of a full turn.
  const aside = Math.atan2(Math.sin(away), Math.cos(away)) * looks;
  at(
    ctx,
    headX,
    headY,
    () => {
      // The tongue starts at 38, inside the head that reaches to 44 and is drawn over its root.
      if (flick) line(ctx, shape('M38 0H54L63 -6M54 0L63 6'), '#e2304a', 3.6);
      part(scene, 'head', 60, (still) => {
        puffy(still, shape('M-18 -14C-4 -26 30 -24 40 -8C44 -2 44 2 40 8C30 24 -4 26 -18 14Z'), '#5cc058', 11);
        fill(still, together(disc(14, -14, 8.5), disc(14, 14, 8.5)), '#fff8e0');
        fill(still, together(disc(17, -14, 4.4), disc(17, 14, 4.4)), '#1d2b1a');
        fill(still, together(disc(35, -4, 1.6), disc(35, 4, 1.6)), '#1f6a35');
      });
      // Lids of 9.3 cover the eyes of 8.5 completely. A change or a look at the watch keeps her
      // from sleeping, but she still blinks.
      if ((light.dark > 0.8 && !pen && !looks) || swing(now, 4, 0.4) > 0.99) {
        fill(ctx, together(disc(14, -14, 9.3), disc(14, 14, 9.3)), '#4ca74b');
        line(ctx, shape('M20 -20Q23 -14 20 -8M20 8Q23 14 20 20'), '#1d5a2c', 2.4);
      }
    },
    turn + aside + swing(now, 4) * 0.14 * (1 - looks) + (beat < 0 ? Math.sin(beat * 12) * 0.25 * eager : 0),
    // Between two numerals she is below the ground.
    Math.min(1, share * 6),
  );
}

export const snake: Line = {
  places,
  size: SIZE,
  draw(ctx, path) {
    rod(ctx, path, '#3fa344', 24, { shine: 0.45 });
    dashes(ctx, path, '#f7d648', 9, [10, 15], 'round');
    // Both patterns repeat after 25 and so stay in step. The offset of -4 puts a red piece at 4 to
    // 6, in the middle of the yellow one from 0 to 10.
    dashes(ctx, path, '#e2572f', 4, [2, 23], 'round', -4);
  },
  back(ctx, light) {
    // The same outline fills the ground and clips what lies on it, so ripples, grains and the
    // night's shine end at its edge.
    const desert = shape(DESERT);
    puffy(ctx, desert, SAND, 16);
    ctx.save();
    ctx.clip(desert);
    for (let ripple = 0; ripple < 15; ripple += 1) {
      const y = 40 + ripple * 30;
      line(ctx, shape(`M0 ${y}q60 -16 120 0t120 0t120 0t120 0`), 'rgba(196,146,82,.22)', 4);
    }
    const next = chance(5);
    for (let grain = 0; grain < 130; grain += 1)
      fill(
        ctx,
        disc(next() * 480, next() * 480, 0.8 + next() * 1.4),
        next() > 0.5 ? 'rgba(140,92,50,.35)' : 'rgba(255,250,225,.7)',
      );
    ctx.restore();
    for (const [x, y, size] of [
      [46, 240, 1],
      [434, 236, 0.85],
      [418, 424, 0.7],
    ] as const) {
      at(
        ctx,
        x,
        y,
        () => {
          puffy(
            ctx,
            shape('M-8 20V-22C-8 -34 8 -34 8 -22V20ZM6 4H15V-10C15 -17 25 -17 25 -10V4C25 14 18 14 6 14Z'),
            '#5f9f78',
            6,
          );
          fill(ctx, disc(0, -31, 5, 4), '#f0668a');
        },
        0,
        size,
      );
    }
    tinted(ctx, sceneLight(light));
    if (light.dark < 0.1) return;
    ctx.save();
    ctx.clip(desert);
    ctx.globalAlpha = light.dark;
    fill(ctx, disc(120, 60, 300), outward(ctx, 120, 60, 300, 'rgba(214,226,255,.2)', 'rgba(190,206,255,0)'));
    ctx.restore();
  },
  // Ridges and heaps are drawn apart from the tinted ground, so their sand is mixed with the same
  // light here; plain SAND would stand out at night.
  under: (ctx, light, writings) => drawTunnels(ctx, writings, under(sceneLight(light), SAND)),
  over: (ctx, light, writings) => drawHeaps(ctx, writings, under(sceneLight(light), SAND)),
  live(scene) {
    const { stage, now, beat } = scene;
    // Far behind, the end of her is glad about every minute.
    const joy = beat < REST ? between(beat, 0.8, 1.2) * (1 - between(beat, 2.4, 3)) : 0;
    at(
      stage.ctx,
      BURROW[0],
      BURROW[1],
      () =>
        part(scene, 'tail', 44, (still) => {
          puffy(still, shape('M-9 6C-10 -14 -2 -28 8 -38C8 -22 12 -8 9 6Z'), '#3fa344', 6);
          fill(still, shape('M-7 -9L9 -9L9 -4L-9 -4ZM-1 -22L8 -22L8 -17L-4 -17Z'), '#f7d648');
          // Drawn after the tail, this heap hides where it begins.
          puffy(still, disc(0, 7, 17, 8), SAND, 5, 0.2);
        }),
      swing(now, 2) * 0.16 + Math.sin(beat * 22) * joy * 0.4,
    );
    drawWristwatch(scene);
    drawHead(scene);
  },
};
