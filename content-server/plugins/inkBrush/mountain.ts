import { brush, wash } from '../kit/brush';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, lifted, line, outward, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import { type Ctx, INK, minuteAngle, type Painting, pose, stirAt } from './painting';

const torn = shape(
  'M30 46L92 34L160 42L238 32L322 40L392 30L454 44L448 120L458 200L446 284L456 362L444 446L370 454L300 444L226 456L150 446L92 454L26 442L34 362L24 282L36 196L26 118Z',
);
const PAPER = '#fbfaf5';

type Point = readonly [x: number, y: number];

const way = (places: string): Point[] =>
  places.split(', ').map((place) => {
    const [x = 0, y = 0] = place.split(' ').map(Number);
    return [x, y];
  });

/** The edge of a puddle: ink creeps a little further here than there. */
function puddle(points: readonly Point[], seed: number, creep: number): Path2D {
  const next = chance(seed);
  const edge = points.flatMap(([x, y], index): Point[] => {
    const [toX, toY] = points[(index + 1) % points.length] ?? [x, y];
    const steps = Math.max(1, Math.round(Math.hypot(toX - x, toY - y) / 14));
    return Array.from({ length: steps }, (_, step): Point => {
      const share = step / steps;
      const away = () => (next() - 0.5) * creep;
      return [x + (toX - x) * share + away(), y + (toY - y) * share + away()];
    });
  });
  const path = new Path2D();
  for (const [index, [x, y]] of edge.entries()) {
    const [nextX, nextY] = edge[(index + 1) % edge.length] ?? [x, y];
    path.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2);
  }
  path.closePath();
  return path;
}

const RANGE = way(
  '62 424, 74 350, 92 270, 112 196, 132 138, 150 106, 168 128, 186 110, 206 74, 226 46, 246 78, 266 106, 290 124, 312 100, 328 82, 346 114, 368 160, 394 214, 410 280, 428 350, 442 424',
);
const spilled = puddle(RANGE, 4, 13);
/** Thin ink that the paper drew further. */
const drawn = [puddle(RANGE, 12, 30), puddle(RANGE, 6, 22)];
const distant = puddle(
  way('20 430, 34 262, 62 186, 86 222, 120 150, 360 150, 398 186, 424 148, 462 236, 464 430'),
  7,
  12,
);

/** It splashed as it fell: [x, y, size], each run smaller the further it flew. */
const SPLASHES = [
  [270, 62, 3.4],
  [341, 62, 3.4],
  [352, 82, 6],
  [330, 52, 2],
  [362, 106, 4],
  [134, 84, 4.4],
  [122, 104, 2.4],
  [112, 128, 5],
  [98, 158, 2.6],
  [426, 250, 4],
  [438, 276, 2.4],
] as const;

/** Where the brush went over it once more, lighter. */
const RIDGES = [
  '226 58, 212 92, 196 122',
  '230 62, 246 92, 270 118',
  '328 94, 342 126, 362 166',
  '150 118, 134 158, 120 208',
  '112 232, 100 284, 88 336',
  '394 238, 406 290, 420 344',
].map(way);

/** It lies on its side, still running out. */
function bottle(ctx: Ctx): void {
  const outline = together(box(-19, -46, 38, 11, 4), box(-13, -38, 26, 22, 3), box(-32, -24, 64, 60, 22));
  puffy(ctx, outline, '#4f7fa0', 9, 0);
  fill(ctx, shape('M10 -24C30 -14 36 14 22 28C10 38 0 36 4 16C6 0 4 -20 10 -24Z'), INK);
  line(ctx, shape('M-22 -4Q-26 8 -18 20'), clear(PAPER, 0.8), 5);
}

const mist = (ctx: Ctx): void => fill(ctx, disc(0, 0, 24), outward(ctx, 0, 0, 24, clear(PAPER, 0.5), clear(PAPER, 0)));

/** A long dry stroke that somebody wiped out of the black. */
function wiped(ctx: Ctx): void {
  const stroke = way('0 12, 1.5 -40, -1 -80, 0 -108');
  brush(ctx, stroke, { width: 15, colour: PAPER, dry: 0.24, seed: 5, pressure: (share) => 0.6 + share * 0.4 });
}

