/*
 * Plays a short supper in which a mouse creeps out, toasts cheese over a flame and goes home. The
 * seconds since it began drive it all: supperAt supplies them, outAt turns them into a place, and
 * drawMouse derives fork, cheese and face from them without keeping any state. The fork is painted
 * before the mouse, which then covers its handle.
 */
import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { dot, fill, line, puffy } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, disc, polygon, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type Ctx, type Light, litPart } from './life';

const [FUR, PINK, INK] = ['#a08c94', '#f5a3a8', '#2e1f2a'] as const;

/** Where it stands on the plate, beside the candle. */
const FEET = [362, 426] as const;

/**
 * Stands on the origin; drawMouse adds the eye, whiskers and hands on top. The ears reach up to
 * 79, within the 84 it passes to litPart.
 */
function body(ctx: Ctx): void {
  line(ctx, shape('M18 -8C44 -4 44 -30 60 -22'), PINK, 4);
  puffy(ctx, shape('M-22 0C-26 -26 -14 -42 2 -42C20 -42 28 -22 24 0Z'), FUR, 8, 0.3);
  fill(ctx, shape('M-19 -1C-21 -18 -14 -28 -6 -28C2 -28 4 -14 2 -1Z'), '#d9cbcf');
  for (const ear of [-2, 22]) {
    puffy(ctx, disc(ear, -66, 13), FUR, 4, 0.25);
    fill(ctx, disc(ear, -65, 8), PINK);
  }
  puffy(ctx, shape('M-34 -42C-24 -60 -10 -66 6 -64C22 -62 26 -44 14 -36C2 -28 -22 -30 -34 -42Z'), FUR, 6, 0.25);
  fill(ctx, disc(-33, -43, 4.6), PINK);
  for (const foot of [-12, 14]) fill(ctx, disc(foot, 0, 9, 4), PINK);
}

/** Seconds of its supper, or 0 while it is at home. */
export const supperAt = (now: Moment): number => sinceOf(now, 177, 6, APART);

/** How far it has come out from behind the candle. */
export const outAt = (second: number): number =>
  between(second, 0.1, 0.6) * 0.35 + between(second, 0.9, 1.3) * 0.65 - between(second, 5.3, 5.8);

/** Whoever lives behind the skirting board has supper by candlelight. The taller the candle, the longer the fork. */
export function drawMouse(stage: Stage, second: number, light: Light, flameTop: number): void {
  const { ctx } = stage;
  const out = outAt(second);
  // An out of 0 puts it at 254, the pause at 0.35 at about 292, and 1 at 362.
  const x = FEET[0] - (1 - out) * 108;
  const fork = between(second, 1.4, 2.2) - between(second, 4.1, 4.7);
  const step = out > 0 && out < 1 ? Math.abs(Math.sin(second * 14)) * 3 : 0;
  const tiptoe = fork * 5;
  // The hop is left out: the fork shows only between 1.4 and 4.7, when the mouse stands still.
  const hands = [x - 24, FEET[1] - 26 - tiptoe] as const;
  if (fork > 0) {
    // Lying down it points to the right, out of the way.
    const [aimX, aimY] = [274, flameTop + 62];
    const long = Math.hypot(aimX - hands[0], aimY - hands[1]);
    const lying = Math.atan2(-30, 60);
    const aim = Math.atan2(aimY - hands[1], aimX - hands[0]);
    const sway = Math.sin(second * 6) * 0.00022 * long * fork;
    // Both angles are negative while the target is above the hands, so the fork swings over the
    // top, not round below.
    const angle = aim + (lying - aim) * (1 - fork) + sway;
    // From 40 it grows to the full distance, so the tip meets its target however tall the candle
    // is.
    const reach = 40 + (long - 40) * fork;
    const tip = [hands[0] + Math.cos(angle) * reach, hands[1] + Math.sin(angle) * reach] as const;
    line(
      ctx,
      new Path2D(`M${hands[0] - Math.cos(angle) * 14} ${hands[1] - Math.sin(angle) * 14}L${tip[0]} ${tip[1]}`),
      '#6f7686',
      3.4,
    );
    const done = between(second, 2.4, 3.9);
    const paint = () => {
      fill(ctx, polygon([-13, 8], [13, 8], [13, -2], [-9, -11]), mix('#ffd24a', '#f09a3a', done));
      dot(ctx, 4, 3, mix('#e0a52a', '#b8661e', done), 2.6);
      dot(ctx, -5, 1, mix('#e0a52a', '#b8661e', done), 1.8);
      // Its top stays at 7 while its foot runs from 14 to 21, so the drip grows out of the cheese.
      if (done > 0.3) dot(ctx, 8, 9 + done * 5, '#ffc04a', 2.8, 2 + done * 5);
    };
    at(ctx, ...tip, paint, 0, 1.5);
  }
  at(
    ctx,
    x,
    FEET[1] - step - tiptoe,
    () => {
      litPart(stage, 'mouse', light, 84, body);
      const chews = swell(second, 4.6, 5.4) > 0 ? Math.sin(second * 30) * 1.6 : 0;
      // It blinks during the pause on its way out, and shuts its eye once the fork is down.
      if ((second > 0.72 && second < 0.82) || second > 4.7) line(ctx, shape('M-17 -50q4 -4 8 0'), INK, 2.6);
      else dot(ctx, -13, -50, INK, 3.6, 4);
      line(ctx, new Path2D(`M-30 -38l-12 ${2 + chews}M-29 -35l-10 ${7 + chews}`), 'rgba(255,255,255,.8)', 1.6);
      for (const hand of [0, 8]) dot(ctx, -24 + hand * 0.6, -24 - hand * 0.4, PINK, 5);
    },
    out > 0 && out < 1 ? -0.06 : 0,
  );
}
