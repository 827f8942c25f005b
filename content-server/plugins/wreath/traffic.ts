import { during, swell } from '../kit/act';
import { fill, line } from '../kit/materials';
import { at, shape } from '../kit/shapes';
import type { Ctx } from './ring';
import type { Surprise } from './surprise';

const LANE = 146;
const PETALS = 4;

function drawPetal(ctx: Ctx, colour: string): void {
  const petal = shape('M-14 0C-10 -11 8 -12 15 -3L11 0L15 4C8 12 -8 10 -14 0Z');
  line(ctx, petal, '#ffffff', 4);
  fill(ctx, petal, colour);
}

/** Rush hour on the roundabout. One of them goes the wrong way round. */
export const traffic: Surprise = {
  seed: 128,
  seconds: 6,
  paint({ ctx, time, luck, middle: [x, y], creature, part }) {
    const start = luck * Math.PI * 2;
    const drive = (angle: number, out: number, turn: number, size: number, colour: string) =>
      at(
        ctx,
        x + Math.sin(angle) * out,
        y - Math.cos(angle) * out,
        () => part(`petal ${colour}`, 20, (still) => drawPetal(still, colour)),
        angle + turn,
        size,
      );
    // Whoever comes towards them makes them swerve.
    const ghost = start - (time - 1.6) * 2.3;
    for (let petal = 0; petal < PETALS; petal += 1) {
      const since = time - petal * 0.2;
      const there = during(since, 0, 4.5, 0.4);
      if (!there) continue;
      const angle = start + since * 1.9;
      const near = Math.max(0, Math.cos(angle - ghost) - 0.86) * during(time, 1.6, 4.6, 0.3) * 7;
      drive(angle, LANE - near * 16, near * 0.5, there, petal % 2 ? '#ff8fb6' : '#ff6f9f');
    }
    const wrong = during(time, 1.6, 4.6, 0.4);
    if (wrong) drive(ghost, LANE + 4, Math.PI, wrong * 1.2, '#c2185b');
    // The bird looks after whoever has the right of way, and can't believe the other one.
    const looks = time > 2.6 && time < 4.4 ? -1 : 1;
    creature(0, -swell(time, 2.5, 2.9) * 12 - Math.abs(Math.sin(time * 6)) * 3, Math.sin(time * 6) * 0.05, looks);
  },
};
