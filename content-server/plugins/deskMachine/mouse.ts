/*
 * Plays a short visit of a mouse behind the toaster: it peeps out, nibbles at the minute's slice,
 * is thrown up when the slice jumps, and comes back with a crust. `hiccupAt` moves the slice and
 * `mouse` moves the animal; both read the same seconds from `visitAt`, which is what keeps the
 * nibbling and the jump in step. Nothing is remembered between frames.
 */
import { between, during, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Moment } from '../kit/time';
import type { Ctx, Scene } from './scene';

/** A mouse tries the burnt edge of the minute. It isn't ready either. */
const VISIT = 7;
/** Seconds from its start: it has looked round, it nibbles, the toaster goes off, it is down, and looks again. */
const [LOOKED, NIBBLES, POPS, DOWN, AGAIN] = [1.4, 1.9, 3.3, 4.5, 5.1];
const [X, EDGE] = [414, 222];

/**
 * 0 means that there is no visit; `mouse` then draws nothing.
 */
const visitAt = (now: Moment): number => sinceOf(now, 140, VISIT);

/** How far the minute's slice jumps because of nobody knows what. */
export function hiccupAt(now: Moment): number {
  const since = visitAt(now);
  const nibbled = since > NIBBLES && since < POPS ? Math.sin(since * 24) * 1.2 : 0;
  // Negative is upwards: one leap of 30 from 3.3 to 3.65 seconds, then a small one of 7 until 3.9.
  return nibbled - swell(since, POPS, POPS + 0.35) * 30 - swell(since, POPS + 0.35, POPS + 0.6) * 7;
}

function drawMouse(ctx: Ctx, isAfraid: boolean): void {
  puffy(ctx, shape('M-17 52C-20 20 -10 8 0 8C10 8 20 20 17 52Z'), '#a99bb8', 6, 0.2);
  fill(ctx, disc(0, 34, 9, 16), '#e9e2ee');
  for (const side of [-1, 1]) {
    puffy(ctx, disc(side * 17, -17, 13), '#a99bb8', 5, 0.15);
    fill(ctx, disc(side * 17, -16, 8.4), '#f3a9b8');
  }
  puffy(ctx, disc(0, 0, 18, 16), '#b4a7c2', 6, 0.15);
  const size = isAfraid ? 5.6 : 3.2;
  if (isAfraid) fill(ctx, together(disc(-7, -4, 7), disc(7, -4, 7)), '#ffffff');
  fill(ctx, together(disc(-7, -3, size * 0.72), disc(7, -3, size * 0.72)), '#2b1d30');
  line(ctx, shape('M-8 6L-24 3M-8 9L-23 12M8 6L24 3M8 9L23 12'), 'rgba(70,50,80,.65)', 1.4);
  fill(ctx, disc(0, 5, 3.6, 3), '#ef7f96');
  if (isAfraid) fill(ctx, disc(0, 12, 3, 3.6), '#7a2f45');
}

/** Behind the housing. */
export function mouse({ ctx, now, piece }: Scene): void {
  const since = visitAt(now);
  if (since === 0) return;
  const peeps = between(since, 0.2, 0.7) * 64;
  const stands = between(since, LOOKED, NIBBLES) * 22;
  // Starts 0.05 seconds after the slice goes off and takes 4.5 - 3.3 = 1.2 seconds, so it ends at
  // 4.55.
  const flight = Math.min(1, Math.max(0, (since - POPS - 0.05) / (DOWN - POPS)));
  const isGone = flight === 1;
  const back = during(since, AGAIN, VISIT, 0.4) * 80;
  // Height above the hiding place. Halfway through the flight it is 86 * 0.5 + 156 = 199, which
  // puts the mouse at y = 282 - 199 = 83. At the end both terms have run out to 0, so the change
  // to `back` makes no jump.
  const up = isGone ? back : (peeps + stands) * (1 - flight) + Math.sin(flight * Math.PI) * 156;
  const looks = swell(since, 0.7, LOOKED) * Math.sin((since - 0.7) * 9) * 5;
  const nibbles = since > NIBBLES && since < POPS;
  const x =
    X +
    looks -
    between(since, LOOKED, NIBBLES) * (isGone ? 0 : 5 * (1 - flight)) +
    (nibbles ? Math.sin(since * 24) * 1.5 : 0);
  const isAfraid = flight > 0 && !isGone;
  const turn = isAfraid ? Math.sin(flight * Math.PI * 2) * 0.5 : nibbles ? -0.3 : 0;
  at(
    ctx,
    x,
    EDGE + 60 - up,
    () => {
      // The face is part of the name, so that the calm and the frightened picture aren't taken for
      // each other.
      piece(`mouse${isAfraid}`, '', 60, (still) => drawMouse(still, isAfraid));
      // It has got its piece all the same.
      if (!isGone) return;
      piece('crust', '', 14, (still) =>
        puffy(still, shape('M-9 5C-12 -4 -2 -8 6 -6C11 -2 9 6 3 7Z'), '#b56d2c', 3, 0.2),
      );
    },
    turn,
    1.05,
  );
  // Crumbs fall while it nibbles, and again from 5.4 to 6.6 seconds, when it is up with its crust.
  // Each takes half a second to fall 30, a quarter of the way behind the one before.
  const crumbs = isGone ? since > AGAIN + 0.3 && since < VISIT - 0.4 : nibbles;
  for (let crumb = 0; crumbs && crumb < 4; crumb += 1) {
    const fall = (since * 2 + crumb / 4) % 1;
    fill(
      ctx,
      disc(x - (isGone ? 0 : 16) + (crumb - 1.5) * 7, EDGE + 62 - up + 8 + fall * 30, 2.6 * (1 - fall * 0.5)),
      '#a8642a',
    );
  }
}
