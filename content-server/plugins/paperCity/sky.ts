/*
 * Paints the sky as a pleated fan and the moon with its glow. `skyAt` mixes the colours of an
 * hour, and `fan` spreads them from the foot to the edge. The moon depends on two separate values:
 * `moonPlace` gives its place from the minutes, `moonAge` its phase from the date, which
 * `moonGlow` and `moon` turn into light and shape around zero.
 */
import { clear, mix } from '../kit/colour';
import { fill, line, outward, paper } from '../kit/materials';
import { disc, polygon } from '../kit/shapes';
import { grain } from './sheet';

type Ctx = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

const PLEATS = 26;
const FOOT: Point = [240, 372];

/** Colours of the sky at the hours they belong to: over the city, halfway up, at the upper edge. */
const SKIES: readonly (readonly [hour: number, glow: string, middle: string, top: string])[] = [
  [0, '#c4688f', '#4b3c9c', '#1c2566'],
  [4, '#7f78c8', '#35489c', '#17275f'],
  [6, '#ffb08a', '#a8609f', '#2b3a86'],
  [9, '#ff9d86', '#7450ab', '#22307c'],
  [15, '#f4a27c', '#5a55b4', '#203a86'],
  [18, '#ff8e5c', '#b04b8a', '#33256f'],
  [21, '#e87a78', '#6541a0', '#1f2468'],
  [24, '#c4688f', '#4b3c9c', '#1c2566'],
];

/**
 * Finds the first entry later than the hour and mixes it with the one before. Hour 7 lies between
 * 6 and 9 and takes a third of the later colours. The entry for 24 repeats that for 0, so that the
 * evening runs into midnight without a jump.
 */
export function skyAt(hour: number): readonly [glow: string, middle: string, top: string] {
  const next = Math.max(
    1,
    SKIES.findIndex(([from]) => from > hour),
  );
  const [before, after] = [SKIES[next - 1], SKIES[next]];
  if (!before || !after) throw new Error(`No sky for hour ${hour}`);
  const share = (hour - before[0]) / (after[0] - before[0]);
  return [mix(before[1], after[1], share), mix(before[2], after[2], share), mix(before[3], after[3], share)];
}

/**
 * The angles run from 1.09 to 1.91 half turns, which is above the city as y grows downwards. Even
 * points lie a little further in, and that makes the zigzag of the pleats.
 */
const edgeOf = (index: number): Point => {
  const angle = Math.PI * (1.09 + (index / PLEATS) * 0.82);
  const far = index % 2 ? 1 : 0.976;
  return [240 + Math.cos(angle) * 218 * far, 356 + Math.sin(angle) * 340 * far];
};

/** The sky: one sheet in pleats, opened like a fan. */
export function fan(ctx: Ctx, hour: number): void {
  const [glow, middle, top] = skyAt(hour);
  const edges = Array.from({ length: PLEATS + 1 }, (_, index) => edgeOf(index));
  paper(ctx, polygon(FOOT, ...edges), top, 8);
  for (let index = 0; index < PLEATS; index += 1) {
    const shade = index % 2 ? '#0c0f44' : '#a9b4ff';
    const strength = index % 2 ? 0.24 : 0.13;
    const colours = ctx.createRadialGradient(240, 372, 150, 240, 372, 356);
    colours.addColorStop(0, mix(glow, shade, strength * 0.7));
    colours.addColorStop(0.42, mix(middle, shade, strength));
    colours.addColorStop(1, mix(top, shade, strength));
    fill(ctx, polygon(FOOT, edges[index] ?? FOOT, edges[index + 1] ?? FOOT), colours);
  }
  for (const [index, edge] of edges.entries())
    line(ctx, polygon(FOOT, edge), index % 2 ? 'rgba(214,220,255,.3)' : 'rgba(8,6,46,.4)', 0.7);
  // Stars are pricked through the paper.
  for (let star = 0; star < 34; star += 1) {
    // Steps by a fraction and keeps the remainder, which scatters the stars but puts them in the
    // same holes in each new picture.
    const angle = Math.PI * (1.08 + ((star * 0.618) % 1) * 0.84);
    const far = 0.68 + ((star * 0.377) % 1) * 0.27;
    const place: Point = [240 + Math.cos(angle) * 222 * far, 356 + Math.sin(angle) * 340 * far];
    fill(ctx, disc(...place, star % 5 ? 1 : 1.7), star % 3 ? '#fff3cf' : '#d9e2ff');
  }
  grain(ctx, 0.8);
}

/** Where the moon hangs: it needs an hour from roof to roof. */
export function moonPlace(minutes: number): Point {
  // Minute 30 is the top of the arc, at (240, 64); minutes 0 and 60 are its ends to the left and
  // right.
  const angle = Math.PI * (1.13 + (minutes / 60) * 0.74);
  return [240 + Math.cos(angle) * 166, 246 + Math.sin(angle) * 182];
}

const MONTH = 29.530588853;
/** A new moon, in days since 1970. */
const NEW_MOON = 10962.7597;

/** How old tonight's moon is: 0 new, 0.5 full. */
export const moonAge = (time: number): number => ((((time / 86_400_000 - NEW_MOON) / MONTH) % 1) + 1) % 1;

export function moonGlow(ctx: Ctx, age: number): void {
  const strength = 0.25 + 0.5 * Math.sin(age * Math.PI);
  fill(ctx, disc(0, 0, 78), outward(ctx, 0, 0, 78, clear('#ffe9b4', strength), clear('#ffe9b4', 0)));
}

/** The moon on the point (0, 0): a dark disc, and on it tonight's bright part. */
export function moon(ctx: Ctx, age: number): void {
  paper(ctx, disc(0, 0, 31), '#5d62a8', 6);
  const lit = new Path2D();
  const waxes = age < 0.5;
  const bulge = Math.cos(age * Math.PI * 2) * 30;
  // The outer rim from top to bottom: on the right while the moon waxes, on the left while it
  // wanes.
  lit.arc(0, 0, 30, -Math.PI / 2, Math.PI / 2, !waxes);
  // The way back up is the border of the shadow. At age 0 it runs along the rim itself and nothing
  // is lit, at 0.25 it is a straight line, and at 0.5 it takes the other side, which closes the
  // full disc.
  lit.ellipse(0, 0, Math.abs(bulge), 30, 0, Math.PI / 2, -Math.PI / 2, waxes === bulge > 0);
  paper(ctx, lit, '#ffedb9', 2.5);
  ctx.save();
  // Keeps the spots on the bright part; on the dark disc they would shine.
  ctx.clip(lit);
  for (const [x, y, size] of [
    [-9, -8, 6.5],
    [8, 6, 8],
    [-12, 11, 4],
    [13, -13, 3.6],
  ] as const)
    paper(ctx, disc(x, y, size), '#f3d58f', 0.8);
  ctx.restore();
  grain(ctx, 0.5);
}
