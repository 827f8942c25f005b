/*
 * Lets the seal put out legs and eyes now and then, walk along the rim and come back. Each
 * function works out the same visit from `now` and `WALK`, so nothing is stored, and shift, legs
 * and the crab's notice stay in step.
 */
import { between } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { RED } from './painting';

export const SEAL = [376, 376] as const;

/** The seal wasn't dry, and has learned from the crab. It goes by when it isn't looked at. */
const WALK = [21, 5, 26] as const;

/** One way along the rim, a stop, and home. */
export function strays(now: Moment): number {
  const share = occasionOf(now, ...WALK)?.share ?? 0;
  // The full -58 is reached at 0.36 and held until 0.66; from 0.82 on the seal is home, as it is
  // without a visit.
  return -58 * (between(share, 0.16, 0.36) - between(share, 0.66, 0.82));
}

/** Whether the crab has noticed. */
export function isNoticed(now: Moment): boolean {
  const share = occasionOf(now, ...WALK)?.share ?? 0;
  return share > 0.4 && share < 0.92;
}

/** Legs and eyes of the seal. */
export function drawWalker({ ctx }: Stage, now: Moment): void {
  const visit = occasionOf(now, ...WALK);
  if (!visit) return;
  const { share } = visit;
  const up = between(share, 0.02, 0.1) - between(share, 0.88, 0.97);
  // The same windows as in `strays`: change them together, or the legs run on the spot.
  const walks = (share > 0.16 && share < 0.36) || (share > 0.66 && share < 0.82);
  at(ctx, SEAL[0] + strays(now), SEAL[1], () => {
    for (const side of [-1, 1])
      for (const leg of [0, 1, 2]) {
        const step = walks ? Math.sin(now.time * 26 + leg * 2.1 + side) * 5 : 0;
        const [kneeX, kneeY] = [side * (18 + up * 10), -2 + leg * 9 - up * 5];
        line(
          ctx,
          new Path2D(`M${side * 14} ${2 + leg * 8}L${kneeX} ${kneeY}L${side * (16 + up * 17) + step} ${8 + leg * 10}`),
          RED,
          3.4,
        );
      }
    const stare = walks ? 0 : between(share, 0.4, 0.44) - between(share, 0.6, 0.64);
    for (const side of [-1, 1]) {
      const [x, y] = [side * 8, -18 - up * 13];
      line(ctx, new Path2D(`M${x} -12L${x} ${y}`), RED, 3);
      fill(ctx, disc(x, y, 5.6 * up), '#ffffff');
      line(ctx, disc(x, y, 5.6 * up), RED, 1.6);
      // The pupils look left, the way out, in the first half and right, the way home, in the
      // second; a full stare centres them.
      fill(ctx, disc(x - (1 - stare) * (share < 0.5 ? 2 : -2), y, 2.6 * up), '#14234d');
    }
  });
}
