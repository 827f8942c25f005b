import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Ctx } from './ring';

/** A piece of the moon, its tip at 0 and its crust up. */
export const piece = shape('M0 0L-46 -140Q0 -156 46 -140Z');

/** Its point up; he holds it at 0. */
function knife(ctx: Ctx): void {
  const blade = shape('M-7 -18V-60Q10 -52 10 -32V-18Z');
  const handle = box(-6, -21, 12, 38, 6);
  line(ctx, together(blade, handle), '#3a2440', 6);
  fill(ctx, blade, '#9db4d0');
  fill(ctx, handle, '#f2543f');
}

export function rabbit(ctx: Ctx): void {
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
  at(ctx, -22, -9, () => knife(ctx), -0.6, 0.84);
  puffy(ctx, shape('M2 20C-8 18 -24 6 -30 -6C-32 -16 -18 -20 -14 -12C-10 -4 0 4 8 8Z'), '#ffffff', 5, 0.35);
}

/** Where he holds his share. */
export const HOLD = [40, 34] as const;

/** Where his teeth go, bite by bite. */
const BITES = [
  [-2, -50],
  [22, -54],
  [4, -32],
  [14, -20],
] as const;

/** What is left of his share after some bites, and the paw that holds it. */
export function share(ctx: Ctx, bites: number): void {
  at(
    ctx,
    0,
    0,
    () => {
      for (const thick of [14, 7, 0]) at(ctx, 0, thick, () => line(ctx, piece, '#7a3416', 14));
      at(ctx, 0, 14, () => fill(ctx, piece, '#7a3416'));
      fill(ctx, piece, '#ffe38a');
      line(ctx, shape('M-42 -137Q0 -151 42 -137'), '#d9792a', 20);
    },
    0.22,
    0.4,
  );
  ctx.globalCompositeOperation = 'destination-out';
  for (const [x, y] of BITES.slice(0, bites)) fill(ctx, disc(x, y, 17), '#000000');
  ctx.globalCompositeOperation = 'source-over';
  puffy(ctx, disc(-4, -6, 9, 7), '#ffffff', 4, 0.3);
}

export function rabbitWithPiece(ctx: Ctx): void {
  rabbit(ctx);
  at(ctx, ...HOLD, () => share(ctx, 0));
}
