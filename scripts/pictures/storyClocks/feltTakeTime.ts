/*
 * Draws a ten-second scene in which a sloth at a felt pillow pulls off the last numeral's patch,
 * so that 10:08 becomes 10:09, and later lays it back. The second is turned into one pose, and the
 * head, arm, moving paw and patch follow it. The sculpted and felt pieces come from kept pictures,
 * so a frame only has to place, turn or stretch them; the face is drawn afresh. The order of
 * drawing decides what covers what, and the scene ends in the pose in which it began.
 */
import { lighter } from '../../../content-server/plugins/kit/colour';
import { fill, line, puffy } from '../../../content-server/plugins/kit/materials';
import { type Frame, type Lighting, type Lump, sculpt } from '../../../content-server/plugins/kit/sculpt';
import { at, box, disc, moved, shape } from '../../../content-server/plugins/kit/shapes';
import { U } from '../../../onboarding/js/core';
import { felt, stitches } from './craft/felt';
import { heavyNumeral } from './craft/heavyNumeral';
import { EDGE, inSquare, keep, still, WHOLE } from './craft/still';
import { type Point, pointsAlong } from './craft/wayAlong';
import type { StoryClock } from './StoryClock';

type Ctx = CanvasRenderingContext2D;

const { seg, lerp, E } = U;
const LENGTH = 10;

const FUR = '#a9825c';
const FACE = '#f7e3c1';
const MASK = '#5b3d2e';
const CREAM = '#fff4df';

const LIGHT: Lighting = {
  from: [-0.5, -0.8, 0.8],
  lamp: [0.95, 0.88, 0.78],
  sky: [0.5, 0.47, 0.5],
  ground: [0.24, 0.16, 0.16],
};

/**
 * The frame has to hold the whole model, fur included: the body reaches down to 10 + 66 = 76, and
 * the frame to 80.
 */
const BODY: Frame = { left: -170, top: -80, width: 340, height: 160 };
const body: readonly Lump[] = [{ at: [0, 10, 0], size: [136, 66, 50], colour: FUR, fur: 4 }];

const HEAD: Frame = { left: -120, top: -104, width: 240, height: 200 };
const head: readonly Lump[] = [
  { at: [0, 0, 0], size: [96, 80, 62], colour: FUR, join: 10, fur: 4 },
  { at: [0, 8, 26], size: [78, 58, 46], colour: FACE, join: 5, fur: 2.4 },
  ...[-1, 1].map(
    (side): Lump => ({
      at: [side * 42, 6, 58],
      size: [31, 17, 15],
      turn: side * 0.42,
      colour: MASK,
      join: 3,
      fur: 1.6,
    }),
  ),
  { at: [0, 20, 70], size: [24, 16, 14], colour: FACE, join: 10, fur: 1.6 },
  { at: [0, 12, 82], size: [13, 8.5, 7], colour: '#33211c', gloss: 0.9 },
  ...[-16, 0, 14].map(
    (x): Lump => ({ at: [x, -76, 6], size: [7, 17, 8], turn: x * 0.03, colour: FUR, join: 8, fur: 4 }),
  ),
];

const PAW: Frame = { left: -40, top: -40, width: 80, height: 96 };
const paw: readonly Lump[] = [
  { at: [0, -4, 0], size: [27, 25, 22], colour: FUR, join: 6, fur: 3.4 },
  ...[-14, 0, 14].map(
    (x): Lump => ({ at: [x, 24, 10], size: [6, 19, 7], turn: -x * 0.012, colour: CREAM, join: 2, gloss: 0.4 }),
  ),
];

const ARM_REACH = 64;
const ARM: Frame = { left: -76, top: -34, width: 152, height: 68 };
const arm: readonly Lump[] = [{ at: [0, 0, 0], size: [ARM_REACH, 24, 22], colour: FUR, fur: 3.4 }];
const SHOULDER: Point = [308, 158];

/**
 * The name is the key of the kept picture, so two different models must not share one. The paw is
 * sculpted once and serves for both feet and both hands.
 */
const carved = (ctx: Ctx, name: string, frame: Frame, lumps: readonly Lump[]): void =>
  keep(ctx, name, frame, (detail) => sculpt(frame, detail, LIGHT, lumps));

const PILLOW =
  'M52 190C140 178 340 178 428 190C458 194 468 206 466 236C461 284 461 330 466 378C468 408 458 420 428 424C340 436 140 436 52 424C22 420 12 408 14 378C19 330 19 284 14 236C12 206 22 194 52 190Z';

