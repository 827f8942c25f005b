/*
 * Draws a diamond stamp whose lower corner fills with juice over a minute, while the lemon above
 * it squeezes, blinks, licks itself and turns sour. `paint` lays down the still background; `live`
 * works out the rest from `now`. The juice level comes first, because the falling drop, the
 * surface and the bubbles all end at it. The lick times then settle the mood, and the mood picks
 * the face that the tongue is drawn over.
 */
import { during } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import type { Issue } from './issue';

const picture = polygon([240, 38], [442, 240], [240, 442], [38, 240]);
/** The juice stands here when a minute begins, and when it's full. */
const EMPTY = 436;
/**
 * Smaller than `EMPTY`, because y grows downwards.
 */
const FULL = 316;
const peel = shape('M-112 0C-98 -18 -82 -62 0 -66C82 -62 98 -18 114 0C98 18 82 62 0 66C-82 62 -98 18 -112 0Z');

const drop = shape('M0 -13C6 -4 8 0 8 4A8 8 0 0 1 -8 4C-8 0 -6 -4 0 -13Z');

type Mood = 'calm' | 'blink' | 'wide' | 'sour';

function drawFace(ctx: CanvasRenderingContext2D, mood: Mood): void {
  if (mood === 'sour') {
    line(ctx, shape('M-36 -14L-18 -5L-36 4M38 -14L20 -5L38 4M-16 24Q-10 16 -5 24T6 24T17 24'), '#5a3a10', 5.5);
    return;
  }
  const high = { calm: 9, blink: 1.5, wide: 12 }[mood];
  for (const x of [-24, 26]) {
    fill(ctx, disc(x, -4, mood === 'wide' ? 11 : 8, high), '#5a3a10');
    if (mood !== 'blink') fill(ctx, disc(x + 2.5, -8, 2.6), '#ffffff');
    fill(ctx, disc(x * 1.85, 13, 10, 7), 'rgba(255,120,70,.45)');
  }
  if (mood === 'wide') fill(ctx, disc(1, 25, 9, 10), '#5a3a10');
  else line(ctx, shape('M-10 19Q1 30 12 19'), '#5a3a10', 5.5);
}

/** When it licks itself: once to try, and once more because nobody ever stopped at one. */
const LICKS: readonly number[] = [0.4, 2.9];

/** From one corner of its mouth to the other. */
function drawTongue(ctx: CanvasRenderingContext2D, share: number): void {
  // A `share` of 0, 0.5 and 1 puts the tip at about -34, 0 and 34, while `out` goes 0, 1, 0. The
  // strokes below reach full width once `out` passes 0.5, so the tongue swells and thins instead
  // of popping up.
  const [side, out] = [Math.sin((share - 0.5) * 3) * 34, Math.sin(share * Math.PI)];
  const tongue = new Path2D(
    `M1 23Q${(side * 0.4).toFixed(1)} ${(26 + out * 14).toFixed(1)} ${side.toFixed(1)} ${(24 + out * 10).toFixed(1)}`,
  );
  line(ctx, tongue, '#c93a4e', 17 * Math.min(1, out * 2));
  line(ctx, tongue, '#ff7f8c', 12 * Math.min(1, out * 2));
}

