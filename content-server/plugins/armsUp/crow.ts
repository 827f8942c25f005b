/*
 * Lets a hat rise now and then to show a nest of chicks, while a crow on its brim watches. Hat,
 * nest and crow each work out the same seconds from the moment, so they agree without sharing any
 * state. The crow adds the lift of the hat to her own height and so rides on it. Her flight around
 * the hat follows the beat of the full minute instead, and can coincide with a look into the nest.
 */
import { beatOf, between, during, swell } from '../kit/act';
import { fill, line, paper } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type Moment, swing } from '../kit/time';
import type { Ctx, Lift } from './performer';

/** Now and then her children, for whom she wanted the hat, lift it all together. */
const LOOK = 6;
/** Seconds from its start: something stirs, the hat rises, is up, and sinks again. */
const [STIRS, RISES, OPEN, SHUTS] = [0.9, 1.3, 1.8, 4.6];
/** How high it goes. */
const HIGH = 52;

const CHICKS = [
  [204, 98, 0],
  [277, 98, 0.7],
  [241, 90, 1.3],
] as const;

/**
 * Zero means that no look is going on, and hatAt relies on it.
 */
const lookAt = (now: Moment): number => sinceOf(now, 170, LOOK);

/**
 * 0 is shut and 1 is open: up between 1.3 and 1.8, down between 4.6 and 4.95.
 */
const openAt = (since: number): number => between(since, RISES, OPEN) - between(since, SHUTS, SHUTS + 0.35);

/** First the hat moves by itself. */
export function hatAt(now: Moment): Lift | null {
  const since = lookAt(now);
  if (since === 0) return null;
  const open = openAt(since);
  // Two nudges before the hat opens, the second one stronger at about 9 units, and a small bounce
  // once it has shut.
  const stirs =
    swell(since, 0.1, 0.35) + swell(since, 0.45, STIRS) * 1.3 + swell(since, SHUTS + 0.35, SHUTS + 0.6) * 0.8;
  return { y: -open * HIGH - stirs * 7, turn: Math.sin(since * 6) * 0.05 * open };
}

function drawNest(ctx: Ctx): void {
  const straw = new Path2D();
  for (let blade = 0; blade < 12; blade += 1) {
    // The remainders scatter the blades but give the same straw each time; random numbers would
    // change it with each drawing. Tips lean up to 7 to either side.
    const x = 186 + blade * 9.8;
    straw.moveTo(x, 122);
    straw.lineTo(x + ((blade * 7) % 15) - 7, 106 + ((blade * 5) % 7));
  }
  line(ctx, straw, '#b57a14', 6);
  // Narrower than the stroke before it, which leaves a dark edge of 1 on both sides.
  line(ctx, straw, '#f0b936', 4);
  paper(ctx, shape('M182 113C204 122 276 122 298 113C292 132 274 137 240 137C206 137 188 132 182 113Z'), '#dca02c', 4);
  line(ctx, shape('M194 122L226 130M212 121L250 133M248 122L286 123M234 133L274 128'), '#a86f16', 2.4);
}

function drawChick(ctx: Ctx, isHungry: boolean): void {
  line(ctx, shape('M-5 -19L-9 -30M1 -21L2 -33M7 -19L13 -27'), '#6f6b8e', 3.4);
  paper(ctx, disc(0, 0, 20, 22), '#6f6b8e', 3);
  if (isHungry) {
    fill(ctx, polygon([-15, -6], [0, -30], [15, -6], [0, 8]), '#f7b32e');
    fill(ctx, polygon([-9, -7], [0, -21], [9, -7], [0, 2]), '#d8433b');
  } else fill(ctx, polygon([-9, -3], [9, -3], [0, 9]), '#f7b32e');
  fill(ctx, together(disc(-12, 1, 5), disc(12, 1, 5)), '#ffffff');
  fill(ctx, together(disc(-12, 0, 2.6), disc(12, 0, 2.6)), '#1d1b2a');
}

