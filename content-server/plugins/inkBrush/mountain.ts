/*
 * Paints a torn sheet on which misty ranges stand and both hands are brush strokes running out of
 * one wet drop. Shapes are written as strings of places, which `way` turns into points and
 * `puddle` into uneven edges. `paint` lays the scenery from far to near; `live` adds mist, hands,
 * drop and, after the full minute, a few flying drops. The unevenness comes from fixed seeds, so a
 * shape keeps its edge from one drawing to the next.
 */
import { brush, wash } from '../kit/brush';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, lifted, line, outward } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import { culprit, FOOT } from './culprit';
import { type Ctx, INK, minuteAngle, type Painting, pose, RED } from './painting';

const torn = shape(
  'M30 46L92 34L160 42L238 32L322 40L392 30L454 44L448 120L458 200L446 284L456 362L444 446L370 454L300 444L226 456L150 446L92 454L26 442L34 362L24 282L36 196L26 118Z',
);
const PAPER = '#fbfaf5';

type Point = readonly [x: number, y: number];

/**
 * Places are split at a comma with one blank, x and y at a single blank; a doubled blank between
 * the two would make y 0.
 */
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
    // One point for about every 14 of length: a side of 70 gets five. The minimum of one keeps the
    // corner of a very short side.
    const steps = Math.max(1, Math.round(Math.hypot(toX - x, toY - y) / 14));
    return Array.from({ length: steps }, (_, step): Point => {
      const share = step / steps;
      const away = () => (next() - 0.5) * creep;
      return [x + (toX - x) * share + away(), y + (toY - y) * share + away()];
    });
  });
  const path = new Path2D();
  // The points are only handles: each curve ends halfway to the next point, which rounds the
  // corners. With no `moveTo`, canvas starts the path at the first handle.
  for (const [index, [x, y]] of edge.entries()) {
    const [nextX, nextY] = edge[(index + 1) % edge.length] ?? [x, y];
    path.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2);
  }
  path.closePath();
  return path;
}

/** What ran out first and is mist by now. */
const RANGES = [
  [
    '14 400, 60 330, 92 352, 140 288, 176 334, 214 306, 262 352, 318 296, 356 340, 404 304, 466 388, 466 470, 14 470',
    '#b9c4cc',
    0.5,
    6,
  ],
  [
    '10 430, 48 372, 78 392, 122 346, 166 404, 232 384, 300 410, 352 358, 384 388, 420 352, 470 420, 470 474, 10 474',
    '#7f8d99',
    0.62,
    3,
  ],
] as const;

/** It splashed as it fell: [x, y, size]. */
const SPLASHES = [
  [70, 118, 5],
  [88, 98, 2.6],
  [60, 142, 2],
  [410, 236, 4],
  [424, 256, 2.2],
  [398, 92, 2.4],
] as const;

const puddleEdge = puddle(way('-17 -4, -10 -17, 6 -18, 18 -8, 17 9, 5 18, -11 16'), 9, 5);

/** One drop of ink, still wet. All the rest ran out of it. */
function drop(ctx: Ctx): void {
  wash(ctx, puddleEdge, '#51606f', 0.5, 3);
  wash(ctx, puddleEdge, INK, 1, 0.5);
  line(ctx, shape('M-10 -3Q-9 -11 -1 -12'), clear(PAPER, 0.9), 3.4);
  fill(ctx, disc(6, -9, 2), clear(PAPER, 0.8));
}

const mist = (ctx: Ctx): void => fill(ctx, disc(0, 0, 24), outward(ctx, 0, 0, 24, clear(PAPER, 0.6), clear(PAPER, 0)));

/** Both hands are one stroke each, from the puddle outwards until the brush runs dry. */
function minuteStroke(ctx: Ctx): void {
  const stroke = way('0 6, 2 -34, -2 -76, 0 -124');
  const pressure = (share: number) => 1.1 - share * 0.55;
  for (const seed of [5, 8]) brush(ctx, stroke, { width: 16, colour: INK, dry: 0.36, seed, pressure });
}

function hourStroke(ctx: Ctx): void {
  const stroke = way('0 4, -3 -26, 2 -56, 0 -88');
  // Thin, thick, thin: the pressure starts at 0.72, is about 0.92 halfway and ends near 0.56.
  const pressure = (share: number) => 0.72 + 0.3 * Math.sin(share * 3) - share * 0.2;
  for (const seed of [12, 3]) brush(ctx, stroke, { width: 28, colour: RED, dry: 0.26, seed, pressure });
}

function drops(ctx: Ctx, { turn, settle }: Moment, angle: number): void {
  if (turn < 1 || settle === 1) return;
  for (const [index, aside] of [-0.16, 0.1, 0.24].entries()) {
    // The drops are out after a fifth of the settling, at 126, 132 and 138 from the middle. From
    // then on they only shrink while they follow the hand's swing; halfway, the first still has
    // 4.9 of its 5.6.
    const away = 118 + Math.min(1, settle * 5) * (8 + index * 6);
    const [x, y] = [Math.sin(angle + aside) * away, -Math.cos(angle + aside) * away];
    fill(ctx, disc(mountain.dial.x + x, mountain.dial.y + y, (5.6 - index) * (1 - settle ** 3)), INK);
  }
}

export const mountain: Painting = {
  sheet: torn,
  tint: [PAPER, '#e9e6dc'],
  dial: { x: 240, y: 208, radius: 138 },
  seal: [74, 68],
  moon: [408, 84, 22],
  mount: (ctx) => lifted(ctx, torn, PAPER, 9, 0.4),
  paint(ctx) {
    for (const [seed, [places, colour, strength, soft]] of RANGES.entries()) {
      // The far, pale range goes first and gets its mist before the next is laid, so the nearer
      // one stands in front of that mist.
      wash(ctx, puddle(way(places), seed + 4, 12), colour, strength, soft);
      // The mop went through here, and mist stayed behind.
      wash(ctx, shape(`M0 ${448 + seed * 6}C90 428 160 440 240 432S390 424 480 442V490H0Z`), PAPER, 0.9, 9);
    }
    wash(ctx, shape(FOOT), '#51606f', 0.5, 5);
    wash(ctx, shape(FOOT), INK, 1, 1);
    for (const [x, y, size] of SPLASHES) {
      wash(ctx, disc(x, y, size * 1.7), '#51606f', 0.4, 1.5);
      wash(ctx, disc(x, y, size, size * 1.15, 0.4), INK, 1, 0.6);
    }
  },
  live(stage, now) {
    const { ctx } = stage;
    const { x, y } = mountain.dial;
    for (const phase of [0, 0.5])
      at(ctx, 240 + swing(now, 8, phase) * 70, 414 - phase * 34, () => stage.part('mist', '', 24, mist), 0, 6, 0.7);
    const minute = minuteAngle(now, 0.2);
    // Hour first, minute over it, and the drop last to hide where both begin. The drop stays
    // outside `pose` since it breathes all the time, while the pose lies still between the acts.
    at(ctx, x, y, () => {
      pose(stage, now, 128, (into) => {
        at(into, 0, 0, () => stage.part('hour', '', 104, hourStroke, into), now.hourHand);
        at(into, 0, 0, () => stage.part('minute', '', 126, minuteStroke, into), minute);
      });
      // It swells before more runs out.
      at(ctx, 0, 0, () => stage.part('drop', '', 30, drop), 0, 1 + now.notice * 0.16 + swing(now, 2) * 0.02);
    });
    // `drops` adds the dial's middle itself, so it is called outside the shift above.
    drops(ctx, now, minute);
    culprit(ctx, now);
  },
};
