import { between, swell } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type Ctx, INK } from './painting';

/** Round, green and white around the eyes. Dressed for the season that it takes this to be. */
function bird(ctx: Ctx): void {
  line(ctx, shape('M-5 20V30M5 20V30'), '#6b4a3a', 3);
  fill(ctx, shape('M20 6C34 10 44 18 50 26L40 28L26 20Z'), '#5f7f3a');
  fill(ctx, disc(2, 4, 25, 21), '#8fae4a');
  fill(ctx, disc(-4, 11, 17, 13), '#f3eed2');
  fill(ctx, shape('M4 -4C18 -8 32 2 36 14C22 20 8 14 4 -4Z'), '#6c8c3d');
  fill(ctx, disc(-10, -16, 17, 16), '#8fae4a');
  fill(ctx, shape('M-25 -17L-37 -12L-25 -9Z'), INK);
  fill(ctx, disc(-15, -17, 7), '#ffffff');
  // Scarf and hat were knitted by somebody with one ball of wool.
  line(ctx, shape('M-23 -2Q-8 8 8 -5'), '#3f63b8', 9);
  line(ctx, shape('M-2 3L4 20'), '#3f63b8', 8);
  line(ctx, shape('M1 14L5 13M0 9L4 8'), '#f2c24a', 2.4);
  fill(ctx, shape('M-26 -24C-26 -44 4 -46 6 -24Z'), '#3f63b8');
  line(ctx, shape('M-26 -24Q-10 -29 6 -24'), '#f2c24a', 5.4);
  fill(ctx, disc(-10, -42, 5.4), '#f2c24a');
}

/** It comes up behind the paper, sees flowers, and checks the date. */
export function passerBy(stage: Stage, now: Moment): void {
  const visit = occasionOf(now, 187, 5.4, 26);
  if (!visit) return;
  const { share, side } = visit;
  const { ctx } = stage;
  const up = between(share, 0.02, 0.1) * 0.62 + between(share, 0.22, 0.3) * 0.38 - between(share, 0.88, 0.97);
  const shiver = swell(share, 0.58, 0.8) * Math.sin(now.time * 46);
  const hop = swell(share, 0.3, 0.36) * 9 + swell(share, 0.44, 0.48) * 12;
  ctx.save();
  ctx.globalCompositeOperation = 'destination-over';
  at(
    ctx,
    240 + side * (104 + up * 44),
    128 - up * 58 - hop,
    () => {
      const shut = swell(share, 0.4, 0.43) + swell(share, 0.62, 0.76);
      fill(ctx, disc(-16, -17, 3.6, 4 * Math.max(0.15, 1 - shut)), INK);
      stage.part('bird', '', 56, bird);
    },
    side * (0.18 + swell(share, 0.46, 0.56) * 0.2),
    side * (1.1 + shiver * 0.05),
    1.1,
  );
  ctx.restore();
}
