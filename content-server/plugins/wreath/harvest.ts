import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, line, outward, paper, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { mooncake } from './mooncake';
import { CENTRE, type Ctx, oval, type Ring } from './ring';
import { secondHelping } from './secondHelping';

function rabbit(ctx: Ctx): void {
  at(
    ctx,
    -4,
    10,
    () => {
      puffy(ctx, shape('M-46 46C-60 8 -28 -12 2 -6C34 0 46 24 40 46Z'), '#ffffff', 12, 0.45);
      puffy(ctx, disc(-48, 34, 13), '#ffffff', 6);
      puffy(
        ctx,
        shape('M18 -40C8 -72 14 -96 22 -96C32 -96 34 -70 30 -42ZM36 -40C40 -70 54 -88 60 -84C68 -78 58 -54 46 -34Z'),
        '#ffffff',
        7,
        0.35,
      );
      puffy(ctx, disc(32, -20, 27, 24), '#ffffff', 10, 0.35);
      fill(ctx, together(disc(40, -24, 4), disc(57, -14, 3)), '#5a2a3a');
      fill(ctx, disc(32, -10, 7, 4.6), 'rgba(255,140,160,.55)');
    },
    0,
    0.62,
  );
}

/** He held the knife. */
function knife(ctx: Ctx): void {
  const blade = shape('M-9 -46V-92C-9 -112 -2 -124 6 -132C10 -114 10 -74 9 -46Z');
  line(ctx, blade, '#7d5a2a', 4);
  puffy(ctx, blade, '#f3f7fc', 6, 0.4);
  line(ctx, shape('M4.500 -50V-112'), '#b9c6d6', 2);
  puffy(ctx, box(-10, -50, 20, 9, 3), '#e8b23c', 4, 0.3);
  puffy(ctx, box(-8, -43, 16, 60, 8), '#a8322a', 6, 0.4);
  fill(ctx, together(disc(0, -30, 2.4), disc(0, -12, 2.4)), '#f7d27a');
}

/** It hangs from the leaves, whichever way they grow. */
function lantern(ctx: Ctx, beat: number): void {
  const light = outward(ctx, 0, 0, 32, 'rgba(255,190,90,.75)', 'rgba(255,170,80,0)');
  fill(ctx, disc(0, 0, 32), light);
  fill(ctx, disc(0, 0, 19.5, 17.5), '#fff3d8');
  fill(ctx, disc(0, 0, 17, 15), '#e2382a');
  line(ctx, shape('M0 -15V15M-7 -13.6Q-12 0 -7 13.6M7 -13.6Q12 0 7 13.6'), '#ffb45c', 1.8);
  line(ctx, shape('M-7 -16H7M-7 16H7'), '#f7c95a', 4.6);
  line(ctx, shape(`M0 18L${(beat * 4 - 2).toFixed(1)} 29`), '#e2382a', 3.4);
}

/** Osmanthus: a leaf, and a handful of flowers in its corner. */
function sprig(ctx: Ctx, kind: number, flower: string, size: number): void {
  at(ctx, 0, 12, () => paper(ctx, oval, kind === 1 ? '#3f7a45' : '#5b9650', 4), -1.2 - kind * 0.5, 0.8);
  for (const [x, y] of [
    [-7, 2],
    [6, 5],
    [0, -8],
    [10, -6],
    [-10, -9],
  ] as const)
    puffy(ctx, disc(x * (0.5 + size * 0.08), y * (0.5 + size * 0.08), size), flower, 3, 0.25);
}

export const harvest: Ring = {
  bead: '#d98a2b',
  shines: true,
  places: [180, 9],
  paint(ctx) {
    fill(
      ctx,
      disc(CENTRE, CENTRE, 236),
      outward(ctx, CENTRE, CENTRE, 236, 'rgba(255,220,130,.9)', 'rgba(255,214,120,.65)', 'rgba(255,214,120,0)'),
    );
    puffy(ctx, disc(CENTRE, CENTRE, 168), '#ffe092', 24, 0.25);
    fill(
      ctx,
      together(disc(186, 196, 26, 20), disc(286, 178, 17), disc(302, 268, 28, 22), disc(206, 294, 15)),
      'rgba(226,166,70,.3)',
    );
  },
  before: (ctx, kind) => sprig(ctx, kind, '#b7cf6a', 3.4),
  after: (ctx, kind) => sprig(ctx, kind, kind === 2 ? '#ffa51a' : '#ff9412', 7.4),
  last: mooncake,
  hour: rabbit,
  seat: [-22, 8, 1.3],
  hand: knife,
  surprise: secondHelping,
  guide: lantern,
  hangs: true,
  live(ctx, now) {
    const next = chance(6);
    for (let flower = 0; flower < 9; flower += 1) {
      const fall = cycle(now, 8, next());
      const x = 130 + next() * 220 + swing(now, 4, next()) * 14;
      fill(ctx, disc(x, 100 + fall * 280, 5), clear('#f0981a', Math.sin(fall * Math.PI)));
    }
  },
};
