import { EXPERIMENT_KEYS, experimentFeature } from '../../shared/experiments';
import { membersOf } from '../../shared/membersOf';

/** All that may be told of anybody: the events, each with its properties. */
const EVENTS = {
  pc_app_started: [],
  $feature_flag_called: ['$feature_flag', '$feature_flag_response'],
  pc_ui_theme_changed: ['from', 'to', 'source'],
  pc_onboarding_step_viewed: ['step', 'step_count', 'variant'],
  pc_onboarding_completed: ['step', 'variant'],
  pc_onboarding_skipped: ['step', 'variant'],
  pc_first_open: ['channel', 'channel_code', 'campaign'],
  pc_app_active: ['trigger', 'open_count'],
  $pageview: ['page', 'category_id'],
  pc_login_started: ['method'],
  pc_login_succeeded: ['method'],
  pc_login_failed: ['method'],
  pc_logged_out: [],
  pc_search_submitted: ['query_length'],
  pc_product_clicked: ['product_id', 'source', 'category_id'],
  pc_product_opened: ['product_id', 'open_count'],
  pc_clock_closed: ['product_id', 'duration_sec', 'open_count', 'reason'],
  pc_product_access_failed: ['product_id'],
  pc_theme_changed: ['from', 'to', 'source'],
  pc_home_module_clicked: ['module', 'position', 'world_id'],
  pc_wallpaper_viewed: ['animation_id', 'position'],
  pc_wallpaper_previewed: ['animation_id'],
  pc_wallpaper_applied: ['animation_id', 'scene', 'display_count'],
  pc_wallpaper_failed: ['animation_id', 'scene'],
  pc_wallpaper_stopped: [],
  pc_reminder_command: ['command'],
} as const satisfies Readonly<Record<string, readonly string[]>>;

const USER_PROPERTIES: readonly string[] = [
  'app_language',
  'ui_variant',
  'ui_theme',
  experimentFeature(EXPERIMENT_KEYS.mainUI),
  experimentFeature(EXPERIMENT_KEYS.onboardingStory),
];

const MAX_TEXT_LENGTH = 100;
/** Half of an emoji, which no address and not every service can take. */
const HALF_CHARACTER = /\p{Surrogate}/gu;

export type AnalyticsEvent = keyof typeof EVENTS;
export type AnalyticsProperties = Readonly<Record<string, string | number | boolean>>;

export interface SanitizedEvent {
  readonly event: AnalyticsEvent;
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

const isEvent = (value: unknown): value is AnalyticsEvent => typeof value === 'string' && Object.hasOwn(EVENTS, value);

/** Null for an event that nobody may record; properties that it doesn't have are left out. */
export const sanitizeAnalyticsEvent = (event: unknown, properties: unknown): SanitizedEvent | null =>
  isEvent(event) ? { event, properties: allowed(EVENTS[event], properties) } : null;

/** Null when nothing is left. */
export function sanitizeUserProperties(properties: unknown): AnalyticsProperties | null {
  const kept = allowed(USER_PROPERTIES, properties);
  return Object.keys(kept).length > 0 ? kept : null;
}
