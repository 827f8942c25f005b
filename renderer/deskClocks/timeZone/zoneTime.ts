const MINUTE = 60_000;
const DAY = 86_400_000;

/** Expensive to make, and the search asks for hundreds of them every minute. */
const formatters = new Map<string, Intl.DateTimeFormat>();

/** Throws for what is no zone. */
export function formatterOf(zone: string): Intl.DateTimeFormat {
  const known = formatters.get(zone);
  if (known) return known;
  const formatter = new Intl.DateTimeFormat('en-US', {
    timeZone: zone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  });
  formatters.set(zone, formatter);
  return formatter;
}

export function isValidTimeZone(value: unknown): value is string {
  if (typeof value !== 'string' || value === '') return false;
  try {
    formatterOf(value);
    return true;
  } catch {
    return false;
  }
}

/** What the zone's clocks show, read as if it were UTC. */
function wallTime(zone: string, now: number): number {
  const [month = 0, day = 0, year = 0, hour = 0, minute = 0] =
    formatterOf(zone).format(now).match(/\d+/g)?.map(Number) ?? [];
  return Date.UTC(year, month - 1, day, hour, minute);
}

/** In minutes, positive east of Greenwich. */
export const offsetMinutes = (zone: string, now: number): number =>
  wallTime(zone, now) / MINUTE - Math.floor(now / MINUTE);

export const localTime = (zone: string, now: number): string =>
  new Date(wallTime(zone, now)).toISOString().slice(11, 16);

/** On which day the zone is while another one has today; nothing for the same day. */
export function dayShift(zone: string, reference: string, now: number): '明天' | '昨天' | '' {
  const days = Math.floor(wallTime(zone, now) / DAY) - Math.floor(wallTime(reference, now) / DAY);
  if (days === 0) return '';
  return days > 0 ? '明天' : '昨天';
}