export const lemon: Issue = {
  corners: [
    [240, 6],
    [474, 240],
    [240, 474],
    [6, 240],
  ],
  tilt: 0,
  ground: '#fffdf0',
  picture,
  price: { x: 240, y: 298, size: 112, colour: '#fffdf0' },
  postmark: [356, 334],
  paint(ctx, { sky }) {
    fill(ctx, picture, sky('#1f8a68', '#2f7a5c', '#1c3f62'));
    fill(ctx, disc(240, 140, 92), sky('#3aa981', '#e98a5a', '#2a5a80'));
  },
  live(stage, now, { sky, lit, key }) {
    const { ctx } = stage;
    // A drop every two seconds fills the corner in a minute. Then somebody licks the stamp.
    const share = now.turn < 1 ? (1 - now.turn) ** 2 : ((now.time % 60) - 1) / 59;
    // The corner widens as it fills, so its area grows roughly with the square of the depth; the
    // root makes equal times add about equal juice. At a share of 0.25 the level is 436 - 120 *
    // 0.5 = 376. While `turn` is below 1, the root undoes the square and the juice sinks evenly.
    const level = EMPTY + (FULL - EMPTY) * Math.sqrt(Math.max(0, share));
    const juice = sky('#ffd83d', '#ffc43a', '#e8b93a');
    const fall = cycle(now, 2);
    // At the end of a fall this comes to `level` + 16, so the drop has gone under before the next
    // one starts at 186.
    const y = 186 + fall * fall * (level - 170);
    if (y < level) at(ctx, 240, y, () => fill(ctx, drop, juice));
    const wave = (1.5 + (1 - now.settle) * 5) * swing(now, 2);
    const half = 442 - level;
    const surface = new Path2D();
    surface.moveTo(240 - half, level);
    // The two control points pull opposite ways. Such a curve reaches only about 0.29 of their
    // offset, so three times `wave` gives a swell nearly `wave` high.
    surface.bezierCurveTo(240 - half / 3, level - wave * 3, 240 + half / 3, level + wave * 3, 240 + half, level);
    surface.lineTo(240, 442);
    fill(ctx, surface, juice);
    const bubbles = new Path2D();
    for (const [index, x] of [214, 240, 262].entries()) {
      const rise = 422 - cycle(now, 4, index * 0.4) * (422 - level);
      // Bubbles vanish 8 short of the surface. Near `EMPTY` none passes this test, as they start
      // at 422.
      if (rise > level + 8) bubbles.addPath(disc(x, rise, 3 + index));
    }
    line(ctx, bubbles, 'rgba(255,255,255,.7)', 2);
    // It knows what is coming.
    const wide = now.notice > 0 || now.turn < 1;
    const taste = occasionOf(now, 2171, 5);
    const time = taste?.since ?? 0;
    const licks = taste && taste.luck < 0.3 ? LICKS.slice(0, 1) : LICKS;
    const lick = licks.map((begins) => time - begins).find((since) => since > 0 && since < 0.9);
    // Each lick has its sour spell right after it: the first from 0.4 + 0.9 = 1.3 to 2.4 seconds,
    // over before the second lick at 2.9.
    const sour = licks.reduce((sum, begins) => sum + during(time, begins + 0.9, begins + 2, 0.12), 0);
    const mood = wide ? 'wide' : sour > 0.5 ? 'sour' : cycle(now, 4) > 0.95 ? 'blink' : 'calm';
    // Makes the lemon narrower and taller: a squeeze of 1 scales it 0.651 wide and 0.735 high.
    const squeeze = now.notice + (1 - now.turn) + Math.max(0, 0.25 - fall) * 0.6 + sour * 1.2;
    at(
      ctx,
      240,
      138,
      () => {
        // The face is part of this drawing, so the mood has to be in its name and the light in its
        // key.
        stage.part(mood, key, 118, (part) => {
          fill(part, shape('M0 -64C20 -96 64 -98 84 -80C66 -56 30 -48 0 -64Z'), lit('#5fc06a'));
          line(part, shape('M8 -66C30 -74 52 -78 74 -78'), lit('#c6f0b0'), 3);
          fill(part, peel, sky('#f8cf1c', '#ffc52a', '#e6b93a'));
          fill(part, shape('M-80 -8C-66 -40 -40 -52 0 -54C-30 -40 -56 -24 -66 10C-74 8 -80 0 -80 -8Z'), '#fff0a0');
          drawFace(part, mood);
        });
        if (lick !== undefined) drawTongue(ctx, lick / 0.9);
      },
      -0.1 + swing(now, 4) * 0.05 + Math.sin(time * 38) * 0.06 * sour,
      0.7 * (1 - squeeze * 0.07),
      0.7 * (1 + squeeze * 0.05),
    );
  },
};
