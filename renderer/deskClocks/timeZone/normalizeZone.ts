import { COMMON_CITY_ZONES } from './commonCities';
import { formatterOf } from './zoneTime';

/** Engines differ in which of these they call by its old name. */
export const ZONE_ALIASES: Readonly<Record<string, string>> = {
  'Etc/UTC': 'UTC',
  'Etc/GMT': 'UTC',
  'Asia/Calcutta': 'Asia/Kolkata',
  'Asia/Katmandu': 'Asia/Kathmandu',
  'Asia/Saigon': 'Asia/Ho_Chi_Minh',
  'Asia/Rangoon': 'Asia/Yangon',
  'Europe/Kiev': 'Europe/Kyiv',
  'America/Buenos_Aires': 'America/Argentina/Buenos_Aires',
};

const names = new Map<string, string>([
  ...['UTC', ...Object.keys(COMMON_CITY_ZONES)].map((zone) => [zone, zone] as const),
  ...Object.entries(ZONE_ALIASES),
]);

/** The one name under which a zone is listed. */
export function normalizeZone(zone: string): string {
  const known = names.get(zone);
  if (known) return known;
  const { timeZone } = formatterOf(zone).resolvedOptions();
  const name = ZONE_ALIASES[timeZone] ?? timeZone;
  names.set(zone, name);
  return name;
}
