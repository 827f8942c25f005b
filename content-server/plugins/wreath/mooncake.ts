/*
 * Draws a mooncake with a scalloped rim around 0, 0, which the harvest ring shows as its latest
 * minute.
 */
import { fill, line, puffy } from '../kit/materials';
import { at, blob, disc, together } from '../kit/shapes';
import type { Ctx } from './ring';

/** Somebody has to eat the last one. */
export function mooncake(ctx: Ctx): void {
  // Radii of 25 and 29 take turns, which makes twelve scallops; the count must stay even for the
  // rim to close evenly.
  const rim = blob(0, 0, 24, (index) => (index % 2 ? 29 : 25));
  line(ctx, rim, '#fff3d8', 5);
  puffy(ctx, rim, '#c4681c', 8, 0);
  line(ctx, disc(0, 0, 17), '#f7b45a', 3);
  at(ctx, 0, 0, () => fill(ctx, together(disc(0, -7, 5), disc(7, 0, 5), disc(0, 7, 5), disc(-7, 0, 5)), '#f7b45a'));
}
