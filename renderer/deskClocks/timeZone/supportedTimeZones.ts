/*
 * Gathers the ids of the zones a search can cover, sorted by name, whether or not the engine has
 * Intl.supportedValuesOf.
 */
import { getSystemTimeZone } from '../../codeClock/systemTimeZone';
import { isValidTimeZone } from './zoneTime';

/** For an engine that can't tell what it knows. */
const FALLBACK_TIME_ZONES = [
  'UTC',
  'America/Los_Angeles',
  'America/New_York',
  'Europe/London',
  'Europe/Paris',
  'Asia/Shanghai',
  'Asia/Tokyo',
  'Australia/Sydney',
];

export function getSupportedTimeZones(extraZone: string | null): readonly string[] {
  const known = Intl.supportedValuesOf?.('timeZone') ?? FALLBACK_TIME_ZONES;
  const extra = isValidTimeZone(extraZone) ? [extraZone] : [];
  // Only equal spellings merge here; two names of one zone both stay.
  return Array.from(new Set([...known, 'UTC', getSystemTimeZone(), ...extra])).sort((a, b) => a.localeCompare(b));
}
