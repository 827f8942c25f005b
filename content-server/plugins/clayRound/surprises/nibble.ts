import { between, during } from '../../kit/act';
import { chance } from '../../kit/chance';
import { dot, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { onRound } from '../round';
import type { Surprise } from '../surprise';

const PATH = 158;
/** How far towards the middle it reaches. */
const STEP = 26;

/** Between its paws; the tip points at the mouse. */
function drawPiece(ctx: CanvasRenderingContext2D, left: number): void {
  const [tip, wide] = [4 - left * 15, 4 + left * 11];
  puffy(ctx, shape(`M0 7L${-wide} ${tip}Q0 ${tip - 5} ${wide} ${tip}Z`), '#ffd24a', 5, 0.3);
  puffy(ctx, together(disc(-7 - left * 5, 4, 5), disc(7 + left * 5, 4, 5)), '#f0b3bd', 3, 0.2);
}

/** Nobody is looking, and the middle is for special occasions. This is one. */
export const nibbles: Surprise = {
  seed: 3115,
  seconds: 5.6,
  bearing({ time, place }) {
    const there = during(time, 0.9, 2.9, 0.4);
    const gnaws = during(time, 1.4, 2.5, 0.2) * Math.sin(time * 26) * 3;
    const step = STEP * there + gnaws;
    // First a look to either side.
    const looks = Math.sin(time * 7) * 0.5 * during(time, 0, 0.9, 0.2);
    return {
      x: -Math.sin(place) * step,
      y: Math.cos(place) * step,
      turn: looks + Math.PI * there,
    };
  },
  over({ ctx, time, place, figure }) {
    // Back at its post, what is left of the piece gets smaller with every bite.
    const left = time > 2.7 ? Math.ceil((1 - between(time, 3.2, 5.4)) * 4) / 4 : 0;
    if (left) {
      const out = PATH + 48 + Math.sin(time * 25);
      at(
        ctx,
        ...onRound(place, out),
        () => figure(`piece ${left}`, 20, (pen) => drawPiece(pen, left)),
        place,
        1.35 * Math.min(1, (time - 2.7) * 4),
      );
    }
  },
  under({ ctx, time, place }) {
    if (time < 1.4 || time > 3) return;
    const next = chance(Math.round(place * 10) + 1);
    const from = PATH - STEP - 46;
    for (let crumb = 0; crumb < 8; crumb += 1) {
      const fly = Math.min(1, Math.max(0, (time - 1.4 - crumb * 0.13) / 0.5));
      const angle = place + (next() - 0.5) * 0.7 * fly;
      const out = from - (next() - 0.3) * 34 * fly;
      if (fly > 0 && fly < 1) dot(ctx, ...onRound(angle, out), '#fff0a8', (2 + next() * 3) * (1 - fly * 0.5));
    }
  },
};
