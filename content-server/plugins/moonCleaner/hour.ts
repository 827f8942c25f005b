export const HOUR = 3600;

/** Where the hour stands, all that the scene's plot hangs on. */
export interface Hour {
  /** Seconds into it, with their fraction. */
  readonly time: number;
  /** Seconds from the nearest full hour, negative before it. */
  readonly late: number;
  /** Pixels of the moon that are clean. For a few seconds on the hour all of them are, until the smoke has settled. */
  readonly cleaned: number;
}

const SMOKE_SETTLED = 4;

export function readHour(secondsOfDay: number): Hour {
  const time = secondsOfDay % HOUR;
  const late = time < HOUR / 2 ? time : time - HOUR;
  return { time, late, cleaned: late >= 0 && late < SMOKE_SETTLED ? HOUR : Math.floor(time) };
}

/** From 0 to 1 with a soft start and end. */
export function ease(share: number): number {
  const t = Math.max(0, Math.min(1, share));
  return t * t * (3 - 2 * t);
}
