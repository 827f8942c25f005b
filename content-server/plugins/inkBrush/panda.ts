/*
 * Draws the ripe end of a twig and, now and then, a panda who leans out from behind the scroll and
 * takes it. One `share` of the visit drives everything through overlapping windows, so their times
 * belong together. Leaf and arm are painted over the scroll, head and shoulder afterwards behind
 * all that is there.
 */
import { between, swell } from '../kit/act';
import { wash } from '../kit/brush';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type Moment, swing } from '../kit/time';
import { type Ctx, INK } from './painting';

/** The painter went for tea, and somebody came for the bamboo. */
const VISIT = [13, 6.6, 27] as const;

const MOUTH = [424, 138] as const;

function panda(ctx: Ctx): void {
  for (const side of [-1, 1]) fill(ctx, disc(side * 31, -33, 15), INK);
  // Ink 2.6 larger all round than the white above it leaves an outline.
  fill(ctx, disc(0, 0, 46, 41), INK);
  fill(ctx, disc(0, 0, 43.4, 38.4), '#fdfaf2');
  wash(ctx, disc(8, 24, 30, 12), '#8fa59a', 0.3, 5);
  for (const side of [-1, 1]) fill(ctx, disc(side * 18, -4, 11, 14, side * 0.6), INK);
  fill(ctx, shape('M-8 10H8C8 16 3 18 0 18C-3 18 -8 16 -8 10Z'), INK);
}

/** Seen from his head, which lies over it; below, he is behind the scroll. */
const shoulder = shape('M-40 20H18C38 26 46 50 42 74C38 100 8 116 -40 118Z');
/** Where his arm comes out of it, and where the paw holds on to the edge. */
const [ARMPIT, HOLD] = [
  [438, 188],
  [396, 178],
] as const;

function drawArm(ctx: Ctx, x: number, y: number): void {
  const [fromX, fromY] = ARMPIT;
  line(ctx, new Path2D(`M${fromX} ${fromY}Q${(fromX + x) / 2 - 14} ${fromY + 10} ${x} ${y}`), INK, 23);
  fill(ctx, disc(x, y, 15, 14), INK);
  line(ctx, new Path2D(`M${x - 8} ${y - 9}l2 6M${x - 1} ${y - 11}v6M${x + 6} ${y - 10}l-1 6`), '#fdfaf2', 1.6);
}

/** He hooks a paw around the edge, picks a leaf, and puts it back when he is seen. */
export function thief(
  stage: Stage,
  now: Moment,
  [twigX, twigY]: readonly [number, number],
  ripe: (ctx: Ctx) => void,
): void {
  const { ctx } = stage;
  // Without a visit, -1 lies before every window: the leaf hangs at its twig and `out` is 0.
  const share = occasionOf(now, ...VISIT)?.share ?? -1;
  const out = between(share, 0, 0.09) * 0.7 + between(share, 0.12, 0.18) * 0.3 - between(share, 0.9, 0.99);
  const reach =
    between(share, 0.14, 0.22) - between(share, 0.24, 0.32) + between(share, 0.66, 0.74) - between(share, 0.84, 0.89);
  // The same windows as in `reach`, so the leaf goes to the mouth as the paw draws back and
  // returns as the paw stretches out again.
  const eaten = between(share, 0.24, 0.32) - between(share, 0.66, 0.74);
  const chews = share > 0.33 && share < 0.54 ? Math.sin(now.time * 16) : 0;
  const pats = share > 0.75 && share < 0.84 ? Math.sin(share * 140) * 3 : 0;
  at(
    ctx,
    twigX + (MOUTH[0] - 14 - twigX) * eaten,
    twigY + (MOUTH[1] + 2 - twigY) * eaten,
    () => stage.part('ripe', '', 50, ripe),
    1.9 - eaten * 1.6 + chews * 0.12 + swing(now, 4) * 0.04,
  );
  // The leaf is drawn by now, because it has to hang there without him, too.
  if (out <= 0) return;
  // His first peep takes `out` to 0.7, which shows no arm yet.
  const holds = between(out, 0.75, 1);
  if (holds > 0) {
    const [x, y] = [HOLD[0] + (twigX - HOLD[0]) * reach, HOLD[1] + (twigY + 24 - HOLD[1]) * reach + pats];
    drawArm(ctx, ARMPIT[0] + (x - ARMPIT[0]) * holds, ARMPIT[1] + (y - ARMPIT[1]) * holds);
  }
  ctx.save();
  ctx.globalCompositeOperation = 'destination-over';
  at(
    ctx,
    MOUTH[0] + 6 - (1 - out) * 62,
    MOUTH[1] - 14 + chews * 1.2,
    () => {
      // In this mode what is painted first ends up in front, so the order is turned round: pupils,
      // whites, face, shoulder. A blink only flattens the white; the pupil is lost on the ink
      // patch around it.
      const seen = between(share, 0.54, 0.57);
      const shut = swell(share, 0.6, 0.63);
      for (const side of [-1, 1]) {
        fill(ctx, disc(side * 17 - (1 - seen) * 2.4, -6 - (1 - seen) * 1.4, 2.6), INK);
        fill(ctx, disc(side * 17, -5, 5.4 + seen, (5.4 + seen) * (1 - shut)), '#ffffff');
      }
      stage.part('panda', '', 56, panda);
      fill(ctx, shoulder, INK);
    },
    -0.12 + chews * 0.02,
    0.94,
  );
  ctx.restore();
}
