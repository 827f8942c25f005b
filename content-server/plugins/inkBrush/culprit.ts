import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { disc, shape } from '../kit/shapes';
import type { Moment } from '../kit/time';
import { type Ctx, INK } from './painting';

/** The wet foot in front. Whoever knocked the ink over lies there and is a mountain, too. */
export const FOOT =
  'M6 480V446C24 436 34 412 48 410C60 410 64 428 82 428C98 424 96 400 110 398C126 398 134 428 158 434C196 442 214 414 252 408C280 404 296 410 309 424C317 416 317 394 323 372C337 376 351 386 361 396C369 393 385 393 393 396C403 386 417 376 431 372C437 394 437 416 444 434L474 446V480Z';

/** Where his eyes are. */
const EYES = [
  [356, 420],
  [398, 420],
] as const;

/** Now and then he looks whether anybody is still cross. */
export function culprit(ctx: Ctx, now: Moment): void {
  const visit = occasionOf(now, 205, 5, 18);
  if (!visit) return;
  const { share, luck } = visit;
  const slow = luck < 0.5 ? swell(share, 0.6, 0.74) : swell(share, 0.5, 0.54) + swell(share, 0.6, 0.64);
  const open =
    (between(share, 0.04, 0.16) * 0.5 + between(share, 0.24, 0.3) * 0.5) * (1 - slow) * (1 - between(share, 0.9, 0.97));
  const there = between(share, 0.1, 0.26) - between(share, 0.84, 0.95);
  // First up to the ink, then to you.
  const up = 1 - between(share, 0.42, 0.46);
  for (const [x, y] of EYES) {
    fill(ctx, disc(x, y, 12, 9.6 * open), '#f2d75a');
    fill(ctx, disc(x - up * 5, y - up * 2 * open, 3.4, 8.6 * open), INK);
  }
  const faint = clear('#fbfaf5', 0.75 * there);
  fill(ctx, shape('M372 432H382L377 438Z'), clear('#e2705c', there));
  for (const side of [-1, 1])
    line(
      ctx,
      shape(`M${377 + side * 14} 437L${377 + side * 42} 432M${377 + side * 14} 441L${377 + side * 41} 442`),
      faint,
      1.8,
    );
}
