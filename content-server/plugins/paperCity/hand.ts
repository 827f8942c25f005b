/*
 * Cuts out a hand from layers of paper, from the sleeve to the cuff, and covers it with grain at
 * the end, so that the fibres lie on all the pieces.
 */
import { fill, line, paper } from '../kit/materials';
import { box, disc, shape } from '../kit/shapes';
import { grain } from './sheet';

/** A cut-out hand that points at (0, 0) from above. */
export function hand(ctx: CanvasRenderingContext2D): void {
  // The hand is drawn with its arm to the right, and this turns the arm upwards around the
  // fingertip near zero. The turn and the scale stay on the context, so the caller has to restore
  // it.
  ctx.rotate(-1.42);
  ctx.scale(0.98, 0.98);
  const skin = '#ffdcc2';
  const seam = 'rgba(150,70,60,.5)';
  paper(ctx, shape('M132 -36L176 -40L184 -30L176 -20L184 -8L176 4L184 16L176 26L132 24Z'), '#c9382f', 6);
  for (const y of [-22, -6, 10]) line(ctx, shape(`M136 ${y}H176`), '#f0a93f', 1.4);
  paper(ctx, shape('M60 -32C84 -40 112 -36 126 -30V20C108 26 78 28 60 22C50 12 50 -20 60 -32Z'), skin, 6);
  // The finger that does the work.
  paper(ctx, shape('M4 -9C-3 -6 -3 5 4 7L70 13L74 -20Z'), skin, 4);
  line(ctx, shape('M28 -9C30 -4 30 4 28 8M44 -12C46 -6 46 5 44 9'), seam, 0.9);
  fill(ctx, shape('M3 -6C8 -7 12 -6 14 -3L4 -1C2 -2 2 -5 3 -6Z'), '#fff1e6');
  for (const [x, y] of [
    [50, 9],
    [58, 19],
    [69, 26],
  ] as const)
    paper(ctx, box(x, y - 8, 40, 13, 6.5), skin, 3);
  paper(ctx, shape('M92 -30C78 -44 52 -44 40 -34C34 -28 40 -21 48 -23C60 -26 70 -22 78 -14Z'), skin, 4);
  paper(ctx, box(120, -37, 17, 62, 4), '#fff6e6', 4);
  paper(ctx, disc(128.5, -6, 3.2), '#f0a93f', 1.5);
  grain(ctx, 0.6);
}
