import { localDate } from '../../app/api/endpoints';

const DAY_MS = 86_400_000;

/** Whole days since 1 January 1970, by the calendar of the place where the user is. */
export const dayNumber = (date?: Date): number => Math.floor(Date.parse(`${localDate(date)}T00:00:00Z`) / DAY_MS);

/** The place of today's entry in the carousel: the same everywhere, and another one tomorrow. */
export const todaysEntry = (entries: number, date?: Date): number => dayNumber(date) % entries;
