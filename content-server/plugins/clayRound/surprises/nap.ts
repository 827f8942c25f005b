/*
 * Plays a nap that ends in one of two ways, chosen by luck: below 0.5 an acorn drops and wakes the
 * walker, otherwise a leaf comes down and the nap goes on. The pose and the drawing are each
 * worked out from time and luck alone, with nothing kept between frames. Both therefore have to
 * use the same 0.5 and the same HIT to stay in step.
 */
import { between, during, swell } from '../../kit/act';
import { line, puffy } from '../../kit/materials';
import { at, shape } from '../../kit/shapes';
import { CENTRE } from '../round';
import type { Surprise } from '../surprise';

type Ctx = CanvasRenderingContext2D;

const PATH = 160;
/** When it hits him. */
const HIT = 2.6;

function drawAcorn(ctx: Ctx): void {
  puffy(ctx, shape('M-10 -2C-10 13 -4 19 0 22C4 19 10 13 10 -2Z'), '#ffd873', 5, 0.5);
  puffy(ctx, shape('M-13 0C-13 -15 13 -15 13 0C6 4 -6 4 -13 0Z'), '#6f9a3c', 4, 0.3);
  line(ctx, shape('M0 -11V-17'), '#4f7a2c', 3.4);
}

function drawLeaf(ctx: Ctx): void {
  puffy(
    ctx,
    shape(
      'M-34 0C-30 -7 -26 -10 -21 -8C-20 -18 -9 -20 -5 -12C0 -22 12 -20 12 -10C22 -13 32 -5 34 0C32 5 22 13 12 10C12 20 0 22 -5 12C-9 20 -20 18 -21 8C-26 10 -30 7 -34 0Z',
    ),
    '#e0802e',
    6,
    0.4,
  );
  line(ctx, shape('M-42 0H28'), '#a8531a', 2.4);
}

/** History makes him sleepy. The tree wakes him with an acorn, or tucks him in with a leaf. */
export const naps: Surprise = {
  seed: 159,
  seconds: 6,
  bearing({ time, luck }) {
    const isHit = luck < 0.5;
    if (!isHit) return { act: during(time, 0.3, 5.9, 0.6) };
    const looks = during(time, HIT + 0.3, 5.2, 0.3);
    return {
      act: during(time, 0.3, HIT + 0.25, time < HIT ? 0.6 : 0.12),
      stir: looks > 0.5 ? 1 : 0,
      turn: Math.sin((time - HIT) * 5) * 0.4 * looks,
    };
  },
  over({ ctx, time, luck, place, figure }) {
    const isHit = luck < 0.5;
    const begins = isHit ? HIT - 0.4 : HIT - 1;
    if (time < begins) return;
    // It comes from high above, and is shaken off in the end.
    const high = 1 - Math.min(1, (time - begins) / (HIT - begins));
    const off = between(time, 4.9, 5.7);
    // The fall runs outwards: the acorn starts at 110 from the centre, is at 135 after 2.4
    // seconds, when high is 0.5, and lands at 160.
    const out = PATH - high * 50 - off * 60;
    // Scaled by high, so the leaf swings less and less and lies still by HIT.
    const sway = isHit ? 0 : Math.sin(time * 6) * high * 20;
    // Fades in over the first quarter of the fall and out over the last third of off.
    ctx.globalAlpha = Math.min(1, (1 - high) * 4, (1 - off) * 3);
    at(
      ctx,
      CENTRE + Math.sin(place) * out + sway,
      CENTRE - Math.cos(place) * out - swell(time, HIT, HIT + 0.35) * (isHit ? 16 : 0),
      () => (isHit ? figure('acorn', 26, drawAcorn) : figure('leaf', 46, drawLeaf)),
      place + (isHit ? 0.5 + high * 3 : 0.2 + sway * 0.02) + off * 4,
      (1 + high * 0.8) * 1.15 * (1 - off * 0.4),
    );
    ctx.globalAlpha = 1;
  },
};
