import { during, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { dot, fill, line, puffy } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Ctx, IslandLight } from './ground';
import { actor, type Show } from './island';

const woolColour = ({ low, dark }: IslandLight): string =>
  mix(mix('#e4edfd', '#ffc4b4', low * 0.6), '#8494e2', dark * 0.9);

/** Where they lie. The last one has the umbrella. */
const FLOCK = [
  [60, 424],
  [148, 432],
  [238, 426],
  [328, 432],
  [416, 424],
] as const;

/** Seconds that one of them is up, and who it is all through a minute: somebody always looks twice. */
const UP = 4;
const TURNS = [2, 0, 3, 1, 4, 2, 0, 4, 3, 1, 1, 3, 0, 2, 4] as const;

/** How far one of them has its head up, 0 to 1. */
function awake({ now, beat }: Show, index: number, counting: number): number {
  // All of them hear the rain coming, one after the other.
  const rain = during(beat, -1.8 + index * 0.22, 2 + index * 0.2, 0.3);
  const counted = during(counting, 0.3 + index * 0.5, 3.9 + index * 0.08, 0.28);
  const time = (now.time + UP / 2) % 60;
  const turn = TURNS[Math.floor(time / UP)] === index ? during(time % UP, 0.3, 3.7, 0.4) : 0;
  return Math.max(rain, counted, turn);
}

/** The lower cloud is asleep, but for one. */
export function flock(show: Show): void {
  const { stage, now, light } = show;
  const { ctx } = stage;
  stage.still('flock', light.key, (pen) => {
    const wool = woolColour(light);
    for (const [x, y] of FLOCK)
      for (const [aside, down, size] of WOOL) puffy(pen, disc(x + aside, y + down, size), wool, 8, 0.14);
  });
  // Now and then they count themselves.
  const counting = sinceOf(now, 12, 4.6, APART);
  for (const [index, [x, y]] of FLOCK.entries()) {
    const up = awake(show, index, counting);
    const breath = swing(now, 4, index * 0.23) * 1.4 * (1 - up);
    at(ctx, x, y + 10 + breath - up * 34, () => {
      actor(show, up > 0.3 ? 'awake' : 'asleep', 44, (pen) => drawFace(pen, up > 0.3));
      if (up <= 0.3) return;
      const shut = swell(now.time % UP, 1.1, 1.3);
      const aside = Math.sin(now.time * 1.6 + index) * 2;
      for (const side of [-8, 8]) dot(ctx, side + aside, -2.6, '#1c1830', 3, 3.4 * (1 - shut));
    });
  }
}

/** One of them, from the back to the front. */
const WOOL = [
  [-30, -8, 20],
  [30, -8, 20],
  [0, -18, 24],
  [-38, 12, 19],
  [38, 12, 19],
  [-18, 18, 22],
  [18, 18, 22],
  [0, 8, 28],
] as const;

function drawFace(ctx: Ctx, isAwake: boolean): void {
  for (const side of [-1, 1])
    puffy(ctx, disc(side * 24, isAwake ? -7 : -2, 11, 5.8, side * (isAwake ? 0.2 : 0.7)), '#4a4468', 3, 0.2);
  puffy(ctx, shape('M-18 -12C-18 -23 18 -23 18 -12C19 2 13 23 0 23C-13 23 -19 2 -18 -12Z'), '#4a4468', 7, 0.25);
  fill(ctx, together(disc(-4, 13, 1.6, 2.2), disc(4, 13, 1.6, 2.2)), '#1c1830');
  if (isAwake) fill(ctx, together(disc(-8, -3, 6, 6.6), disc(8, -3, 6, 6.6)), '#ffffff');
  else line(ctx, shape('M-13 -2Q-8 4 -3 -2M3 -2Q8 4 13 -2'), '#d9d4f4', 2.6);
  for (const [x, y, size] of [
    [-9, -20, 9],
    [8, -21, 9],
    [0, -25, 10],
  ] as const)
    puffy(ctx, disc(x, y, size), '#f8faff', 3, 0.1);
}
