/*
 * Draws a captain who now and then rises from behind the deck line, checks his watch, nods and
 * greets. Between visits the code returns at once and paints nothing. During one, the seconds
 * since its start drive overlapping movements, and luck picks the ending: he lifts his cap by
 * hand, or a burst of steam throws it up. Body and cap are painted around their own origins and
 * then put in place together, so the cap follows him up, down and through the nod.
 */
import { between, swell } from '../kit/act';
import { lighter } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { type Ctx, lumps, type Scene } from './building';

/** He comes up to check his watch, out of politeness. */
const ROUND = 5.6;
/** Seconds from its start: he looks at the watch, at the cabins, and greets. Sometimes the horn is quicker. */
const [LOOKS, COMPARES, GREETS] = [1.1, 2.3, 3.4];
const [X, DECK] = [242, 139];

function drawCaptain(ctx: Ctx): void {
  puffy(ctx, shape('M-24 30C-25 4 -16 -8 0 -8C16 -8 25 4 24 30Z'), '#27407c', 6, 0.3);
  fill(ctx, polygon([-7, -8], [7, -8], [0, 8]), '#ffffff');
  fill(ctx, together(disc(-7, 10, 2.2), disc(7, 10, 2.2), disc(-7, 20, 2.2), disc(7, 20, 2.2)), '#ffd04a');
  fill(ctx, together(box(-25, 1, 11, 5, 2), box(14, 1, 11, 5, 2)), '#ffd04a');
  puffy(ctx, disc(0, -21, 15, 15), '#f3c8a0', 4, 0.1);
  fill(ctx, shape('M-15 -22C-17 4 17 4 15 -22C9 -15 -9 -15 -15 -22Z'), '#ffffff');
  line(ctx, shape('M-4 -12Q0 -9 4 -12'), '#b5523c', 2.2);
  fill(ctx, together(disc(-5.5, -24, 2), disc(5.5, -24, 2)), '#2b1d26');
}

function drawCap(ctx: Ctx): void {
  puffy(ctx, shape('M-19 -3C-24 -16 -12 -19 0 -19C12 -19 24 -16 19 -3Z'), '#ffffff', 5, 0.2);
  fill(ctx, box(-16, -5, 32, 6, 1), '#1a2444');
  fill(ctx, shape('M-15 1C-8 6 8 6 15 1Z'), '#10182f');
  fill(ctx, disc(0, -6, 4), '#ffd04a');
}

export function captain(ctx: Ctx, { stage, now, light, hour }: Scene): void {
  const round = occasionOf(now, 121, ROUND);
  if (!round) return;
  const { since } = round;
  const isBlown = round.luck > 0.5;
  const up = between(since, 0, 0.5) * (1 - between(since, ROUND - 0.5, ROUND));
  // The watch comes up between 0.7 and 1.1 s and is away again at 3.4 s, just when the greeting
  // starts, so the two don't pull at the hand together.
  const watch = between(since, 0.7, LOOKS) * (1 - between(since, GREETS - 0.4, GREETS));
  const blow = isBlown ? swell(since, GREETS - 0.1, GREETS + 1) : 0;
  // Painted before the clip is set and before him, so the steam isn't cut at the deck and lies
  // behind his cap.
  if (blow > 0) fill(ctx, lumps(X + 6 + blow * 10, 56 - blow * 14, 20 + blow * 40, 4, 7 + blow * 11), '#ffffff');
  const lit = (name: string, reach: number, paint: (pen: Ctx) => void) =>
    stage.part(name, hour, reach, (pen) => {
      paint(pen);
      tinted(pen, lighter(light.near, 0.5));
    });
  const nod =
    between(since, COMPARES, COMPARES + 0.2) *
    Math.max(0, Math.sin((since - COMPARES) * 12)) *
    (since < GREETS ? 3 : 0);
  ctx.save();
  // Whatever hangs below DECK is cut off, which is why he can start 66 units lower without showing
  // in front of the ship.
  ctx.clip(box(0, 0, 480, DECK));
  at(ctx, X, DECK - 22 + (1 - up) * 66 + nod, () => {
    lit('captain', 40, drawCaptain);
    // Polite people lift their cap; the horn does it for him.
    const greets = isBlown ? 0 : swell(since, GREETS, GREETS + 1.2);
    const fly = isBlown ? swell(since, GREETS, GREETS + 0.9) : 0;
    // From 4.3 s the flight is over, and the cap stays crooked until he has gone.
    const askew = isBlown && since > GREETS + 0.9 ? 0.22 : 0;
    at(
      ctx,
      0 + greets * 9,
      -31 - greets * 10 - fly * 36,
      () => lit('cap', 26, drawCap),
      greets * 0.4 + fly * 5 + askew,
    );
    // At rest the hand is at 24, 18. A full watch moves it to 16, -2, and a full greeting to 22,
    // -32, close to the lifted cap.
    const hand = [24 - watch * 8 - greets * 2, 18 - watch * 20 - greets * 50] as const;
    line(ctx, new Path2D(`M21 8Q${30 + greets * 5} ${14 - greets * 14} ${hand.join(' ')}`), '#27407c', 9);
    fill(ctx, disc(...hand, 5), '#f3c8a0');
    if (watch > 0) {
      line(ctx, new Path2D(`M-7 14Q2 24 ${hand[0] - 2} ${hand[1] + 3}`), '#ffd04a', 1.8);
      fill(ctx, disc(hand[0], hand[1] - 8, 9.5 * watch), '#ffd04a');
      fill(ctx, disc(hand[0], hand[1] - 8, 6.8 * watch), '#ffffff');
      line(ctx, new Path2D(`M${hand[0]} ${hand[1] - 12}v4h3`), '#27407c', 1.6);
    }
  });
  ctx.restore();
}
