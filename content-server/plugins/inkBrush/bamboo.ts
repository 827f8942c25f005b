/*
 * Paints a hanging scroll of bamboo on which two large leaves are the hands. The stems and two
 * sheltered bunches belong to the still sheet, while a third bunch, two drifting blades and the
 * hands are drawn on every frame. Leaves, twigs and stems are drawn around a local origin, and the
 * callers move and turn them into place. The bunch in the wind and the thief share one anchor
 * point.
 */
import { brush, wash } from '../kit/brush';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, INK, minuteAngle, type Painting, pose, RED, stirAt } from './painting';
import { thief } from './panda';

/**
 * The painted area. The mount around it is larger, and the paint callback may draw past this edge
 * because the caller clips to it.
 */
const scroll = box(96, 54, 288, 370);
const PAPER = '#faf6ea';

/** One press of the brush, from the stalk to the tip. */
function leaf(ctx: Ctx, long: number, width: number, colour: string, seed: number, dry = 0.12): void {
  // The middle point sags by 2, so the leaf isn't ruled straight.
  const way = [
    [0, 0],
    [long * 0.4, 2],
    [long, 0],
  ] as const;
  // Thin at both ends and fullest near the middle: about 0.26 at the stalk, 1 at a share of 0.49,
  // 0.19 at the tip. The cap at 1 keeps the sine from turning negative, which the power of 0.8
  // would make NaN.
  const pressure = (share: number) => Math.sin(Math.min(1, share * 0.9 + 0.06) * Math.PI) ** 0.8;
  brush(ctx, way, { width, colour, dry, seed, pressure });
}

/** A leaf that tells the time: it grows upwards from the joint, with bare paper around it. */
function pointer(ctx: Ctx, long: number, width: number, colour: string): void {
  // The two sides bulge unequally, 0.66 and 0.78 of the width in their control points, and the tip
  // sits slightly to the right. For the hour leaf, 76 long and 44 wide, the tip is at 7, -76.
  const blade = shape(
    `M0 -8C${width * 0.5} ${-long * 0.26} ${width * 0.66} ${-long * 0.62} ${width * 0.16} ${-long}` +
      `C${-width * 0.26} ${-long * 0.72} ${-width * 0.78} ${-long * 0.3} 0 -8Z`,
  );
  // Half of this stroke lies outside the blade, so 4.5 of bare paper remain around it once the
  // fill covers the inner half.
  line(ctx, blade, PAPER, 9);
  fill(ctx, blade, colour);
  // Starts below the joint and overlaps the blade, which itself begins at -8; without it the leaf
  // would float above the centre.
  line(ctx, shape('M0 4V-18'), colour, 6);
  // Where the brush lifts, the paper shows between its hairs.
  for (const [aside, from, to] of [
    [0.2, 0.56, 0.86],
    [0.02, 0.66, 0.9],
    [0.32, 0.44, 0.62],
  ] as const)
    line(
      ctx,
      shape(`M${width * aside} ${-long * from}L${width * (aside * 0.6 + 0.06)} ${-long * to}`),
      clear(PAPER, 0.5),
      1.3,
    );
}

/** Leaves on a twig: where each springs from, which way it hangs, and how long it is. */
type Bunch = readonly [
  x: number,
  y: number,
  ...leaves: (readonly [x: number, y: number, turn: number, long: number])[],
];

/** Too wet: the ink bleeds into the paper around the stroke. */
function drawLeaf(ctx: Ctx, long: number): void {
  // The bleeding goes down first, under the stroke. For a leaf of 62 it reaches from about 2 to 55
  // along its length.
  wash(ctx, disc(long * 0.46, 0, long * 0.42, 6), '#5f8a74', 0.4, 4);
  // The length doubles as the seed, so leaves of different lengths get different seeds.
  leaf(ctx, long, 15, '#41675a', long, 0.3);
}

/**
 * Skips the bunch's own x and y, because the caller has already moved there. The twig runs from
 * the origin through the root of each leaf in list order, so reordering the leaves bends the twig
 * differently.
 */
function drawBunch(ctx: Ctx, [, , ...leaves]: Bunch): void {
  const twig = new Path2D('M0 0');
  for (const [x, y] of leaves) twig.lineTo(x, y);
  line(ctx, twig, '#41675a', 2.4);
  for (const [x, y, turn, long] of leaves) at(ctx, x, y, () => drawLeaf(ctx, long), turn);
}

/** They keep to the corners, so that two leaves alone stand in the middle. */
const sheltered: readonly Bunch[] = [
  [112, 76, [8, 4, 1.25, 62], [20, 4, 0.72, 50], [34, -2, 0.2, 54]],
  [370, 352, [-8, 4, 2.3, 44], [-12, 16, 1.95, 56], [-4, 24, 1.5, 42]],
];
/** This one gets what is left of the wind. */
const airy: Bunch = [364, 74, [0, 0, 2.5, 54]];

