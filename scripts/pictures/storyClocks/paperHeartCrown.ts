/*
 * Draws a ten-second scene of a paper heart that shows 10:08, turns its last numeral over to a 9
 * and loses its crown over it. Arm, eyes, leaf and crown are worked out from the second alone, so
 * any frame can be drawn without the one before. The arm takes its aim from the crown while it
 * pushes, which keeps the two together. Its sleeve is drawn in two passes, one before the heart
 * and one after everything else, so that it seems to reach round the edge. Heart, crown and hand
 * come from kept pictures.
 */
import { darker, lighter } from '../../../content-server/plugins/kit/colour';
import { fill, inside, lifted, line, outward, paper } from '../../../content-server/plugins/kit/materials';
import { at, disc, moved, shape, together } from '../../../content-server/plugins/kit/shapes';
import { U } from '../../../onboarding/js/core';
import { heavyNumeral } from './craft/heavyNumeral';
import { EDGE, inSquare, still, WHOLE } from './craft/still';
import { lengthOf, type Point, pointOn, pointsAlong } from './craft/wayAlong';
import type { StoryClock } from './StoryClock';

type Ctx = CanvasRenderingContext2D;

const { seg, lerp, E } = U;
const LENGTH = 10;

const HEART =
  'M240 446C128 372 38 296 38 208C38 142 86 104 138 104C186 104 222 130 240 164C258 130 294 104 342 104C394 104 442 142 442 208C442 296 352 372 240 446Z';
/**
 * A shift of 0.045 times (240, 250) with a size of 0.955 leaves that point where it is, so the
 * heart shrinks around it and shows an even rim.
 */
const SMALLER = moved(shape(HEART), 240 * 0.045, 250 * 0.045, 0, 0.955);
const FOLD = shape('M240 164C258 130 294 104 342 104C394 104 442 142 442 208C442 296 352 372 240 446Z');

const RED = '#e8203f';
const CREAM = '#fff3df';
const GOLD = '#ffbe2e';

/** Left edges of the numerals, their top and their size. */
const ROW = [75, 133, 239, 312] as const;
const TOP = 208;
const SIZE = 1.1;

const drawNumeral = (ctx: Ctx, digit: number, x: number): void =>
  paper(ctx, moved(heavyNumeral(digit), x, TOP, 0, SIZE), CREAM, 7);

function drawHeart(ctx: Ctx): void {
  // The discs are 29 across but only about 21 apart, so they overlap and make a scalloped edge
  // without gaps.
  const lace = together(shape(HEART), ...pointsAlong(HEART, 21).map(([x, y]) => disc(x, y, 14.5)));
  paper(ctx, lace, '#fff6ea', 9);
  // A share above 1 goes past the edge: x = 442 becomes 240 + 202 * 1.022, about 446, so the dots
  // sit out in the lace.
  for (const [x, y] of pointsAlong(HEART, 21))
    fill(ctx, disc(lerp(240, x, 1.022), lerp(250, y, 1.022), 3.6), '#f2a6ac');
  paper(ctx, SMALLER, '#a80f38', 5);
  const face = moved(shape(HEART), 240 * 0.085, 250 * 0.085, 0, 0.915);
  paper(ctx, face, RED, 6);
  ctx.save();
  // The fold is cut for the full-sized heart, so without the clip its shade would spill over the
  // darker rim and the lace.
  ctx.clip(face);
  // Folded once down the middle, as one cuts a heart.
  fill(ctx, FOLD, 'rgba(120,0,50,.16)');
  line(ctx, shape('M240 100V460'), 'rgba(255,255,255,.2)', 2);
  fill(ctx, disc(130, 160, 120), outward(ctx, 130, 150, 120, 'rgba(255,190,170,.42)', 'rgba(255,190,170,0)'));
  ctx.restore();
  drawNumeral(ctx, 1, ROW[0]);
  drawNumeral(ctx, 0, ROW[1]);
  // The dots reach from 208 to 230. That leaves 9 units on both sides, since the zero before them
  // ends at 133 + 66 = 199 and the next begins at 239.
  for (const y of [238, 284]) paper(ctx, disc(219, y, 11), CREAM, 6);
  drawNumeral(ctx, 0, ROW[2]);
  line(ctx, shape('M216 348Q240 372 264 348'), '#6d0626', 9);
  for (const x of [-1, 1]) fill(ctx, disc(240 + x * 62, 346, 17, 11), 'rgba(255,150,140,.75)');
}

