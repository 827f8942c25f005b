import { between } from '../kit/act';
import { under } from '../kit/colour';
import { roomLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Ctx } from './ground';
import { actor, type Show } from './island';

/** When a leaf gets away. */
const ESCAPE = [118, 5.2, 26] as const;

/** Nobody ever sees more of the gardener than his hat and his eyes. */
export function peek(show: Show): void {
  const share = occasionOf(show.now, ...ESCAPE)?.share ?? 0;
  const looksOut = between(share, 0.26, 0.36) - between(share, 0.84, 0.92);
  const up = between(show.beat, -1.8, -1.1) - between(show.beat, 1.5, 2.3);
  if (up > 0) gardener(show, 312, 126 - up * 90);
  else if (looksOut > 0) {
    // He leans out; the rest of him stays behind the wall.
    const { ctx } = show.stage;
    const x = 352 + looksOut * 26;
    line(
      ctx,
      new Path2D(`M${x - 16} 306L${HAND[0] - (1 - looksOut) * 40} ${HAND[1]}`),
      under(roomLight(show.light), '#4d7fc4'),
      12,
    );
    at(ctx, x, 306, () => gardener(show, 0, -42), 0.42);
  }
}

function gardener(show: Show, x: number, y: number): void {
  at(show.stage.ctx, x, y, () =>
    actor(show, 'gardener', 62, (pen) => {
      puffy(pen, shape('M-19 58C-20 30 -14 20 0 20C14 20 20 30 19 58Z'), '#4d7fc4', 6);
      puffy(pen, disc(0, 6, 17, 18), '#eeb58c', 6);
      for (const eye of [-11, -1]) fill(pen, disc(eye, 6, 2.6, 3.4), '#3a2430');
      puffy(pen, shape('M-17 -6C-16 -28 14 -30 17 -6Z'), '#f0c860', 5);
      puffy(pen, disc(0, -5, 31, 6.5), '#f6d67a', 3);
      line(pen, shape('M-16 -9C-6 -6 6 -6 16 -9'), '#d8503f', 4);
    }),
  );
}

export function shears({ stage, beat }: Show): void {
  const out = between(beat, -1, -0.2) - between(beat, 1.1, 1.7);
  if (out <= 0) return;
  const { ctx } = stage;
  const open = 0.12 + 0.36 * Math.abs(Math.cos(beat * Math.PI * 4));
  at(
    ctx,
    366 - out * 46,
    206 + out * 66,
    () => {
      line(ctx, shape('M0 0L86 0'), '#a8673a', 6);
      for (const side of [-1, 1])
        at(ctx, 4, 0, () => fill(ctx, shape('M6 -3L-42 -7C-48 -4 -44 2 -38 3L6 4Z'), '#dfe6ee'), side * open, 1, side);
      fill(ctx, disc(3, 0, 4), '#7d8794');
    },
    -0.86,
  );
}

/** From the corner of the hour to that of the lawn. */
const DROP = [352, 84] as const;

const LAWN = [344, 380] as const;

/** Where his hand comes out from behind the wall. */
const HAND = [386, 336] as const;

/** One leaf got away. It never lands. */
export function lastLeaf(show: Show): void {
  const share = occasionOf(show.now, ...ESCAPE)?.share ?? 0;
  if (share === 0) return;
  const { ctx } = show.stage;
  const fall = Math.min(1, share / 0.6);
  const isCaught = share > 0.6;
  const out = between(share, 0.26, 0.36) - between(share, 0.84, 0.92);
  const swoop = between(share, 0.5, 0.6) - between(share, 0.72, 0.84);
  // Up in the air until the leaf is near, then all the way round below it.
  const turn = -2.2 + swoop * 2.95;
  const net = [HAND[0] - Math.sin(turn) * 58 - (1 - out) * 40, HAND[1] + Math.cos(turn) * 58] as const;
  const rock = Math.sin(fall * 17);
  const drift = [
    DROP[0] + (LAWN[0] - DROP[0]) * fall + rock * 17,
    DROP[1] + (LAWN[1] - DROP[1]) * fall - Math.abs(rock) * 12,
  ] as const;
  const leaf = (x: number, y: number) =>
    at(ctx, x, y, () => actor(show, 'leaf', 24, drawLeaf), Math.cos(fall * 17) * 0.7);
  if (!isCaught) leaf(...drift);
  if (out <= 0.3) return;
  line(ctx, new Path2D(`M${HAND[0] - (1 - out) * 40} ${HAND[1]}L${net.join(' ')}`), '#a8673a', 5);
  at(ctx, ...net, () => actor(show, 'net', 46, drawNet), Math.sin(swoop * Math.PI) * -1.2);
  if (isCaught) leaf(net[0], net[1] + 8);
}

function drawLeaf(ctx: Ctx): void {
  puffy(ctx, shape('M-18 0C-8 -12 9 -12 19 0C9 11 -8 11 -18 0Z'), '#74cc44', 4, 0.3);
  line(ctx, shape('M-22 0H10'), '#2f7a33', 2.2);
}

function drawNet(ctx: Ctx): void {
  fill(ctx, shape('M-24 0C-22 30 -10 38 0 38C10 38 22 30 24 0Z'), 'rgba(255,255,255,.72)');
  for (const x of [-14, -5, 5, 14]) line(ctx, shape(`M${x} 4Q${x * 0.9} 26 ${x * 0.4} 36`), 'rgba(90,110,140,.6)', 1.6);
  for (const y of [12, 22, 31])
    line(ctx, shape(`M${-24 + y * 0.35} ${y}Q0 ${y + 7} ${24 - y * 0.35} ${y}`), 'rgba(90,110,140,.6)', 1.6);
  line(ctx, disc(0, 0, 25, 8), '#d8503f', 5);
}