/** A piece of stem between two joints: a broad wet stroke whose edges dried darker. */
function drawStem(ctx: Ctx, foot: number, long: number, width: number, colour: string): void {
  // The stem grows upwards from foot, towards smaller y. The piece stops 3 short at either end,
  // which leaves a gap of 6 between neighbours, and the curved stroke at the foot marks the joint
  // there.
  const half = width / 2;
  const piece = box(-half, foot - long + 3, width, long - 6, 4);
  wash(ctx, piece, colour, 0.62, 1.4);
  const edges = shape(`M${-half + 1} ${foot - 6}Q${-half + 3} ${foot - long / 2} ${-half + 1} ${foot - long + 6}`);
  line(ctx, edges, clear(colour, 0.8), 2.6);
  line(ctx, shape(`M${half - 2} ${foot - 8}V${foot - long * 0.6}`), clear(PAPER, 0.5), 2);
  line(ctx, shape(`M${-half - 2} ${foot - 1}Q0 ${foot + 3} ${half + 2} ${foot - 2}`), '#41675a', 2.8);
}

/**
 * The mount is laid from back to front: cord, backing paper, two stripes, then the rods over its
 * ends.
 */
export const bamboo: Painting = {
  sheet: scroll,
  tint: [PAPER, '#ece2c8'],
  dial: { x: 240, y: 238, radius: 116 },
  seal: [126, 384],
  moon: [286, 116, 30],
  mount(ctx) {
    line(ctx, shape('M116 26L240 4L364 26'), '#8a5a3a', 3);
    paper(ctx, box(78, 24, 324, 432), '#6f9c84', 9);
    fill(ctx, box(78, 40, 324, 6), '#d9c48a');
    fill(ctx, box(78, 432, 324, 6), '#d9c48a');
    puffy(ctx, box(58, 18, 364, 15, 7), '#5a3a2c', 6);
    puffy(ctx, box(54, 450, 372, 19, 9), '#5a3a2c', 7);
  },
  paint(ctx) {
    // A wide faint wash first, so that the stems stand in front of it.
    wash(ctx, disc(260, 380, 150, 50), '#5f7f70', 0.2, 24);
    for (const [x, foot, lean, colour, width] of [
      [136, 470, 0.02, '#a9c2b2', 9],
      [112, 440, 0.012, '#6f9c86', 18],
      [371, 452, -0.016, '#7fa793', 15],
    ] as const)
      at(
        ctx,
        x,
        240,
        () => {
          // The origin is at y 240, the point the stem leans around, so foot is converted to that
          // frame. Six pieces of 78 make 468: a foot at 470 ends at 2, above the scroll's upper
          // edge at 54, and the clip cuts it there.
          for (let joint = 0; joint < 6; joint += 1) drawStem(ctx, foot - 240 - joint * 78, 78, width, colour);
        },
        lean,
      );
    for (const bunch of sheltered) at(ctx, bunch[0], bunch[1], () => drawBunch(ctx, bunch));
  },
  live(stage, now) {
    const { ctx } = stage;
    const stir = stirAt(now);
    // The bunch turns around the start of its twig. Stir adds a steady lean of 0.16 and a quicker
    // sway on top of the slow one.
    at(
      ctx,
      airy[0],
      airy[1],
      () => stage.part('airy', '', 92, (still) => drawBunch(still, airy)),
      swing(now, 4) * 0.04 + stir * (0.16 + swing(now, 1) * 0.08),
    );
    // Gets the bunch's anchor and a way to paint a single leaf, 46 long.
    thief(stage, now, [airy[0], airy[1]], (still) => drawLeaf(still, 46));
    // Begins again from 4 on each frame. Each blade takes three numbers in a fixed order, for its
    // phase, its place and its sway, so an extra draw in between would shift all that follow.
    const next = chance(4);
    for (let blade = 0; blade < 2; blade += 1) {
      const fall = cycle(now, 8, next());
      const x = 130 + next() * 190 + swing(now, 4, next()) * 22;
      const outline = shape('M-15 0C-5 -6 7 -5 16 0C7 4 -5 4 -15 0Z');
      // The sine makes the blade transparent at the start and at the end of its fall, so its jump
      // from y 410 back to 60 can't be seen.
      at(ctx, x, 60 + fall * 350, () => fill(ctx, outline, clear('#7d968b', 0.8 * Math.sin(fall * Math.PI))), fall * 9);
    }
    at(ctx, bamboo.dial.x, bamboo.dial.y, () =>
      pose(stage, now, 136, (into) => {
        // Paints a hand upright around the origin and lets the surrounding call turn it. Passing
        // into sends the part to the surface that pose hands over instead of the stage's own.
        const turned = (name: string, angle: number, paint: (still: Ctx) => void) =>
          at(into, 0, 0, () => stage.part(name, '', 134, paint, into), angle);
        turned('minute', minuteAngle(now, 0.3), (still) => pointer(still, 116, 17, INK));
        // The hour leaf comes second and lies over the minute leaf; the ink dot then covers the
        // joint of both. Stir sways this leaf alone.
        turned('hour', now.hourHand + stir * swing(now, 1) * 0.03, (still) => pointer(still, 76, 44, RED));
        fill(into, disc(0, 0, 7), INK);
      }),
    );
  },
};
