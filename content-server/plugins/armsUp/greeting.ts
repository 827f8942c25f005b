/*
 * Plays a greeting in two halves: a hand waves out of the globe, and a little later the face shows
 * that it has arrived. Both read the same clock through greetingAt, so they keep their order
 * though they are called separately. From 3 to 3.3 neither shows anything.
 */
import { during, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { CENTRE, type Ctx, eyes } from './performer';

/** Somebody down there waves, and up here it takes a while. */
const GREETING = 6.8;
/** Seconds from its start: the hand is gone again, and he has got it. */
const [WAVED, ARRIVES, DONE] = [3, 3.9, 6.4];

const greetingAt = (now: Moment): number => sinceOf(now, 155, GREETING);

function drawHand(ctx: Ctx): void {
  puffy(ctx, box(-8, -24, 16, 40, 6), '#e2493f', 4, 0.2);
  puffy(ctx, box(-11, -31, 22, 11, 4), '#ffd98a', 3, 0.1);
  const fingers = [-13, -4.4, 4.4, 13].map((x) => box(x - 4.4, -74 + Math.abs(x) * 0.7, 8.8, 32, 4.4));
  puffy(ctx, together(...fingers), '#fff3e0', 3, 0.2);
  at(ctx, 15, -40, () => puffy(ctx, box(-4.6, -20, 9.2, 26, 4.6), '#fff3e0', 3, 0.2), 0.9);
  // The palm comes last and covers the roots of fingers and thumb.
  puffy(ctx, disc(0, -42, 17.5, 14), '#fff3e0', 5, 0);
}

/** Out of the globe, on the side where no arm points. */
export function wavingHand(stage: Stage, now: Moment, [x, y]: readonly [number, number]): void {
  const since = greetingAt(now);
  if (since === 0 || since > WAVED) return;
  // The swell pushes it briefly to about 1.15, so the hand springs out.
  const out = during(since, 0.1, WAVED, 0.4) + swell(since, 0.3, 0.7) * 0.15;
  if (out <= 0) return;
  // From minute 13 to 21 the minute arm is near the upper right of the globe, so the hand goes to
  // the lower left.
  const isHigh = now.minute < 13 || now.minute > 21;
  const wave = Math.sin((since - 0.5) * 8.5) * 0.42 * during(since, 0.5, WAVED - 0.3, 0.3);
  const { ctx } = stage;
  const direction = isHigh ? 0.62 : -2.3;
  at(
    ctx,
    x,
    y,
    () => {
      // Moves the pivot out along the arm before turning. With the scale of 0.86 it lies about 36
      // from the middle, near the rim at 38, and the hand swings from there.
      ctx.translate(0, -42);
      ctx.rotate(wave);
      stage.part('greeting', '', 84, drawHand);
    },
    direction,
    0.86 * out,
  );
}

/** He has just understood. */
export function greetedFace(stage: Stage, now: Moment): boolean {
  const since = greetingAt(now);
  // Also covers 0, when no greeting is on. False leaves the usual face to the caller.
  if (since < ARRIVES - 0.6 || since > DONE) return false;
  const { ctx } = stage;
  // For the first 0.6 he is merely surprised, with a small round mouth; the smile follows.
  if (since < ARRIVES) {
    eyes(stage, now, CENTRE, 150, 22, 13, '#141740', 22);
    fill(ctx, disc(CENTRE, 175, 5, 5.5), '#ffffff');
    return true;
  }
  const joy = Math.abs(Math.sin((since - ARRIVES) * 5)) * 3;
  at(ctx, 0, -joy, () => {
    line(ctx, shape('M205 154Q218 134 231 154M249 154Q262 134 275 154'), '#ffffff', 6.5);
    fill(ctx, shape('M224 166H256C256 188 224 188 224 166Z'), '#ffffff');
    fill(ctx, together(disc(204, 168, 8, 5), disc(276, 168, 8, 5)), 'rgba(255,130,150,.75)');
  });
  return true;
}
