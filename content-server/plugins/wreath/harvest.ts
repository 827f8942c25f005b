import { fill, line, outward, paper, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { mooncake } from './mooncake';
import { CENTRE, type Ctx, edged, oval, pin, type Ring } from './ring';
import { secondHelping } from './secondHelping';

function rabbit(ctx: Ctx): void {
  at(
    ctx,
    -4,
    6,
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
  const blade = shape('M-12 -34V-74C-12 -96 -3 -110 9 -120C13 -100 13 -66 12 -34Z');
  const handle = box(-9, -34, 18, 47, 9);
  edged(ctx, together(blade, handle), '#5a2418');
  puffy(ctx, blade, '#f3f7fc', 5, 0);
  puffy(ctx, handle, '#c8362a', 6, 0);
  fill(ctx, box(-12, -40, 24, 9, 3), '#e8b23c');
  pin(ctx, '#5a2418');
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
    puffy(ctx, disc(CENTRE, CENTRE, 168), '#ffcb57', 24, 0.25);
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
  seat: [-66, 0, 0.98],
  hand: knife,
  handsOver: true,
  surprise: secondHelping,
  guide: lantern,
  hangs: true,
};
