/*
 * Plays a six-second scene beside the lighthouse: a man steps out, waves, and a wave waves back
 * and breaks over him. keeper asks occasionOf whether a visit is on and derives the whole scene
 * from the seconds since its start, so nothing is remembered between frames. The swing of his hand
 * is passed on to seaAnswer, which makes the wave sway against it.
 */
import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './vessel';

/** Now and then he comes out to wave at the moon. */
const VISIT = 6;
/** Seconds from its start: the sea answers, and comes down on him. */
const [ANSWER, SPLASH] = [1.7, 3.1];

const breaker = shape('M-46 20C-30 8 -28 -34 -6 -52C14 -68 42 -56 44 -34C34 -44 20 -40 18 -26C16 -8 28 10 48 20Z');
const foam = shape('M-8 -50C12 -66 42 -54 44 -34C30 -50 8 -46 -8 -50Z');

/**
 * He stands on the origin. His arm is missing here because it moves, and this picture is kept as a
 * still.
 */
function drawKeeper(ctx: Ctx): void {
  fill(ctx, together(box(-10, -9, 8, 10, 2), box(2, -9, 8, 10, 2)), '#27314a');
  puffy(ctx, shape('M-16 -6C-17 -30 -10 -38 0 -38C10 -38 17 -30 16 -6Z'), '#f7c12c', 5, 0.25);
  fill(ctx, disc(0, -45, 11), '#f3cda6');
  fill(ctx, shape('M-11 -46C-13 -26 13 -26 11 -46C6 -41 -6 -41 -11 -46Z'), '#ffffff');
  fill(ctx, together(disc(-4, -48, 1.7), disc(4, -48, 1.7)), '#2b1d26');
  puffy(ctx, shape('M-20 -49C-13 -54 -12 -66 0 -66C12 -66 13 -54 20 -49C10 -54 -10 -54 -20 -49Z'), '#f7c12c', 4, 0.2);
}

/** The lighthouse keeper on his rock, left or right of the tower. */
export function keeper(stage: Stage, now: Moment, dark: number): void {
  const visit = occasionOf(now, 135, VISIT);
  if (!visit) return;
  const { ctx } = stage;
  const { since, side } = visit;
  // He is fully out after 0.7 seconds and withdraws from 5.4 on, reaching the tower just as the
  // visit ends.
  const out = between(since, 0, 0.7) * (1 - between(since, 5.4, VISIT));
  // Wet through, he waves once more.
  const greets = between(since, 0.7, 1) * (1 - between(since, 3, 3.2)) + swell(since, 4, 5.2) * 0.8;
  const hand = Math.sin(since * 9) * 0.45;
  // Soaked within 0.1 seconds of the splash, dry again between 5 and 5.5.
  const wet = between(since, SPLASH, SPLASH + 0.1) * (1 - between(since, 5, 5.5));
  at(
    ctx,
    247,
    316,
    () => {
      // The clip has to end before seaAnswer runs, or the wave would be cut off at the tower's
      // edge as well.
      ctx.save();
      // He comes out from behind the tower.
      ctx.clip(polygon([22, -110], [30, 20], [180, 20], [180, -110]));
      at(ctx, 4 + out * 46, 0, () => {
        const arm = () => {
          line(ctx, shape('M0 0V-24'), '#eeb11c', 9);
          fill(ctx, disc(0, -29, 5.5), '#f3cda6');
        };
        // The arm is drawn pointing up. At rest it is turned by 0.84 of a half circle and hangs; a
        // full greeting leaves 0.12, nearly upright, with the hand swinging around that. It comes
        // before the body, which covers the shoulder.
        at(ctx, 12, -30, arm, Math.PI * 0.84 - greets * (Math.PI * 0.72 + hand));
        stage.part('keeper', '', 70, drawKeeper);
        // The 9 keeps the phase positive, since the remainder of a negative number would be
        // negative: for x -17 the offset is -2.21 + 9 = 6.79.
        if (wet > 0) for (const x of [-17, -6, 8, 18]) drip(ctx, x, (since * 1.7 + x * 0.13 + 9) % 1, wet);
      });
      ctx.restore();
      seaAnswer(ctx, since, hand, dark);
    },
    0,
    -side,
    1,
  );
}

const drip = (ctx: Ctx, x: number, way: number, wet: number): void =>
  fill(ctx, disc(x, -46 + way * 36, 2.4 * wet, 4 * wet), '#bfe6f5');

/** A wave that waves back. */
function seaAnswer(ctx: Ctx, since: number, hand: number, dark: number): void {
  // The wave grows from 1.7 to 2.3 seconds, leans over him from 2.8 to 3.15, and has sunk at 3.5.
  const up = between(since, ANSWER, ANSWER + 0.6);
  const over = between(since, SPLASH - 0.3, SPLASH + 0.05);
  const sinks = between(since, SPLASH + 0.05, SPLASH + 0.4);
  if (up > 0 && sinks < 1)
    at(
      ctx,
      128 - over * 66,
      16 + sinks * 90,
      () => {
        fill(ctx, breaker, mix('#3c8296', '#12304c', dark * 0.6));
        fill(ctx, foam, '#e8f7fb');
      },
      -hand * 0.4 * (1 - over) - over * 0.3,
      -1.25,
      1.5 * up,
    );
  // The spray lasts 0.7 seconds. Its drops fan out around x 50, which is where he stands when
  // fully out (4 + 46), and shrink to nothing at the end.
  const spray = (since - SPLASH) / 0.7;
  if (spray <= 0 || spray >= 1) return;
  const drops = new Path2D();
  for (let drop = 0; drop < 13; drop += 1) {
    const x = 50 + (drop - 6) * 13 * (0.4 + spray);
    const y = -20 - Math.sin(spray * Math.PI) * (30 + (drop % 4) * 16) + spray * 40;
    drops.addPath(disc(x, y, (7 - (drop % 3) * 1.6) * (1 - spray)));
  }
  fill(ctx, drops, '#e8f7fb');
}
