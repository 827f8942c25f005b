import { chance } from './chance';
import type { Moment } from './time';

export interface Occasion {
  /** Seconds since it began. */
  readonly since: number;
  /** How far it has come, 0 to 1. */
  readonly share: number;
  /** Another number between 0 and 1 each time: which of three looks up, whether it goes well. */
  readonly luck: number;
  /** The side somebody comes from, by that luck. */
  readonly side: 1 | -1;
}

/** Seconds from one thing that nobody expects to the next, more or less. */
export const APART = 26;

/** The seconds of a minute that the act of the full minute leaves free. */
const [FIRST, LAST] = [4, 57];

/**
 * Something that comes when nobody expects it and is over after `seconds`, on average once in `apart` of them; null
 * while it isn't there. Two with different seeds come at different times; take a seed with which none comes while posters
 * and clips are taken. For a still, and for whoever asks for less motion, it never comes.
 */
export function occasionOf(now: Moment, seed: number, seconds: number, apart = 18): Occasion | null {
  if (now.isStill) return null;
  const places = Math.max(1, Math.round((LAST - FIRST) / apart));
  const room = (LAST - FIRST) / places;
  const second = (now.time % 60) - FIRST;
  const place = Math.floor(second / room);
  if (place < 0 || place >= places) return null;
  const next = chance(seed * 7919 + Math.floor(now.time / 60) * places + place);
  const since = second - place * room - next() * (room - seconds);
  if (since < 0 || since >= seconds) return null;
  const luck = next();
  return { since, share: since / seconds, luck, side: luck < 0.5 ? 1 : -1 };
}

/** Only the seconds since it began, for what takes the same course each time; 0 while it isn't there. */
export const sinceOf = (...occasion: Parameters<typeof occasionOf>): number => occasionOf(...occasion)?.since ?? 0;
