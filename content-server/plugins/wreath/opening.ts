import type { Moment } from '../kit/time';

const PLACES = 60;
/** Seconds that the wave of the full hour takes. */
const WAVE = 2;

/** Shoots a little beyond 1 and comes back. */
export const pop = (share: number): number => 1 + 3.6 * (share - 1) ** 3 + 2.6 * (share - 1) ** 2;

/**
 * How far the place of a minute has changed, 0 to 1: each at its own minute. On the hour a wave runs round the ring
 * and makes it new.
 */
export function changeOf(place: number, { minute, turn, settle }: Moment): number {
  if (minute > 0) return place < minute ? 1 : place === minute ? pop(turn) : 0;
  if (place === 0) return 1;
  const wave = ((turn + settle * 2) / WAVE) * 1.2 - place / PLACES;
  return 1 - Math.min(1, Math.max(0, wave * 5));
}

/** The places that are on their way just now. */
export function changing({ minute, turn, settle }: Moment): readonly number[] {
  if (minute > 0) return turn < 1 ? [minute] : [];
  return turn + settle * 2 < WAVE ? Array.from({ length: PLACES - 1 }, (_, index) => index + 1) : [];
}
