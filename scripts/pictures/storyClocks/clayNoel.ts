/*
 * Plays a twelve-second loop in which a clay Santa eats the last numeral of the clock and a new
 * one takes its place. Everything follows from the second alone: `handAt` gives the place of the
 * moving hand, and `draw` works out face, breath and numerals from the same time marks, painting
 * from back to front. Those marks must stay in step, because the hand has to cover the numeral
 * when it changes back.
 */
import { at } from '../../../content-server/plugins/kit/shapes';
import { backOut, easeIn, mix, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { FACE } from './clay/cast';
import { drawBeard, drawColon, drawFace, drawHat, drawMitten, drawSweet, MIDDLE } from './clayNoel/santa';
import type { StoryClock } from './StoryClock';

type Point = readonly [x: number, y: number];

const LAST: Point = [MIDDLE[0] + 142, MIDDLE[1]];
/** Where the hands lie on the beard, smaller than when they come closer. */
const REST: Point = [434, 430];
const SMALL = 0.56;
const MOUTH: Point = [250, 226];

const TAKEN = 3.5;
const EATEN = 4.15;
/**
 * Halfway, at 10.7, the 9 turns back into the 8 under the hand, so the loop ends as it began.
 */
const HIDDEN = { from: 10.4, to: 11 } as const;

const between = (from: Point, to: Point, share: number): Point => [
  mix(from[0], to[0], share),
  mix(from[1], to[1], share),
];

/** The hand takes a sweet, and much later covers its place for a while. */
function handAt(second: number): Point {
  // Reaches the numeral from 2.7 to 3.5, is at the mouth by 4, waits there until 4.15 and is back
  // at rest by 4.8.
  if (second < TAKEN) return between(REST, LAST, smoothstep(progress(second, 2.7, TAKEN)));
  if (second < EATEN) return between(LAST, [MOUTH[0] + 40, MOUTH[1] + 20], smoothstep(progress(second, TAKEN, 4)));
  if (second < 9) return between([MOUTH[0] + 40, MOUTH[1] + 20], REST, smoothstep(progress(second, EATEN, 4.8)));
  const rub = second > HIDDEN.from && second < HIDDEN.to ? 7 * Math.sin((second - HIDDEN.from) * 20) : 0;
  // The difference of two steps goes there and back: it rises to 1 by 10.4, holds until 11 and
  // falls to 0 by 11.7.
  const [x, y] = between(
    REST,
    LAST,
    smoothstep(progress(second, 9.7, HIDDEN.from)) - smoothstep(progress(second, HIDDEN.to, 11.7)),
  );
  return [x + rub, y];
}

function draw(ctx: CanvasRenderingContext2D, second: number): void {
  const isChewing = second >= EATEN && second < 6.6;
  // The cheeks puff once every 0.4 seconds.
  const puff = isChewing ? Math.abs(Math.sin((second - EATEN) * 2.5 * Math.PI)) : 0;
  const sees = smoothstep(progress(second, 2, 2.2)) - smoothstep(progress(second, 4, 4.2));
  const pats = smoothstep(progress(second, 9.7, 9.9)) - smoothstep(progress(second, 11.3, 11.5));
  const isShut =
    (second > 4.2 && second < 6.4) ||
    (second > 1.2 && second < 1.36) ||
    (second > 8 && second < 8.16) ||
    (pats > 0.9 && second > 10.3);
  // One breath takes 4 seconds, so three fill the loop and it closes without a jump.
  const breath = Math.sin((second * Math.PI) / 2);

  // Moves to (240, 460) and back, so the beard swells around its lower end.
  at(ctx, 240, 460, () => at(ctx, -240, -460, () => drawBeard(ctx)), 0, 1 + 0.006 * breath, 1 - 0.008 * breath);
  for (const [x, digit] of [
    [-158, 1],
    [-84, 0],
    [48, 0],
  ] as const)
    at(ctx, MIDDLE[0] + x, MIDDLE[1], () => drawSweet(ctx, digit));
  at(ctx, MIDDLE[0] - 18, MIDDLE[1], () => drawColon(ctx));

  // From 3.5 on the hand carries the 8 while this place belongs to the 9, which stays unseen until
  // it grows from 3.75 to 4.
  const isNine = second >= TAKEN && second < (HIDDEN.from + HIDDEN.to) / 2;
  // There are more where that one came from.
  const grown = second < TAKEN || !isNine ? 1 : backOut(progress(second, 3.75, 4), 2);
  if (grown > 0.02) at(ctx, ...LAST, () => drawSweet(ctx, isNine ? 9 : 8), 0, grown, grown);

  drawFace(ctx, [sees * 0.9 + pats * 0.6, sees + pats * 0.8], isShut ? 'shut' : 'open', puff);
  drawHat(ctx, breath + (isChewing ? puff * 1.4 : 0) + sees);

  const hand = handAt(second);
  if (second >= TAKEN && second < EATEN + 0.1) {
    const gone = 1 - easeIn(progress(second, 3.9, EATEN + 0.1));
    if (gone > 0.05) at(ctx, hand[0] - 18, hand[1] - 16, () => drawSweet(ctx, 8), -0.3, 0.8 * gone, 0.8 * gone);
  }
  // Over the first 80 units from rest the hand grows from 0.56 to full size. The last numeral is
  // about 94 away, so it is covered at full size.
  const near = smoothstep(progress(Math.hypot(hand[0] - REST[0], hand[1] - REST[1]), 0, 80));
  const size = mix(SMALL, 1, near);
  at(ctx, ...hand, () => drawMitten(ctx), mix(-0.5, -0.15, near), size, size);
  // The negative width mirrors the mitten for the other hand, which rests at x 46.
  at(ctx, FACE - REST[0], REST[1] + breath, () => drawMitten(ctx), 0.5, -SMALL, SMALL);
}

const clock: StoryClock = {
  id: 'clayNoelDigitalClock',
  size: 360,
  length: 12,
  // The inner call reaches the function `draw` above, not this method. Time is cut to fifteenths,
  // so a pose lasts two frames at 30 a second; the 0.001 keeps a rounding error from falling back
  // a pose.
  draw(context, second) {
    context.translate(25, 25);
    context.scale(950 / FACE, 950 / FACE);
    // Stop motion: somebody moved everything by hand, fifteen times a second.
    draw(context, Math.floor(second * 15 + 0.001) / 15);
  },
};

export default clock;
