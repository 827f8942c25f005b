/*
 * Draws a ten-second scene on a conch whose mouth shows 10 above 09 in pearls. A small extra pearl
 * makes the 9 an 8; it leaps to the big pearl beside the shell and later returns. The shell is
 * sculpted and the mouth painted once, then kept, while the moving pearls are worked out from the
 * second alone. The two pearls and the numerals share no state, only the same times, so moving one
 * leap means moving the squash, glances and nudges that go with it. Later layers cover earlier
 * ones, and the child comes last.
 */
import { fill, inside, lifted, line, outward, puffy } from '../../../content-server/plugins/kit/materials';
import { isCellLit } from '../../../content-server/plugins/kit/numerals';
import { type Lighting, type Lump, sculpt } from '../../../content-server/plugins/kit/sculpt';
import { at, blob, disc, polygon, shape } from '../../../content-server/plugins/kit/shapes';
import { U } from '../../../onboarding/js/core';
import { EDGE, inSquare, keep, still, WHOLE } from './craft/still';
import type { Point } from './craft/wayAlong';
import type { StoryClock } from './StoryClock';

type Ctx = CanvasRenderingContext2D;

const { seg, lerp } = U;
const LENGTH = 10;

const LIGHT: Lighting = {
  from: [-0.5, -0.8, 0.8],
  lamp: [0.88, 0.8, 0.7],
  sky: [0.4, 0.36, 0.48],
  ground: [0.42, 0.2, 0.24],
};

/** The shell winds around an axis that leans to the left; each turn has a crown of knobs. */
const LEAN = -0.62;
/**
 * From the tip to the widest turn. The place in this list also picks the knobs from KNOBS, so the
 * two have to keep the same order.
 */
const turns = [
  { x: 84, y: 42, wide: 13, high: 20, colour: '#ff6f52' },
  { x: 100, y: 66, wide: 31, high: 21, colour: '#ffe0bf' },
  { x: 122, y: 98, wide: 54, high: 27, colour: '#ff8a66' },
  { x: 150, y: 136, wide: 84, high: 35, colour: '#ffe0bf' },
  { x: 188, y: 186, wide: 124, high: 48, colour: '#ff8a66' },
  { x: 244, y: 276, wide: 176, high: 126, colour: '#ffe0bf' },
] as const;
/**
 * Shares of a turn's half width, from its left end to its right. They must stay within -1 and 1,
 * or the square root for the depth gives NaN.
 */
const AROUND = [-0.96, -0.6, -0.15, 0.3, 0.7, 0.98];
/**
 * The widest turn has knobs on the left only, as the lip covers the others: one at -0.15 would
 * stand at about (187, 239), well under it.
 */
const KNOBS = [[], [], AROUND, AROUND, AROUND, [-0.93, -0.56]];
const shell: readonly Lump[] = [
  ...turns.flatMap(({ x, y, wide, high, colour }, index): Lump[] => [
    { at: [x, y, 0], size: [wide, high, wide * 0.72], turn: LEAN, colour, join: 5, gloss: 0.5 },
    ...(KNOBS[index] ?? []).map((side): Lump => {
      // Steps along the leaning axis and rounds the depth off towards the ends. For the turn at
      // (188, 186), a side of 0.7 gives 0.7 * 124 * 0.93, about 81, and so a knob near (254, 139)
      // at a depth of about 53.
      const far = side * wide * 0.93;
      // On the widest turn the knobs move up from its middle line by half its height.
      const up = index === 5 ? -high * 0.5 : 0;
      return {
        at: [
          x + far * Math.cos(LEAN) - up * Math.sin(LEAN),
          y + far * Math.sin(LEAN) + up * Math.cos(LEAN),
          Math.sqrt(1 - side * side) * wide * 0.6,
        ],
        size: [wide * 0.09 + 6, wide * 0.12 + 8, wide * 0.09 + 6],
        turn: LEAN + side * 0.5,
        colour: '#fff0d8',
        join: 15,
        gloss: 0.6,
      };
    }),
  ]),
];

const MIDDLE: Point = [302, 280];

