import { type CalendarDay, isSouthern, readCalendarDay } from './calendarDay';
import type { Values } from './plugin';

/** Where a day stands in the year's course. */
export interface YearDay {
  /** Changes with the day. */
  readonly key: string;
  /** Months since the first of January with their fraction, as they go north of the equator. */
  readonly month: number;
  /** Hours of the day. */
  readonly sunrise: number;
  readonly sunset: number;
  /** Lights hang from the first of December until Epiphany, in whatever weather. */
  readonly hasLights: boolean;
}

const monthOf = ({ year, month, date }: CalendarDay): number =>
  month + (date - 1) / new Date(year, month + 1, 0).getDate();

function yearDayOf(day: CalendarDay, south: boolean): YearDay {
  const month = (monthOf(day) + (south ? 6 : 0)) % 12;
  const summer = -Math.cos(((month + 0.3) / 12) * Math.PI * 2);
  return {
    key: `${day.month}/${day.date}/${south}`,
    month,
    sunrise: 6.6 - summer * 1.5,
    sunset: 18.6 + summer * 2.2,
    hasLights: day.month === 11 || (day.month === 0 && day.date < 7),
  };
}

let known: { readonly day: CalendarDay; readonly yearDay: YearDay } | null = null;

export function readYearDay(values: Values): YearDay {
  const day = readCalendarDay(values);
  if (known?.day !== day) known = { day, yearDay: yearDayOf(day, isSouthern(values)) };
  return known.yearDay;
}
