import { between, during } from '../../kit/act';
import { fill, line, puffy } from '../../kit/materials';
import { at, disc, shape, together } from '../../kit/shapes';
import { onRound, type Point } from '../round';
import type { Surprise } from '../surprise';
import { drawScarf } from '../walkers';

type Ctx = CanvasRenderingContext2D;

/** From his feet to the hole. */
const CRACK = shape('M0 0L-9 13L6 24L-4 38L8 50L0 66');
const LONG = 96;
/** How far out his feet and his neck are, the hole, and how far beside him that is, in radians. */
const [FEET, NECK, HOLE, BESIDE] = [94, 150, 86, 0.78];
/** When he lies flat, when the fish has the scarf, is back in the water with it, and has to give it back. */
const [FLAT, BITE, BACK, THROWN, CAUGHT] = [0.5, 2.1, 2.7, 4.8, 5.15];

/** Beside him, away from the gap that tells the hour. */
const holeBeside = (place: number, hour: number): Point =>
  onRound(place + (Math.sin(hour - place) > 0 ? -BESIDE : BESIDE), HOLE);

const way = (from: Point, to: Point, share: number): Point => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
];

/** From above, its mouth up. */
function drawFish(ctx: Ctx, isDressed: boolean): void {
  puffy(ctx, shape('M0 20C6 26 12 36 15 40C6 42 3 39 0 35C-3 39 -6 42 -15 40C-12 36 -6 26 0 20Z'), '#f2902c', 4, 0.2);
  puffy(ctx, together(disc(-18, 4, 9, 5, -0.7), disc(18, 4, 9, 5, 0.7)), '#f2902c', 4, 0.2);
  puffy(
    ctx,
    shape('M0 -32C15 -28 22 -8 16 6C12 18 5 26 0 28C-5 26 -12 18 -16 6C-22 -8 -15 -28 0 -32Z'),
    '#ffc23a',
    9,
    0.2,
  );
  fill(ctx, together(disc(-11, -13, 7), disc(11, -13, 7)), '#ffffff');
  fill(ctx, together(disc(-10, -15, 3.6), disc(10, -15, 3.6)), '#22151f');
  fill(ctx, disc(0, -28, 5, 3.6), '#a8431a');
  if (isDressed) at(ctx, 0, 4, () => drawScarf(ctx), -Math.PI / 2, 1.05);
}

function drawRibbon(ctx: Ctx): void {
  const ribbon = shape('M0 0C10 -9 16 9 26 0S42 -8 50 0');
  line(ctx, ribbon, '#a82c24', 11);
  line(ctx, ribbon, '#f2523d', 8);
}

/** The ice cracks. He makes himself wide and holds still, whoever comes for his scarf. It suits neither of them. */
export const holdsStill: Surprise = {
  seed: 216,
  seconds: 6,
  bearing: ({ time }) => ({ act: during(time, 0.4, 5.8, 0.2) }),
  under({ ctx, time, place, hour, figure }) {
    const runs = between(time, 0.3, 1.1);
    if (!runs) return;
    const feet = onRound(place, FEET);
    const hole = holeBeside(place, hour);
    const open = during(time, 1, 5.9, 0.3);
    ctx.globalAlpha = 1 - between(time, 5.1, 5.9);
    at(
      ctx,
      ...feet,
      () => {
        ctx.setLineDash([LONG * runs, LONG * 2]);
        line(ctx, CRACK, '#ffffff', 9);
        line(ctx, CRACK, '#2f7fb4', 2 + runs * 3);
        ctx.setLineDash([]);
      },
      Math.atan2(hole[1] - feet[1], hole[0] - feet[0]) - Math.PI / 2,
    );
    ctx.globalAlpha = 1;
    if (!open) return;
    at(
      ctx,
      ...hole,
      () => {
        fill(ctx, disc(0, 0, 41), '#ffffff');
        fill(ctx, disc(0, 0, 37), '#2f7fb4');
        fill(ctx, disc(0, 5, 31, 28), '#4a9fd2');
      },
      0,
      open,
    );
    const neck = onRound(place, NECK);
    const isDressed = time > BACK && time < THROWN;
    const up = during(time, 1.2, BACK + 0.3, 0.25) + during(time, 3.1, 5.5, 0.25);
    if (!up) return;
    const leap = during(time, BITE - 0.3, BACK, 0.3);
    at(
      ctx,
      ...way(hole, neck, leap * 0.5),
      () => figure(`fish ${isDressed}`, 48, (pen) => drawFish(pen, isDressed)),
      Math.atan2(neck[1] - hole[1], neck[0] - hole[0]) + Math.PI / 2 + Math.sin(time * 7) * 0.16 * (1 - leap),
      up * (1 + leap * 0.15),
    );
  },
  over({ ctx, time, place, hour, figure }) {
    if (time < FLAT || time > 5.7) return;
    const neck = onRound(place, NECK);
    if (time < BITE || time > CAUGHT) {
      at(ctx, ...neck, () => figure('scarf', 30, drawScarf), place - Math.PI / 2, 1.12);
      return;
    }
    const hole = holeBeside(place, hour);
    const gone = between(time, BITE, BACK);
    const back = between(time, THROWN, CAUGHT);
    if (gone === 1 && !back) return;
    at(
      ctx,
      ...way(neck, hole, back ? 1 - back : gone * 0.7 + 0.1),
      () => figure('ribbon', 60, drawRibbon),
      Math.atan2(neck[1] - hole[1], neck[0] - hole[0]) + back * 2,
      1 - gone * 0.3 * (1 - back),
    );
  },
};
