/*
 * Draws a ten-second loop in which a small cloud changes the time on a misted pane: 1 and 0 stand
 * above 0 and 8, the 8 becomes a 9 and later an 8 again. The draw call at the end paints rim,
 * colours, mist, breath, cloud and glints in that order. The numerals are holes wiped in a
 * separate mist sheet, kept per canvas, so the colours painted earlier show through them.
 * writingAt says what is written at a given second, while the cloud's arm follows the same stroke
 * through onPane on the same times. The state at second 10 has to match second 0.
 */
import { chance } from '../../../content-server/plugins/kit/chance';
import { downward, fill, line, outward } from '../../../content-server/plugins/kit/materials';
import { numeralLine, numeralLineText } from '../../../content-server/plugins/kit/numerals';
import { at, disc, moved, polygon, shape, together } from '../../../content-server/plugins/kit/shapes';
import { U } from '../../../onboarding/js/core';
import { EDGE, inSquare, still, WHOLE } from './craft/still';
import { lengthOf, type Point, pointOn } from './craft/wayAlong';
import type { StoryClock } from './StoryClock';

type Ctx = CanvasRenderingContext2D;

const { seg, lerp, E } = U;
const LENGTH = 10;
const TURN = Math.PI * 2;

/** A glass block with cut corners: its rim breaks the light, its pane is steamed over. */
const corners = (reach: number, cut: number): readonly Point[] => [
  [240 - reach + cut, 240 - reach],
  [240 + reach - cut, 240 - reach],
  [240 + reach, 240 - reach + cut],
  [240 + reach, 240 + reach - cut],
  [240 + reach - cut, 240 + reach],
  [240 - reach + cut, 240 + reach],
  [240 - reach, 240 + reach - cut],
  [240 - reach, 240 - reach + cut],
];
/**
 * Corners run clockwise from the left end of the top edge, here (116, 12). Side 0 joins corners 0
 * and 1, so even sides are the straight edges and odd sides the cut corners; drawRim and drawGlint
 * rely on this order.
 */
const RIM = corners(228, 104);
const EDGE_OF_PANE = corners(176, 78);

const SCALE = [1.66, 1.2] as const;
const PLACES: readonly Point[] = [
  [108, 106],
  [256, 106],
  [121, 263],
  [256, 263],
];
const PEN = 31;

/** The finger's way along the last numeral. */
const onPane = (digit: number, share: number): Point => {
  // The point comes in the numeral's own units. Scale and offset must stay the same as in
  // numeral(), or the fingertip leaves the stroke it seems to draw.
  const [x, y] = pointOn(numeralLineText(digit), share);
  const [left, top] = PLACES[3] as Point;
  return [left + x * SCALE[0], top + y * SCALE[1]];
};

const numeral = (place: number, digit: number): Path2D => {
  const [left, top] = PLACES[place] as Point;
  return moved(numeralLine(digit), left, top, 0, ...SCALE);
};

/** White light comes in at the upper left corner and leaves at the lower right in all its colours. */
const BROKEN = [
  ...['#ffffff', '#d6f1ff', '#a9cdff', '#7f93ff', '#7a55ff', '#c04bff', '#ff4fb4', '#ff6f5e', '#ffb04a'],
  ...['#ffe08a', '#c9f5cf', '#bff3f5', '#ffffff'],
];

