/*
 * Draws a neon bowl of noodles with chopsticks, a numeral that drops into the soup when the minute
 * changes, and a whim of 4.4 seconds. In the whim `eat` lets `luck` choose between fishing for
 * noodles and drumming on the bowl; both ways yield one angle, by which the sticks are turned
 * about `HAND`. The resting sticks are a tube with the `whim` mark, because the whim draws its own
 * pair. `sticks` and `clink` have their own zero, the other paths use the sign's coordinates.
 */
import { between, swell } from '../kit/act';
import { line, paper } from '../kit/materials';
import { at, box, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { bent, piece, pinch, type Sign, type Tube, turnAbout } from './sign';

const WOOD = '#ff9d6b';
const STRAND = '#ffc04a';

/** Both sticks, around the hand that nobody sees. */
const sticks: Tube = { path: 'M-164 52L-10 -12M-136 56L10 12', colour: WOOD, width: 6 };
const clink: Tube = { path: 'M0 -8V-27M-16 -3L-29 -15M16 -3L29 -15', colour: '#ffe45c', width: 4 };

/**
 * The resting sticks in `tubes` are the path of `sticks` moved by this point: -164 52 becomes 250
 * 290. Shift one without the other, or without the pivot in their `act`, and the sticks jump when
 * the whim starts.
 */
const HAND = [414, 238] as const;
/** Where the tips of the sticks are when they lie in the bowl, as they turn about the hand. */
const TIP = [-150, 54] as const;

/**
 * Turns `TIP` by the same angle that `eat` gives the sticks, so the noodles stay on them. A lift
 * of 0 gives (264, 292), a lift of 0.38 about (255, 233).
 */
const tipAt = (lift: number): readonly [x: number, y: number] => [
  HAND[0] + TIP[0] * Math.cos(lift) - TIP[1] * Math.sin(lift),
  HAND[1] + TIP[0] * Math.sin(lift) + TIP[1] * Math.cos(lift),
];

/** The noodles are lifted out, higher than is wise, and slip back into the soup. */
function fishNoodles({ ctx }: Stage, second: number, [x, y]: readonly [number, number]): void {
  const slip = Math.max(0, second - 2.9) / 0.35;
  if (second > 0.5 && slip < 1) {
    const strands = new Path2D();
    for (const [index, foot] of [-30, -12, 8, 24].entries()) {
      const sway = Math.sin(second * 7 + index) * 7;
      // Squared, so that the strands gather speed. They start 4 below the tip and reach 296 when
      // `slip` is 1, at second 3.25, just where their lower ends are.
      const top = y + 4 + (292 - y) * slip ** 2;
      strands.moveTo(x + foot * 0.3, top);
      strands.bezierCurveTo(x + foot * 0.5 + sway, top + 18, x + foot - sway, 276, x + foot, 294);
    }
    bent(ctx, strands, STRAND, 5);
  }
  const age = second - 3.2;
  if (age <= 0 || age > 0.7) return;
  const drops = new Path2D();
  for (const side of [-2, -1, 0, 1, 2]) {
    // Thrown up, then pulled down: the middle drop climbs about 24 before it turns, the outer ones
    // about 9.
    const [dropX, dropY] = [x + side * (10 + age * 40), 290 - (150 - Math.abs(side) * 30) * age + 230 * age * age];
    drops.moveTo(dropX, dropY);
    drops.lineTo(dropX, dropY + 5);
  }
  bent(ctx, drops, STRAND, 5, 1 - age / 0.7);
}

/** When it drums on the bowl: now would be the right time. */
const TAPS = [0.5, 0.8, 1.1, 1.9, 2.2, 2.5, 2.65] as const;

function drum(stage: Stage, second: number): number {
  // Before the first tap -1 makes `age` at least 1, so no clink shows.
  const last = TAPS.findLast((tap) => tap <= second) ?? -1;
  const age = second - last;
  if (age < 0.16) at(stage.ctx, 258, 284, () => piece(stage, 'clink', 42, clink, 1 - age / 0.2));
  const next = TAPS.find((tap) => tap > second) ?? 9;
  // The smallest of the three wins: the sticks rise after a tap, wait at 0.2 at most, and come
  // down faster to touch at the next one. At 0.9 that is 0.15, at 1.05 it is 0.12.
  return Math.min(0.2, age * 1.5, (next - second) * 2.4) * (1 - between(second, 2.9, 3.3));
}

/** Somebody is hungry. */
function eat(stage: Stage, second: number, luck: number): void {
  const isFishing = luck < 0.6;
  // Two pulls add up to 0.38, and the last term takes just as much away, so the sticks lie in the
  // bowl again before the whim ends.
  const lift = between(second, 0.5, 1.2) * 0.24 + between(second, 1.5, 2.2) * 0.14 - between(second, 3.4, 4.3) * 0.38;
  // Empty sticks snap once more.
  const reach = isFishing ? lift + swell(second, 3.2, 3.45) * 0.08 : drum(stage, second);
  if (isFishing) fishNoodles(stage, second, tipAt(reach));
  at(stage.ctx, ...HAND, () => piece(stage, 'sticks', 176, sticks), reach);
}

export const noodles: Sign = {
  board: shape(
    'M60 92H420C440 92 452 104 452 122V348C452 420 360 462 240 462C120 462 28 420 28 348V122C28 104 40 92 60 92Z',
  ),
  boardColour: '#2a0f14',
  rim: '#7a2626',
  behind(ctx) {
    line(ctx, shape('M130 96V14M350 96V14'), '#3c3440', 8);
    paper(ctx, box(104, 6, 272, 14, 6), '#3c3440', 4);
  },
  whim: { seed: 6117, seconds: 4.4, play: eat },
  digits: { x: 240, y: 124, size: 0.86, colour: '#ffe45c' },
  // The old numeral is dropped into the soup; the new one comes up with the steam.
  change(ctx, beat, { old, fresh }) {
    const fall = Math.min(1, Math.max(0, beat / 0.6)) ** 2;
    const rise = between(beat, 0.6, 1.3);
    // One numeral at a time: the old one until `fall` is full at beat 0.6, from then on the fresh
    // one. At beat 0.3 the old one is 47.5 down and at 0.9 of its size.
    if (fall < 1) at(ctx, -fall * 12, fall * 190, () => old(1 - fall * 0.4), fall * 1.4, 1 - fall * 0.4);
    else at(ctx, Math.sin(rise * 9) * 8 * (1 - rise), 150 * (1 - rise), () => fresh(rise), 0, 0.5 + rise * 0.5);
  },
  tubes: [
    { path: 'M92 296H388C388 372 330 418 240 418C150 418 92 372 92 296Z', colour: '#ff4a2f', width: 9 },
    { path: 'M180 418L172 438H308L300 418', colour: '#ff4a2f', width: 6 },
    {
      path: 'M116 326C140 342 160 318 184 334C208 350 228 324 252 338C278 352 300 326 324 338C340 346 352 336 364 328',
      colour: STRAND,
      width: 6,
    },
    {
      path: 'M134 352C160 368 182 346 206 360C232 374 254 350 280 362C302 372 322 358 342 356',
      colour: STRAND,
      width: 6,
    },
    {
      path: 'M250 290L404 226M278 294L424 250',
      colour: WOOD,
      width: 6,
      whim: true,
      act: (ctx, beat) => turnAbout(ctx, 414, 238, pinch(beat) * 0.5 - swell(beat, 0.6, 1.6) * 0.12),
    },
    { path: 'M148 276C138 262 158 252 148 238', colour: '#9fe8ff', width: 5, beat: [0, 3] },
    { path: 'M186 276C176 262 196 252 186 238', colour: '#9fe8ff', width: 5, beat: [1, 3] },
    { path: 'M224 276C214 262 234 252 224 238', colour: '#9fe8ff', width: 5, beat: [2, 3] },
  ],
};
