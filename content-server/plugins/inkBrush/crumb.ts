/*
 * Plays a short scene during an occasional visit: a crumb drops into the pond, and a small fish
 * leaves home, takes it and swims back. Everything follows from the visit's share, so no state is
 * kept between frames.
 */
import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc } from '../kit/shapes';
import type { Moment } from '../kit/time';
import { drawFish } from './fish';
import type { Ctx } from './painting';

/** Under the lily. */
const HOME = [116, 330] as const;

/** Where a crumb may fall: the one furthest from both of them is taken. */
const PLACES = [0.6, 1.5, 2.5, 3.6, 4.4, 5.4];

/** A crumb. Neither of them would dream of hurrying, and so a small one gets it every time. */
export function crumb(ctx: Ctx, now: Moment): void {
  const visit = occasionOf(now, 112, 5, 26);
  if (!visit) return;
  const { share } = visit;
  // Sine and cosine fold the difference into half a turn: 5.4 and 0.2 lie 5.2 apart, which becomes
  // 1.08.
  const gap = (angle: number, hand: number) => Math.abs(Math.atan2(Math.sin(angle - hand), Math.cos(angle - hand)));
  const free = (angle: number) => Math.min(gap(angle, now.minuteHand), gap(angle, now.hourHand));
  // Each place is judged by its nearer hand. On a tie the earlier one stays.
  const place = PLACES.reduce((best, angle) => (free(angle) > free(best) ? angle : best));
  const [x, y] = [240 + Math.sin(place) * 104, 214 - Math.cos(place) * 104];
  const ring = share / 0.3;
  for (const late of [0, 0.25]) {
    const spread = ring - late;
    if (spread > 0 && spread < 1) line(ctx, disc(x, y, 5 + spread * 42), clear('#3f6f7d', 0.9 * (1 - spread)), 2.6);
  }
  // Out from 0.44 to 0.66, a pause, and home again from 0.7 to 0.94.
  const way = between(share, 0.44, 0.66) - between(share, 0.7, 0.94);
  if (share < 0.59) {
    fill(ctx, disc(x, y, 7, 5.6, 0.5), '#b9752c');
    fill(ctx, disc(x - 1, y - 1, 4, 3, 0.5), '#eab765');
  }
  if (way <= 0) return;
  const bend = 30;
  // A straight line with a sideways bow that is 0 at both ends. Inside, the parameter hides the
  // drawing helper of the same name.
  const swimmer = (at: number) =>
    [HOME[0] + (x - HOME[0]) * at + Math.sin(at * Math.PI) * bend, HOME[1] + (y - HOME[1]) * at] as const;
  const [behind, here, ahead] = [swimmer(way - 0.05), swimmer(way), swimmer(way + 0.05)];
  // Taken from two points just around the fish, then turned by half a circle during the pause, so
  // that it swims home head first.
  const heading = Math.atan2(ahead[0] - behind[0], behind[1] - ahead[1]) + between(share, 0.65, 0.73) * Math.PI;
  ctx.save();
  // Fades in over the first fifth of the way, and out again there on its return.
  ctx.globalAlpha = Math.min(1, way * 5);
  at(ctx, ...here, () => drawFish(ctx, { ...now, time: now.time * 4 }, '#7d6a4a', '#e6cf9a', 0), heading, 0.5, 0.54);
  ctx.restore();
}