/** A long rounded opening; its lip can reach out into a wing above and a beak below, with a wavy edge between them. */
function opening(wide: number, high: number, flare: number): Path2D {
  const count = 90;
  return blob(...MIDDLE, count, (index) => {
    // Starts at the top and goes clockwise, from -PI / 2 to just short of 3 * PI / 2. Both bumps
    // lie well inside that range, so they need no wrapping round.
    const angle = (index / count) * Math.PI * 2 - Math.PI / 2;
    // The radius of an oval whose power of 2.8 makes it fuller than an ellipse. It equals `wide`
    // at the sides and `high` at the top and bottom.
    const round = ((Math.abs(Math.cos(angle)) / wide) ** 2.8 + (Math.abs(Math.sin(angle)) / high) ** 2.8) ** (-1 / 2.8);
    const bump = (at: number, width: number) => Math.exp(-(((angle - at) / width) ** 2));
    // The cosine is cut off at 0, so only the right side is wavy. With a flare of 20 the waves
    // reach about 5 units, the wing 14 and the beak 20.
    const waves = Math.max(0, Math.cos(angle)) ** 0.5 * Math.sin(angle * 10 + 0.6) * 0.26;
    return round + flare * (0.7 * bump(-0.86, 0.3) + bump(1.12, 0.2) + waves);
  });
}

const PINK = '#ff4a82';
const LIP = [PINK, PINK, PINK, PINK, PINK, '#ff6f92', '#ffab9f', '#ffe6cf'];

function drawMouth(ctx: Ctx): void {
  const lip = opening(160, 176, 20);
  puffy(ctx, lip, '#ffa6a0', 16, 0.3);
  ctx.save();
  ctx.clip(lip);
  fill(ctx, lip, outward(ctx, ...MIDDLE, 205, ...LIP));
  // Growth lines run over the lip.
  for (let ray = 0; ray < 44; ray += 1) {
    const angle = (ray / 44) * Math.PI * 2;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    // The lines run from 130 to 240 units out. The mouth, at least 137 wide, later covers their
    // inner ends, and the clip cuts the outer ones at the lip.
    const groove = shape(`M${MIDDLE[0] + x * 130} ${MIDDLE[1] + y * 130}l${x * 110} ${y * 110}`);
    line(ctx, groove, 'rgba(214,60,100,.16)', 5);
  }
  ctx.restore();
  inside(ctx, lip, 'rgba(255,255,255,.85)', 8, 3, 5);
  inside(ctx, lip, 'rgba(190,50,90,.45)', 16, -5, -8);
  // Without a flare this is the plain oval, so the wavy lip frames an even opening.
  const mouth = opening(137, 156, 0);
  fill(ctx, mouth, outward(ctx, ...MIDDLE, 180, '#4d0a4a', '#5f0d4e', '#96175a'));
  inside(ctx, mouth, 'rgba(40,0,50,.8)', 24, 5, 11);
  inside(ctx, mouth, 'rgba(255,96,150,.6)', 34, -9, -14);
  line(ctx, mouth, 'rgba(255,214,214,.9)', 3);
}

/** Middles of the numerals, which are laid of pearls, three across and five down. */
const PLACES: readonly Point[] = [
  [251, 206],
  [353, 206],
  [251, 350],
  [353, 350],
];
const STEP = 25.5;
/**
 * Two of these measure 26 across on a step of 25.5, so neighbouring pearls just touch.
 */
const SMALL = 13;
const THREAD = '#dcbfe0';

/**
 * Column 1 and row 2 are the middle of a numeral. The place must be 0 to 3, as the cast hides a
 * missing point and the unpacking would then throw.
 */
const pearlAt = (place: number, column: number, row: number): Point => {
  const [x, y] = PLACES[place] as Point;
  return [x + (column - 1) * STEP, y + (row - 2) * STEP];
};

function drawPearl(ctx: Ctx, radius: number): void {
  lifted(ctx, disc(0, 0, radius), '#ffffff', radius * 0.3, 0.5);
  fill(
    ctx,
    disc(0, 0, radius),
    outward(ctx, -radius * 0.3, -radius * 0.35, radius * 1.4, '#ffffff', '#fff6f0', '#f3d9e6', '#b7b4e6'),
  );
  fill(ctx, disc(-radius * 0.34, -radius * 0.4, radius * 0.26, radius * 0.18, -0.6), '#ffffff');
}

/**
 * Threads get a round of their own before the pearls, so no thread runs over a pearl. CHILD and
 * BACK are declared further down, so this must not be called while the module is still loading.
 */
