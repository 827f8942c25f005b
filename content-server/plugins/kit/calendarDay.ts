import type { Values } from './plugin';

/** A day of the calendar; months count from 0. */
export interface CalendarDay {
  readonly year: number;
  readonly month: number;
  readonly date: number;
}

const MINUTE = 60_000;

let known: { readonly key: string; readonly day: CalendarDay } | null = null;

const zoneOf = (values: Values): string | undefined =>
  typeof values.timeZone === 'string' && values.timeZone ? values.timeZone : undefined;

function readDay(now: Date, timeZone: string | undefined): CalendarDay {
  const day = { year: now.getFullYear(), month: now.getMonth(), date: now.getDate() };
  if (!timeZone) return day;
  try {
    const format = new Intl.DateTimeFormat('en-US', { timeZone, year: 'numeric', month: 'numeric', day: 'numeric' });
    const parts = new Map(format.formatToParts(now).map(({ type, value }) => [type, Number(value)]));
    const [year, month, date] = ['year', 'month', 'day'].map((type) => parts.get(type as 'year') ?? 1);
    return { year: year ?? day.year, month: (month ?? 1) - 1, date: date ?? 1 };
  } catch {
    // A zone that this engine doesn't know: the local day, as the local time.
    return day;
  }
}

/** The day that it is where the clock is set to. The wall time of a zone carries none. */
export function readCalendarDay(values: Values): CalendarDay {
  const now = new Date();
  const timeZone = zoneOf(values);
  const key = `${Math.floor(now.getTime() / MINUTE)}/${timeZone}`;
  if (known?.key !== key) known = { key, day: readDay(now, timeZone) };
  return known.day;
}

const SOUTH =
  /^(Australia|Antarctica)\/|^Pacific\/(Auckland|Fiji|Tongatapu|Noumea|Apia|Tahiti)|^Africa\/(Johannesburg|Harare|Maputo|Windhoek|Gaborone|Lusaka|Luanda)|^Indian\/(Antananarivo|Mauritius|Reunion)|^America\/(Argentina|Sao_Paulo|Santiago|Montevideo|Asuncion|La_Paz|Lima|Buenos_Aires|Punta_Arenas|Campo_Grande|Cuiaba|Bahia)/;

/** Whether the clock's place has its winter in July. */
export function isSouthern(values: Values): boolean {
  return SOUTH.test(zoneOf(values) ?? Intl.DateTimeFormat().resolvedOptions().timeZone);
}
