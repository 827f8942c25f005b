/*
 * Plays a six-second scene in which the sleeper breathes and a cloud opens on the other side of
 * the ring with its dream inside. `paint` works everything out from `time` and `luck` and keeps
 * nothing between calls. Breath and small bubbles come first; the cloud, the dream and the dreamer
 * follow while `open` is not 0, in that order, since each lies over the one before.
 */
import { during } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, moved, shape, together } from '../kit/shapes';
import type { Ctx } from './ring';
import type { Surprise } from './surprise';

const cloud = together(disc(-34, 6, 26), disc(-12, -14, 30), disc(20, -12, 28), disc(38, 8, 24), disc(4, 14, 30, 24));

function drawCloud(ctx: Ctx): void {
  // The outline goes first: the fill then hides the circles' edges inside the cloud, and only the
  // outer half of the line, 3.5 wide, is left.
  line(ctx, cloud, '#b9a6e0', 7);
  fill(ctx, cloud, '#fbf8ff');
}

/** What bees want: a flower as large as a house, and all of the honey. */
const dreams: readonly ((ctx: Ctx) => void)[] = [
  (ctx) => {
    line(ctx, shape('M0 6V34'), '#5fa04c', 5);
    // Nine petals, 0.698 radians apart, make one full turn.
    for (let petal = 0; petal < 9; petal += 1) fill(ctx, moved(disc(0, -16, 6, 11), 0, 0, petal * 0.698), '#ff8fb6');
    fill(ctx, disc(0, 0, 10), '#ffc928');
    line(ctx, shape('M-4 -2V0M4 -2V0M-4 4Q0 8 4 4'), '#7a4a12', 2);
  },
  (ctx) => {
    puffy(ctx, shape('M-20 -12C-28 2 -26 26 -16 28H16C26 26 28 2 20 -12Z'), '#f0a02c', 7, 0.2);
    puffy(ctx, box(-23, -22, 46, 11, 5), '#fff0c4', 3, 0.2);
    fill(
      ctx,
      shape(
        'M-23 -12H23V-8C18 -8 19 4 14 4C9 4 10 -6 4 -6C-1 -6 0 10 -6 10C-12 10 -9 -6 -15 -6C-19 -6 -23 -8 -23 -12Z',
      ),
      '#ffd75c',
    );
  },
];

function drawDreamer(ctx: Ctx): void {
  fill(ctx, together(disc(-2, -7, 4, 6, -0.4), disc(4, -7, 4, 6, 0.4)), '#cfe0f7');
  fill(ctx, disc(0, 0, 8.5, 6), '#ffc928');
  line(ctx, shape('M-3 -5V5M2 -5V5'), '#3b2412', 2.4);
}

/** A dream opens above it, with itself in it. */
export const dream: Surprise = {
  seed: 202,
  seconds: 6,
  paint({ ctx, time, luck, middle: [x, y], creature, part }) {
    // One sine drives both the tilt and the height, so that they keep the same rhythm, about 2.4
    // seconds a breath.
    creature(0, 0, Math.sin(time * 2.6) * 0.05, 1, 1 + Math.sin(time * 2.6) * 0.03);
    const open = during(time, 0.6, 5.4, 0.5);
    // On the free side of the ring; small ones lead there, round the stem.
    const [farX, farY] = [x * 1.76, y * 1.76];
    // Going aside by `-y, x` is a step at right angles to the way across. With a middle of 0, 76
    // the first bubble is at about -27, 54 and the second at -27, 72. The larger one comes a
    // quarter of a second later and leaves that much earlier.
    for (const [index, share] of [0.4, 0.54].entries()) {
      const size = during(time, 0.1 + index * 0.25, 5.9 - index * 0.25, 0.25);
      if (size)
        at(ctx, farX * share - y * 0.36, farY * share + x * 0.36, () => {
          const bubble = disc(0, 0, (4 + index * 3) * size);
          line(ctx, bubble, '#b9a6e0', 5);
          fill(ctx, bubble, '#fbf8ff');
        });
    }
    if (!open) return;
    // Must stay an index into `dreams`: 0 is the flower, 1 the honey pot.
    const kind = luck < 0.5 ? 0 : 1;
    at(
      ctx,
      farX,
      farY,
      () => {
        part('cloud', 68, drawCloud);
        at(
          ctx,
          0,
          0,
          () => part(`dream ${kind}`, 40, (still) => dreams[kind]?.(still)),
          Math.sin(time * 4) * 0.07,
          0.9,
        );
        // Once round takes about 1.85 seconds. The cosine tells which way x is moving, so its sign
        // turns the dreamer to face where it flies.
        const fly = time * 3.4;
        at(
          ctx,
          Math.sin(fly) * 40,
          Math.cos(fly) * 16 - 4,
          () => part('dreamer', 16, drawDreamer),
          0,
          Math.cos(fly) > 0 ? 1 : -1,
          1,
        );
      },
      0,
      open * 0.7,
    );
  },
};
