export type CardLocale = 'en' | 'zh-Hans';

const formats = new Map<string, Intl.DateTimeFormat>();

/** Locale data is slow to read: each format is made once for each time zone, which it keeps. */
function formatOf(locale: CardLocale, date: Date, options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const key = [locale, date.getTimezoneOffset(), JSON.stringify(options)].join();
  const format = formats.get(key) ?? new Intl.DateTimeFormat(locale, options);
  formats.set(key, format);
  return format;
}

export const write = (locale: CardLocale, date: Date, options: Intl.DateTimeFormatOptions): string =>
  formatOf(locale, date, options).format(date);

/** The bare number or name: a whole day ends in a word of its own in Chinese. */
export const partOf = (
  locale: CardLocale,
  date: Date,
  options: Intl.DateTimeFormatOptions,
  type: Intl.DateTimeFormatPartTypes,
): string =>
  formatOf(locale, date, options)
    .formatToParts(date)
    .find((part) => part.type === type)?.value ?? '';

export const dayOf = (locale: CardLocale, date: Date): string => partOf(locale, date, { day: 'numeric' }, 'day');
export const yearOf = (locale: CardLocale, date: Date): string => partOf(locale, date, { year: 'numeric' }, 'year');
export const weekdayOf = (locale: CardLocale, date: Date): string => write(locale, date, { weekday: 'long' });
export const narrowWeekdayOf = (locale: CardLocale, date: Date): string => write(locale, date, { weekday: 'narrow' });

export const monthOf = (locale: CardLocale, date: Date, style: 'long' | 'short' = 'long'): string =>
  write(locale, date, { month: locale === 'en' ? style : 'long' });

export const fullDateOf = (locale: CardLocale, date: Date): string =>
  write(locale, date, { year: 'numeric', month: 'long', day: 'numeric' });

/** At noon, where no change to summer time moves it to another day. */
const noon = (year: number, month: number, day: number): Date => new Date(year, month, day, 12);

/** The week begins on Monday in Chinese, on Sunday in English. */
const columnOf = (locale: CardLocale, date: Date): number => (date.getDay() - (locale === 'en' ? 0 : 1) + 7) % 7;

export interface Week {
  /** Today's place in it. */
  readonly index: number;
  readonly days: readonly Date[];
}

export function weekOf(locale: CardLocale, now: Date): Week {
  const index = columnOf(locale, now);
  const days = Array.from({ length: 7 }, (_, day) =>
    noon(now.getFullYear(), now.getMonth(), now.getDate() - index + day),
  );
  return { index, days };
}

export interface Month {
  /** Empty places before the first day. */
  readonly offset: number;
  readonly days: readonly Date[];
}

export function daysOfMonth(locale: CardLocale, now: Date): Month {
  const [year, month] = [now.getFullYear(), now.getMonth()];
  const count = noon(year, month + 1, 0).getDate();
  const days = Array.from({ length: count }, (_, index) => noon(year, month, index + 1));
  return { offset: columnOf(locale, noon(year, month, 1)), days };
}

const DAY_MS = 86_400_000;
const dayNumber = (date: Date): number => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS;

/** 1 on 1 January. */
export const ordinalOf = (date: Date): number => dayNumber(date) - Date.UTC(date.getFullYear(), 0, 1) / DAY_MS + 1;

export const daysInYear = (date: Date): number => ordinalOf(noon(date.getFullYear(), 11, 31));

/** By ISO 8601: the first week holds the year's first Thursday. */
function weekNumberOf(date: Date): number {
  const thursday = noon(date.getFullYear(), date.getMonth(), date.getDate() + 3 - ((date.getDay() + 6) % 7));
  return Math.ceil(ordinalOf(thursday) / 7);
}

export const weekLabelOf = (locale: CardLocale, date: Date): string =>
  locale === 'en' ? `W${weekNumberOf(date)}` : `第${weekNumberOf(date)}周`;

export const dateLineOf = (locale: CardLocale, date: Date): string => {
  const month = locale === 'en' ? 'numeric' : 'long';
  return `${weekdayOf(locale, date)} · ${write(locale, date, { month, day: 'numeric' })}`;
};
