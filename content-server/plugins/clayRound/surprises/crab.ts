import { between, during } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { onRound } from '../round';
import type { Surprise } from '../surprise';

/** Where it digs itself out of the sand. */
const BEACH = 86;

/** From above, its claws up; `lift` is how far one of them is. */
function drawCrab(ctx: CanvasRenderingContext2D, lift: number): void {
  line(ctx, shape('M-12 2L-23 -2M-13 6L-23 8M-11 10L-19 17M12 2L23 -2M13 6L23 8M11 10L19 17'), '#c9392c', 3.6);
  line(ctx, shape(`M-11 -4L-20 ${-13 - lift * 8}M11 -4L20 ${-21 + lift * 8}`), '#c9392c', 4.4);
  puffy(ctx, together(disc(-20, -18 - lift * 8, 8, 9), disc(20, -26 + lift * 8, 8, 9)), '#f2604c', 4, 0.3);
  puffy(ctx, disc(0, 4, 17, 13), '#ee4f3d', 7, 0.4);
  fill(ctx, together(disc(-6, -5, 5), disc(6, -5, 5)), '#ffffff');
  fill(ctx, together(disc(-6, -7, 2.6), disc(6, -7, 2.6)), '#22151f');
}

/** On the island somebody waves to her. She gets round to looking when it has given up. */
export const looksLate: Surprise = {
  seed: 203,
  seconds: 6,
  bearing: ({ time }) => ({ turn: 0.9 * during(time, 3.6, 6, 0.8), stir: time > 3.7 && time < 5.6 ? 1 : 0 }),
  under({ ctx, time, place, hour, figure }) {
    const up = during(time, 0.2, 4, 0.35);
    if (!up) return;
    // The surfboard has its place too.
    const side = Math.sin(hour - place) > 0 ? -1 : 1;
    const angle = Math.cos(hour - place) > 0.8 ? place + side * 0.75 : place;
    const hope = 1 - between(time, 2.9, 3.3);
    const lift = Math.round((0.5 + Math.sin(time * 13) * 0.5) * hope * 2) / 2;
    at(
      ctx,
      ...onRound(angle, BEACH),
      () => {
        const sand = Math.sin(up * Math.PI);
        for (const x of [-18, 0, 18]) fill(ctx, disc(x, 14 - sand * 4, 9 * sand), '#e9c684');
        figure(`crab ${lift}`, 40, (pen) => drawCrab(pen, lift));
      },
      angle,
      up,
    );
  },
};
