/*
 * Paints a ghost, and a scene in which a tired one in a nightcap is relieved by a fresh one. One
 * figure serves both, and castle.ts as well: two numbers set how its hem waves and how much it
 * frightens. The scene is a timetable in seconds: each ghost has a span in which it is up, and
 * they lean together around the moment they meet. Everything in it is placed around one middle
 * line, so it can be mirrored as a whole.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './building';

/** They haunt on a rota, and this is when one takes over from the other. */
const HANDOVER = 6;
/** Seconds from its start: the tired one has yawned, the fresh one is up, they meet, and each goes their way. */
const [YAWNS, FRESH, MEET, PART] = [0.9, 1.9, 2.6, 3.3];

/**
 * In spite of its name, isScaring is an amount from 0 to 1: it lifts the arms by up to 16 and
 * opens the mouth from 4 by 3 to 6 by 9.
 */
export function ghost(ctx: Ctx, wave: number, isScaring: number): void {
  // The wave moves the control points of the hem and leaves its end points alone, so the edge
  // ripples while the body keeps its width.
  const hem = wave * 5;
  const body = new Path2D();
  body.moveTo(-30, 34);
  body.bezierCurveTo(-34, -62, 34, -62, 30, 34);
  body.quadraticCurveTo(22 + hem, 22, 15, 36);
  body.quadraticCurveTo(7 + hem, 22, 0, 36);
  body.quadraticCurveTo(-8 + hem, 22, -15, 36);
  body.quadraticCurveTo(-22 + hem, 22, -30, 34);
  const arms = together(disc(-31, 0 - isScaring * 16, 8, 13, 0.5), disc(31, 0 - isScaring * 16, 8, 13, -0.5));
  // A bright desktop would swallow it.
  line(ctx, together(arms, body), '#b3a5e0', 3);
  fill(ctx, arms, '#f3f0ff');
  fill(ctx, body, '#f7f5ff');
  fill(ctx, together(disc(-10, -14, 4.5, 6.5), disc(10, -14, 4.5, 6.5)), '#2a1d4a');
  fill(ctx, disc(0, 2, 4 + isScaring * 2, 3 + isScaring * 6), '#2a1d4a');
  fill(ctx, together(disc(-19, -3, 4.5, 3), disc(19, -3, 4.5, 3)), '#f6b3d4');
}

function nightcap(ctx: Ctx): void {
  fill(ctx, shape('M-24 -24C-20 -50 4 -62 40 -40L34 -30C22 -38 20 -32 22 -24Z'), '#4f86d8');
  line(ctx, shape('M-23 -24Q0 -32 22 -23'), '#ffffff', 7);
  fill(ctx, disc(38, -34, 6.5), '#ffffff');
}

/** Behind the battlements. */
export function handover(ctx: Ctx, now: Moment): void {
  const change = occasionOf(now, 154, HANDOVER);
  if (!change) return;
  const { since, side } = change;
  const wave = swing(now, 0.5);
  const meets = swell(since, MEET - 0.3, MEET + 0.35);
  // Height 148 is down and 56 is up. The tired one is up at 0.5 s and down again at 3.9 s; the
  // fresh one is up at 1.9 s and down at 5.7 s, before the handover ends at 6.
  const rise = (from: number, to: number) =>
    148 - (between(since, from, from + 0.5) - between(since, to, to + 0.6)) * 92;
  at(
    ctx,
    240,
    0,
    () => {
      // A yawn is passed on as scaring, since both mean an open mouth and raised arms.
      const yawn = swell(since, 0.4, YAWNS + 0.8);
      at(
        ctx,
        -56 + meets * 20,
        rise(0, PART) + yawn * 4,
        () => {
          ghost(ctx, wave, yawn);
          // Its eyes are nearly shut.
          fill(ctx, together(disc(-10, -18, 6, 5), disc(10, -18, 6, 5)), '#f7f5ff');
          nightcap(ctx);
        },
        meets * 0.16,
      );
      const boo = swell(since, PART + 0.5, PART + 1.6);
      at(
        ctx,
        56 - meets * 20,
        rise(FRESH - 0.5, PART + 1.8),
        () => ghost(ctx, wave, Math.max(meets, boo)),
        -meets * 0.16,
      );
      // Runs from 0 to 1 between 2.6 and 3 s. The return below leaves just this drawing callback,
      // so whatever is added after it would be skipped outside the clap.
      const clap = (since - MEET) / 0.4;
      if (clap <= 0 || clap >= 1) return;
      for (let ray = 0; ray < 5; ray += 1) {
        const spark = polygon([-2.6, -10 - clap * 12], [0, -18 - clap * 18], [2.6, -10 - clap * 12]);
        at(ctx, 0, 34, () => fill(ctx, spark, clear('#f7a52e', 1 - clap)), (ray - 2) * 0.7);
      }
    },
    0,
    side,
    1,
  );
}