/** A short one with a loaded brush. It's brighter than the other paintings' red, since it stands on black. */
function cinnabar(ctx: Ctx): void {
  const stroke = way('0 16, -2 -14, 1 -44, 0 -71');
  const pressure = (share: number) => Math.sqrt(1 - Math.max(0, 1 - share / 0.2) ** 2);
  brush(ctx, stroke, { width: 42, colour: INK, dry: 0.3, seed: 9, pressure });
  for (const [seed, colour] of ['#d23a26', '#f2503a'].entries())
    brush(ctx, stroke, { width: 35, colour, dry: 0.42, seed: seed + 2, pressure });
}

function drops(ctx: Ctx, { turn, settle }: Moment, angle: number): void {
  if (turn < 1 || settle === 1) return;
  for (const [index, aside] of [-0.16, 0.1, 0.24].entries()) {
    const away = 118 + Math.min(1, settle * 5) * (8 + index * 6);
    const [x, y] = [Math.sin(angle + aside) * away, -Math.cos(angle + aside) * away];
    fill(ctx, disc(mountain.dial.x + x, mountain.dial.y + y, (5.6 - index) * (1 - settle ** 3)), PAPER);
  }
}

export const mountain: Painting = {
  sheet: torn,
  tint: [PAPER, '#e4e2da'],
  ink: PAPER,
  dial: { x: 248, y: 256, radius: 124 },
  seal: [74, 92],
  moon: [392, 92, 24],
  mount: (ctx) => lifted(ctx, torn, PAPER, 9, 0.4),
  paint(ctx) {
    wash(ctx, distant, '#9aa8b6', 0.55, 7);
    wash(ctx, spilled, '#51606f', 0.6, 14);
    for (const pale of drawn) wash(ctx, pale, '#3b4754', 0.42, 1.2);
    wash(ctx, spilled, INK, 1, 2.4);
    for (const [x, y, size] of SPLASHES) {
      wash(ctx, disc(x, y, size * 1.7), '#51606f', 0.45, 1.5);
      wash(ctx, disc(x, y, size, size * 1.15, 0.4), INK, 1, 0.6);
    }
    // Where it stood thin, it dried pale.
    ctx.save();
    ctx.clip(spilled);
    for (const [seed, ridge] of RIDGES.entries())
      brush(ctx, ridge, { width: 15, colour: '#424e5a', dry: 1, seed: seed + 3, pressure: (share) => 0.3 + share });
    ctx.restore();
    // The mop went from left to right, and mist stayed behind.
    wash(ctx, shape('M10 420C90 396 160 410 240 402S390 392 470 412V480H10Z'), PAPER, 1, 10);
    for (const [y, colour, seed] of [
      [410, PAPER, 3],
      [424, '#aeb9c4', 5],
      [438, '#c8d0d8', 8],
    ] as const)
      brush(ctx, way(`132 ${y + 4}, 270 ${y - 5}, 446 ${y + 3}`), {
        width: 24,
        colour,
        dry: 0.85,
        seed,
        pressure: (share) => Math.min(1, 0.2 + share * 5),
      });
    brush(ctx, way('104 414, 128 410, 160 394, 186 372'), { width: 26, colour: INK, dry: 0 });
  },
  live(stage, now) {
    const { ctx } = stage;
    const { x, y } = mountain.dial;
    for (const phase of [0, 0.5])
      at(ctx, 270 + swing(now, 8, phase) * 60, 408 - phase * 16, () => stage.part('mist', '', 24, mist), 0, 5.4, 0.8);
    // The bottle gives a start, then comes the next gulp.
    const gulp = now.turn < 1 ? Math.sin(now.turn * Math.PI) : 0;
    if (gulp > 0) fill(ctx, disc(110 + now.turn * 44, 408 - now.turn * 14, 20 * gulp, 13 * gulp, -0.3), INK);
    const lying = (still: Ctx) => at(still, 0, 0, () => bottle(still), 1.5);
    at(ctx, 72, 410, () => stage.part('bottle', '', 54, lying), stirAt(now) * swing(now, 0.5) * 0.07);
    const minute = minuteAngle(now, 0.2);
    at(ctx, x, y, () =>
      pose(stage, now, 122, (into) => {
        at(into, 0, 0, () => stage.part('cinnabar', '', 92, cinnabar, into), now.hourHand);
        at(into, 0, 0, () => stage.part('wiped', '', 122, wiped, into), minute);
      }),
    );
    drops(ctx, now, minute);
  },
};
