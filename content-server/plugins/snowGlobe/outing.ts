/*
 * Lets a large firefly fly out of the jar for six seconds, look around and go back in, sometimes
 * with a second one following. outing turns the seconds since the start into a distance from the
 * opening and a size, fly turns these into a place, and firefly paints the insect there. Place and
 * size both come from the clock, so a trip can be drawn from any moment on.
 */
import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './vessel';

/** They could leave. Now and then one does. */
const OUTING = 6;
/** Seconds from its start: it is out, and has seen enough. */
const [OUT, HOME] = [1.7, 3.9];

/**
 * The wings are left out, as this picture is kept while they beat.
 */
function drawFirefly(ctx: Ctx): void {
  glow(ctx, -15, 5, 26, '#cfe83a', 0.9);
  puffy(ctx, disc(-11, 4, 15, 10, -0.25), '#e4f24c', 4, 0);
  fill(ctx, shape('M-10 -6C-6 -10 2 -10 6 -6L2 12C-4 13 -8 10 -8 8Z'), '#4a3a2a');
  puffy(ctx, disc(11, -2, 11), '#5a4630', 4, 0);
  fill(ctx, together(disc(10, -4, 4.6), disc(18, -4, 4.2)), '#ffffff');
  fill(ctx, together(disc(11.6, -3.6, 2.3), disc(19, -3.6, 2.2)), '#241a14');
  line(ctx, shape('M8 -12C8 -19 12 -22 15 -22M14 -12C16 -18 20 -19 23 -18'), '#4a3a2a', 2);
}

function firefly(stage: Stage, now: Moment, x: number, y: number, faces: number, size: number): void {
  // Sizes run down to 0 at both ends of a trip, and then there is nothing to paint.
  if (size <= 0) return;
  const { ctx } = stage;
  const paint = () => {
    stage.part('outgoing', '', 46, drawFirefly);
    // Runs between 0.5 and 1, so the wings fold halfway but never close.
    const flap = 0.5 + 0.5 * Math.abs(Math.sin(now.time * 30));
    for (const turn of [-0.5, -1.05])
      at(
        ctx,
        -2,
        -8,
        () => {
          fill(ctx, disc(-2, -13, 6, 14), clear('#e8f4e0', 0.85));
          line(ctx, disc(-2, -13, 6, 14), clear('#7f9468', 0.8), 1.4);
        },
        turn * flap,
      );
  };
  // The picture looks to the right; a faces of -1 mirrors it by the sign of the horizontal scale
  // alone.
  at(ctx, x, y + Math.sin(now.time * 5) * 3, paint, 0, faces * size, size);
}

export function outing(stage: Stage, now: Moment): void {
  const trip = occasionOf(now, 152, OUTING);
  if (!trip) return;
  const { since } = trip;
  // away is 0 at the opening (250, 84) and 1 at the far end, (396, 52) without an aside. An aside
  // of 42 moves that end to about (438, 86), so the second one does not cover the first. The arc
  // has levelled out once away passes 1 / 1.2.
  const fly = (away: number, size: number, faces: number, aside = 0) => {
    const rise = Math.sin(Math.min(1, away * 1.2) * Math.PI) * 22;
    firefly(stage, now, 250 + away * (146 + aside), 84 - rise - away * (32 - aside * 0.8), faces, size * 1.15);
  };
  // It looks out into the world, round to the others, and out again.
  const isLeaving = since < 2.4 || (since > 3 && since < HOME - 0.2);
  const home = (from: number) => between(since, from, from + 1.3);
  // Full size until about 1.27 seconds after turning home, then gone at 1.6, while the flight
  // itself takes 1.3. The first has vanished at 5.5 seconds and the second at 5.85, both inside
  // the six.
  const small = (from: number) => Math.max(0, Math.min(1, (from + 1.6 - since) * 3));
  // It grows from nothing in 0.4 seconds, and the smaller of the two sizes wins, so growing and
  // shrinking need no separate phases.
  fly(between(since, 0.2, OUT) * (1 - home(HOME)), Math.min(since * 2.5, small(HOME)), isLeaving ? 1 : -1);
  // Sometimes word has got round.
  if (trip.luck > 0.5) fly(1 - home(HOME + 0.35), Math.min(between(since, 2, 2.6), small(HOME + 0.35)), -1, 42);
}
