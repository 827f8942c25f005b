import { clear } from '../kit/colour';
import { fill, line, paper, puffy, rod } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { invitation } from './invitation';
import { CENTRE, type Ctx, foliage, maple, oak, type Ring, round } from './ring';
import { snail } from './snail';

/** Nobody sent for it. */
function mushroom(ctx: Ctx): void {
  puffy(ctx, shape('M-14 42C-10 18 -11 0 -9 -10H9C11 0 10 18 14 42Q0 48 -14 42Z'), '#fff0dc', 8, 0.4);
  puffy(ctx, shape('M-46 -2C-40 -58 40 -58 46 -2C24 8 -24 8 -46 -2Z'), '#d8332b', 13, 0.4);
  fill(ctx, together(disc(-22, -20, 7), disc(5, -32, 7.6), disc(27, -14, 6), disc(-2, -10, 5)), '#fff6ea');
  fill(ctx, together(disc(-5, 14, 2.3), disc(6, 14, 2.3)), '#4a2a22');
  line(ctx, shape('M-3 21Q0 24 4 21'), '#4a2a22', 2);
}

/** The finest acorn of them all, still on its twig. */
function acorn(ctx: Ctx): void {
  rod(ctx, shape('M0 20C5 -10 -5 -40 0 -76'), '#7a4f2c', 9, { shine: 0.3 });
  at(ctx, 2, -34, () => paper(ctx, oak, '#d9892e', 4), -0.7, 0.72);
  at(ctx, -2, -42, () => paper(ctx, oak, '#c2651f', 4), -2.5, 0.62);
  puffy(ctx, shape('M-17 -84C-18 -104 -8 -114 0 -122C8 -114 18 -104 17 -84Z'), '#e0a050', 8, 0.4);
  puffy(ctx, shape('M-22 -82C-22 -64 22 -64 22 -82C12 -90 -12 -90 -22 -82Z'), '#7a4f2c', 6, 0.35);
}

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
        line(ctx, maple, '#ffe2a8', 6);
        fill(ctx, maple, '#8f1420');
        line(ctx, shape('M0 24V-16M0 4L-14 -6M0 4L14 -6'), '#ffc9a0', 1.6);
      },
      0,
      1.5,
    ),
  hour: (ctx) => at(ctx, 0, 5, () => mushroom(ctx)),
  seat: [-16, -4, 1.12],
  hand: acorn,
  guide: snail,
  surprise: invitation,
  live(ctx, now) {
    for (const phase of [0.1, 0.6]) {
      const fall = cycle(now, 4, phase);
      at(
        ctx,
        CENTRE - 40 + phase * 120 + swing(now, 2, phase) * 26,
        120 + fall * 250,
        () => {
          ctx.globalAlpha = Math.sin(fall * Math.PI);
          fill(ctx, maple, phase > 0.5 ? '#e28a2e' : '#c9502c');
        },
        fall * 5,
        0.6,
      );
    }
  },
};
