/*
 * Paints a neon moon with two stars, one of which comes to sleep in its lap during the whim, and
 * lets a falling star knock out the old numeral. `takeGuest` works with overlapping spans of
 * `second`: the star arrives, is covered, snores, wakes and flies back. It paints from the back
 * forward, moon, star, blanket, eyes, so the order of calls matters.
 */
import { between, swell } from '../kit/act';
import { fill, neon } from '../kit/materials';
import { at, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { piece, type Sign, stutter, type Tube } from './sign';

const YELLOW = '#ffd23d';
const PALE = '#fff2b0';

const crescent: Tube = { path: 'M16 -60A62 62 0 1 0 51 36A52 52 0 1 1 16 -60Z', colour: YELLOW, width: 8 };
const star: Tube = { path: 'M0 -22L6 -6L22 0L6 6L0 22L-6 6L-22 0L-6 -6Z', colour: PALE, width: 4 };
const snore: Tube = { path: 'M-7 -8H7L-7 8H7', colour: '#9fc4ff', width: 4 };

/**
 * The same middles as in `tubes`: M16 -60 at MOON gives M166 38, and M0 -22 at SKY gives M238 52.
 */
const MOON = [150, 98] as const;
const SKY = [238, 74] as const;
/** Where a guest lies best, in the lap of the moon. */
const BED = [196, 84] as const;

const BLANKET = '#7fb4ff';
const blanket = shape('M-40 0H40C40 26 24 42 0 42C-24 42 -40 26 -40 0Z');
const eyes: Tube = { path: 'M-10 -4Q-6.5 0 -3 -4M3 -4Q6.5 0 10 -4', colour: PALE, width: 3 };

/** It hides what lies below, as a blanket does. */
function drawBlanket(ctx: CanvasRenderingContext2D): void {
  // The dark fill has to come first: it covers the lower part of the star, and the threads and the
  // hem lie on top.
  fill(ctx, blanket, '#14265a');
  neon(ctx, shape('M-30 0L4 40M-8 0L22 36M14 0L34 24M30 0L-4 40M8 0L-22 36M-14 0L-34 24'), BLANKET, 2);
  neon(ctx, blanket, BLANKET, 5);
}

/** How far the star has come from the sky to its bed; it has overslept and hurries back. */
const checkedIn = (second: number): number => between(second, 0.5, 1.2) - between(second, 4.7, 5.3);

/** At last somebody checks in: the moon rocks, the lights go out, and for a moment the motel is full. */
function takeGuest(stage: Stage, second: number): void {
  const { ctx } = stage;
  const way = checkedIn(second);
  const sleep = between(second, 1.6, 2.1) - between(second, 4.3, 4.4);
  const rock = Math.sin((second - 1.1) * 4) * 0.09 * between(second, 1, 1.3) * (1 - between(second, 3, 5.6));
  const start = swell(second, 0.1, 0.5) * 5 - swell(second, 4.35, 4.7) * 9;
  at(ctx, ...MOON, () => piece(stage, 'crescent', 96, crescent, 1 - sleep * 0.3), rock);
  // The sine is 0 at both ends, so the arc meets SKY and BED exactly. Halfway the star is at 217,
  // 53, which is 26 above the straight way.
  const [x, y] = [SKY[0] + (BED[0] - SKY[0]) * way, SKY[1] + (BED[1] - SKY[1]) * way - Math.sin(way * Math.PI) * 26];
  at(ctx, x, y + start, () => piece(stage, 'star', 44, star), way * 0.2 + rock * 2, 1 + way * 0.7);
  const tucked = between(second, 1.35, 1.8) - between(second, 4.4, 4.7);
  const cover = () => stage.part('blanket', '', 60, drawBlanket);
  ctx.globalAlpha = tucked;
  if (tucked > 0) {
    at(ctx, BED[0], BED[1] + 7 + (1 - tucked) * 24, cover, 0.1 + rock * 2);
    at(ctx, BED[0], BED[1], () => piece(stage, 'eyes', 24, eyes), 0.1 + rock * 2);
  }
  // Put back, or the snores below would take on the fading of the blanket.
  ctx.globalAlpha = 1;
  for (const late of [0, 0.8, 1.6]) {
    // They start at 2, 2.8 and 3.6 and take 1.4 each. The last is only halfway at 4.3, when the
    // star wakes, and is cut off there.
    const up = (second - 2 - late) / 1.4;
    if (up <= 0 || up >= 1 || second > 4.3) continue;
    at(
      ctx,
      222 + up * 22,
      66 - up * 34,
      () => piece(stage, 'snore', 24, snore, Math.sin(up * Math.PI)),
      0.1,
      0.6 + up * 0.5,
    );
  }
}

/**
 * `isDim` covers 1.6 to 4.3, from where `sleep` sets in to where it begins to end; change them
 * together.
 */
export const moon: Sign = {
  board: shape(
    'M34 150C34 60 110 10 196 14C270 18 312 66 318 128H420C438 128 448 138 448 154V300C448 316 438 326 420 326H330L330 372L378 372L264 470L150 372L198 372L198 326H90C58 326 34 260 34 150Z',
  ),
  boardColour: '#0e1a3d',
  rim: '#2a4a9a',
  whim: { seed: 149, seconds: 5.8, play: takeGuest, isDim: (second) => second > 1.6 && second < 4.3 },
  digits: { x: 240, y: 188, size: 0.96, colour: '#ff5d8f' },
  // A star falls on the old numeral, which goes out in sparks.
  change(ctx, beat, { old, fresh }) {
    const hit = Math.max(0, beat - 0.25) / 0.7;
    // Runs from beat -0.7 to 0.25, when the star hits and the old numeral is no longer painted.
    // Halfway, at -0.225, it is at -75, -85 from the middle.
    const way = Math.min(1, (beat + 0.7) / 0.95);
    if (beat < 0.25) old();
    if (way > 0 && way < 1) {
      const [x, y] = [-150 * (1 - way), -170 * (1 - way)];
      neon(ctx, new Path2D(`M${x - 34} ${y - 38}L${x} ${y}`), PALE, 5, way);
    }
    if (hit > 0 && hit < 1) {
      const rays = new Path2D();
      for (let ray = 0; ray < 9; ray += 1) {
        // Nine steps of 0.7 come to 6.3, about a full turn, so the rays stand evenly. They fly
        // outward, 14 long at first and nearly 16 at last.
        const [dx, dy] = [Math.cos(ray * 0.7), Math.sin(ray * 0.7)];
        rays.moveTo(dx * 60 * hit, dy * 60 * hit);
        rays.lineTo(dx * (14 + 62 * hit), dy * (14 + 62 * hit));
      }
      neon(ctx, rays, PALE, 4, 1 - hit);
    }
    fresh(stutter(beat, 0.5));
  },
  tubes: [
    { path: 'M166 38A62 62 0 1 0 201 134A52 52 0 1 1 166 38Z', colour: YELLOW, width: 8, whim: true },
    {
      path: 'M238 52L244 68L260 74L244 80L238 96L232 80L216 74L232 68Z',
      colour: PALE,
      width: 4,
      beat: [0, 2],
      whim: true,
    },
    {
      path: 'M284 122L288 132L298 136L288 140L284 150L280 140L270 136L280 132Z',
      colour: PALE,
      width: 4,
      beat: [1, 2],
    },
  ],
  // All as far apart, with one on the tip.
  bulbs: { path: 'M220 330V380M176.5 382L264 452.7L351.5 382M308 380V330', count: 13, colour: '#ffe08a' },
};
