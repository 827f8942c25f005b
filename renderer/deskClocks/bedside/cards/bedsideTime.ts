// Each date is a wall time, read as if it were UTC.

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** 9:30 or 09:30. */
export function formatBedsideTime(date: Date, hour12: boolean): string {
  const hours = date.getUTCHours();
  return `${hour12 ? hours % 12 || 12 : twoDigits(hours)}:${twoDigits(date.getUTCMinutes())}`;
}

export const meridiemOf = (date: Date): 'AM' | 'PM' => (date.getUTCHours() < 12 ? 'AM' : 'PM');

export interface BedsideDate {
  readonly weekday: string;
  readonly day: string;
}

const formats = new Map<string, readonly [weekday: Intl.DateTimeFormat, day: Intl.DateTimeFormat]>();

export function formatBedsideDate(date: Date, language: string): BedsideDate {
  const [weekday, day] = formats.get(language) ?? [
    new Intl.DateTimeFormat(language, { weekday: 'short', timeZone: 'UTC' }),
    new Intl.DateTimeFormat(language, { month: 'short', day: 'numeric', timeZone: 'UTC' }),
  ];
  formats.set(language, [weekday, day]);
  return { weekday: weekday.format(date), day: day.format(date) };
}
