/**
 * Formats time and date for the side cards. Hours and minutes are read in the computer's zone, and
 * the date formats are cached by language and zone offset.
 */
const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** 9:30 or 09:30. */
export function formatBedsideTime(date: Date, hour12: boolean): string {
  const hours = date.getHours();
  // Midnight and noon both leave 0 after % 12, which becomes 12; 21:05 reads 9:05 or 21:05.
  return `${hour12 ? hours % 12 || 12 : twoDigits(hours)}:${twoDigits(date.getMinutes())}`;
}

export const meridiemOf = (date: Date): 'AM' | 'PM' => (date.getHours() < 12 ? 'AM' : 'PM');

export interface BedsideDate {
  readonly weekday: string;
  readonly day: string;
}

/** A format keeps the time zone in which it was made, and computers travel. */
const formats = new Map<string, readonly [weekday: Intl.DateTimeFormat, day: Intl.DateTimeFormat]>();

export function formatBedsideDate(date: Date, language: string): BedsideDate {
  // After a change of offset the key differs, so formats made for the former one aren't used.
  const key = `${language} ${date.getTimezoneOffset()}`;
  const [weekday, day] = formats.get(key) ?? [
    new Intl.DateTimeFormat(language, { weekday: 'short' }),
    new Intl.DateTimeFormat(language, { month: 'short', day: 'numeric' }),
  ];
  formats.set(key, [weekday, day]);
  return { weekday: weekday.format(date), day: day.format(date) };
}
