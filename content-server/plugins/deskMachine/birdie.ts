/*
 * Works out and draws the short show in which a bird pops out of the camera's lens. The timing
 * comes from birdieAt(), which derives it all from the moment given and keeps no state. The bird
 * itself is painted by birdie() from that result, around the middle of the lens, while the shutter
 * and flash values are left to the caller to draw.
 */
import { between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import type { Moment } from '../kit/time';
import type { Ctx, Scene } from './scene';

/** Whoever is to look at the camera is shown a birdie. */
const SHOW = 5.4;
/** Seconds from its start: the shutter opens on it, and the flash goes off. */
const [OUT, FLASH] = [0.8, 3.9];

export interface Birdie {
  readonly since: number;
  readonly isBlue: boolean;
  /** How far the shutter is closed, and how bright the flash is, 0 to 1. */
  readonly shutter: number;
  readonly flash: number;
}

/**
 * Gives null when no show is on, which callers have to check before they draw.
 */
export function birdieAt(now: Moment): Birdie | null {
  const show = occasionOf(now, 188, SHOW);
  if (!show) return null;
  const { since } = show;
  // The four shutter steps never overlap, so their sum stays within 0 and 1: it is shut from 0.5
  // to 0.8 and from 4 to 4.6 seconds. The flash has died down at 4.35, before the shutter opens
  // again.
  return {
    since,
    isBlue: show.luck > 0.6,
    shutter:
      between(since, 0.2, 0.5) -
      between(since, OUT, OUT + 0.2) +
      between(since, FLASH, FLASH + 0.1) -
      between(since, FLASH + 0.7, FLASH + 1.1),
    flash: since < FLASH ? 0 : 1 - between(since, FLASH, FLASH + 0.45),
  };
}

function drawBird(ctx: Ctx, isBlue: boolean): void {
  const [coat, belly] = isBlue ? ['#5fb9e6', '#e8f6fc'] : ['#ffd23a', '#fff1b8'];
  line(ctx, shape('M-2 -32C-12 -46 -18 -44 -17 -50M1 -32C1 -46 5 -50 2 -56M3 -32C10 -42 17 -42 18 -47'), coat, 5);
  puffy(ctx, disc(0, 0, 35, 34), coat, 10, 0.25);
  fill(ctx, disc(0, 20, 21, 17), belly);
  fill(ctx, together(disc(-24, 6, 6, 4.4), disc(24, 6, 6, 4.4)), 'rgba(240,110,80,.5)');
  fill(ctx, together(disc(-13, -7, 6.6), disc(13, -7, 6.6)), '#22202e');
  fill(ctx, together(disc(-15, -10, 2.3), disc(11, -10, 2.3)), '#ffffff');
}

/** In the middle of the lens, whose glass is this wide. */
export function birdie({ ctx, piece }: Scene, { since, isBlue }: Birdie, wide: number): void {
  // Both limits, 0.5 and 4 seconds, fall where the shutter is shut, so the bird comes and goes
  // unseen.
  if (since < OUT - 0.3 || since > FLASH + 0.1) return;
  fill(ctx, disc(0, 0, wide), '#141c28');
  const out = between(since, OUT, OUT + 0.35) + swell(since, OUT + 0.2, OUT + 0.6) * 0.16;
  const chirp = Math.max(swell(since, 1.6, 1.85), swell(since, 2, 2.25), swell(since, 3, 3.3));
  // Over these 0.7 seconds the sine runs through about one full wave, so it looks to the right
  // once and then to the left.
  const look = swell(since, 2.3, 3) * Math.sin((since - 2.3) * 9);
  ctx.save();
  // It leans out over the upper rim.
  const opening = new Path2D();
  // Above the middle the clip is wider than the glass; below it only the half disc of the glass
  // shows.
  opening.rect(-60, -90, 120, 90);
  opening.arc(0, 0, wide, 0, Math.PI);
  ctx.clip(opening);
  const paint = () => {
    // Only the still body goes into a piece, named by its colour; the beak changes with every
    // chirp and is drawn afresh.
    piece(`birdie${isBlue}`, '', 62, (still) => drawBird(still, isBlue));
    const beak = 3 + chirp * 8;
    fill(ctx, polygon([-8, 2], [8, 2], [0, 2 - 7]), '#f0803c');
    if (chirp > 0.1) fill(ctx, disc(0, 2 + beak * 0.4, 5, beak * 0.6), '#8a2f2a');
    fill(ctx, polygon([-8, 1 + chirp * 2], [8, 1 + chirp * 2], [0, 8 + beak]), '#e2672b');
  };
  at(ctx, look * 5, 74 - out * 80, paint, look * 0.14 + chirp * 0.06);
  ctx.restore();
  const rays = new Path2D();
  for (const side of [-1, 1])
    for (const up of [-16, 0, 16]) {
      rays.moveTo(side * 50, up - 6);
      rays.lineTo(side * (50 + chirp * 15), (up - 6) * 1.25);
    }
  if (chirp > 0.2) line(ctx, rays, '#ffffff', 4);
}
