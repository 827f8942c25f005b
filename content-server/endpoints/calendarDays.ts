import type { Season } from '../data/groups';

const DAY = 86_400_000;

/** The date that the client names, else today's on the server, as milliseconds of its midnight in UTC. */
export function dayOf(date: string | null, now: number): number {
  const named = date && /^\d{4}-\d{2}-\d{2}$/.test(date) ? Date.parse(date) : Number.NaN;
  return Number.isNaN(named) ? Math.floor(now / DAY) * DAY : named;
}

export const weekdayOf = (day: number): number => new Date(day).getUTCDay();

export const mondayOf = (day: number): number => day - ((weekdayOf(day) + 6) % 7) * DAY;

/** Weeks since the first Monday of 1970. */
export const weekNumber = (day: number): number => Math.floor((mondayOf(day) / DAY - 4) / 7);

export const writeDay = (day: number): string => new Date(day).toISOString().slice(0, 10);

export function seasonOf(day: number): Season {
  const month = new Date(day).getUTCMonth();
  if (month < 2 || month === 11) return 'winter';
  if (month < 5) return 'spring';
  return month < 8 ? 'summer' : 'autumn';
}
