import type { Moment } from '../kit/time';
import type { Side } from './corner';

/** The plot of every minute, told from the moment at which it turns. */
export interface Minute {
  /** Seconds from the turn, -49 to 11: the walk round the house begins and ends between two of its rounds. */
  readonly time: number;
  /** Seconds since the step into the puddle, negative before it. */
  readonly sinceSplash: number;
  /** Seconds since the dog's nose touched the plug. */
  readonly sinceNudge: number;
  /** Near the full hour the whole house goes dark with its signs. */
  readonly isFullHour: boolean;
}

const SPLASH = -0.6;
const DARK = -0.25;
const NUDGE = -22;

export function readMinute(now: Moment): Minute {
  const second = now.time % 60;
  const time = second > 11 ? second - 60 : second;
  return {
    time,
    sinceSplash: time - SPLASH,
    sinceNudge: time - NUDGE,
    isFullHour: now.minute === (time < 0 ? 59 : 0),
  };
}

const STUTTER = [0.3, 0.9, 0.4, 0.6, 0.8, 1];

/**
 * The signs go dark when the spark arrives, and stutter back with the new minute. They fill a fifth of the picture: with
 * the darkness they may flash three times within a second, or some people's eyes can't stand it.
 */
export function powerOf({ time, sinceNudge }: Minute, side: Side): number {
  if (time >= SPLASH && time < DARK) return time < -0.45 ? 0.6 : 0.35;
  if (time >= DARK && time < 0) return 0;
  if (time >= 0 && time < 1) return STUTTER[Math.floor(Math.max(0, time - (side === 'left' ? 0 : 0.2)) * 12)] ?? 1;
  if (sinceNudge >= 0 && sinceNudge < 0.33) return Math.floor(sinceNudge * 12) % 2 ? 1 : 0.3;
  return 1;
}

/** How many of the house's other lamps burn: all of them, but for the moments after the power cut of the full hour. */
export function lampsOf({ time, isFullHour }: Minute): number {
  if (!isFullHour || time < DARK) return Number.POSITIVE_INFINITY;
  return Math.max(0, Math.floor((time - 0.4) / 0.6));
}

/** How far the spark has climbed up the lead, or null when there is none. */
export function sparkOf({ time, sinceNudge }: Minute): number | null {
  if (time >= SPLASH && time < 0) return Math.min(1, (time - SPLASH) / 0.35);
  return sinceNudge >= 0 && sinceNudge < 0.25 ? 0.1 : null;
}
