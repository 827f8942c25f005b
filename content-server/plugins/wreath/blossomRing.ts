/*
 * Paints a blossom ring with a blue roundabout sign in its middle, as one `Ring` object of
 * functions that all draw onto the canvas they are given. `paint` lays the still ground: twigs,
 * buds, leaves and, over them, the sign. Single minutes, the bird and the arrow are drawn around
 * 0, 0 and rely on the caller to put them in place. `handsOver` lays the arrow above the bird.
 */
import { chance } from '../kit/chance';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { butterfly } from './insects';
import { blossom, CENTRE, type Ctx, foliage, oval, type Ring, round } from './ring';
import { traffic } from './traffic';

/** A white-eye, as green as the leaves. */
function bird(ctx: Ctx): void {
  puffy(ctx, shape('M-14 10C-30 16 -44 26 -50 36C-38 38 -22 32 -6 22Z'), '#6f9436', 6, 0.35);
  puffy(
    ctx,
    shape('M-26 8C-26 -14 -8 -22 6 -34C20 -44 40 -34 38 -16C38 4 34 30 4 32C-14 33 -26 24 -26 8Z'),
    '#a5c54a',
    14,
    0.4,
  );
  fill(ctx, shape('M37 -12C38 6 30 28 6 31C8 18 22 4 28 -8Z'), '#fff8dc');
  puffy(ctx, shape('M-24 8C-16 -6 4 -8 12 0C8 16 -10 24 -32 24C-24 20 -24 14 -24 8Z'), '#7fa33c', 7, 0.25);
  fill(ctx, disc(22, -21, 8.6), '#ffffff');
  fill(ctx, disc(23, -21, 5.4), '#2a1c1c');
  fill(ctx, disc(25, -23, 1.7), '#ffffff');
  fill(ctx, shape('M36 -22L53 -15L37 -11Z'), '#4a3a34');
  line(ctx, shape('M-2 31V40M12 30V40'), '#4a3a34', 4);
}

/**
 * Radius of the disc, which also carries the bird: `seat` puts it 74 + 17 = 91 above the middle
 * and 30 to the right. Its feet end 40 * 0.64, about 26, lower, at 65, just where the rim is
 * there. Change the bird's size or its shift and the 17 has to follow.
 */
const SIGN = 74;

/** Every roundabout needs one. */
function sign(ctx: Ctx): void {
  // The post starts at the middle and must come first, so that the disc hides its upper 74 units
  // and 68 remain to be seen.
  rod(ctx, shape(`M${CENTRE} ${CENTRE}V${CENTRE + 142}`), '#a9b2bf', 10, { shine: 0.5 });
  puffy(ctx, disc(CENTRE, CENTRE, SIGN), '#ffffff', 6, 0.3);
  fill(ctx, disc(CENTRE, CENTRE, SIGN - 5), '#1f66c2');
}

/** This way out. */
function arrow(ctx: Ctx): void {
  fill(ctx, shape('M-10 46V-18H-31L0 -62L31 -18H10V46Q0 52 -10 46Z'), '#ffffff');
}

export const blossomRing: Ring = {
  bead: '#f2789f',
  places: [168, 14],
  paint(ctx) {
    // Four ellipses, each a little flatter and turned another way, cross one another like wound
    // twigs. The second, for instance, is 166 by 156.
    for (const [radius, squash, turn] of [
      [172, 0.97, 0.3],
      [166, 0.94, 1.3],
      [176, 0.95, 2.2],
      [162, 0.98, 2.9],
    ] as const)
      rod(ctx, disc(CENTRE, CENTRE, radius, radius * squash, turn), '#8a5a48', 7, { shine: 0.3 });
    const next = chance(15);
    // `round` has already turned the outside up, so the inner turn only leans a bud about its
    // foot: a draw of 0.75 gives 0.4 radians.
    round(ctx, 22, 178, () => {
      const turn = (next() - 0.5) * 1.6;
      at(
        ctx,
        0,
        0,
        () => {
          line(ctx, shape('M0 10C4 -8 -2 -20 4 -36'), '#8a5a48', 3.4);
          puffy(ctx, disc(4, -39, 5.5, 7), '#f2789f', 3, 0.2);
        },
        turn,
      );
    });
    foliage(
      ctx,
      21,
      [
        [44, 26, '#4f8f45', 0.84],
        [40, 24, '#6ba552', 0.78],
      ],
      oval,
    );
    sign(ctx);
  },
  before: (ctx, kind) => blossom(ctx, 0.58 + kind * 0.06, kind === 1 ? '#ffffff' : '#ffeef3'),
  // The fallback catches a `kind` beyond the three colours.
  after: (ctx, kind) => blossom(ctx, 1.2, ['#ff7aa8', '#ff8fb6', '#f7679a'][kind] ?? '#ff7aa8'),
  last: (ctx) => blossom(ctx, 2, '#d4145a'),
  hour: bird,
  seat: [0, -SIGN - 17, 0.64, 30],
  hand: arrow,
  handsOver: true,
  surprise: traffic,
  guide: (ctx, beat) => butterfly(ctx, '#3aa0e8', 0.35 + beat * 0.65),
  live(ctx, now) {
    // One goes round and round, once a minute, and never finds its exit.
    const [x, y] = [CENTRE + Math.sin(now.secondHand) * 100, CENTRE - Math.cos(now.secondHand) * 100];
    // At angle 0 it is at 240, 140 and moves to the right, which is how the shape is drawn.
    // Turning it by the same angle keeps it on its course, and 0.3 more tips it inwards.
    at(
      ctx,
      x,
      y,
      () => fill(ctx, shape('M-9 0C-6 -8 6 -8 10 -2L7 0L10 3C4 8 -6 7 -9 0Z'), '#ff6f9f'),
      now.secondHand + 0.3,
    );
  },
};
