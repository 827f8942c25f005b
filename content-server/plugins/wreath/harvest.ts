/*
 * Paints a full moon as the ground of a ring, with a slice cut out of it as the hour hand. The gap
 * uses the same `piece` outline as the share that the rabbit holds, so the two keep matching. The
 * negative `seat` sets the rabbit on the side away from the hour, clear of the gap. Sprigs mark
 * the minutes, and a lantern that hangs upright is the guide.
 */
import { fill, line, outward, paper, puffy } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import { mooncake } from './mooncake';
import { piece, rabbitWithPiece } from './moonRabbit';
import { CENTRE, type Ctx, oval, type Ring } from './ring';
import { secondHelping } from './secondHelping';

/** Where his piece was, one looks through the moon at the night. */
function gap(ctx: Ctx): void {
  fill(ctx, piece, '#1f2350');
  // The moon is thick, and sweet inside.
  line(ctx, shape('M-46 -140L0 0L46 -140'), '#a8501c', 7);
  // Four units further out than the brown cut, so that the two edges lie side by side.
  line(ctx, shape('M-50 -140L0 4L50 -140'), '#fff0b0', 3);
  fill(ctx, together(disc(-14, -112, 3.4), disc(18, -124, 2.6), disc(6, -84, 2.8), disc(-3, -56, 2)), '#fff3c4');
}

/** It hangs from the leaves, whichever way they grow. */
function lantern(ctx: Ctx, beat: number): void {
  // The glow reaches 32 and is clear at its rim, so no edge shows around the lantern.
  const light = outward(ctx, 0, 0, 32, 'rgba(255,190,90,.75)', 'rgba(255,170,80,0)');
  fill(ctx, disc(0, 0, 32), light);
  fill(ctx, disc(0, 0, 19.5, 17.5), '#fff3d8');
  fill(ctx, disc(0, 0, 17, 15), '#e2382a');
  line(ctx, shape('M0 -15V15M-7 -13.6Q-12 0 -7 13.6M7 -13.6Q12 0 7 13.6'), '#ffb45c', 1.8);
  line(ctx, shape('M-7 -16H7M-7 16H7'), '#f7c95a', 4.6);
  // The tassel's end swings from -2 at `beat` 0 to 2 at `beat` 1, while its knot stays at 0.
  line(ctx, shape(`M0 18L${(beat * 4 - 2).toFixed(1)} 29`), '#e2382a', 3.4);
}

/** Osmanthus: a leaf, and a handful of flowers in its corner. */
function sprig(ctx: Ctx, kind: number, flower: string, size: number): void {
  // The leaf is drawn pointing right, so these turns raise it: up to the right for kind 0, nearly
  // straight up for 1, up to the left for 2.
  at(ctx, 0, 12, () => paper(ctx, oval, kind === 1 ? '#3f7a45' : '#5b9650', 4), -1.2 - kind * 0.5, 0.8);
  // Larger flowers also stand further apart: the one at 10, -6 moves to about 7.7, -4.6 at size
  // 3.4 and to 10.9, -6.6 at size 7.4.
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
    // The light has to come before the moon, which covers it out to 168; only the fading part
    // beyond that is seen.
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
  hour: rabbitWithPiece,
  seat: [-66, 2, 1.08],
  hand: gap,
  handsOver: true,
  surprise: secondHelping,
  guide: lantern,
  hangs: true,
};