/** Around the middle of its lower edge. */
function drawCrown(ctx: Ctx): void {
  paper(ctx, shape('M-78 -8C-96 -96 -52 -112 0 -112C52 -112 96 -96 78 -8Z'), '#6a1fb0', 5);
  const gold = shape(
    'M-84 0L-104 -88C-105 -93 -100 -95 -97 -92L-58 -56L-5 -120C-2 -124 2 -124 5 -120L58 -56L97 -92C100 -95 105 -93 104 -88L84 0C84 4 -84 4 -84 0Z',
  );
  paper(ctx, gold, GOLD, 8);
  ctx.save();
  ctx.clip(gold);
  // These facets reach beyond the gold; the clip trims them to its points.
  for (const [from, peak, to] of [
    [-58, -100, -84],
    [0, 0, 58],
    [58, 100, 84],
  ] as const)
    fill(ctx, shape(`M${from} -56L${peak} -130L${to} 4L${(from + to) / 2} 4Z`), 'rgba(214,98,0,.2)');
  ctx.restore();
  paper(ctx, shape('M-86 -26C-50 -18 50 -18 86 -26L82 4C50 12 -50 12 -82 4Z'), lighter(GOLD, 0.45), 4);
  for (const [x, y, radius, colour] of [
    [-101, -94, 12, '#ff4f7d'],
    [0, -124, 14, '#ff4f7d'],
    [101, -94, 12, '#ff4f7d'],
    [-48, -9, 8, '#16a6a0'],
    [0, -6, 10, '#e8203f'],
    [48, -9, 8, '#16a6a0'],
  ] as const) {
    paper(ctx, disc(x, y, radius), colour, 4);
    fill(ctx, disc(x - radius * 0.3, y - radius * 0.35, radius * 0.28), 'rgba(255,255,255,.85)');
  }
}

function drawHand(ctx: Ctx): void {
  paper(
    ctx,
    shape(
      'M-8 26C-30 24 -40 6 -36 -10C-34 -20 -24 -20 -20 -12C-22 -30 -12 -38 -4 -30C2 -42 18 -40 20 -28C32 -30 38 -18 34 -4C30 18 14 28 -8 26Z',
    ),
    '#ffffff',
    8,
  );
  line(ctx, shape('M-3 -26L-1 -12M19 -24L16 -10'), 'rgba(110,40,90,.35)', 3);
}

interface Arm {
  readonly hand: Point;
  /** 0 is all behind the heart, 1 has the hand where it should be. */
  readonly out: number;
}

const SHOULDER: Point = [392, 288];
/** Where the arm comes round the heart's edge. */
const EDGE_OF_HEART: Point = [440, 334];
const between = (from: Point, to: Point, share: number): Point => [
  lerp(from[0], to[0], share),
  lerp(from[1], to[1], share),
];

/**
 * The first half of the way runs behind the heart to its edge, the second from there to the goal.
 * Both give EDGE_OF_HEART at 0.5, so the hand does not jump; at 0.75 it is halfway from the edge
 * to the goal.
 */
const handAt = ({ hand, out }: Arm): Point =>
  out < 0.5 ? between(SHOULDER, EDGE_OF_HEART, out * 2) : between(EDGE_OF_HEART, hand, out * 2 - 1);

/** The share of his arm at which it lies furthest out. */
function elbowOf(way: string): number {
  // Tries the path in steps of 0.05 and keeps the share with the largest x, so the result is only
  // as fine as one step.
  let [elbow, furthest] = [0, 0];
  for (let share = 0; share < 1; share += 0.05) {
    const [x] = pointOn(way, share);
    if (x > furthest) [elbow, furthest] = [share, x];
  }
  return elbow;
}

