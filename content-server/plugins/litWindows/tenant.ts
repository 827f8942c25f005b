/*
 * Now and then opens the top of the rocket, lets a tenant look around with her telescope, and
 * closes it again. Everything follows from the seconds since the occasion began, so nothing is
 * remembered between pictures. First the nose is cut out of what is already painted, then the
 * opening and the tenant are drawn within its outline, and last the nose is put back, turned
 * around its hinge. The building must therefore be on the canvas before this runs.
 */
import { between } from '../kit/act';
import { lighter } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { downward, fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import type { Ctx, Scene } from './building';

/** The tenants like the view from here, and the top opens. */
const VIEW = 6.4;
/** Seconds from its start: it's open, she has the telescope up, and has seen enough. */
const [OPEN, LOOKS, ENOUGH] = [1, 1.9, 4.1];

/** All above the seam of the nose, and the opening below it. */
const nose = shape('M100 0H380V113C296 130 184 130 100 113Z');
const RIM = [240, 121, 73, 14] as const;

function drawTenant(ctx: Ctx): void {
  puffy(ctx, shape('M-30 60C-32 26 -20 14 0 14C20 14 32 26 30 60Z'), '#4fae8a', 7, 0.2);
  fill(ctx, together(disc(-14, 34, 3), disc(2, 42, 3), disc(16, 30, 3), disc(-6, 24, 2.6)), '#ffe08a');
  puffy(ctx, disc(2, -22, 12), '#d9d4e4', 4, 0.1);
  puffy(ctx, disc(0, -3, 19, 19), '#d9d4e4', 5, 0.15);
  puffy(ctx, disc(0, 2, 16, 15), '#f3c8a0', 4, 0);
  fill(ctx, shape('M-17 -2C-16 -18 16 -18 17 -2C10 -10 -10 -10 -17 -2Z'), '#d9d4e4');
  fill(ctx, together(disc(-6, 1, 2.2), disc(6, 1, 2.2)), '#33201c');
  line(ctx, together(disc(-6, 1, 5.4), disc(6, 1, 5.4)), '#7a3d52', 1.7);
  line(ctx, shape('M-4 9Q0 13 4 9'), '#b5523c', 2);
  fill(ctx, together(disc(-11, 8, 3), disc(11, 8, 3)), 'rgba(240,110,120,.5)');
}

function drawTelescope(ctx: Ctx): void {
  puffy(ctx, polygon([0, -4], [22, -5.5], [22, 5.5], [0, 4]), '#8a4f2c', 3, 0.1);
  puffy(ctx, polygon([20, -7], [44, -8.5], [44, 8.5], [20, 7]), '#f2b53c', 4, 0.1);
  puffy(ctx, box(42, -11, 8, 22, 3), '#8a4f2c', 3, 0.1);
}

export function tenant(ctx: Ctx, { stage, now, light, hour }: Scene): void {
  const view = occasionOf(now, 217, VIEW);
  if (!view) return;
  const { since, side } = view;
  // The lid opens from 0.3 to 1 and closes from 5.3 to 5.9, within the 6.4 of the occasion. While
  // it's shut, the picture of the rocket stays untouched.
  const lid = between(since, 0.3, OPEN) - between(since, ENOUGH + 1.2, ENOUGH + 1.8);
  if (lid <= 0) return;
  // She starts up when the lid is nearly open and is down at 5.3, the moment it begins to close,
  // so it never falls on her.
  const up = between(since, OPEN - 0.1, OPEN + 0.5) - between(since, ENOUGH + 0.7, ENOUGH + 1.2);
  ctx.save();
  // Under the nose is nothing but the sky.
  ctx.globalCompositeOperation = 'destination-out';
  fill(ctx, nose, '#000000');
  ctx.restore();
  at(
    ctx,
    240,
    0,
    () => {
      // The mirroring happens around x = 240; moving back by as much lets all below use the
      // picture's own numbers.
      ctx.translate(-240, 0);
      const inner = [lighter('#1d2f52', light.dark * 0.1), light.dark > 0.5 ? '#ffb75a' : '#3a5a86'];
      ctx.save();
      // This clip hides her below the rim. At the bottom she is at 178, with the top of her hair
      // near 144, under the lowest edge of the outline at about 126.
      ctx.clip(nose);
      fill(ctx, disc(...RIM), downward(ctx, 106, 128, ...inner));
      at(ctx, 236, 66 + (1 - up) * 112, () => {
        stage.part('tenant', hour, 66, (pen) => {
          drawTenant(pen);
          tinted(pen, lighter(light.near, 0.5));
        });
        const looks = between(since, LOOKS - 0.4, LOOKS) * (1 - between(since, ENOUGH - 0.3, ENOUGH));
        // Starts from 0 just when the telescope is up, so it doesn't jump into its sweep of 0.34
        // to either side.
        const scan = Math.sin((since - LOOKS) * 2.8) * 0.34;
        const hand = [-12, 30 - looks * 22] as const;
        // The telescope is drawn pointing right, and half a turn points it left. Raised, the added
        // 0.5 tips it upwards; lowered, the 0.9 taken off lets it hang down.
        at(
          ctx,
          ...hand,
          () => stage.part('telescope', hour, 54, drawTelescope),
          Math.PI + 0.5 * looks + scan * looks - (1 - looks) * 0.9,
        );
        line(ctx, new Path2D(`M-22 32Q-38 ${30 - looks * 6} ${hand[0] - 14} ${hand[1] + 4}`), '#3f9a78', 9);
        fill(ctx, disc(hand[0] - 14, hand[1] + 2, 5.4), '#f3c8a0');
      });
      // The clip has to end here, or the swinging lid would be visible only inside the old
      // outline.
      ctx.restore();
      // The nose itself, as it stands in the picture, around its hinge.
      ctx.translate(RIM[0] + RIM[2], RIM[1] + lid * 8);
      ctx.rotate(lid * 1.9);
      // A little smaller, it stays within the picture as it swings.
      ctx.scale(1 - lid * 0.2, 1 - lid * 0.2);
      // Moves the hinge to the origin, so that turning and shrinking leave it in place.
      ctx.translate(-RIM[0] - RIM[2], -RIM[1]);
      // Set after the turn, the clip swings along and cuts just the nose out of the whole picture.
      ctx.clip(nose);
      // The painter handed over draws nothing, so this counts on the picture of the building being
      // there already.
      ctx.drawImage(
        stage.picture('building', hour, () => {}),
        0,
        0,
        EDGE,
        EDGE,
      );
    },
    0,
    -side,
    1,
  );
}
