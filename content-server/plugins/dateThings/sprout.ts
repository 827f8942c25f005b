/*
 * Lets a small shoot push out of the soil beside the flower, look around and go back under. The
 * share of the visit drives rise, leaves, heap and blinks, and luck settles where it looks in the
 * second half. It is built in nested frames: the outer one scales heap and shoot together, the
 * inner one raises the shoot behind a clip at ground level.
 */
import { between, swell } from '../kit/act';
import { fill, line, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { prop, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** It had a look at this week, and at what becomes of those who hurry. There is no hurry. */
export function sprout(view: View): void {
  const visit = occasionOf(view.now, 3, 5, 26);
  if (!visit) return;
  const { share, luck } = visit;
  const { ctx } = view.stage;
  // Rises to 0.3, waits from 0.14 to 0.2, then comes up whole by 0.32 with a slight overshoot, and
  // is under again at 0.94.
  const up =
    between(share, 0.06, 0.14) * 0.3 +
    between(share, 0.2, 0.32) * 0.7 -
    between(share, 0.84, 0.94) +
    swell(share, 0.3, 0.4) * 0.08;
  const open = between(share, 0.34, 0.46) - between(share, 0.74, 0.82);
  // Full after a fourteenth of the visit, about 0.07, and shrinking from 0.93, so there is earth
  // at the hole nearly as long as the shoot is moving.
  const heap = Math.min(1, share * 14, (1 - share) * 14);
  const lean = swing(view.now, 1) * 0.05 * open;
  at(
    ctx,
    178,
    344,
    () => {
      ctx.save();
      ctx.clip(ABOVE_GROUND);
      at(
        ctx,
        0,
        62 - up * 62,
        () => {
          // One leaflet serves both sides: side mirrors it and turns its angle round. Opening
          // takes that angle from 0.5 to about -0.1.
          for (const side of [-1, 1])
            at(
              ctx,
              0,
              -20,
              () => prop(view, 'leaflet', 34, leaflet),
              side * (0.5 - open * (0.6 + swing(view.now, 0.5) * 0.12)),
              side,
              1,
            );
          prop(view, 'shoot', 66, shoot);
          // First at the tall one, then at you.
          const aside = share < 0.6 ? -1 : luck < 0.5 ? 0 : 1;
          // Two blinks. The first, from 0.58 to 0.63, hides the jump of the pupils when aside
          // changes at 0.6.
          const shut = swell(share, 0.58, 0.63) + swell(share, 0.68, 0.72);
          for (const x of [-6, 6]) {
            // The white keeps a slit of 0.12 when shut, while the pupil closes entirely.
            fill(ctx, disc(x, -41, 5.4, 5.8 * Math.max(0.12, 1 - shut)), '#ffffff');
            fill(ctx, disc(x + aside * 2, -42 + Math.abs(aside) * -1.4, 2.6, 3 * Math.max(0, 1 - shut)), '#2b1a20');
          }
        },
        lean,
      );
      ctx.restore();
      // Painted after the restore, since the heap reaches below ground level and has to cover the
      // line where the shoot is cut off.
      prop(view, 'heap', 30, (pen) => puffy(pen, HEAP, '#9a6842', 4, 0.2));
    },
    0,
    1.4,
    1.4 * Math.max(0.01, heap),
  );
}

/**
 * Its lower edge is y 0 of the outer frame, which is the ground.
 */
const ABOVE_GROUND = box(-60, -120, 120, 120);

const HEAP = shape('M-26 6C-18 -8 -8 -4 0 -7C8 -4 18 -8 26 6C16 11 -16 11 -26 6Z');

/** A shoot with half its shell still on its head. */
function shoot(ctx: Ctx): void {
  rod(ctx, shape('M0 6C-3 -8 3 -18 0 -30'), '#8fd45e', 8);
  puffy(ctx, disc(0, -40, 15, 14), '#a6e36c', 6, 0.3);
  puffy(ctx, shape('M-15 -42C-14 -62 14 -62 15 -42C8 -47 -8 -47 -15 -42Z'), '#f3e3c2', 5, 0.3);
  line(ctx, shape('M-8 -56Q-10 -50 -10 -46M0 -58V-47M8 -56Q10 -50 10 -46'), '#3d2b26', 3);
}

const leaflet = (ctx: Ctx): void => puffy(ctx, shape('M1 0C5 -15 18 -19 25 -11C23 1 11 6 1 0Z'), '#7cc94f', 4, 0.25);
