import { membersOf } from '../../shared/membersOf';
import { USAGE_EVENTS, USER_PROPERTIES, type UsageEvent } from '../../shared/usageEvents';

const MAX_TEXT_LENGTH = 100;
/** Half of an emoji, which no address and not every service can take. */
const HALF_CHARACTER = /\p{Surrogate}/gu;

export type AnalyticsProperties = Readonly<Record<string, string | number | boolean>>;

export interface SanitizedEvent {
  readonly event: UsageEvent;
  readonly properties: AnalyticsProperties;
}

function allowed(keys: readonly string[], properties: unknown): AnalyticsProperties {
  const members = membersOf(properties);
  const kept: Record<string, string | number | boolean> = {};
  for (const key of keys) {
    const value = members[key];
    if (typeof value === 'string') kept[key] = value.slice(0, MAX_TEXT_LENGTH).replace(HALF_CHARACTER, '\uFFFD');
    else if (typeof value === 'boolean' || (typeof value === 'number' && Number.isFinite(value))) kept[key] = value;
  }
  return kept;
}

const isEvent = (value: unknown): value is UsageEvent =>
  typeof value === 'string' && Object.hasOwn(USAGE_EVENTS, value);

/** Null for an event that nobody may record; properties that it doesn't have are left out. */
export const sanitizeAnalyticsEvent = (event: unknown, properties: unknown): SanitizedEvent | null =>
  isEvent(event) ? { event, properties: allowed(Object.keys(USAGE_EVENTS[event]), properties) } : null;

/** Null when nothing is left. */
export function sanitizeUserProperties(properties: unknown): AnalyticsProperties | null {
  const kept = allowed(USER_PROPERTIES, properties);
  return Object.keys(kept).length > 0 ? kept : null;
}
