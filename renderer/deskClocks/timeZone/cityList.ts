import type { TFunction } from 'i18next';
import { COMMON_CITY_ZONES, cityName } from './commonCities';
import { normalizeZone } from './normalizeZone';
import { offsetMinutes } from './zoneTime';

export interface CityEntry {
  readonly zone: string;
  /** Where the computer is. */
  readonly system: boolean;
  readonly common: boolean;
  readonly name: string;
  /** In minutes, at the time of the list. */
  readonly offset: number;
}

/** The common cities with the computer's own and some more, from west to east. */
export function cityList(
  systemZone: string,
  extraZones: readonly string[],
  now: number,
  t: TFunction,
): readonly CityEntry[] {
  const system = normalizeZone(systemZone);
  const zones = new Set([...Object.keys(COMMON_CITY_ZONES), system, ...extraZones.map(normalizeZone)]);
  return Array.from(zones, (zone) => ({
    zone,
    system: zone === system,
    common: zone in COMMON_CITY_ZONES,
    name: cityName(zone, t),
    offset: offsetMinutes(zone, now),
  })).sort((a, b) => a.offset - b.offset);
}

/** The wheel has no end: every whole position names a city. */
export function cityAt(cities: readonly CityEntry[], position: number): CityEntry {
  const city = cities.at(Math.round(position) % cities.length);
  if (!city) throw new Error('a wheel without cities');
  return city;
}

/** Who chooses the computer's own city follows the computer. */
export const zoneValue = ({ system, zone }: CityEntry): string | null => (system ? null : zone);
