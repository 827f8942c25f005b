import { between, during, swell } from '../../kit/act';
import { fill, line } from '../../kit/materials';
import { at, disc, shape } from '../../kit/shapes';
import { CENTRE } from '../round';
import { drawSprinkle, sprinkles } from '../sprinkles';
import type { Surprise } from '../surprise';

const TWELVE = 12;
/** Seconds until she begins, that each of them takes her, and until she has lost count. */
const [BEGINS, ONE, LOST] = [0.5, 0.25, 3.9];
const PATH = 160;

const away = (angle: number, from: number): number => Math.atan2(Math.sin(angle - from), Math.cos(angle - from));

/** Those before her, from left to right. What she sits on and the gap of the hour don't count. */
const around = (place: number, hour: number) => {
  const [x, y] = [CENTRE + Math.sin(place) * PATH, CENTRE - Math.cos(place) * PATH];
  return sprinkles
    .map((sprinkle) => ({ ...sprinkle, far: Math.hypot(sprinkle.x - x, sprinkle.y - y) }))
    .filter(({ angle, out, far }) => out < 160 && far > 56 && Math.abs(away(angle, hour)) > 0.38)
    .toSorted((a, b) => a.far - b.far)
    .slice(0, TWELVE)
    .toSorted((a, b) => away(b.angle, place) - away(a.angle, place));
};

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

/** She counts sprinkles. At twelve she loses count and starts over. */
export const counts: Surprise = {
  seed: 145,
  seconds: 5.8,
  bearing({ time }) {
    const looks = between(time, BEGINS, BEGINS + TWELVE * ONE) * 2 - 1;
    const dizzy = during(time, LOST - 0.3, LOST + 1, 0.2);
    return {
      turn:
        Math.PI * during(time, 0, 5.8, 0.4) +
        looks * (1 - dizzy) * during(time, 0.2, 5.4, 0.4) +
        Math.sin(time * 19) * 0.4 * dizzy,
      stir: dizzy > 0.5 ? 1 : 0,
    };
  },
  under({ ctx, time, place, hour, figure }) {
    for (const [index, { x, y, turn, colour }] of around(place, hour).entries()) {
      const begins = BEGINS + index * ONE;
      // What is counted stands out until it's all for nothing.
      const counted = during(time, begins, LOST + 0.3, 0.2);
      const hop = swell(time, begins, begins + 0.4) + swell(time, LOST, LOST + 0.4) * 0.6;
      if (!counted) continue;
      const size = 1 + counted * 0.7 + hop * 0.7;
      at(ctx, x, y - hop * 8, () => figure(`sprinkle ${colour}`, 12, (pen) => drawSprinkle(pen, colour)), turn, size);
    }
    const puzzled = during(time, LOST, LOST + 1.1, 0.2);
    const [x, y] = [CENTRE + Math.sin(place) * 96, CENTRE - Math.cos(place) * 96];
    if (puzzled) at(ctx, x, y, () => figure('question', 30, drawQuestion), Math.sin(time * 9) * 0.15, puzzled * 1.1);
  },
};
