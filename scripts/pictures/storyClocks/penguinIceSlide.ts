/*
 * Draws a twelve-second loop in which a penguin slides along numerals of ice, jolts the last one
 * over from 8 to 9, dives and swims back to the first. What a frame shows follows from `second`
 * alone, so nothing is carried from one frame to the next. `drawIce` and `drawPenguin` read the
 * same times HIT and DIVE, which keeps the turning floe in step with the landing and the dive.
 * Within `draw` the calls run from back to front, and the clear water has to come after the ice
 * that it tints.
 */
import { at } from '../../../content-server/plugins/kit/shapes';
import { easeIn, easeOut, mix, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { FACE } from './clay/cast';
import { drawColon, drawFloe, drawNumeral, TALL } from './penguinIceSlide/ice';
import { drawSliding, drawStanding, type Mood } from './penguinIceSlide/penguin';
import { drawBubbles, drawDepth, drawFish, drawSplash, drawWater, SURFACE } from './penguinIceSlide/sea';
import type { StoryClock } from './StoryClock';

type Ctx = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

const LENGTH = 12;
/** Of the penguin. */
const SIZE = 0.92;
/**
 * The y of a standing penguin is 288 - 150 - 20 = 118, for both the first and the last numeral.
 */
const ONE: Point = [70, SURFACE - TALL - 20];
const LAST: Point = [394, ONE[1]];
const HIT = 3.86;
const DIVE = 9.55;
const LEAP = 11.2;

/** Half turns of the last floe, which has a numeral on either side. */
const turnAt = (second: number): number =>
  smoothstep(progress(second, HIT - 0.05, HIT + 0.17)) + smoothstep(progress(second, DIVE, DIVE + 0.34));

/** Only the last floe swims free. */
const bobAt = (second: number): number => 1.6 * Math.sin((second * Math.PI) / 2);

function drawIce(ctx: Ctx, second: number): void {
  for (const [x, digit, width] of [
    [62, 1, 36],
    [150, 0, 50],
    [292, 0, 50],
  ] as const)
    at(ctx, x, SURFACE - 4, () => {
      drawFloe(ctx, width, true);
      drawNumeral(ctx, digit);
    });
  at(ctx, 221, SURFACE - 4, () => drawColon(ctx));
  const turn = turnAt(second);
  // A damped swing that is zero until HIT. About 0.11 seconds later the sine peaks and the floe
  // lies roughly 0.71 * 9 = 6.4 lower; by the end of the loop the swing has died away, so second 0
  // joins on without a jump.
  const sway = Math.exp(-3 * Math.max(0, second - HIT)) * Math.sin((second - HIT) * 14) * (second > HIT ? 9 : 0);
  at(ctx, LAST[0], SURFACE - 4 + bobAt(second) + sway, () => {
    // `turn` goes from 0 to 1 around HIT and on to 2 after DIVE, so the cosine runs 1, -1, 1. The
    // second half turn brings the 8 back before the loop starts again.
    const tilt = Math.cos(turn * Math.PI);
    const [below, above] = tilt > 0 ? [9, 8] : [8, 9];
    // The negative height hangs this numeral upside down under the floe. It is drawn before the
    // floe and the upright one after, so the snow covers one foot and not the other.
    at(ctx, 0, 0, () => drawNumeral(ctx, below), 0, 1, -Math.abs(tilt));
    drawFloe(ctx, 50, false);
    at(ctx, 0, 0, () => drawNumeral(ctx, above), 0, 1, Math.abs(tilt));
  });
}

/**
 * A straight line with a parabola on top: at share 0.5 the term is 4 * height * 0.25, so `height`
 * is the full rise over the middle of the line.
 */
const arc = (from: Point, to: Point, share: number, height: number): Point => [
  mix(from[0], to[0], share),
  mix(from[1], to[1], share) - 4 * height * share * (1 - share),
];

/** Stands still, but never quite. */
function idle(second: number, mood: Partial<Mood> = {}): Mood {
  return {
    flap: 0.08 + 0.05 * Math.sin(second * Math.PI),
    look: 0,
    eyes: second % 3 > 2.86 ? 'shut' : 'open',
    ...mood,
  };
}

function drawPenguin(ctx: Ctx, second: number): void {
  // An x below 200 means the first numeral, which is fixed. Further right he stands on the last
  // floe and has to bob with it.
  const stand = ([x, y]: Point, mood: Mood, squash = 0, lean = 0) =>
    at(
      ctx,
      x,
      y + (x < 200 ? 0 : bobAt(second)),
      () => drawStanding(ctx, mood),
      lean,
      SIZE * (1 + squash),
      SIZE * (1 - squash),
    );
  const slide = ([x, y]: Point, turn: number, way: 1 | -1 = 1, flap = 0) =>
    at(ctx, x, y, () => drawSliding(ctx, flap), turn, SIZE * way, SIZE);

  // Each phase starts near the place where the one before it ends, so a changed time or point has
  // to be changed in its neighbour too.
  if (second < 2) {
    const look =
      second < 0.5 ? 0 : smoothstep(progress(second, 0.5, 0.7)) * -1 + smoothstep(progress(second, 1.3, 1.5));
    // The look is rounded to tenths because the beak is cast under a key with one decimal; a finer
    // value would give different beaks the same key.
    stand(ONE, idle(second, { look: Math.round(look * 10) / 10 }), 0.012 * Math.sin(second * Math.PI));
  } else if (second < 2.85) {
    // It is time!
    const hop = Math.sin(Math.PI * progress(second, 2, 2.3));
    const crouch = smoothstep(progress(second, 2.5, 2.85));
    stand(
      [ONE[0], ONE[1] - 16 * hop],
      { flap: 0.3 + 0.5 * hop + 0.2 * crouch, look: 1, eyes: 'open' },
      0.14 * crouch,
      0.1 * crouch,
    );
  } else if (second < 3.68) {
    const fall = easeOut(progress(second, 2.85, 3.02));
    const way = easeIn(progress(second, 2.9, 3.68));
    // Three bumps on the way, each 5 high. The sine is back at zero when `way` is 1, so the leap
    // below can start from exactly y - 20.
    const bump = Math.abs(Math.sin(way * Math.PI * 3)) * 5;
    slide(
      [mix(82, 312, way), ONE[1] - 20 - bump],
      mix(-0.7, 0, fall) + 0.06 * Math.sin(way * 14),
      1,
      Math.sin(second * 30),
    );
  } else if (second < HIT) {
    const share = progress(second, 3.68, HIT);
    slide(arc([312, ONE[1] - 20], [LAST[0] - 8, ONE[1] - 12], share, 26), mix(-0.3, 0.5, share), 1, 1);
  } else if (second < 4.95) {
    const share = progress(second, HIT, 4.95);
    const [x, y] = arc([LAST[0] - 8, ONE[1] - 12], [LAST[0], LAST[1] - 0], share, 6);
    // The somersault turns from 0.5 to a full 2π, which looks like angle 0, so he can change to
    // the standing figure at 4.7 and sink the last 10 units.
    const spin = smoothstep(progress(second, HIT, 4.7));
    if (spin < 1) slide([x, y - 30 * Math.sin(Math.PI * share) - 8], 0.5 + spin * (2 * Math.PI - 0.5), 1, 1);
    else stand([x, y - 10 * (1 - progress(second, 4.7, 4.95))], idle(second, { flap: 0.9, eyes: 'glad' }));
  } else if (second < 9.1) {
    const joy = 1 - smoothstep(progress(second, 6.6, 7.2));
    const hop = joy * Math.abs(Math.sin((second - 4.95) * 2 * Math.PI));
    const land = Math.max(0, 0.16 * (1 - progress(second, 4.95, 5.15)));
    const look = smoothstep(progress(second, 7.6, 7.8)) * -0.8 + smoothstep(progress(second, 8.6, 8.8)) * 0.8;
    stand(
      [LAST[0], LAST[1] - 9 * hop],
      idle(second, {
        flap: 0.1 + joy * (0.55 + 0.25 * Math.sin(second * 8 * Math.PI)),
        look: Math.round(look * 10) / 10,
        ...(joy > 0.5 ? { eyes: 'glad' } : {}),
      }),
      land,
    );
  } else if (second < DIVE) {
    const crouch = smoothstep(progress(second, 9.1, 9.5));
    stand(LAST, { flap: crouch * 0.5, look: 0, eyes: 'open' }, 0.15 * crouch);
  } else if (second < 10) {
    // The dive ends at (340, 318), which is also what `swimAt(10)` returns.
    const share = progress(second, DIVE, 10);
    slide(arc([LAST[0], LAST[1] - 40], [340, SURFACE + 30], share, 10 + 20), mix(0.9, -1.3, share), -1, 1);
  } else if (second < LEAP) {
    const [x, y] = swimAt(second);
    const [nextX, nextY] = swimAt(second + 0.03);
    // The heading comes from a point 0.03 seconds ahead. The figure faces right and is mirrored
    // here, so the difference is taken backwards: swimming level to the left gives angle 0.
    slide([x, y], Math.atan2(y - nextY, x - nextX), -1, Math.sin(second * 24));
  } else {
    const share = progress(second, LEAP, 11.75);
    // He lands at 11.75, and squash and flapping have worn off by second 12, where the pose equals
    // that of second 0.
    const land = share === 1 ? 0.14 * (1 - progress(second, 11.75, 11.95)) : 0;
    if (share < 0.72) slide(arc([56, SURFACE + 20], [ONE[0], ONE[1] - 10], share, 46), mix(1.5, 0.6, share), -1, 1);
    else
      stand(
        arc([56, SURFACE + 20], [ONE[0], ONE[1]], share, 46),
        idle(second, { flap: 0.08 + 0.7 * (1 - progress(second, 11.75, 12)) }),
        land,
      );
  }
}

function swimAt(second: number): Point {
  // The share has to stay within 0 and 1, although the caller asks for moments just past LEAP: a
  // negative sine to the power 0.8 would be NaN. Halfway he is deepest, at 288 + 30 + 100 = 418.
  const share = progress(second, 10, LEAP);
  return [mix(340, 56, smoothstep(share)), SURFACE + 30 + 100 * Math.sin(Math.PI * share) ** 0.8];
}

const clock: StoryClock = {
  id: 'penguinIceSlideDigitalClock',
  size: 600,
  length: LENGTH,
  draw(context, second) {
    context.scale(1000 / FACE, 1000 / FACE);
    drawDepth(context, second);
    drawIce(context, second);
    // Fourteen bubbles are left behind on his path from second 10 to 11.17, just before he leaps.
    // Their ages are worked out afresh for each frame, and the filter below keeps those under a
    // second old.
    const trail = Array.from({ length: 14 }, (_, index) => {
      const born = 10 + index * 0.09;
      return [...swimAt(born), second - born] as const;
    });
    drawWater(context, second);
    drawFish(context, second);
    drawBubbles(
      context,
      trail.filter(([, , age]) => age > 0 && age < 1),
    );
    drawPenguin(context, second);
    drawSplash(context, LAST[0], second - HIT, 1);
    drawSplash(context, 350, second - 9.93, 0.7);
    drawSplash(context, 58, second - LEAP, 0.6);
  },
};

export default clock;
