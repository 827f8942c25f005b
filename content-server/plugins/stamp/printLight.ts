import { mix, under } from '../kit/colour';
import { daylightAt, lowSun } from '../kit/daylight';

/** Inks that follow the hour. */
export interface PrintLight {
  /** Names this light, for what is drawn once in it. */
  readonly key: string;
  /** 1 when lamps are lit. */
  readonly dark: number;
  /** The sky: its ink by day, while the sun stands low, and by night. */
  readonly sky: (day: string, low: string, night: string) => string;
  /** What the hour makes of a thing's own ink. */
  readonly lit: (ink: string) => string;
}

export function printLightAt(hour: number): PrintLight {
  const { dark, tint } = daylightAt(hour);
  // Quickly over: between blue and orange lies grey.
  const low = Math.min(1, Math.max(0, lowSun(hour) * 4 - 1));
  return {
    key: String(hour),
    dark,
    sky: (day, evening, night) => mix(mix(day, evening, low), night, dark),
    lit: (ink) => mix(ink, under(tint, ink), 0.72),
  };
}
