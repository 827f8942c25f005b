import { readCalendarDay } from './calendarDay';
import { POSTER_FACE, write } from './fonts';
import type { Values } from './plugin';

/** A day in the words of the reader's language. */
export interface Today {
  readonly day: string;
  readonly weekday: string;
  readonly shortWeekday: string;
  readonly month: string;
  readonly shortMonth: string;
  readonly year: string;
  /** The days of this week in the order that the reader counts them. */
  readonly week: readonly {
    readonly letter: string;
    readonly day: number;
    readonly isToday: boolean;
    readonly isSunday: boolean;
  }[];
  readonly isSunday: boolean;
}

/** Midnight of the day that it is where the calendar is set to. */
export function todayOf(values: Values): Date {
  const { year, month, date } = readCalendarDay(values);
  return new Date(year, month, date);
}

export function readToday(date: Date, locale: string, mondayFirst: boolean): Today {
  const text = (options: Intl.DateTimeFormatOptions, of = date): string => {
    try {
      return new Intl.DateTimeFormat(locale, options).format(of);
    } catch {
      return new Intl.DateTimeFormat('en', options).format(of);
    }
  };
  const passed = (date.getDay() - (mondayFirst ? 1 : 0) + 7) % 7;
  return {
    day: String(date.getDate()),
    weekday: text({ weekday: 'long' }).toLocaleUpperCase(locale),
    shortWeekday: text({ weekday: 'short' }).toLocaleUpperCase(locale),
    month: text({ month: 'long' }).toLocaleUpperCase(locale),
    shortMonth: text({ month: 'short' }).toLocaleUpperCase(locale).replace('.', ''),
    year: String(date.getFullYear()),
    week: Array.from({ length: 7 }, (_, index) => {
      const day = new Date(date.getFullYear(), date.getMonth(), date.getDate() - passed + index);
      return {
        letter: text({ weekday: 'narrow' }, day).toLocaleUpperCase(locale),
        day: day.getDate(),
        isToday: index === passed,
        isSunday: day.getDay() === 0,
      };
    }),
    isSunday: date.getDay() === 0,
  };
}

/** Words in the poster face; scripts that it lacks are set as heavy as it is. */
export function words(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  size: number,
  colour: string,
  width = 400,
  spacing = 1,
): void {
  const latin = [...text].every((letter) => letter < '\u0100');
  const font = latin ? `${size}px ${POSTER_FACE}` : `800 ${size * 0.86}px ${POSTER_FACE}`;
  write(ctx, text, x, y, font, colour, { width, spacing: latin ? spacing : 0 });
}
