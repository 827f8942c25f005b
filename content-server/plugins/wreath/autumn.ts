/*
 * Supplies the autumn look of the wreath: oak foliage, maple leaves that turn from yellow to red
 * as their minute passes, a mushroom in the seat and an acorn as the hour hand. The movable pieces
 * are drawn around their own origin, and the wreath places, turns and scales them. The latest
 * minute gets a larger leaf of its own.
 */
import { clear } from '../kit/colour';
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { invitation } from './invitation';
import { type Ctx, edged, foliage, maple, oak, type Ring, round } from './ring';
import { snail } from './snail';

/** Nobody sent for it. */
function mushroom(ctx: Ctx): void {
  puffy(ctx, shape('M-14 42C-10 18 -11 0 -9 -10H9C11 0 10 18 14 42Q0 48 -14 42Z'), '#fff0dc', 8, 0.4);
  puffy(ctx, shape('M-46 -2C-40 -58 40 -58 46 -2C24 8 -24 8 -46 -2Z'), '#d8332b', 13, 0.4);
  fill(ctx, together(disc(-22, -20, 7), disc(5, -32, 7.6), disc(27, -14, 6), disc(-2, -10, 5)), '#fff6ea');
  fill(ctx, together(disc(-5, 14, 2.3), disc(6, 14, 2.3)), '#4a2a22');
  line(ctx, shape('M-3 21Q0 24 4 21'), '#4a2a22', 2);
}

/** The finest acorn of them all, still on its leaf. */
function acorn(ctx: Ctx): void {
  // The origin is the pin and the nut points up to -128, so an unturned hand shows twelve. The
  // edge around all three parts goes down first, or it would run across the joints.
  const stalk = box(-6, -52, 12, 58, 6);
  const nut = shape('M-31 -70C-33 -98 -16 -114 0 -128C16 -114 33 -98 31 -70Z');
  const cup = shape('M-38 -68C-38 -34 38 -34 38 -68C24 -82 -24 -82 -38 -68Z');
  edged(ctx, together(stalk, nut, cup), '#3f2312');
  puffy(ctx, stalk, '#8a5a30', 4, 0);
  puffy(ctx, nut, '#f0a848', 12, 0);
  fill(ctx, disc(-12, -92, 5, 11, 0.3), 'rgba(255,246,214,.75)');
  puffy(ctx, cup, '#8a5a30', 8, 0);
  line(
    ctx,
    shape('M-26 -66L-12 -50M-10 -72L8 -46M8 -72L22 -52M26 -66L12 -50M10 -72L-8 -46M-8 -72L-22 -52'),
    'rgba(60,30,14,.4)',
    2.6,
  );
  // The pin that holds it.
  fill(ctx, disc(0, 0, 9), '#3f2312');
  fill(ctx, disc(0, 0, 5), '#ffe08a');
}

/**
 * Places alternate between 168 - 17 = 151 and 185 from the middle. The negative seat puts the
 * mushroom opposite the hour hand: with the hand at three it sits 64 to the left.
 */
export const autumn: Ring = {
  bead: '#7a4f2c',
  places: [168, 17],
  paint(ctx) {
    foliage(
      ctx,
      33,
      [
        [36, 28, '#a87a2e', 0.8],
        [30, 24, '#cf9a3a', 0.74],
      ],
      oak,
    );
    round(
      ctx,
      8,
      207,
      () => {
        puffy(ctx, shape('M-13 -2C-13 18 -4 26 0 30C4 26 13 18 13 -2Z'), '#d99a55', 6, 0.3);
        puffy(ctx, shape('M-17 0C-17 -18 17 -18 17 0C8 5 -8 5 -17 0Z'), '#7a4f2c', 5, 0.25);
      },
      0.06,
      1.06,
    );
  },
  before: (ctx, kind) =>
    at(ctx, 0, 0, () => paper(ctx, maple, ['#f5c44a', '#f0b436', '#f7d36a'][kind] ?? '#f5c44a', 4), kind * 2, 0.9),
  after(ctx, kind) {
    at(
      ctx,
      0,
      0,
      () => {
        paper(ctx, maple, ['#c22f22', '#a9241f', '#d4442a'][kind] ?? '#c22f22', 5);
        line(ctx, shape('M0 24V-16M0 4L-14 -6M0 4L14 -6'), clear('#ffc9a0', 0.5), 1.6);
      },
      kind * 0.5 - 0.5,
      1.16,
    );
  },
  last: (ctx) =>
    at(
      ctx,
      0,
      0,
      () => {
        // The light outline comes first, so the fill covers its inner half and leaves a thin rim.
        line(ctx, maple, '#ffe2a8', 6);
        fill(ctx, maple, '#8f1420');
        line(ctx, shape('M0 24V-16M0 4L-14 -6M0 4L14 -6'), '#ffc9a0', 1.6);
      },
      0,
      1.5,
    ),
  hour: (ctx) => at(ctx, 0, 5, () => mushroom(ctx)),
  seat: [-64, -3, 0.84],
  hand: acorn,
  handsOver: true,
  guide: snail,
  surprise: invitation,
};