function drawTime(ctx: Ctx, second: number): void {
  // A thread holds them together, also for the eye.
  for (const [place, digit] of [1, 0, 0, 9].entries())
    for (let cell = 0; cell < 15; cell += 1) {
      const [column, row] = [cell % 3, Math.floor(cell / 3)];
      if (!isCellLit(digit, column, row)) continue;
      const from = pearlAt(place, column, row);
      // Looking only to the right and downwards draws a joint once and stays within the three by
      // five cells.
      if (column < 2 && isCellLit(digit, column + 1, row))
        line(ctx, polygon(from, pearlAt(place, column + 1, row)), THREAD, 15);
      if (row < 4 && isCellLit(digit, column, row + 1))
        line(ctx, polygon(from, pearlAt(place, column, row + 1)), THREAD, 15);
    }
  for (const [place, digit] of [1, 0, 0, 9].entries())
    for (let cell = 0; cell < 15; cell += 1) {
      const [column, row] = [cell % 3, Math.floor(cell / 3)];
      if (!isCellLit(digit, column, row)) continue;
      const [x, y] = pearlAt(place, column, row);
      // The neighbours make way for the one that jumps, and bob when it comes home.
      const near = place === 3 ? Math.max(0, 1 - Math.hypot(x - CHILD[0], y - CHILD[1]) / 90) : 0;
      // One nudge as the child leaves, then three fading half swings after it lands. A pearl 25.5
      // away has a `near` of about 0.72, so at the peak it moves about 6 to the right and 4 up.
      const push =
        Math.sin(seg(second, 4, 4.3) * Math.PI) +
        Math.sin(seg(second, BACK, BACK + 0.5) * Math.PI * 3) * (1 - seg(second, BACK, BACK + 0.5));
      at(ctx, x + near * push * 9, y - near * push * 5, () =>
        still(ctx, 'small pearl', { left: -20, top: -20, width: 40, height: 40 }, (pen) => drawPearl(pen, SMALL)),
      );
    }
}

/** One pearl too many makes an eight of a nine: the child. */
const CHILD = pearlAt(3, 0, 3);
const MOTHER: Point = [96, 396];
const BIG = 56;
/** When the child is in its place again. */
const BACK = 8.9;

interface Look {
  readonly isAwake: boolean;
  readonly x: number;
  readonly y: number;
  readonly isCheering: boolean;
}

function drawFace(ctx: Ctx, { isAwake, x, y, isCheering }: Look, second: number): void {
  for (const side of [-1, 1]) {
    const eye = side * 18 + x;
    // Sleeping and blinking share the same closed eyes. The child passes its time one second
    // ahead, so the two do not blink together.
    if (!isAwake || second % 2.9 > 2.8) line(ctx, shape(`M${eye - 9} ${y}q9 9 18 0`), '#3b1447', 5);
    else if (isCheering) line(ctx, shape(`M${eye - 9} ${y + 5}q9 -13 18 0`), '#3b1447', 5.4);
    else {
      fill(ctx, disc(eye, y, 8, 10.5), '#3b1447');
      fill(ctx, disc(eye - 2.6, y - 4, 3), '#ffffff');
    }
    fill(ctx, disc(side * 32 + x, y + 14, 8, 5.5), 'rgba(255,110,145,.6)');
  }
  if (isCheering) fill(ctx, shape(`M${x - 10} ${y + 14}h20c0 16 -20 16 -20 0z`), '#3b1447');
  else line(ctx, shape(`M${x - 7} ${y + 15}q7 8 14 0`), '#3b1447', 4.4);
}

