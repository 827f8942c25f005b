import type { Season } from '../data/groups';
import type { ApiRequest } from '../protocol/endpoint';

const DAY = 86_400_000;

/** The date that the client names, else today's where it stands, as milliseconds of its midnight in UTC. */
export function dayOf({ query, headers, now }: Pick<ApiRequest, 'query' | 'headers' | 'now'>): number {
  const date = query.get('date');
  const named = date && /^\d{4}-\d{2}-\d{2}$/.test(date) ? Date.parse(date) : Number.NaN;
  return Number.isNaN(named) ? localDay(now, headers['x-time-zone']) : named;
}

function localDay(now: number, timeZone = 'UTC'): number {
  try {
    // Swedish dates are written year-month-day.
    return Date.parse(new Date(now).toLocaleDateString('sv', { timeZone }));
  } catch {
    return Math.floor(now / DAY) * DAY;
  }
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