/** On the bare head. */
export function nest(stage: Stage, now: Moment): void {
  const { ctx } = stage;
  const since = lookAt(now);
  const up = openAt(since);
  for (const [x, y, phase] of CHICKS) {
    const cry = Math.sin(since * 9 + phase * 5);
    // The beak stays shut until the hat is open, and the phase lets the chicks begin one after
    // another. After that it gapes for a bit more than half of each cry.
    const isHungry = since > OPEN + phase * 0.3 && cry > -0.4;
    // The name carries the state of the beak, so the two pictures are kept apart.
    const chick = () => stage.part(`chick${isHungry}`, '', 34, (still) => drawChick(still, isHungry));
    at(ctx, x, y + (1 - up) * 8 - Math.max(0, cry) * 5 * up, chick, 0, 0.6 + up * 0.4);
  }
  const straw = (still: Ctx) => {
    // drawNest works in the coordinates of the dial; this brings its middle to the origin, as a
    // part needs it.
    still.translate(-240, -122);
    drawNest(still);
  };
  // After the chicks, to hide their lower halves. With the hat open it lies exactly where drawNest
  // has it, at 122.
  at(ctx, 240, 110 + up * 12, () => stage.part('nest', '', 66, straw));
}

/** She hops on the brim, and at the full minute flies a round above the hat. */
export function crow(stage: Stage, now: Moment): void {
  const { ctx } = stage;
  const beat = beatOf(now);
  const since = lookAt(now);
  const open = openAt(since);
  const way = between(beat, 0, 2.3);
  const isFlying = way > 0 && way < 1;
  // One whole turn back to the same place. She rests near 306, 104 and is near 171, 40 halfway
  // round, if the hat is down.
  const angle = 0.45 - way * Math.PI * 2;
  const wide = 1 + 0.5 * Math.sin(way * Math.PI);
  const stands = during(since, 0, LOOK, 0.4);
  const hop = isFlying ? 0 : Math.max(0, swing(now, beat < 0 ? 0.5 : 2)) * 7 * (1 - stands);
  const x = 252 + Math.cos(angle) * 60 * wide;
  const y = 78 + Math.sin(angle) * 60 - hop - swell(way, 0, 1) * 12 + (hatAt(now)?.y ?? 0);
  // She goes up with it, and bends down to them.
  const looksDown = open > 0.5;
  // The angle decreases, so she heads left while its sine is negative. Looking down also turns her
  // left, towards the nest.
  const isLeftward = (isFlying && Math.sin(angle) < 0) || looksDown;
  const paint = () => {
    stage.part('crow', '', 65, drawBird);
    // Wings are out in flight and while the hat is moving, but not once it stands open.
    const isBalancing = open > 0 && open < 1;
    if (!isFlying && !isBalancing) return;
    const wing = () => stage.part('wing', '', 50, drawWing);
    // Squeezing the height by a cosine, through zero to negative, makes the wing beat up and down.
    at(ctx, -2, -8, wing, 0, 1, Math.cos(now.time * 22));
  };
  const nod = looksDown ? 0.35 + Math.max(0, Math.sin(since * 7)) * 0.3 : 0;
  at(ctx, x, y, paint, -nod, isLeftward ? -1 : 1, 1);
}

function drawBird(ctx: Ctx): void {
  paper(
    ctx,
    shape('M-26 6C-26 -18 -4 -22 6 -22C8 -36 28 -38 32 -24L46 -18L32 -14C32 6 16 18 -2 18L-38 22Z'),
    '#2b2a3a',
    5,
  );
  fill(ctx, polygon([31, -24], [48, -18], [31, -14]), '#f2a92e');
  fill(ctx, disc(22, -24, 3.4), '#ffffff');
  line(ctx, shape('M0 18V27M9 16V27'), '#f2a92e', 3);
}

function drawWing(ctx: Ctx): void {
  paper(ctx, shape('M12 0C10 -20 -8 -40 -30 -44L-24 -32L-34 -30L-24 -20L-32 -14L-18 0Z'), '#45435c', 3);
}