function drawRim(ctx: Ctx, second: number): void {
  for (let side = 0; side < 8; side += 1) {
    const next = (side + 1) % 8;
    const [a, b, c, d] = [RIM[side], RIM[next], EDGE_OF_PANE[next], EDGE_OF_PANE[side]] as [Point, Point, Point, Point];
    // Cut at its own angle, each facet shows another piece of the light.
    const drift = 0.16 * Math.sin((second / LENGTH) * TURN + side * 1.7) + (side % 2 ? 0.16 : -0.1);
    // Apart from the drift, -2.36 radians points to the upper left. The run of colours starts and
    // ends there in white, so no seam shows, and its middle stop, 6/12, lies half a turn on at the
    // lower right.
    const facet = ctx.createConicGradient(-2.36 + drift, 240, 240);
    for (const [index, colour] of BROKEN.entries()) facet.addColorStop(index / (BROKEN.length - 1), colour);
    fill(ctx, polygon(a, b, c, d), facet);
    // Each facet is broken once more: one half mirrors the sky.
    const middle: Point = [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
    // The foot slides between 0.2 and 0.8 of the inner edge. One whole sine turn per LENGTH brings
    // it back to its start when the loop repeats.
    const share = 0.5 + 0.3 * Math.sin((second / LENGTH) * TURN + side * 2);
    const foot: Point = [lerp(d[0], c[0], share), lerp(d[1], c[1], share)];
    fill(ctx, polygon(a, middle, foot, d), `rgba(255,255,255,${side % 2 ? 0.34 : 0.16})`);
    fill(ctx, polygon(middle, b, c), `rgba(40,10,120,${side % 2 ? 0.1 : 0.2})`);
  }
  for (let side = 0; side < 8; side += 1) {
    const [a, d] = [RIM[side], EDGE_OF_PANE[side]] as [Point, Point];
    line(ctx, polygon(a, d), 'rgba(255,255,255,.85)', 2.4);
  }
  // Drawing is clipped to RIM, so of this stroke, 7 wide, just the inner half shows.
  line(ctx, polygon(...RIM), 'rgba(98,76,214,.8)', 7);
  line(ctx, polygon(...corners(223, 102)), 'rgba(255,255,255,.8)', 3);
}

/** Behind the mist a white ray meets the glass and leaves it in all colours. */
function drawLight(ctx: Ctx, second: number): void {
  const sway = 0.05 * Math.sin((second / LENGTH) * TURN);
  const fan = ctx.createConicGradient(-0.62 + sway, 40, 120);
  const colours = [
    '#7a16d8',
    '#3a22e6',
    '#0a5cf0',
    '#0090d8',
    '#00a878',
    '#6ab900',
    '#f5a400',
    '#ff5a14',
    '#ee1552',
    '#c80f92',
  ];
  // 0.31 of a turn is about 112 degrees, here from about -36 to 76. Seen from (40, 120) the pane
  // spans about -29 to 84 degrees, so the stop at 0.5 carries a colour close to the last one over
  // the remaining strip.
  for (const [index, colour] of colours.entries()) fan.addColorStop((index / (colours.length - 1)) * 0.31, colour);
  fan.addColorStop(0.5, '#c00f8a');
  fan.addColorStop(0.9, '#7a16d8');
  fill(ctx, polygon(...EDGE_OF_PANE), fan);
}

interface Writing {
  readonly place: number;
  readonly digit: number;
  /** How much of it is written, and how much mist has come back over it. */
  readonly share: number;
  readonly mist: number;
}

function writingAt(second: number): readonly Writing[] {
  // Mist has closed over the numerals by 8.35, so the change from 9 back to 8 at 8.4 can't be
  // seen. The change at 4 is hidden the same way, as the old 8 is covered by 3.85.
  const all = seg(second, 7.9, 8.35);
  // At last the sun dries the pane from one corner to the other.
  const dry = (place: number) => (second > 8.4 ? 1 - seg(second, 8.75 + place * 0.13, 9.25 + place * 0.13) : all);
  // The 9 grows from 3.96 to 4.55, the same times that move the fingertip in drawCloud. Change
  // both together.
  const isNew = second >= 4 && second < 8.4;
  return [
    ...[1, 0, 0].map((digit, place) => ({ place, digit, share: 1, mist: dry(place) })),
    isNew
      ? { place: 3, digit: 9, share: E.inOut(seg(second, 3.96, 4.55)), mist: all }
      : { place: 3, digit: 8, share: 1, mist: second < 4 ? seg(second, 3.35, 3.85) : dry(3) },
  ];
}

/**
 * Keyed weakly by canvas, so a sheet doesn't keep its canvas alive. Its size is read once, when it
 * is made, so the canvas has to keep its size afterwards.
 */
const mists = new WeakMap<HTMLCanvasElement, Ctx>();

/** A sheet of its own: what is wiped out of it lets the colours through. */
function mistOf({ canvas }: Ctx): Ctx {
  let mist = mists.get(canvas);
  if (!mist) {
    const sheet = Object.assign(document.createElement('canvas'), { width: canvas.width, height: canvas.height });
    mist = sheet.getContext('2d') as Ctx;
    mist.scale(canvas.width / EDGE, canvas.height / EDGE);
    mists.set(canvas, mist);
  }
  // The previous frame left the sheet in 'destination-out', in which new mist would erase instead
  // of paint.
  mist.globalCompositeOperation = 'source-over';
  mist.clearRect(0, 0, EDGE, EDGE);
  return mist;
}

function drawMist(ctx: Ctx, second: number): void {
  const mist = mistOf(ctx);
  still(mist, 'mist', WHOLE, (pen) => {
    pen.clip(polygon(...EDGE_OF_PANE));
    fill(pen, polygon(...EDGE_OF_PANE), downward(pen, 64, 416, '#ffffff', '#f3f0ff', '#e4e6ff'));
    const next = chance(5);
    for (let drop = 0; drop < 900; drop += 1) {
      // The fourth power keeps most drops small: 0.5 gives a size of about 0.9, while values near
      // 1 approach 4.1.
      const [x, y, size] = [60 + next() * 360, 60 + next() * 360, 0.7 + next() ** 4 * 3.4];
      fill(pen, disc(x, y, size), `rgba(120,110,220,${0.1 + next() * 0.12})`);
      fill(pen, disc(x - size * 0.3, y - size * 0.3, size * 0.5), 'rgba(255,255,255,.9)');
    }
  });
  // From here on painting removes mist. The colour no longer matters, and the alpha says how much
  // is taken away.
  mist.globalCompositeOperation = 'destination-out';
  fill(mist, polygon(...EDGE_OF_PANE), 'rgba(0,0,0,.1)');
  for (const { place, digit, share, mist: cover } of writingAt(second)) {
    if (share <= 0 || cover >= 1) continue;
    const path = numeral(place, digit);
    mist.save();
    if (share < 1) {
      // The larger of the two scales makes this at least as long as the stretched stroke, so the
      // numeral is complete when share reaches 1 and the dash is dropped. The gap of twice the
      // length keeps a second dash from appearing.
      const long = lengthOf(numeralLineText(digit)) * SCALE[0];
      mist.setLineDash([long * share, long * 2]);
    }
    // The wider, weaker pass leaves a half-wiped margin of 2.5 on both sides of the clean stroke.
    // As cover rises to 1, both passes take away less and the mist seems to return.
    for (const [width, strength] of [
      [PEN + 5, 0.35],
      [PEN, 1],
    ] as const)
      line(mist, path, `rgba(0,0,0,${strength * (1 - cover)})`, width);
    mist.restore();
    // What was wiped away runs down.
    const [left, top] = PLACES[place] as Point;
    // Late seconds count as negative, so runs begun at 8.8 (-1.2) go on across the loop's end:
    // second 10 and second 0 both give since = 0.
    const since = second > 8.4 ? second - LENGTH : second;
    const runs = seg(since, place === 3 && digit === 9 ? 4.8 : -1.2, 8);
    const x = left + ([55, 26, 70, 46][place] ?? 0);
    const from = top + 100 * SCALE[1];
    // The upper row runs less far, to stay off the numerals below: 226 + 14 + 7 = 247, and the
    // lower row starts at 263.
    const to = from + 14 + runs * (place < 2 ? 7 : 20);
    if (share === 1) {
      line(mist, polygon([x, from], [x, to]), `rgba(0,0,0,${0.9 * (1 - cover)})`, 5);
      fill(mist, disc(x, to, 4.6, 6), `rgba(0,0,0,${1 - cover})`);
    }
  }
  ctx.save();
  // The sheet has as many pixels as the canvas, so it is copied one to one without the drawing
  // scale. The clip stays in force.
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.drawImage(mist.canvas, 0, 0);
  ctx.restore();
}

const BODY = together(
  disc(0, 4, 46, 32),
  disc(-34, 12, 27, 23),
  disc(34, 12, 28, 23),
  disc(-14, -16, 26),
  disc(17, -12, 24),
);

/** A scrap of mist that lives in the glass and keeps the time on it. */
function drawCloud(ctx: Ctx, second: number): void {
  // 1 means at work by the pane, 0 at rest on the rim. The way down takes 2.1 to 3.05 and the way
  // back 5.3 to 6.5.
  const down = E.inOut(seg(second, 2.1, 3.05)) * (1 - E.inOut(seg(second, 5.3, 6.5)));
  const isAsleep = second < 2 || second > 9.2;
  const breath = E.inOut(seg(second, 2.9, 3.35)) * (1 - seg(second, 3.4, 3.85));
  const yawn = E.inOut(seg(second, 7.1, 7.7)) * (1 - seg(second, 7.8, 8.3));
  const isBlowing = (second > 3.4 && second < 3.85) || (second > 7.8 && second < 8.3);
  const rest: Point = [322, 52];
  const work: Point = [400, 262];
  const x = lerp(rest[0], work[0], down) + Math.sin(down * Math.PI) * 22;
  const y = lerp(rest[1], work[1], down) + 2.5 * Math.sin((second / 2.5) * TURN) + 9 * yawn;
  const full = 0.84 + 0.2 * Math.max(breath, yawn);
  // His arm reaches for the pane while he writes.
  const reach = seg(second, 3.8, 3.96) * (1 - seg(second, 4.6, 4.85));
  if (reach > 0) {
    const [tipX, tipY] = onPane(9, E.inOut(seg(second, 3.96, 4.55)));
    const tip: Point = [lerp(x - 30, tipX, reach), lerp(y + 8, tipY, reach)];
    const arm = shape(
      `M${x - 14} ${y + 10}Q${((x + tip[0]) / 2).toFixed(1)} ${(Math.max(y, tip[1]) + 34).toFixed(1)} ${tip[0].toFixed(1)} ${tip[1].toFixed(1)}`,
    );
    line(ctx, arm, '#8d7fe0', 25);
    line(ctx, arm, '#ffffff', 20);
    fill(ctx, disc(tip[0], tip[1], 15), '#ffffff');
  }
  at(
    ctx,
    x,
    y,
    () => {
      line(ctx, BODY, '#8d7fe0', 6);
      fill(ctx, BODY, '#ffffff');
      ctx.save();
      ctx.clip(BODY);
      fill(ctx, disc(6, 42, 74, 26), '#cfc8ff');
      ctx.restore();
      for (const side of [-1, 1]) {
        const eye = -6 + side * 17;
        if (isAsleep || isBlowing) line(ctx, shape(`M${eye - 7} -1Q${eye} 7 ${eye + 7} -1`), '#251a66', 4.4);
        else fill(ctx, disc(eye, 0, 6, second % 2.7 > 2.6 ? 1.2 : 8), '#251a66');
        fill(ctx, disc(eye + side * 11, 12, 7, 4.6), '#ff9fc4');
      }
      const mouth = isBlowing ? 7 : 2 + 8 * yawn;
      if (isBlowing || yawn > 0.1) fill(ctx, disc(-6, 15, mouth, mouth), '#251a66');
      else if (!isAsleep) line(ctx, shape('M-12 11Q-6 18 0 11'), '#251a66', 3.6);
    },
    0,
    full,
    full * (1 + 0.03 * Math.sin((second / 2.5) * TURN)),
  );
}

/** Breath on its way to the pane. */
function drawBreath(ctx: Ctx, second: number): void {
  // Puffs are worked out anew for every frame, so this counts on chance(12) giving the same row of
  // numbers each time.
  const next = chance(12);
  for (let puff = 0; puff < 34; puff += 1) {
    const isSmall = puff < 12;
    const start = (isSmall ? 3.35 : 7.75) + next() * (isSmall ? 0.25 : 0.35);
    const age = seg(second, start, start + (isSmall ? 0.65 : 1.1));
    const aim: Point = isSmall ? [270 + next() * 90, 270 + next() * 110] : [90 + next() * 300, 90 + next() * 300];
    const size = (isSmall ? 24 : 60) * (0.7 + next() * 0.6);
    // Skip only after the four numbers of this puff are drawn; skipping earlier would shift the
    // numbers of the puffs that follow.
    if (age <= 0 || age >= 1) continue;
    const from: Point = isSmall ? [384, 276] : [346, 82];
    const way = E.outCubic(age);
    const [x, y] = [lerp(from[0], aim[0], way), lerp(from[1], aim[1], way)];
    // A puff is strongest at an age of about 0.38 and has faded by 0.77, while its radius is still
    // growing.
    const strength = Math.sin(Math.min(1, age * 1.3) * Math.PI) * 0.8;
    if (strength <= 0) continue;
    const radius = size * (0.3 + way);
    fill(
      ctx,
      disc(x, y, radius),
      outward(
        ctx,
        x,
        y,
        radius,
        `rgba(255,255,255,${strength})`,
        `rgba(250,248,255,${strength * 0.7})`,
        'rgba(245,243,255,0)',
      ),
    );
  }
}

function drawGlint(ctx: Ctx, second: number): void {
  for (const [start, corner] of [
    [0.6, 7],
    [4.05, 3],
    [6.4, 1],
    [8.8, 0],
  ] as const) {
    // The last glint ends at 9.6, so none is cut off where the loop repeats.
    const age = seg(second, start, start + 0.8);
    if (age <= 0 || age >= 1) continue;
    const [x, y] = RIM[corner] as Point;
    const size = 44 * Math.sin(age * Math.PI);
    const star = shape('M0 -1C.08 -.2 .2 -.08 1 0C.2 .08 .08 .2 0 1C-.08 .2 -.2 .08 -1 0C-.2 -.08 -.08 -.2 0 -1Z');
    at(ctx, lerp(x, 240, 0.1), lerp(y, 240, 0.1), () => fill(ctx, star, '#ffffff'), age * 0.6, Math.max(0.01, size));
  }
}

const clock: StoryClock = {
  id: 'prismaticMistClock',
  size: EDGE,
  length: LENGTH,
  draw(context, second) {
    // Mist has to follow the light it covers, and the cloud comes after the breath so that puffs
    // pass behind him.
    inSquare(context, () => {
      context.clip(polygon(...RIM));
      drawRim(context, second);
      drawLight(context, second);
      drawMist(context, second);
      line(context, polygon(...EDGE_OF_PANE), 'rgba(255,255,255,.95)', 4);
      drawBreath(context, second);
      drawCloud(context, second);
      drawGlint(context, second);
    });
  },
};

export default clock;
