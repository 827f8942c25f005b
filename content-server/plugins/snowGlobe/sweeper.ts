/*
 * Draws a man sweeping with a broom and, on occasion, the snow that slides off the roof onto his
 * spot. His pose follows two clocks: beat, the seconds of the numeral's change, and since, the
 * seconds into the slide. roofSnow() runs on the same since, so the thresholds in both functions
 * have to stay in step. Nothing is kept from frame to frame.
 */
import { between, REST, swell } from '../kit/act';
import { tinted } from '../kit/daylight';
import { lightOf, sceneLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './vessel';

/**
 * The slide gets here by its own numbers, 287 + 43 = 330, and the thrown lumps by 282 + 40 = 322,
 * so moving him means changing those too.
 */
const [X, FLOOR] = [330, 322];

/** Now and then the roof lets go of its snow, just where he has swept. */
const SLIDE = 6.5;
/** Seconds from its start: it slips off the roof, lands, and he jumps out of it. */
const [OFF, DOWN, OUT] = [1.3, 1.62, 3.3];

function drawSweeper(ctx: Ctx): void {
  ctx.scale(1.25, 1.25);
  fill(ctx, box(-8, -8, 6, 10, 2), '#3a2b4c');
  fill(ctx, box(2, -8, 6, 10, 2), '#3a2b4c');
  puffy(ctx, shape('M-13 -5C-14 -26 -8 -34 0 -34C8 -34 14 -26 13 -5Z'), '#f0a92e', 5, 0.25);
  puffy(ctx, disc(0, -39, 9), '#f6cfa8', 4, 0.15);
  fill(ctx, together(disc(-4, -38, 1.4), disc(3, -38, 1.4)), '#3a2b3c');
  fill(ctx, shape('M-10 -41C-9 -54 9 -54 10 -41Z'), '#2f6fb5');
  fill(ctx, disc(0, -53, 3.4), '#ffffff');
}

function roofSnow(stage: Stage, now: Moment, since: number, isEmpty: boolean): void {
  const { ctx } = stage;
  const light = sceneLight(lightOf(now));
  const heap = () =>
    stage.part('heap', light, 64, (still) => {
      puffy(still, shape('M-48 0C-54 -16 -38 -32 -27 -36C-20 -54 14 -56 25 -38C40 -34 54 -16 48 0Z'), '#ffffff', 10);
      tinted(still, light);
    });
  if (since < DOWN) {
    // It swells on the roof, creeps, and goes.
    const load = between(since, 0, 0.8);
    const way = between(since, 0.7, OFF + 0.3);
    // Squared, so that it gathers speed: halfway from OFF to DOWN, at 1.46, fall is 0.25 and the
    // heap has dropped 25 of its 100 units.
    const fall = Math.max(0, (since - OFF) / (DOWN - OFF)) ** 2;
    const creep = Math.sin(since * 40) * swell(since, 0.3, 0.9);
    const [x, y] = [287 + way * 43 + creep, 192 + way * 34 + fall * 100];
    at(ctx, x, y, heap, 0.715 * (1 - fall), 0.5 + load * 0.25, 0.5 * load + fall * 0.4);
    return;
  }
  const left = 1 - between(since, 4.2, 6.2);
  const splash = swell(since, DOWN, DOWN + 0.35);
  // Only a heap with him inside shakes, harder and harder until OUT; then open takes up to 0.7 off
  // its height.
  const stir = since < OUT && !isEmpty ? Math.sin(since * 34) * 0.05 * between(since, 2.5, OUT) : 0;
  const open = isEmpty ? 0 : between(since, OUT, OUT + 0.15) * 0.7;
  if (left > 0)
    at(ctx, X - (1 - left) * 26, FLOOR + 8, heap, stir, (1 + splash * 0.3) * left, (1.3 - splash * 0.4 - open) * left);
  const burst = (since - OUT) / 0.6;
  if (isEmpty || burst <= 0 || burst >= 1) return;
  for (let lump = 0; lump < 7; lump += 1) {
    const x = X + (lump - 3) * (9 + 18 * burst);
    const y = 282 - Math.sin(burst * Math.PI) * (20 + (lump % 3) * 14) + burst * 40;
    fill(ctx, disc(x, y, 4.5 - (lump % 2) * 1.5), light);
  }
}

export function sweeper(stage: Stage, now: Moment, beat: number): void {
  const { ctx } = stage;
  const slide = occasionOf(now, 103, SLIDE);
  const since = slide?.since ?? 0;
  // He looks up too late; or in time, and sees it land on his clean step.
  const isQuick = slide !== null && slide.luck > 0.6;
  // He is clear by OFF and back by SLIDE. Were he still aside when the slide ends, he would jump
  // back up to 46 units in one frame.
  const aside = isQuick ? between(since, 0.9, OFF) * (1 - between(since, 6, SLIDE)) : 0;
  // He throws up the broom when somebody shakes the house, and it stays up in the snow.
  const fright = Math.max(
    between(beat, -1.6, -1) * (1 - between(beat, 1.4, 2.4)),
    between(since, 1.1, 1.4) * (1 - between(since, 3.7, 4)),
  );
  const hurry = between(since, 3.9, 4.2) * (1 - between(since, 6, SLIDE));
  // Full fright brings the stroke to 0, so the raised broom holds still at 0.5 + 2.1 = 2.6
  // radians.
  const stroke = (swing(now, 2) * (1 - hurry) + swing(now, 0.5) * hurry) * (1 - fright);
  const hop =
    beat < REST ? fright * Math.abs(Math.sin(beat * 9)) * 12 : swell(since, OUT, OUT + 0.5) * (isQuick ? 0 : 30);
  const paint = () => {
    stage.part('sweeper', '', 70, drawSweeper);
    at(
      ctx,
      -9,
      -25,
      () => {
        line(ctx, shape('M0 -18L0 25'), '#7a4a2a', 4);
        fill(ctx, shape('M-4 20H4L10 39H-10Z'), '#e8c25a');
      },
      0.5 + stroke * 0.35 + fright * 2.1,
    );
  };
  at(ctx, X + stroke * 3 - aside * 46, FLOOR - hop, paint);
  // Comes after him, so that the heap covers him until he jumps out.
  if (slide) roofSnow(stage, now, since, isQuick);
}
