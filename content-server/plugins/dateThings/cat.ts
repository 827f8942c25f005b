/*
 * Draws a cat asleep on an edge, and a yawn to lay over her. cat paints body, head and closed face
 * in one go; drawYawn paints the head again at the same spot and moves it through an occasion's
 * share from 0 to 1. Both build on drawHead, which leaves the face out so that each can add its
 * own.
 */
import { between, swell } from '../kit/act';
import { fill, line, outward, puffy } from '../kit/materials';
import type { Occasion } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import { prop, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** All that a month asks of her. Whoever is near sees how much room there is in a cat. */
export function drawYawn(view: View, { share, luck }: Occasion): void {
  const { ctx } = view.stage;
  // The head is up from 0.3 to 0.7 and down again at 0.76. The mouth opens and shuts within that
  // time, and the two smacks come once the head is back.
  const rise = between(share, 0.04, 0.3) - between(share, 0.7, 0.76);
  const wide = between(share, 0.2, 0.42) * (1 - between(share, 0.58, 0.68));
  const smack = swell(share, 0.76, 0.82) + swell(share, 0.84, 0.9);
  // Before 0.04, between the smacks and after them nothing is drawn. That leaves no jump, since
  // the head is at rest then.
  if (rise <= 0 && smack <= 0) return;
  // Her chin stays on the edge.
  at(ctx, -85, -8, () => prop(view, 'head', 70, drawHead));
  const lean = wide * -0.16 + swell(share, 0.04, 0.2) * 0.05;
  at(
    ctx,
    -85,
    -8 - rise * 15,
    () => {
      prop(view, 'head', 70, drawHead);
      // The outer ends of the lids rise while the inner ones stay at -14. At full width squint is
      // 4: the left lid starts at -18, ends at -14, and its bend turns from 8 to -4. At 0 the
      // lines equal those in cat, and the two have to stay alike.
      const squint = wide * 4;
      // One eye opens only when luck is above 0.6, and not before 0.69, when the mouth is shut
      // again.
      if (luck > 0.6 && share > 0.69) {
        fill(ctx, disc(21, -12, 10, 8), '#d8f07a');
        fill(ctx, disc(22, -12, 3.2, 7.4), '#2b1a20');
        line(ctx, shape('M-31 -14q8 8 16 0'), '#5a2f1a', 4);
      } else
        line(
          ctx,
          new Path2D(`M-31 ${-14 - squint}q8 ${8 - squint * 3} 16 ${squint}M13 -14q8 ${8 - squint * 3} 16 ${-squint}`),
          '#5a2f1a',
          4,
        );
      const mouth = Math.max(wide, smack * 0.22);
      if (mouth > 0.03) {
        const [across, down] = [9 + mouth * 12, mouth * 24];
        // The centre sinks by as much as the half height grows, so the upper edge stays at 2,
        // right under the nose, and only the jaw drops. Tongue and teeth reach past the opening
        // and need the clip.
        const jaws = disc(0, 2 + down, across, down);
        fill(ctx, jaws, '#7c1f34');
        ctx.save();
        ctx.clip(jaws);
        fill(ctx, disc(0, 8 + down * 1.75, 12, 6 + down * 0.5), '#f48aa0');
        for (const side of [-1, 1]) fill(ctx, shape(side < 0 ? 'M-13 0L-5 0L-8 12Z' : 'M13 0L5 0L8 12Z'), '#ffffff');
        ctx.restore();
      }
      fill(ctx, shape('M-6 -5H6L0 2Z'), '#e2577f');
    },
    lean,
  );
}

/** Her head around its middle, without a face. */
function drawHead(ctx: Ctx): void {
  // HEAD is drawn around x -85, where cat puts the head. Shifting it by 85 and 12 brings its
  // middle near the origin, so it can be placed and tilted around itself.
  at(ctx, 85, 12, () => puffy(ctx, HEAD, '#f5ae66', 12, 0.35), 0, 1.02, 1.04);
  fill(ctx, disc(0, 6, 20, 12), outward(ctx, 0, 6, 20, '#ffe2b8', 'rgba(255,226,184,0)'));
  line(ctx, shape('M-8 -48C-8 -40 -7 -36 -6 -32M6 -48C6 -40 6 -36 5 -32'), '#c96f24', 5);
  line(ctx, shape('M-35 1L-60 -3M-35 6L-59 10M35 1L60 -3M35 6L59 10'), '#ffffff', 2);
}

const HEAD = shape(
  'M-134 -10C-140 -46 -128 -58 -126 -74L-100 -56C-90 -60 -76 -60 -66 -56L-42 -74C-38 -56 -30 -44 -36 -10C-44 12 -126 12 -134 -10Z',
);

export function cat(ctx: Ctx): void {
  puffy(ctx, shape('M-116 4C-122 -50 -60 -84 20 -82C90 -80 128 -44 120 4Z'), '#ef9a4c', 17, 0.35);
  for (const x of [0, 30, 60]) line(ctx, shape(`M${x} -80C${x + 6} -64 ${x + 6} -54 ${x + 2} -44`), '#c96f24', 8);
  at(ctx, -85, -8, () => {
    drawHead(ctx);
    line(ctx, shape('M-31 -14q8 8 16 0M13 -14q8 8 16 0'), '#5a2f1a', 4);
    fill(ctx, shape('M-6 -5H6L0 2Z'), '#e2577f');
    line(ctx, shape('M-9 5Q-4 9 0 4Q4 9 9 5'), '#8a4a26', 2.6);
  });
  puffy(ctx, disc(-22, 0, 26, 11), '#f5ae66', 7, 0.2);
}
