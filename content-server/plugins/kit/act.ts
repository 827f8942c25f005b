import type { Moment } from './time';

/**
 * Seconds from the full minute: -2 to 0 while somebody notices it coming, 0 to 1 while the numeral changes, then up
 * to 3, where all is at rest.
 */
export function beatOf({ notice, turn, settle }: Moment): number {
  if (notice > 0) return notice * 2 - 2;
  return turn < 1 ? turn : 1 + settle * 2;
}

export const REST = 3;

/** The second of the minute for a show with a timetable of its own. For whoever sees no act it stands still meanwhile. */
export function showSecond(now: Moment): number {
  const second = now.time % 60;
  return beatOf(now) < REST ? second : Math.min(58, Math.max(REST, second));
}

/** How far a beat has come from one to another, 0 to 1, with a soft start and end. */
export function between(beat: number, from: number, to: number): number {
  const share = Math.min(1, Math.max(0, (beat - from) / (to - from)));
  return share * share * (3 - 2 * share);
}

/** Up and down again: 0 before and after, 1 in the middle. */
export const swell = (beat: number, from: number, to: number): number =>
  beat <= from || beat >= to ? 0 : Math.sin(((beat - from) / (to - from)) * Math.PI);

/** There from one beat to another: 1 in between, 0 before and after, and `soft` beats on the way. */
export const during = (beat: number, from: number, to: number, soft: number): number =>
  between(beat, from, from + soft) * (1 - between(beat, to - soft, to));

export interface Change {
  readonly old: number;
  readonly fresh: number;
}

/** What one of the four numerals changes from and to while the act goes on; null when it stays. */
export function changeOf(now: Moment, index: number): Change | null {
  if (beatOf(now) >= REST) return null;
  const [from, to] = now.notice > 0 ? [now.digits, now.after] : [now.before, now.digits];
  const [old = 0, fresh = 0] = [from[index], to[index]];
  return old === fresh ? null : { old, fresh };
}
