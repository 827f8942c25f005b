/*
 * Draws a bucket that bobs in place, lifts and tilts on the beat, and on some occasions carries a
 * crab that rows it aside. The bucket is painted first, then its lamp light, then the crab, and
 * last the white line across its foot. The crab is drawn inside the bucket's own transform, so he
 * drifts and tilts with it. One share of the visit times both his acting and the drift, so their
 * ranges have to be changed together.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Ctx } from './ground';
import { actor, type Show } from './island';

/** Why the bucket always gets away: somebody rows it. Round the rim of the bucket, seen from its middle. */
function rower(show: Show, { share, luck }: Occasion): void {
  const { ctx } = show.stage;
  // He peeps out to 0.4, waits, stands at 1 from share 0.27 and is down again by 0.82.
  const up = between(share, 0.02, 0.1) * 0.4 + between(share, 0.2, 0.27) * 0.6 - between(share, 0.78, 0.82);
  const rows = between(share, 0.32, 0.38) - between(share, 0.62, 0.68);
  const stroke = share * Math.PI * 20;
  // Sinks the eyes by 20 at both ends of the visit, to y -12, where the clip hides them. In
  // between they peer over the rim even while he is down.
  const below = 20 - 20 * (between(share, 0, 0.04) - between(share, 0.93, 0.98));
  ctx.save();
  ctx.clip(ABOVE_RIM);
  at(ctx, 0, -8 - up * 36, () => actor(show, 'crab', 34, crab));
  // He looks ahead, and then at you.
  const aside = share > 0.3 && share < 0.66 ? 1 : luck < 0.5 ? -0.4 : 0;
  const shut = swell(share, 0.7, 0.74);
  for (const side of [-1, 1]) {
    const [x, y] = [side * 9, -32 - up * 36 + below];
    fill(ctx, disc(x, y, 7.4), '#ffffff');
    fill(ctx, disc(x + aside * 2.6, y + 0.6, 3.6, 3.8 * (1 - shut)), '#2a1a30');
  }
  ctx.restore();
  if (up < 0.5) return;
  for (const side of [-1, 1]) {
    // The claws rest at y -44 and circle between -24 and 0 while rows is 1.
    const [x, y] = [side * (34 + Math.cos(stroke) * 5 * rows), -44 + rows * (32 + Math.sin(stroke) * 12)];
    line(ctx, new Path2D(`M${side * 15} -34Q${side * 30} -52 ${x} ${y}`), '#f0752e', 5);
    at(ctx, x, y, () => actor(show, 'claw', 20, claw), side * (0.4 + rows * 1.9), side, 1);
  }
}

/**
 * The lower edge follows the front rim, dipping to -24 in the middle, so whatever hangs lower
 * seems to be inside the bucket.
 */
const ABOVE_RIM = shape('M-60 -120H60V-30H23C23 -22 -23 -22 -23 -30H-60Z');

function crab(ctx: Ctx): void {
  for (const side of [-1, 1]) line(ctx, shape(`M${side * 8} -8L${side * 9} -20`), '#f0752e', 4);
  puffy(ctx, shape('M-22 6C-22 -14 22 -14 22 6C16 22 -16 22 -22 6Z'), '#ff8a3c', 6, 0.3);
  line(ctx, shape('M-6 4Q0 9 6 4'), '#8a3418', 2.6);
}

const claw = (ctx: Ctx): void =>
  puffy(ctx, shape('M-7 6C-14 -4 -8 -16 0 -15L-1 -4L7 -13C14 -6 10 8 0 10Z'), '#ff8a3c', 4, 0.3);

/** The bucket is the only one that always gets away. */
export function bucket(show: Show): void {
  const { stage, now, beat, light } = show;
  const { ctx } = stage;
  const lift = swell(beat, 0.4, 1.7);
  const visit = occasionOf(now, 9, 5, 26);
  const share = visit?.share ?? 0;
  // The drift out falls within the rowing; the way back starts at 0.84, when he has already
  // ducked.
  const away = between(share, 0.34, 0.66) - between(share, 0.84, 1);
  at(
    ctx,
    408 + away * 14,
    398 + swing(now, 4) * 3 - lift * 44,
    () => {
      actor(show, 'bucket', 60, (pen) => {
        line(pen, shape('M-21 -30C-18 -56 18 -56 21 -30'), '#fff4dc', 4);
        puffy(pen, shape('M-23 -30H23L16 12C8 18 -8 18 -16 12Z'), '#e5483f', 8);
        fill(pen, disc(0, -30, 23, 5.5), '#a82a2c');
      });
      if (light.dark > 0) {
        glow(ctx, 0, -34, 46, '#ffc861', light.dark * 0.9);
        fill(ctx, disc(0, -34, 6, 9), clear('#fff3c4', light.dark));
      }
      if (visit) rower(show, visit);
      line(ctx, shape('M-30 13C-18 19 18 19 30 13'), 'rgba(255,255,255,.8)', 3);
    },
    swing(now, 4, 0.2) * 0.07 + lift * 0.3,
  );
}