/** He reaches round his own edge, so the arm lies behind the heart up to the elbow and in front of it from there. */
function drawArm(ctx: Ctx, arm: Arm, isInFront: boolean): void {
  // Nothing is in front until the hand has come round the edge.
  if (arm.out < 0.01 || (isInFront && arm.out < 0.5)) return;
  const [x, y] = handAt(arm);
  const bend = seg(arm.out, 0.5, 1);
  // With no bend the handles lie on the straight line from shoulder to hand. As the hand comes
  // round, they move out to the right and bow the sleeve around the heart.
  const first = between(between(SHOULDER, [x, y], 0.5), [472, 296], bend);
  const second = between([x, y], [478, 208 + y * 0.52], bend);
  // A point in a template becomes "392,288", which an SVG path reads as a pair.
  const way = `M${SHOULDER}C${first} ${second} ${x} ${y}`;
  const sleeve = shape(way);
  ctx.save();
  if (isInFront) {
    const long = lengthOf(way);
    // One dash and one gap, both as long as the arm. The negative offset moves the dash forward:
    // with a length of 200 and the elbow at 0.6, the first 120 units fall in the gap and only the
    // last 80 are drawn.
    ctx.setLineDash([long, long]);
    ctx.lineDashOffset = -long * elbowOf(way);
  }
  ctx.shadowColor = 'rgba(60,0,40,.4)';
  ctx.shadowBlur = 9;
  ctx.shadowOffsetY = 4;
  // A round end would stick out beyond the elbow where the front part begins.
  const cap = isInFront ? 'butt' : 'round';
  line(ctx, sleeve, '#8c0a34', 22, cap);
  // Only the wide dark stroke casts a shadow; the narrower one leaves 3 units of it as a rim on
  // both sides.
  ctx.shadowColor = 'transparent';
  line(ctx, sleeve, '#d11c48', 16, cap);
  ctx.restore();
  // The hand belongs to just one of the two passes: the one behind up to 0.5, the one in front
  // from there on.
  if (isInFront === arm.out >= 0.5)
    at(ctx, x, y, () => still(ctx, 'paper hand', { left: -60, top: -60, width: 120, height: 120 }, drawHand), -0.35);
}

function armAt(second: number): Arm {
  // He has two errands, the leaf until 4.85 and the crown from 7.9. They never overlap, so one arm
  // is enough.
  const turning = E.inOut(seg(second, 2.9, 3.7)) * (1 - E.inOut(seg(second, 4.25, 4.85)));
  if (turning > 0) {
    const flick = E.inOut(seg(second, 3.9, 4.2));
    return { out: turning, hand: [lerp(398, 352, flick), lerp(298, 334, flick) - 30 * Math.sin(flick * Math.PI)] };
  }
  const crown = crownAt(second);
  const pushing = E.inOut(seg(second, 7.9, 8.5)) * (1 - E.inOut(seg(second, 9.15, 9.7)));
  // The goal is measured from the crown, so the hand travels with it while it is pushed up.
  return { out: pushing, hand: [crown.x + 78 * crown.size, crown.y + 6] };
}

/** The last numeral is a leaf that he turns over. */
function drawLeaf(ctx: Ctx, second: number): void {
  const turn = E.inOut(seg(second, 3.94, 4.34));
  // The numeral changes at half a turn, when the leaf is at its narrowest. At 8.2 it goes back to
  // 8 without a turn, while the fallen crown lies over it.
  const isNine = second < 8.2 && turn > 0.5;
  const wide = Math.cos(turn * Math.PI);
  const middle = ROW[3] + 30 * SIZE;
  const lift = Math.sin(turn * Math.PI);
  at(
    ctx,
    middle,
    TOP + 50 * SIZE - lift * 8,
    () => {
      const path = moved(heavyNumeral(isNine ? 9 : 8), -30 * SIZE, -50 * SIZE, 0, SIZE);
      // Colour and shadow change while the leaf is lifted, so it is painted afresh then. At rest
      // it comes from one of two pictures, and the name has to tell the 8 from the 9.
      if (lift > 0.02) {
        lifted(ctx, path, darker(CREAM, 0.25 * lift), 7 + lift * 18, 0.34);
        inside(ctx, path, 'rgba(255,255,255,.6)', 1.2, 0, 1.3);
      } else
        still(ctx, `leaf ${isNine}`, { left: -60, top: -80, width: 120, height: 160 }, (pen) =>
          paper(pen, path, CREAM, 7),
        );
    },
    0,
    Math.max(0.04, Math.abs(wide)) * (1 + 0.1 * lift),
    1 + 0.1 * lift,
  );
}

