/*
 * Lets a dragonfly fly in, rest on the tip of the beak and leave again. The visit's share drives
 * its path, size, opacity and wingbeat, and the eyelid is drawn while it sits. Body and wings are
 * separate parts, so the beat can squash the wings alone.
 */
import { between } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type Ctx, INK, RED } from './painting';

function dragonfly(ctx: Ctx): void {
  line(ctx, shape('M0 -4Q3 12 0 32'), INK, 5);
  line(ctx, shape('M0 -4Q3 12 0 32'), RED, 3);
  fill(ctx, disc(0, -7, 5.4, 7), INK);
  fill(ctx, disc(0, -7, 3.6, 5), RED);
  for (const side of [-1, 1]) fill(ctx, disc(side * 4, -14, 3.6), INK);
}

/**
 * Four wings from one shape, with the left pair mirrored and its turn reversed to match.
 */
const wings = (ctx: Ctx): void => {
  for (const side of [-1, 1])
    for (const [y, turn] of [
      [-8, -0.16],
      [0, 0.24],
    ] as const)
      at(
        ctx,
        0,
        y,
        () => {
          const wing = shape('M2 0C14 -8 32 -8 36 -1C32 5 14 5 2 0Z');
          fill(ctx, wing, 'rgba(255,255,255,.75)');
          line(ctx, wing, '#6d7f88', 1.6);
        },
        side * turn,
        side,
        1,
      );
};

/** Somebody needs a place to rest. For him that is no reason to start doing something. */
export function guest(stage: Stage, now: Moment, beak: number, side: number): void {
  const visit = occasionOf(now, ...GUEST);
  if (!visit) return;
  const { share, luck } = visit;
  const { ctx } = stage;
  // 1 is out in the mist and 0 on the beak: it arrives by 0.3 and sets off at 0.78.
  const away = 1 - between(share, 0, 0.3) + between(share, 0.78, 1);
  const [tipX, tipY] = [240 + Math.sin(beak) * 142, 236 - Math.cos(beak) * 142];
  // Out of the mist above the lake, and back into it.
  const mistX = luck < 0.5 === share < 0.5 ? 176 : 304;
  // It comes from one side and leaves by the other, as luck decides: with 0.2 mistX is 176 at
  // first and 304 from half-time. The switch happens while away is 0, so nothing jumps.
  const x = tipX + (mistX - tipX) * away + Math.sin(away * 9) * 22;
  const y = tipY + (104 - tipY) * away - Math.sin(away * Math.PI) * 26;
  const isFlying = away > 0.02;
  // In flight the wings beat fast; at rest they dip by at most 0.16.
  const beat = isFlying ? Math.abs(Math.sin(now.time * 40)) : 1 - Math.max(0, Math.sin(share * 40)) * 0.16;
  const insect = () => {
    at(ctx, 0, 0, () => stage.part('wings', '', 40, wings), 0, 1, 0.5 + beat * 0.5);
    stage.part('dragonfly', '', 36, dragonfly);
  };
  ctx.save();
  ctx.globalAlpha = Math.min(1, (1 - away) * 4);
  // Grows from 0.45 in the distance to 1.25 on the beak, where it keeps a fixed tilt of 0.5.
  at(ctx, x, y, insect, isFlying ? Math.sin(away * 9) * 0.8 : 0.5, 1.25 - away * 0.8);
  ctx.restore();
  // He shuts his eye until it is over.
  if (share < 0.36 || share > 0.72) return;
  // Drawn in the upright bird's own frame; the call below turns it with the beak and mirrors it by
  // side.
  const lid = () => {
    fill(ctx, disc(3, -95, 5), '#ffffff');
    line(ctx, shape('M0 -99Q5 -95 2 -90'), INK, 2.4);
  };
  at(ctx, 240, 240, lid, beak, side, 1);
}

/**
 * Read when guest runs, after the module has loaded, so it may stand below it.
 */
const GUEST = [14, 6, 26] as const;
