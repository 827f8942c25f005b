import type { CityEntry } from './cityList';
import { ZONE_ALIASES } from './normalizeZone';

const LONGEST = 7;
const OFFSET = /^(?:utc|gmt)?\s*([+−-])\s*(\d{1,2})(?::?(\d{2}))?$/;

const formerNames = new Map(
  Object.entries(ZONE_ALIASES).map(([alias, zone]) => [alias.toLowerCase(), zone.toLowerCase()]),
);

/** What is looked for, in small letters and by today's names. */
function canonicalQuery(query: string): string {
  const text = query.trim().toLowerCase();
  return formerNames.get(text) ?? text;
}

/** In minutes; null for a text that names no offset. */
function offsetIn(text: string): number | null {
  const [, sign, hours, minutes = '0'] = OFFSET.exec(text) ?? [];
  if (!sign || Number(minutes) >= 60) return null;
  const offset = Number(hours) * 60 + Number(minutes);
  return sign === '+' ? offset : -offset;
}

/** Lower is better; null for no match. */
function rankOf(city: CityEntry, text: string, offset: number | null): number | null {
  if (offset !== null) {
    if (city.offset !== offset) return null;
    return city.common ? 0 : 1;
  }
  const name = city.name.toLowerCase();
  if (name.startsWith(text)) return 0;
  if (name.includes(text)) return 1;
  return city.zone.toLowerCase().includes(text) ? 2 : null;
}

/** The best few by name, zone or offset. */
export function searchCities(cities: readonly CityEntry[], query: string): readonly CityEntry[] {
  const text = canonicalQuery(query);
  if (text === '') return [];
  const offset = offsetIn(text);
  return cities
    .flatMap((city) => {
      const rank = rankOf(city, text, offset);
      return rank === null ? [] : [{ city, rank }];
    })
    .sort((a, b) => a.rank - b.rank || a.city.offset - b.city.offset || a.city.name.localeCompare(b.city.name))
    .slice(0, LONGEST)
    .map(({ city }) => city);
}