function drawEyes(ctx: Ctx, second: number): void {
  // He looks down at the leaf, and later at the fallen crown; in between, the next value lifts his
  // eyes to the crown as it starts to wobble.
  const look =
    E.outCubic(seg(second, 2, 2.25)) * (1 - E.inOut(seg(second, 5.1, 5.4))) +
    seg(second, 7.6, 7.7) * (1 - seg(second, 8.6, 9.1));
  const up = seg(second, 6.9, 7.1) * (1 - seg(second, 7.4, 7.6));
  // He blinks shortly before 3.3 and 6.6. The limit of 7 leaves out the blink before 9.9, as the
  // eyes close for good at 9.84.
  const isShut = (second % 3.3 > 3.16 && second < 7) || second > 9.84;
  for (const x of [206, 274]) {
    if (isShut) {
      line(ctx, shape(`M${x - 14} 180Q${x} 190 ${x + 14} 180`), '#6d0626', 6);
      continue;
    }
    fill(ctx, disc(x, 179, 17, 19), '#ffffff');
    const [dx, dy] = [look * 7, 3 + look * 6 - up * 14];
    fill(ctx, disc(x + dx, 179 + dy, 9.5), '#2b0a2b');
    fill(ctx, disc(x + dx - 3, 179 + dy - 3.5, 3), '#ffffff');
  }
}

/** The crown is too big for him: it slips off, takes the time along and has to be pushed up again. */
function crownAt(second: number): { x: number; y: number; turn: number; size: number; slip: number } {
  // The crown falls until 7.7, stays down until 8.6 and is up again at 9.15. Its place, tilt and
  // size all follow this one value.
  const slip = E.inCubic(seg(second, 7.25, 7.7)) * (1 - E.outBack(seg(second, 8.6, 9.15)));
  const wobble = Math.sin(second * 17) * 0.07 * seg(second, 6.7, 7.2) * (1 - seg(second, 7.2, 7.3));
  // Two bounces after the fall, the second lower because the last factor runs down to 0.
  const bounce = 10 * Math.abs(Math.sin(seg(second, 7.7, 8.1) * Math.PI * 2)) * (1 - seg(second, 7.7, 8.1));
  const hop = 16 * Math.sin(seg(second, 3.98, 4.35) * Math.PI);
  return {
    x: lerp(240, 322, slip),
    y: lerp(150, 338, slip) - bounce - hop,
    turn: wobble + slip * 0.14,
    size: lerp(0.92, 1.16, slip),
    slip,
  };
}

const clock: StoryClock = {
  id: 'paperHeartCrownClock',
  size: EDGE,
  length: LENGTH,
  draw(context, second) {
    inSquare(context, () => {
      // It beats once a second, in two strokes.
      const beat = second % 1;
      // The second stroke starts at 0.2, after the first has died away at 0.16, and has 0.6 of its
      // strength. Ten whole beats fit the length.
      const thump = Math.sin(seg(beat, 0, 0.16) * Math.PI) + 0.6 * Math.sin(seg(beat, 0.2, 0.38) * Math.PI);
      const size = 1 + 0.016 * thump;
      // Shifting there and back makes the beat swell around (240, 290) instead of the corner.
      // inSquare restores the canvas afterwards.
      context.translate(240, 290);
      context.scale(size, size);
      context.translate(-240, -290);
      const arm = armAt(second);
      drawArm(context, arm, false);
      still(context, 'paper heart', WHOLE, drawHeart);
      drawEyes(context, second);
      drawLeaf(context, second);
      const crown = crownAt(second);
      at(
        context,
        crown.x,
        crown.y,
        () => still(context, 'paper crown', { left: -130, top: -150, width: 260, height: 180 }, drawCrown),
        crown.turn,
        crown.size,
      );
      drawArm(context, arm, true);
    });
  },
};

export default clock;