const [WIDE, HIGH, TOP] = [88, 146, 236] as const;
/**
 * Patches in a pair stand 4 units apart. The gap for the buttons runs from 130 + 88 = 218 to 262,
 * so its middle is 240.
 */
const LEFTS = [38, 130, 262, 354] as const;
/**
 * The fourth colour belongs to the loose patch; the fourth place on the pillow itself is sewn in
 * UNDER.
 */
const PATCHES = ['#c93a2e', '#1c7c78', '#33479e', '#8a2f74'] as const;
/** What was under the last patch all the time. */
const UNDER = '#d2560f';

/** A patch around its middle. */
function drawPatch(ctx: Ctx, digit: number, colour: string): void {
  const frame: Frame = { left: -WIDE / 2, top: -HIGH / 2, width: WIDE, height: HIGH };
  felt(ctx, box(frame.left, frame.top, WIDE, HIGH, 13), colour, frame, 5);
  stitches(ctx, box(frame.left + 5, frame.top + 5, WIDE - 10, HIGH - 10, 9), lighter(colour, 0.55), 2.4, 6);
  // At 1.12 the numeral's box of 60 by 100 becomes 67.2 by 112, and a shift by half of that
  // centres it on the patch.
  felt(ctx, moved(heavyNumeral(digit), -33.6, -56, 0, 1.12), CREAM, frame, 5);
}

const middleOf = (place: number): Point => [(LEFTS[place] ?? 0) + WIDE / 2, TOP + HIGH / 2];

function drawPillow(ctx: Ctx): void {
  const pillow = shape(PILLOW);
  felt(ctx, pillow, '#f6b632', { left: 10, top: 176, width: 460, height: 260 }, 8);
  // A blanket stitch all around.
  for (const [x, y] of pointsAlong(PILLOW, 17)) {
    // The inner end is drawn towards the pillow's middle. The shares differ because the pillow is
    // wider than high: 226 * 0.052 at the side and about 125 * 0.09 at the top both make stitches
    // between 11 and 12 units long.
    const [inX, inY] = [lerp(x, 240, 0.052), lerp(y, 306, 0.09)];
    line(ctx, shape(`M${x} ${y + 1.5}L${inX} ${inY + 1.5}`), 'rgba(90,40,10,.35)', 3.4);
    line(ctx, shape(`M${x} ${y}L${inX} ${inY}`), CREAM, 3.2);
  }
  line(ctx, pillow, CREAM, 3);
  // The pillow carries 1009 throughout. The loose patch with the 8 covers the 9 until it is pulled
  // off.
  for (const [place, digit] of [1, 0, 0, 9].entries())
    at(ctx, ...middleOf(place), () => drawPatch(ctx, digit, place === 3 ? UNDER : (PATCHES[place] ?? UNDER)));
  for (const y of [276, 342]) {
    puffy(ctx, disc(240, y, 15.5), '#c93a2e', 6);
    for (const [x, hole] of [
      [-4, -4],
      [4, -4],
      [-4, 4],
      [4, 4],
    ] as const)
      fill(ctx, disc(240 + x, y + hole, 2), '#5c1218');
  }
}

/** His arm reaches from the shoulder to where the paw is. */
function drawArm(ctx: Ctx, [x, y]: Point): void {
  const [shoulderX, shoulderY] = SHOULDER;
  const [dx, dy] = [x - shoulderX, y - shoulderY];
  // The arm is 2 * ARM_REACH long before stretching. The extra 44 lets it run 22 units past both
  // the shoulder and the paw, so no gap shows there. At REST the distance is about 58, which gives
  // (58 + 44) / 128, or about 0.8.
  const stretch = (Math.hypot(dx, dy) + 44) / (2 * ARM_REACH);
  at(
    ctx,
    (x + shoulderX) / 2,
    (y + shoulderY) / 2,
    () => carved(ctx, 'sloth arm', ARM, arm),
    Math.atan2(dy, dx),
    stretch,
    1,
  );
}

interface Pose {
  /** Where the claws are, and what hangs from them. */
  readonly paw: Point;
  readonly turn: number;
  readonly hasPatch: boolean;
  /** How wide his eyes are open. */
  readonly awake: number;
  readonly startle: number;
}

const REST: Point = [352, 196];
/**
 * This must stay above the last patch: the patch hangs 146 / 2 + 22 = 95 below the paw, and 214 +
 * 95 = 309 is the middle of its place, as 398 is across. So it changes between lying and hanging
 * without a jump.
 */
const GRIP: Point = [398, 214];
const SHOW: Point = [404, 66];

