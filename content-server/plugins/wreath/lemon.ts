import { chance } from '../kit/chance';
import { fill, lifted, line, paper, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { bath } from './bath';
import { ladybird } from './insects';
import { blossom, CENTRE, type Ctx, foliage, oval, type Ring } from './ring';

function slice(ctx: Ctx, size: number): void {
  puffy(ctx, disc(0, 0, size), '#f7c91f', 5, 0.3);
  fill(ctx, disc(0, 0, size * 0.86), '#fff9dc');
  for (let part = 0; part < 8; part += 1) {
    at(
      ctx,
      0,
      0,
      () => fill(ctx, shape('M0 -0.1C-.3 -.4 -.3 -.74 0 -.78C.3 -.74 .3 -.4 0 -.1Z'), '#ffdb45'),
      (part * Math.PI) / 4,
      size,
    );
  }
}

/** Lemonade, as suggested. */
function glass(ctx: Ctx): void {
  const outline = shape('M-27 -28H27L20 38Q0 44 -20 38Z');
  puffy(ctx, outline, '#f4fbff', 8, 0.4);
  fill(ctx, shape('M-24 -14Q-12 -19 0 -14T24 -14L18.500 34Q0 39 -18.500 34Z'), '#ffd92e');
  fill(ctx, disc(-8, 2, 6), 'rgba(255,255,255,.6)');
  fill(ctx, disc(7, 14, 7), 'rgba(255,255,255,.5)');
  line(ctx, shape('M0 -28L-6 32'), 'rgba(226,64,52,.4)', 9, 'butt');
  line(ctx, shape('M-20 -22L-15 30'), 'rgba(255,255,255,.85)', 3.4);
  line(ctx, outline, '#ffffff', 2.4);
  for (const turn of [-2.6, -1.7]) at(ctx, -16, -26, () => paper(ctx, oval, '#3f9d4f', 3), turn, 0.5);
}

/** The longest straw that they had. */
function straw(ctx: Ctx): void {
  const tube = shape('M0 2V-120');
  lifted(ctx, box(-6, -121, 12, 124, 3), '#ffffff', 7, 0.4);
  ctx.save();
  ctx.clip(box(-6, -121, 12, 124, 3));
  for (let stripe = 0; stripe < 10; stripe += 1)
    line(ctx, shape(`M-9 ${stripe * -13 + 4}l18 -9`), '#e2402f', 6.4, 'butt');
  ctx.restore();
  at(ctx, -2.6, 0, () => line(ctx, tube, 'rgba(255,255,255,.6)', 2.2));
  // Where it bends.
  for (let fold = 0; fold < 3; fold += 1) puffy(ctx, box(-7.5, -18 - fold * 6, 15, 5, 2.5), '#f7f9fc', 2, 0.25);
}

function lemonFruit(ctx: Ctx, size: number): void {
  at(
    ctx,
    0,
    0,
    () => {
      puffy(
        ctx,
        shape('M-34 0C-30 -8 -26 -22 0 -23C26 -22 30 -8 36 0C30 8 26 22 0 23C-26 22 -30 8 -34 0Z'),
        '#fbd02a',
        10,
        0.35,
      );
      fill(ctx, disc(-8, -10, 9, 4, -0.3), 'rgba(255,255,255,.5)');
    },
    1.2,
    size,
  );
}

export const lemon: Ring = {
  bead: '#2f9a55',
  places: [168, 17],
  paint: (ctx) =>
    foliage(
      ctx,
      8,
      [
        [40, 22, '#2f7a45', 1],
        [34, 22, '#4a9d55', 0.94],
      ],
      oval,
    ),
  before: (ctx, kind) => lemonFruit(ctx, 0.56 + kind * 0.05),
  after(ctx, kind) {
    at(ctx, 2, 6, () => paper(ctx, oval, '#6dbb5e', 3), -0.9 + kind, 0.5);
    blossom(ctx, 0.84, '#ffffff');
  },
  last: (ctx) => slice(ctx, 31),
  hour: glass,
  seat: [0, 39, 1.3],
  hand: straw,
  handsOver: true,
  surprise: bath,
  guide: ladybird,
  live(ctx, now) {
    const next = chance(12);
    // Fizz.
    for (let bubble = 0; bubble < 4; bubble += 1) {
      const rise = cycle(now, 4, next());
      const x = CENTRE - 70 + next() * 140;
      line(ctx, disc(x, 320 - rise * 170, 3 + next() * 4), `rgba(255,214,60,${0.9 * Math.sin(rise * Math.PI)})`, 2.2);
    }
  },
};
