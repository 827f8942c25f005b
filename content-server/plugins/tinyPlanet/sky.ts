import { chance } from '../kit/chance';
import { clear, darker, lighter, mix } from '../kit/colour';
import { daylightAt } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { fill, line, outward } from '../kit/materials';
import { disc, shape, together } from '../kit/shapes';
import { around, CENTRE, GROUND, ORBIT } from './orbit';

type Ctx = CanvasRenderingContext2D;

const EDGE = 222;
/** How high the sun and the moon stand. */
export const SUN = 140;
const NIGHT = '#18205a';

/** 1 when the sun touches the horizon, an hour and a half away from that 0. */
export const lowSun = (hour: number): number =>
  Math.max(0, 1 - Math.min(Math.abs(hour - 6.6), Math.abs(hour - 18.8)) / 1.5);

/** The air of an hour: at the ground, in the middle and high up. */
function airAt(hour: number, day: string): readonly [string, string, string] {
  const { sky, dark } = daylightAt(hour);
  const high = mix(mix(day, mix(day, '#5b4aa0', 0.6), lowSun(hour)), NIGHT, dark * 0.92);
  const low = mix(mix(lighter(day, 0.55), sky, Math.sqrt(lowSun(hour)) * 0.9), mix(NIGHT, day, 0.45), dark);
  return [low, mix(mix(low, high, 0.62), '#ff8f9c', lowSun(hour) * 0.55 * (1 - dark * 0.5)), high];
}

/** Where the dots of the hours will be. */
export function paintHours(ctx: Ctx, colour: string): void {
  for (let mark = 0; mark < 12; mark += 1)
    around(ctx, (mark / 6) * Math.PI, ORBIT, () => fill(ctx, disc(0, 0, mark % 3 ? 4 : 7), colour));
}

/** Fills the air behind all that is drawn so far, from the nearest to the farthest. */
export function paintSky(ctx: Ctx, day: string, hour: number, clouds: () => void): void {
  const { dark } = daylightAt(hour);
  ctx.save();
  ctx.globalCompositeOperation = 'destination-over';
  paintHours(ctx, 'rgba(255,255,255,.6)');
  clouds();
  // Once round a day: the sun is on top at noon, the moon at midnight.
  ctx.globalAlpha = dark;
  around(ctx, (hour / 12) * Math.PI, SUN, () => {
    fill(ctx, together(disc(-4, -2, 3.4), disc(4, 4, 2.6), disc(2, -6, 2)), '#d9d8cf');
    fill(ctx, disc(0, 0, 12), '#fdf8e6');
    glow(ctx, 0, 0, 40, '#dfe6ff', 0.4);
  });
  const next = chance(23);
  for (let star = 0; star < 70; star += 1) {
    const size = 0.7 + next() * 1.2;
    around(ctx, next() * 7, GROUND + 14 + next() * 136, () => fill(ctx, disc(0, 0, size), '#fff6dc'));
  }
  ctx.globalAlpha = 1 - dark;
  around(ctx, (hour / 12 - 1) * Math.PI, SUN, () => {
    const colour = mix('#fff3b0', '#ff8a5c', lowSun(hour));
    fill(ctx, disc(0, 0, 13), colour);
    glow(ctx, 0, 0, 70, lighter(colour, 0.3), 0.55);
  });
  ctx.globalAlpha = 1;
  const [low, middle, high] = airAt(hour, day);
  line(ctx, disc(CENTRE, CENTRE, EDGE - 1.5), clear(lighter(high, 0.5), 0.7), 3);
  fill(ctx, disc(CENTRE, CENTRE, EDGE), outward(ctx, CENTRE, CENTRE, EDGE, low, low, middle, high, darker(high, 0.12)));
  ctx.restore();
}

const cloud = shape('M-24 8C-34 8 -34 -6 -22 -6C-20 -18 -2 -20 4 -11C14 -16 24 -8 22 -2C32 0 30 8 22 8Z');

/** They go round once in four hours, below what tells the minutes. */
export function paintClouds(ctx: Ctx, hour: number): void {
  const colour = clear('#ffffff', 0.66 - daylightAt(hour).dark * 0.56);
  for (const [index, size] of [0.95, 0.65, 0.8].entries())
    around(ctx, 0.9 + index * 2.2 + (hour / 2) * Math.PI, 162 - index * 9, () => fill(ctx, cloud, colour), size);
}
