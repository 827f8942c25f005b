/*
 * Paints a visitor who rises from the lava, roasts a marshmallow, lets it catch fire, eats it and
 * sinks again. The share of the visit, from 0 to 1, drives it all: `roast` derives height, reach,
 * flame and colour from it by overlapping spans, so moving one span means checking its neighbours.
 * The body is a kept picture, while eyes, stick and marshmallow are drawn over it each time.
 */
import { between } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Ctx } from './ground';
import { actor, type Show } from './island';

/** An islander: black and yellow, and at home in the fire. */
function salamander(ctx: Ctx): void {
  const black = '#2c2440';
  const body = shape('M-17 44C-22 14 -16 -6 0 -6C16 -6 22 14 17 44Z');
  const head = shape('M-29 -18C-30 -36 -16 -42 0 -42C16 -42 30 -36 29 -18C27 -2 -27 -2 -29 -18Z');
  // The fire lights his edges, or he would be lost before the mountain.
  line(ctx, together(body, head, disc(-16, -38, 10), disc(16, -38, 10)), '#ff9a45', 5);
  puffy(ctx, body, black, 8, 0);
  fill(ctx, shape('M-8 42C-10 18 -7 6 0 6C7 6 10 18 8 42Z'), '#ffcf3f');
  puffy(ctx, head, black, 9, 0);
  for (const side of [-1, 1]) {
    puffy(ctx, disc(side * 16, -38, 10), black, 4, 0);
    fill(ctx, disc(side * 25, -22, 4.4, 6), '#ffcf3f');
    fill(ctx, disc(side * 13, 14, 3.6, 5), '#ffcf3f');
  }
  fill(ctx, disc(0, -33, 6, 4), '#ffcf3f');
  line(ctx, shape('M-17 -15Q0 -5 17 -15'), '#ffcf3f', 2.6);
}

/** How done a marshmallow is, from white to coal. */
const ROAST = ['#fffaf0', '#f6d08a', '#c9853c', '#2a1c22'] as const;

/** What else would one do beside a mild volcano. */
export function roast(show: Show): void {
  const { stage, now } = show;
  const visit = occasionOf(now, 10, 6, 26);
  if (!visit) return;
  const { share } = visit;
  const { ctx } = stage;
  // Up in the first tenth of the visit and down in the last; all that he does has to fit in
  // between.
  const up = between(share, 0, 0.1) - between(share, 0.9, 1);
  const reach = between(share, 0.12, 0.2) * (1 - between(share, 0.68, 0.74));
  const burns = between(share, 0.54, 0.58) - between(share, 0.72, 0.76);
  const isGone = share > 0.8;
  // At `up` 0 the middle is at 488 and his ears, which end 48 above it, just reach the surface at
  // 440. At 1 he stands at 408.
  const [x, y] = [372, 488 - up * 80];
  // Two rings spread as he comes up, the second 0.12 later. Each has faded to nothing once its
  // spread is 1.
  for (const late of [0, 0.12]) {
    const spread = Math.min(1, Math.max(0, (share - late) / 0.24));
    line(
      ctx,
      disc(x, 436, 24 + spread * 26, 6 + spread * 8),
      clear('#fff0a0', 0.8 * (1 - spread) * Math.min(1, share * 20)),
      3,
    );
  }
  ctx.save();
  // Set before `at` moves the origin, so the edge stays at 440 on the stage while he rises through
  // it. The constant stands further down, which works because it is read when `roast` is called,
  // not while the module loads.
  ctx.clip(ABOVE_LAVA);
  at(ctx, x, y, () => {
    const tip = [-4 + reach * 60, -8 - reach * 92 + Math.sin(now.time * 3) * reach * 2] as const;
    const chews = isGone && share < 0.9 ? Math.abs(Math.sin(share * 110)) * 0.05 : 0;
    at(ctx, 0, 0, () => actor(show, 'salamander', 60, salamander), 0, 1 + chews, 1 - chews);
    // Eyes are not part of the kept picture, since they widen at the flame and the pupils follow
    // the stick.
    const shock = burns > 0.3 ? 1.25 : 1;
    for (const side of [-1, 1]) {
      fill(ctx, disc(side * 16, -39, 7 * shock), '#ffffff');
      fill(ctx, disc(side * 16 + reach * 2, -39 - reach * 2.4, 3.4), '#1a1428');
    }
    if (!isGone) {
      line(ctx, new Path2D(`M16 16L${tip.join(' ')}`), '#a9713f', 4);
      // Runs from 0 to 2 by share 0.54, and the flame adds the last step to 3, which is coal. When
      // the flame dies, the last term grows by as much as `burns` falls, so the coal stays coal
      // and the index never passes the end of `ROAST`.
      const done = between(share, 0.22, 0.54) * 2 + burns + between(share, 0.6, 0.64) * (1 - burns);
      const [from = '#ffffff', to = from] = [ROAST[Math.floor(done)], ROAST[Math.ceil(done)]];
      const colour = mix(from, to, done % 1);
      at(
        ctx,
        ...tip,
        () => {
          if (burns > 0) {
            const flame = shape('M0 -30C10 -16 15 -8 12 2C8 12 -8 12 -12 2C-15 -8 -6 -12 0 -30Z');
            at(ctx, 0, 0, () => fill(ctx, flame, '#ff8a2e'), Math.sin(now.time * 21) * 0.16, 1.15 * burns);
            at(ctx, 0, 2, () => fill(ctx, flame, '#ffe27a'), Math.sin(now.time * 17) * 0.2, 0.6 * burns);
          }
          fill(ctx, box(-9, -8, 18, 16, 6), colour);
          line(ctx, shape('M-4 -4H3'), clear('#ffffff', 0.7), 2.6);
        },
        0.5,
      );
    }
    // The paw comes last, to cover the end of the stick.
    fill(ctx, disc(16, 16, 5.4), '#2c2440');
  });
  ctx.restore();
  // Painted after the clip is lifted, or its lower half would be cut off at 440.
  fill(ctx, disc(x, 440, 24 * up, 4 * up), '#ffb04a');
}

/** The lake in front of him. */
const ABOVE_LAVA = box(300, 240, 170, 200);