/** The mother of pearl lies beside her shell and calls her child out when the minute is over. */
function drawMother(ctx: Ctx, second: number): void {
  const breath = 0.014 * Math.sin((second / 2.5) * Math.PI * 2);
  // The dent starts just before the child lands on her at 4.6.
  const caught = Math.sin(seg(second, 4.55, 4.85) * Math.PI) * 0.13;
  // A whole wave: she ducks first and then stretches, and the child takes off at 8.25 in between.
  const throwing = Math.sin(seg(second, 8, 8.4) * Math.PI * 2) * 0.12;
  const call = Math.abs(Math.sin(seg(second, 2.9, 3.7) * Math.PI * 2)) * 12;
  const squash = breath + caught + throwing;
  // She turns to the shell twice: to call the child out, and to watch it go home.
  const turned =
    seg(second, 2.1, 2.5) * (1 - seg(second, 4.5, 4.7)) + seg(second, 8.4, 8.6) * (1 - seg(second, 9.2, 9.5));
  const look: Look = {
    isAwake: second > 1.9 && second < 9.5,
    x: 12 * turned,
    y: -10 * seg(second, 4.6, 4.8) * (1 - seg(second, 7.9, 8.1)),
    isCheering: second > 4 && second < 5.2,
  };
  // Lowering the middle by BIG * squash keeps her lower edge still: at 0.13 she sinks by 7.28 and
  // half her height shrinks to 48.72, again 56 in all. She widens as she flattens.
  at(
    ctx,
    MOTHER[0],
    MOTHER[1] + BIG * squash - call,
    () => {
      still(ctx, 'big pearl', { left: -80, top: -80, width: 160, height: 170 }, (pen) => drawPearl(pen, BIG));
      drawFace(ctx, look, second);
    },
    0,
    1 + squash * 0.7,
    1 - squash,
  );
}

function drawChild(ctx: Ctx, second: number): void {
  // The child's middle when it sits on her. Grown to 1.9 its radius is 24.7, so at 21 above her
  // top it sinks in by nearly 4 units.
  const lap: Point = [MOTHER[0] + 4, MOTHER[1] - BIG - 21];
  const out = seg(second, 4, 4.6);
  const home = seg(second, 8.25, BACK);
  // 0 in the numeral and 1 on the mother. Place, size and spin follow it, so the way home is the
  // way out run backwards.
  const away = out * (1 - home);
  const leap = Math.sin(out * Math.PI) + Math.sin(home * Math.PI);
  const excited = seg(second, 2.6, 4) * (1 - out);
  // It flattens on landing, and also crouches shortly before it leaps.
  const squash =
    Math.sin(seg(second, 4.6, 4.8) * Math.PI) * 0.24 + 0.22 * seg(second, 3.75, 3.95) * (1 - seg(second, 4, 4.05));
  // Hops of 0.8 seconds from second 5. The third fades out by 7.4, well before the flight home.
  const glee =
    second > 5 && second < 7.8 ? Math.abs(Math.sin((second - 5) * Math.PI * 1.25)) * 9 * (1 - seg(second, 7, 7.4)) : 0;
  // Out of its place it comes nearer, and shows its face.
  const size = lerp(1, 1.9, Math.min(1, away * 2.4));
  // As with the mother, the middle sinks with the squash so that the lower edge stays put. The
  // spin is one whole turn a flight, so dropping it to 0 at either end does not show.
  at(
    ctx,
    lerp(CHILD[0], lap[0], away) + Math.sin(second * 40) * 1.3 * excited,
    lerp(CHILD[1], lap[1], away) - leap * 120 - glee + SMALL * size * squash,
    () => {
      // The same kept picture as in the numerals, so name, frame and radius have to match there;
      // whichever call comes first makes it.
      still(ctx, 'small pearl', { left: -20, top: -20, width: 40, height: 40 }, (pen) => drawPearl(pen, SMALL));
      const isAwake = second > 2.4 && second < 9.3;
      const face = { isAwake, x: 0, y: 0, isCheering: leap > 0 };
      if (isAwake) at(ctx, 0, -1, () => drawFace(ctx, face, second + 1), 0, 0.235);
    },
    away > 0 && away < 1 ? -away * Math.PI * 2 : 0,
    size * (1 + squash * 0.7),
    size * (1 - squash),
  );
}

const clock: StoryClock = {
  id: 'pearl-conch-clock',
  size: EDGE,
  length: LENGTH,
  draw(context, second) {
    inSquare(context, () => {
      // Room for the soft shadows below.
      context.translate(8, 5);
      // The 480 units shrink to 463.2, which leaves about 9 at the right and 12 below.
      context.scale(0.965, 0.965);
      // The model is thin where one knob stands before another, so there is another one right behind it.
      for (const behind of [2.5, 0])
        at(context, behind, behind, () =>
          keep(context, 'conch', WHOLE, (detail) => sculpt(WHOLE, detail, LIGHT, shell)),
        );
      // The mouth has to follow the shell, whose widest turn it covers, and come before the pearls
      // that lie in it.
      still(context, 'conch mouth', WHOLE, drawMouth);
      drawTime(context, second);
      drawMother(context, second);
      drawChild(context, second);
    });
  },
};

export default clock;