/** He takes his time, except when he takes the time. */
function poseAt(second: number): Pose {
  // The steps follow one another: reach, tug, rip, bring back, go home. Going home starts at 8.75,
  // after the patch is let go at 8.5, so the paw is still at GRIP when that happens.
  const reach = E.inOut(seg(second, 2.7, 3.85));
  const rip = E.outBack(seg(second, 4, 4.3));
  const back = E.inOut(seg(second, 6.5, 8.5));
  const home = E.inOut(seg(second, 8.75, 9.7));
  const up = rip * (1 - back);
  const grip: Point = [lerp(REST[0], GRIP[0], reach * (1 - home)), lerp(REST[1], GRIP[1], reach * (1 - home))];
  // Three half swings of 3 units just before the rip. They end at 0 at second 4, where the patch
  // changes over to the paw.
  const tug = 3 * Math.sin(seg(second, 3.85, 4) * Math.PI * 3);
  return {
    paw: [lerp(grip[0], SHOW[0], up), lerp(grip[1], SHOW[1], up) - tug],
    turn: up * 0.16 + 0.05 * Math.sin(second * 3) * up,
    hasPatch: second >= 4 && second < 8.5,
    awake:
      second < 8.4
        ? E.inOut(seg(second, 2, 2.9)) * 0.55 + 0.45 * rip * (1 - seg(second, 5.2, 6.4))
        : 0.55 * (1 - E.inOut(seg(second, 8.4, 9.8))),
    startle: Math.sin(seg(second, 3.98, 4.5) * Math.PI),
  };
}

function drawFace(ctx: Ctx, { awake, hasPatch }: Pose, second: number): void {
  for (const side of [-1, 1]) {
    const [x, y] = [side * 37, 4];
    // Closed eyes are a single curve. This leaves before the save below, so saves and restores
    // stay paired.
    if (awake < 0.06) {
      line(ctx, shape(`M${x - 11} ${y}Q${x} ${y + 9} ${x + 11} ${y}`), '#f3dcb8', 4.4);
      continue;
    }
    const eye = disc(x, y, 13, 13.5);
    ctx.save();
    ctx.clip(eye);
    fill(ctx, eye, '#ffffff');
    const [dx, dy] = second > 4.1 && second < 6.4 ? [5, -5] : [5, 5];
    fill(ctx, disc(x + dx, y + dy, 8), '#24130f');
    fill(ctx, disc(x + dx - 2.6, y + dy - 3, 2.6), '#ffffff');
    // The lid hangs from above the eye. Fully awake it ends at y - 13.5, the eye's upper edge; at
    // 0 it would end at y + 13.5, the lower one. The clip hides the rest of the box.
    fill(ctx, box(x - 16, y - 30, 32, 16.5 + 27 * (1 - awake)), '#6e4a38');
    ctx.restore();
  }
  const smile = hasPatch ? 'M-26 38Q0 60 26 38' : 'M-20 40Q0 52 20 40';
  line(ctx, shape(smile), '#4a2b22', 5);
}

const clock: StoryClock = {
  id: 'feltTakeTimeClock',
  size: EDGE,
  length: LENGTH,
  draw(context, second) {
    inSquare(context, () => {
      const pose = poseAt(second);
      // One breath takes five seconds, so two whole ones fit the length and the last frame meets
      // the first.
      const breath = Math.sin((second / 5) * Math.PI * 2);
      at(context, 218, 178 - breath, () => carved(context, 'sloth body', BODY, body));
      for (const x of [126, 340]) at(context, x, 430, () => carved(context, 'sloth paw', PAW, paw), 0, 0.86);
      still(context, 'felt pillow', WHOLE, drawPillow);
      const patch = () =>
        still(context, 'felt patch', { left: -60, top: -90, width: 120, height: 180 }, (pen) =>
          drawPatch(pen, 8, PATCHES[3]),
        );
      if (!pose.hasPatch) at(context, ...middleOf(3), patch);
      at(
        context,
        206,
        118 + breath * 1.6 - pose.startle * 12,
        () => {
          carved(context, 'sloth head', HEAD, head);
          drawFace(context, pose, second);
        },
        -0.1 + 0.12 * pose.awake,
      );
      at(context, 72, 196, () => carved(context, 'sloth paw', PAW, paw), 0.08);
      const [x, y] = pose.paw;
      drawArm(context, pose.paw);
      // The inner shift hangs the patch below the claws, and the outer turn swings it around them.
      // It is drawn after the arm and before the paw, so the paw holds it from the front.
      if (pose.hasPatch) at(context, x, y, () => at(context, 0, HIGH / 2 + 22, patch), pose.turn);
      at(context, x, y, () => carved(context, 'sloth paw', PAW, paw), pose.turn);
    });
  },
};

export default clock;
