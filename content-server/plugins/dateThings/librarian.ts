/*
 * Draws a visitor who leans out from behind the left edge of the card, raises a finger and
 * withdraws. All her motion is worked out anew from the share of the visit that has passed, so
 * nothing is kept from one frame to the next. Body and hand go through prop as named drawings,
 * while pupils and brows are painted on top because they move by themselves.
 */
import { between, swell } from '../kit/act';
import { fill, line, outward, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { prop, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** She looks how you are getting on, and at you. She isn't angry. But it is a library. */
export function librarian(view: View): void {
  const visit = occasionOf(view.now, 180, 5);
  if (!visit) return;
  const { share } = visit;
  const { ctx } = view.stage;
  // The first two terms add up to 1 and the last takes it back. She waits at 0.62 between 0.1 and
  // 0.2 of the visit, is fully out from 0.3 to 0.88 and hidden again at 1. Her x goes from 152
  // over about 95 to 60.
  const out = between(share, 0, 0.1) * 0.62 + between(share, 0.2, 0.3) * 0.38 - between(share, 0.88, 1);
  const hush = between(share, 0.56, 0.64) - between(share, 0.82, 0.88);
  // Falls from 1 to -0.1, so the pupils go from 4 right and 2 down to almost straight ahead.
  const aside = 1 - between(share, 0.42, 0.47) * 1.1;
  const blink = swell(share, 0.49, 0.53);
  ctx.save();
  ctx.clip(BESIDE);
  at(
    ctx,
    152 - out * 92,
    232,
    () => {
      prop(view, 'librarian', 104, woman);
      for (const x of [-15, 17]) {
        fill(ctx, disc(x + aside * 4, -2 + aside * 2, 4, 4.8 * (1 - blink)), '#3a2430');
        line(ctx, shape(x < 0 ? 'M-23 -19Q-15 -23 -8 -19' : 'M9 -20Q17 -25 25 -20'), '#8f87ad', 3.4);
      }
      // Placed in her own coordinates, so the hand leans and slides with her. As hush goes from 0
      // to 1 it moves from 104, 74 to 3, 38.
      at(ctx, 104 - hush * 101, 74 - hush * 36, () => prop(view, 'finger', 96, finger), 0.5 - hush * 0.42, 0.86);
    },
    0.24 - out * 0.34 + swell(share, 0.66, 0.74) * 0.07,
  );
  // The card lies on her.
  ctx.globalCompositeOperation = 'source-atop';
  // With source-atop the shadow takes only where something is already painted. It reaches full
  // strength once she is half out, and the restore below ends both this mode and the clip.
  fill(ctx, BESIDE, outward(ctx, 104, 232, 54, `rgba(28,16,48,${0.5 * Math.min(1, out * 2)})`, 'rgba(28,16,48,0)'));
  ctx.restore();
}

/** All that the card leaves free on its left. */
const BESIDE = box(0, 100, 96, 280);

function woman(ctx: Ctx): void {
  puffy(ctx, shape('M-6 26C-26 44 -26 74 -4 92C20 102 60 100 84 92V30Z'), '#e2a63a', 9, 0.35);
  puffy(ctx, shape('M-8 34C0 48 20 50 34 38L26 26H0Z'), '#fff3df', 4, 0.25);
  puffy(ctx, disc(4, -58, 19, 16), '#b7afd2', 7, 0.3);
  puffy(ctx, disc(0, -12, 45, 43), '#c6bfde', 11, 0.35);
  puffy(
    ctx,
    shape('M-34 -14C-34 -36 -14 -34 2 -36C20 -34 36 -34 36 -12C38 16 22 38 1 38C-20 38 -36 16 -34 -14Z'),
    '#f4c9a6',
    9,
    0.2,
  );
  fill(ctx, disc(-22, 14, 7, 5), 'rgba(232,110,110,.4)');
  fill(ctx, disc(24, 14, 7, 5), 'rgba(232,110,110,.4)');
  line(ctx, shape('M-7 23Q2 28 10 22'), '#a8433c', 3.4);
  // The pupils in librarian use the same centres, -15 and 17, so glasses and gaze must be moved
  // together.
  for (const x of [-15, 17]) fill(ctx, disc(x, 0, 13), '#ffffff');
  line(ctx, together(disc(-15, 0, 13), disc(17, 0, 13), shape('M-2 -2Q1 -5 4 -2')), '#c4382c', 4);
}

function finger(ctx: Ctx): void {
  puffy(ctx, shape('M-10 20L16 12L78 62L52 92Z'), '#e2a63a', 7, 0.4);
  puffy(ctx, shape('M-6 -26C-6 -35 7 -35 7 -26V4H-6Z'), '#ffdcbd', 4, 0.5);
  puffy(ctx, shape('M-16 6C-18 -5 15 -7 18 4C21 19 12 28 0 28C-12 28 -17 18 -16 6Z'), '#ffdcbd', 6, 0.45);
  line(ctx, shape('M-7 9v9M1 10v9M9 9v8'), 'rgba(150,80,50,.4)', 2);
}
