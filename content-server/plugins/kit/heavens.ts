import { chance } from './chance';
import { mix } from './colour';
import { type Daylight, daylightAt } from './daylight';
import { downward, fill } from './materials';
import { disc } from './shapes';
import type { Moment } from './time';

/** Daylight creeps: new pictures every quarter of an hour show no step. */
const QUARTER = 900;

const [SUNRISE, SUNSET] = [6.5, 19];

export interface SceneLight extends Daylight {
  /** 1 while the sun stands on the horizon and colours the sky, 0 an hour and a half before and after. */
  readonly low: number;
}

/** The light of the hour. It changes between two full minutes, when nothing else is going on. */
export function lightOf({ time }: Moment): SceneLight {
  const hour = ((Math.round(time / QUARTER) * QUARTER) / 3600) % 24;
  const away = Math.min(Math.abs(hour - SUNRISE), Math.abs(hour - SUNSET));
  return { ...daylightAt(hour, SUNRISE, SUNSET), low: Math.max(0, 1 - away / 1.5) };
}

/** What the hour makes of the things in a scene: at night they keep enough colour to be recognised. */
export const sceneLight = ({ tint, dark }: Daylight): string => mix(tint, '#ffffff', 0.5 - dark * 0.28);

/** The light on frames and bases. They stand in a room where a lamp is lit at night, and carry what must be read. */
export const roomLight = ({ tint, dark }: Daylight): string => mix('#ffffff', mix(tint, '#fff0da', 0.82), dark);

/** The sky of a scene: from its colours by day to those at night, with the sun's own colour low down. */
export function heavens(
  ctx: CanvasRenderingContext2D,
  { dark, sky, low }: SceneLight,
  [from, to]: readonly [number, number],
  day: readonly string[],
  night: readonly string[],
): CanvasGradient {
  const colours = day.map((colour, index) => {
    const height = index / (day.length - 1);
    const own = mix(colour, night[index] ?? colour, dark);
    return mix(own, sky, height * (0.4 - dark * 0.2) + height ** 1.5 * low * 0.5);
  });
  return downward(ctx, from, to, ...colours);
}

export function stars(
  ctx: CanvasRenderingContext2D,
  dark: number,
  seed: number,
  [x, y, width, height]: readonly [number, number, number, number],
): void {
  if (dark < 0.2) return;
  const next = chance(seed);
  for (let star = 0; star < 34; star += 1)
    fill(
      ctx,
      disc(x + next() * width, y + next() * height, 0.9 + next() * 1.5),
      `rgba(255,244,214,${(dark * (0.4 + next() * 0.6)).toFixed(2)})`,
    );
}
