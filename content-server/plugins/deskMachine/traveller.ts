import { between, during, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import type { Ctx, Scene } from './scene';

/** The sock that travels alone looks where it has got to. */
const STOP = 5.8;
/** Seconds from its start: it looks one way, the other, and has seen enough. */
const [UP, ROUND, DOWN] = [1.2, 2.5, 4.5];

const leg = shape('M-17 120V-18C-17 -46 2 -54 18 -50L46 -42C64 -36 62 -10 44 -9L22 -10C17 -8 17 -2 17 6V92Z');

function drawSock(ctx: Ctx): void {
  puffy(ctx, leg, '#e8433a', 9, 0.3);
  ctx.save();
  ctx.clip(leg);
  for (let y = 4; y < 120; y += 24) fill(ctx, box(-20, y, 40, 11), '#fff3dc');
  fill(ctx, disc(58, -26, 17, 24), '#fff3dc');
  ctx.restore();
  line(ctx, shape('M34 -20Q47 -15 58 -22'), '#8f2420', 3.4);
}

/** Between the washing and the water in front of it, where the surface is 0. */
export function traveller({ stage, now }: Scene, ctx: Ctx): void {
  const stop = occasionOf(now, 220, STOP);
  if (!stop) return;
  const { since, side } = stop;
  const up = during(since, UP - 0.8, DOWN + 0.8, 0.8);
  const turn = Math.cos(between(since, ROUND, ROUND + 0.35) * Math.PI) * side;
  const blinks = swell(since, 3.3, 3.5) + swell(since, 3.6, 3.8) > 0.4;
  at(
    ctx,
    0,
    92 - up * 132 + Math.sin(since * 4) * 2.5,
    () => {
      stage.part('traveller', '', 124, drawSock, ctx);
      // Its eyes sit on the heel, as on a frog.
      const wide = between(since, UP - 0.1, UP + 0.2);
      for (const x of [-2, 18]) {
        fill(ctx, disc(x, -53, 11), '#ffffff');
        if (blinks) fill(ctx, disc(x, -53, 11), '#c9352e');
        else fill(ctx, disc(x + 4 * wide, -52, 5.4), '#22202e');
      }
    },
    Math.sin(since * 2.2) * 0.07,
    turn || 0.01,
    1,
  );
}
