import { between, during, swell } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, box, disc, shape } from '../../kit/shapes';
import { onRound, type Point } from '../round';
import type { Surprise } from '../surprise';

type Ctx = CanvasRenderingContext2D;

/** How far from the middle she lives, and where she delivers: across from the honey. */
const [HOME, DOOR] = [160, 58];

/** When she writes her name, and when all of it is written. */
const [PEN, DOT] = [1.9, 3.6];

/** Her name as she flies it: big loops that run out into a line. */
function nameAt(share: number): Point {
  const loop = share * Math.PI * 7;
  const tall = 21 * (1 - share) ** 0.7;
  return [share * 104 - 52 + Math.sin(loop) * tall * 0.6, 30 - Math.cos(loop) * tall];
}

function drawParcel(ctx: Ctx): void {
  puffy(ctx, box(-22, -17, 44, 34, 4), '#d9a066', 7, 0.45);
  fill(ctx, box(-4, -17, 8, 34), '#e2493f');
  fill(ctx, box(-22, -4, 44, 8), '#e2493f');
  line(ctx, shape('M0 -1C-15 -17 -19 0 0 0C19 0 15 -17 0 -1'), '#ff8a7a', 4);
}

function drawLetter(ctx: Ctx): void {
  puffy(ctx, box(-23, -15, 46, 30, 3), '#fff6e2', 5, 0.45);
  line(ctx, shape('M-21 -13L0 3L21 -13'), '#d9b48c', 3);
  puffy(ctx, disc(0, 2, 6), '#e2493f', 3, 0.2);
}

/** One more delivery. She signs for it herself. */
export const delivers: Surprise = {
  seed: 1175,
  seconds: 6,
  bearing({ time, place, hour }) {
    const [homeX, homeY] = onRound(place, HOME);
    const [doorX, doorY] = onRound(hour + Math.PI, DOOR);
    const [penX, penY] = nameAt(Math.min(1, Math.max(0, (time - PEN) / (DOT - PEN))));
    const away = during(time, 0.2, 4.6, 0.9);
    const writes = during(time, 1.5, 4.4, 0.4);
    return {
      x: (doorX - homeX) * away + penX * writes,
      y: (doorY - 16 - homeY) * away + (penY + 16) * writes,
      // To write she needs to be upright.
      turn: -(((place + Math.PI) % (Math.PI * 2)) - Math.PI) * away,
    };
  },
  under({ ctx, time, luck, place, hour, figure }) {
    const [x, y] = onRound(hour + Math.PI, DOOR);
    const [homeX, homeY] = onRound(place, HOME);
    // Until she lets go of it, it hangs below her.
    const way = between(time, 0.2, 1.1);
    at(
      ctx,
      homeX + (x - homeX) * way,
      homeY + (y - 16 - homeY) * way,
      () => (luck < 0.4 ? figure('letter', 32, drawLetter) : figure('parcel', 32, drawParcel)),
      -0.08,
      during(time, 0, 6, 0.3) * (1 + swell(time, 1.1, 1.5) * 0.2),
    );
    if (time < PEN) return;
    const name = new Path2D();
    const written = Math.min(1, (time - PEN) / (DOT - PEN));
    for (let share = 0; share <= written; share += 0.012) {
      const [penX, penY] = nameAt(share);
      name.lineTo(x + penX, y + penY);
    }
    ctx.globalAlpha = 1 - between(time, 5.4, 5.9);
    line(ctx, name, '#fff0b4', 4);
    ctx.globalAlpha = 1;
  },
};
