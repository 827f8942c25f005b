import { during, swell } from '../../kit/act';
import { fill, line } from '../../kit/materials';
import { at, disc, shape } from '../../kit/shapes';
import { CENTRE, onRound } from '../round';
import { drawSprinkle, linedUp } from '../sprinkles';
import type { Surprise } from '../surprise';

/** Seconds until she begins, that each of them takes her, and until she has lost count. */
const [BEGINS, ONE, LOST] = [0.5, 0.25, 3.9];

function drawQuestion(ctx: CanvasRenderingContext2D): void {
  const hook = shape('M-9 -11C-9 -25 11 -25 11 -11C11 -3 1 -3 1 6');
  for (const [colour, width] of [
    ['#8f2450', 12],
    ['#fff4dc', 6.5],
  ] as const) {
    line(ctx, hook, colour, width);
    fill(ctx, disc(1, 17, width / 2 + 0.8), colour);
  }
}

/** She counts the sprinkles that she has lined up. At twelve she loses count and starts over. */
export const counts: Surprise = {
  seed: 145,
  seconds: 5.8,
  bearing({ time, place, hour }) {
    // She looks at the middle of the hand, and along it.
    const [x, y] = [Math.sin(hour) * 120 - Math.sin(place) * 160, Math.cos(place) * 160 - Math.cos(hour) * 120];
    const there = Math.atan2(y, x) - (place - Math.PI / 2);
    const dizzy = during(time, LOST - 0.3, LOST + 1, 0.2);
    return {
      turn:
        Math.atan2(Math.sin(there), Math.cos(there)) * during(time, 0, 5.8, 0.4) + Math.sin(time * 19) * 0.4 * dizzy,
      stir: dizzy > 0.5 ? 1 : 0,
    };
  },
  under({ ctx, time, place, hour, figure }) {
    at(
      ctx,
      CENTRE,
      CENTRE,
      () => {
        for (const [index, { x, y, turn, colour }] of linedUp.entries()) {
          const begins = BEGINS + index * ONE;
          // What is counted stands out until it's all for nothing.
          const counted = during(time, begins, LOST + 0.3, 0.2);
          const hop = swell(time, begins, begins + 0.4) + swell(time, LOST, LOST + 0.4) * 0.6;
          if (counted)
            at(
              ctx,
              x * (1 + hop * 0.3),
              y,
              () => figure(`sprinkle ${colour}`, 12, (pen) => drawSprinkle(pen, colour)),
              turn,
              1.3 + counted * 0.15 + hop * 0.6,
            );
        }
      },
      hour,
    );
    const puzzled = during(time, LOST, LOST + 1.1, 0.2);
    const [x, y] = onRound(place, 96);
    if (puzzled) at(ctx, x, y, () => figure('question', 30, drawQuestion), Math.sin(time * 9) * 0.15, puzzled * 1.1);
  },
};
