/*
 * Draws a cat that sleeps or sits, and the flat shadow that goes with it. `isAsleep` chooses the
 * pose for both `catOutline` and `liveCat`, so they agree as long as they get the same hour. Body
 * and face are pictures tinted with the light, while the tail is drawn afresh each time because
 * its shape keeps changing.
 */
import { lighter, under } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, polygon, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';

type Ctx = CanvasRenderingContext2D;

const COAT = '#fff3e4';
const PATCH = '#6c5f7c';

/**
 * Both bodies stand on y 0. Each serves as the fill, the clip for its patch and the shadow, so a
 * change here reaches all three.
 */
const loaf = shape('M-56 0C-66 -26 -40 -50 -4 -50C32 -50 54 -32 54 -10C54 -3 50 0 44 0Z');
const pear = shape('M-31 0C-40 -20 -36 -50 -20 -66C-10 -74 10 -74 20 -66C36 -50 40 -20 31 0Z');

function paintSleeping(ctx: Ctx): void {
  puffy(ctx, loaf, COAT, 13, 0.35);
  // The patch is a plain disc larger than the part that shows; the clip cuts it along the back.
  ctx.save();
  ctx.clip(loaf);
  fill(ctx, disc(22, -42, 34, 24, 0.3), PATCH);
  ctx.restore();
  line(ctx, shape('M40 -4C26 -10 14 -8 8 -2'), 'rgba(90,60,90,.35)', 2.4);
}

function paintSitting(ctx: Ctx): void {
  puffy(ctx, pear, COAT, 12, 0.35);
  ctx.save();
  ctx.clip(pear);
  fill(ctx, disc(26, -34, 20, 34, 0.2), PATCH);
  ctx.restore();
  puffy(ctx, disc(-9, -4, 9, 6), COAT, 4, 0.2);
  puffy(ctx, disc(10, -4, 9, 6), COAT, 4, 0.2);
  line(ctx, shape('M0 -30V-6'), 'rgba(90,60,90,.3)', 2);
}

type Eyes = 'closed' | 'open';

/** Around the middle of the face. */
function paintFace(ctx: Ctx, eyes: Eyes): void {
  for (const side of [-1, 1]) {
    const ear = polygon([side * 23, -6], [side * 24, -34], [side * 4, -17]);
    puffy(ctx, ear, side > 0 ? PATCH : COAT, 5, 0.25);
    fill(ctx, polygon([side * 20, -14], [side * 21, -28], [side * 10, -18]), '#f7a8a8');
  }
  const skull = disc(0, 0, 26, 21);
  puffy(ctx, skull, COAT, 9, 0.25);
  ctx.save();
  ctx.clip(skull);
  fill(ctx, disc(17, -12, 15, 13, 0.4), PATCH);
  ctx.restore();
  if (eyes === 'closed') line(ctx, shape('M-15 0C-12 4 -8 4 -5 0M5 0C8 4 12 4 15 0'), '#3a2738', 2.2);
  else for (const side of [-1, 1]) fill(ctx, disc(side * 10, -1, 4.6, 5.4), '#3a2738');
  fill(ctx, shape('M-3.4 6H3.4L0 9.6Z'), '#f08a8f');
  line(ctx, shape('M0 9.6C-1 13 -5 13 -6 11M0 9.6C1 13 5 13 6 11'), '#3a2738', 1.5);
  line(ctx, shape('M-17 7L-30 5M-17 10L-29 12M17 7L30 5M17 10L29 12'), 'rgba(255,255,255,.75)', 1);
}

/** It sleeps where the afternoon and the night are warm, and keeps watch in between. */
const isAsleep = (hour: number): boolean => hour >= 22 || hour < 6 || (hour >= 13 && hour < 17);

/** For its shadow on the wall. */
export function catOutline(ctx: Ctx, hour: number): void {
  const sleeps = isAsleep(hour);
  fill(ctx, sleeps ? loaf : pear, '#000000');
  // The head's places, -36,-20 asleep and 0,-80 awake, are those in `liveCat` and must move with
  // them.
  at(ctx, sleeps ? -36 : 0, sleeps ? -20 : -80, () => {
    fill(ctx, disc(0, 0, 26, 21), '#000000');
    for (const side of [-1, 1]) fill(ctx, polygon([side * 23, -6], [side * 24, -34], [side * 4, -17]), '#000000');
  });
}

/** Lives on the shelf with its foot at 0,0. `watched` is where something flies, seen from the cat. */
export function liveCat(stage: Stage, now: Moment, lit: string, light: string, watched: number | null): void {
  const { ctx } = stage;
  const underLight = (paint: (ctx: Ctx) => void) => (ctx: Ctx) => {
    paint(ctx);
    tinted(ctx, light);
  };
  const sleeps = isAsleep(now.hour);
  // Asleep, only the slow swing is left. At a `wag` of 9 the middle of the tail is at 60.6 instead
  // of 57.
  const wag = swing(now, 4) * 9 + (sleeps ? 0 : swing(now, 2, 0.2) * 5);
  // Two bends that follow each other make a tail.
  const lag = swing(now, 4, -0.16) * 15;
  const tail = new Path2D(
    `M${sleeps ? 40 : 28} -7C${sleeps ? 60 : 50} -8 60 12 ${(57 + wag * 0.4).toFixed(1)} 28C${(54 + wag * 0.7).toFixed(1)} 42 ${(58 + lag * 0.7).toFixed(1)} 46 ${(62 + lag).toFixed(1)} 50`,
  );
  // From wide to narrow: the dark stroke stays as an edge around the coat, and the thin one
  // becomes a highlight. The body comes later and covers the root.
  line(ctx, tail, under(light, '#4b4058'), 13);
  line(ctx, tail, under(light, PATCH), 10);
  at(ctx, -2, -1, () => line(ctx, tail, under(light, lighter(PATCH, 0.25)), 3));
  if (sleeps) {
    // Stretches only the height, from the foot up, so the cat stays on the shelf as it breathes.
    const breath = 1 + swing(now, 4) * 0.02;
    at(ctx, 0, 0, () => stage.part('cat', `${lit}/asleep`, 76, underLight(paintSleeping)), 0, 1, breath);
    at(
      ctx,
      -36,
      -20,
      () =>
        stage.part(
          'face',
          `${lit}/closed`,
          42,
          underLight((ctx) => paintFace(ctx, 'closed')),
        ),
      -0.12,
    );
    return;
  }
  const blinks = cycle(now, 4, 0.4) < 0.04;
  stage.part('cat', `${lit}/awake`, 84, underLight(paintSitting));
  // Turns towards the passer by at most 0.3, reached 150 units away: -370 would give -0.74 and is
  // held at -0.3, while 90 gives 0.18.
  const turn = watched === null ? swing(now, 4, 0.1) * 0.05 : Math.max(-0.3, Math.min(0.3, watched / 500));
  at(
    ctx,
    watched === null ? 0 : watched / 60,
    -80,
    () => {
      const eyes = blinks ? 'closed' : 'open';
      // Each state of the eyes has a name of its own, so a blink picks another picture instead of
      // changing the key of one.
      stage.part(
        `face ${eyes}`,
        lit,
        42,
        underLight((ctx) => paintFace(ctx, eyes)),
      );
    },
    turn,
  );
}
