/**
 * Turns a time of day into the angles of the hands. Smaller units carry over into larger ones, so
 * the hour and minute hands creep on, while the movement shapes the second hand alone, through
 * `secondAngle`.
 */
export interface DialTime {
  readonly hours: number;
  readonly minutes: number;
  readonly seconds: number;
  readonly milliseconds: number;
}

export interface HandAngles {
  readonly hour: number;
  readonly minute: number;
  readonly second: number;
}

/** A movement that isn't known steps once a second. */
export function secondAngle(seconds: number, movement: unknown): number {
  if (movement === 'digital') return seconds * 6;
  // 30.99 s holds 247 full eighths, which is 30.875 s or 185.25 degrees; in whole seconds it is 30
  // s and 180 degrees.
  return (movement === 'mechanical' ? Math.floor(seconds * 8) / 8 : Math.floor(seconds)) * 6;
}

/** Degrees clockwise from 12. */
export function handAngles(time: DialTime, movement: unknown): HandAngles {
  const seconds = time.seconds + time.milliseconds / 1000;
  const minutes = time.minutes + seconds / 60;
  return {
    hour: ((time.hours % 12) + minutes / 60) * 30,
    minute: minutes * 6,
    second: secondAngle(seconds, movement),
  };
}
