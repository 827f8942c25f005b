import { chance } from '../kit/chance';
import { fill, line, paper, puffy, rod } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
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
}

/** It grows out of the ring, and blossoms there. */
function twig(ctx: Ctx): void {
  rod(ctx, shape('M1 14C-5 -14 7 -44 0 -142'), '#8a5a48', 9, { shine: 0.35 });
  line(ctx, shape('M2 -52Q10 -62 19 -64M-1 -30Q-9 -38 -17 -38'), '#8a5a48', 4.5);
  for (const [x, y, turn] of [
    [2, -66, -2.5],
    [2, -74, -0.7],
    [-17, -38, -2.8],
  ] as const)
    at(ctx, x, y, () => paper(ctx, oval, '#6fa53f', 3), turn, 0.5);
  puffy(ctx, disc(21, -65, 6, 7), '#f2789f', 3, 0.25);
  at(ctx, 0, -106, () => blossom(ctx, 1.15, '#ff5c92'));
}

export const blossomRing: Ring = {
  bead: '#f2789f',
  places: [168, 14],
  paint(ctx) {
    for (const [radius, squash, turn] of [
      [172, 0.97, 0.3],
      [166, 0.94, 1.3],
      [176, 0.95, 2.2],
      [162, 0.98, 2.9],
    ] as const)
      rod(ctx, disc(CENTRE, CENTRE, radius, radius * squash, turn), '#8a5a48', 7, { shine: 0.3 });
    const next = chance(15);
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
    foliage(ctx, 21, [[34, 34, '#8fbb5f', 0.66]], oval);
  },
  before: (ctx, kind) => blossom(ctx, 0.8 + kind * 0.06, kind === 1 ? '#ffffff' : '#ffeef3'),
  after: (ctx, kind) => blossom(ctx, 1.2, ['#ff7aa8', '#ff8fb6', '#f7679a'][kind] ?? '#ff7aa8'),
  last: (ctx) => blossom(ctx, 2, '#d4145a'),
  hour: bird,
  seat: [24, -18, 1.1],
  hand: twig,
  surprise: traffic,
  guide: (ctx, beat) => butterfly(ctx, '#3aa0e8', 0.35 + beat * 0.65),
  live(ctx, now) {
    const next = chance(44);
    for (let petal = 0; petal < 7; petal += 1) {
      const fall = cycle(now, 4, next());
      const x = 130 + next() * 220 + swing(now, 2, next()) * 16;
      const colour = `rgba(255,150,185,${Math.sin(fall * Math.PI)})`;
      at(ctx, x, 110 + fall * 260, () => fill(ctx, disc(0, 0, 7, 4), colour), fall * 8);
    }
    // One goes round and round, once a minute, and never finds its exit.
    const [x, y] = [CENTRE + Math.sin(now.secondHand) * 100, CENTRE - Math.cos(now.secondHand) * 100];
    at(
      ctx,
      x,
      y,
      () => fill(ctx, shape('M-9 0C-6 -8 6 -8 10 -2L7 0L10 3C4 8 -6 7 -9 0Z'), '#ff6f9f'),
      now.secondHand + 0.3,
    );
  },
};
