import { between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import { prop, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** The seed of its visits, how many seconds each takes, and how far apart they are. */
const VISIT = [4, 5, 26] as const;
/** When the chick asks whether somebody is in, and when somebody says so, as shares of its visit. */
const KNOCKS = [0.12, 0.24] as const;
const ANSWERS = [0.47, 0.56] as const;

/** How far egg and cup lean while somebody knocks from inside. */
export function answer(now: Moment): number {
  const share = occasionOf(now, ...VISIT)?.share ?? 0;
  const lean = (from: number) => swell(share, from, from + 0.05) - swell(share, from + 0.04, from + 0.09);
  return (lean(ANSWERS[0]) + lean(ANSWERS[1])) * 0.03;
}

/** It hops up to the cup and knocks, listens, and jumps back when it is answered. */
export function chick(view: View): void {
  const { stage, now, beat } = view;
  const { ctx } = stage;
  const share = occasionOf(now, ...VISIT)?.share ?? 0;
  const near = between(share, 0.02, 0.1) - between(share, 0.56, 0.62);
  const pecks = swell(share, KNOCKS[0], KNOCKS[0] + 0.1) + swell(share, KNOCKS[1], KNOCKS[1] + 0.1);
  const listens = between(share, 0.38, 0.42) - between(share, 0.54, 0.56);
  const fright = swell(share, 0.56, 0.68);
  for (const from of KNOCKS) knock(ctx, share - from - 0.03, 352, 346, Math.PI, '#ffffff');
  for (const from of ANSWERS) knock(ctx, share - from, 398, 214, 0, '#7a4a2a');

  const crouch = swell(beat, -2, 0.1);
  const idle = share > 0.02 && share < 0.74 ? 0 : Math.max(0, swing(now, 1)) * 5;
  const hop = idle + swell(beat, 0, 0.9) * 64 + swell(beat, 0.9, 1.5) * 18 + pecks * 54 + fright * 40;
  const flap = swell(beat, 0, 1.5) * Math.sin(beat * 22) + (fright + pecks * 0.6) * Math.sin(now.time * 30);
  at(
    ctx,
    412 - near * 6 + fright * 8,
    452 - hop,
    () => {
      line(ctx, shape('M-9 0V12M9 0V12'), '#f2803c', 4);
      at(ctx, 0, -26, () => {
        prop(view, 'chick', 54, drawChick);
        at(ctx, 6, 2, () => prop(view, 'wing', 26, drawWing), -Math.abs(flap) * 1.3);
      });
    },
    -crouch * 0.16 - pecks * 0.2 + fright * 0.3 - listens * 0.34,
    1.25 + crouch * 0.08,
    1.25 - crouch * 0.18,
  );
}

/** Three strokes where something knocks; `way` is where they point. */
function knock(ctx: Ctx, age: number, x: number, y: number, way: number, colour: string): void {
  if (age < 0 || age > 0.05) return;
  for (const turn of [-0.7, 0, 0.7]) at(ctx, x, y, () => line(ctx, shape('M8 0H24'), colour, 5), way + turn);
}

function drawChick(ctx: Ctx): void {
  puffy(ctx, disc(0, 6, 31, 27), '#ffd53d', 11, 0.3);
  puffy(ctx, disc(-6, -24, 21), '#ffdf57', 8, 0.2);
  puffy(ctx, shape('M-25 -27L-40 -21L-25 -16Z'), '#f2803c', 3, 0.1);
  fill(ctx, disc(-12, -28, 3.4), '#2b1a20');
}

const drawWing = (ctx: Ctx): void => puffy(ctx, disc(5, 4, 13, 9, 0.4), '#f5bf22', 4, 0.15);
