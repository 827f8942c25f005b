import { EXPERIMENT_KEYS, experimentFeature } from './experiments';

/** All that may be told of anybody: the events, each with its properties and what kind of value they hold. */
export const USAGE_EVENTS = {
  pc_app_started: {},
  $feature_flag_called: { $feature_flag: 'text', $feature_flag_response: 'text' },
  pc_ui_theme_changed: { from: 'text', to: 'text', source: 'text' },
  pc_onboarding_step_viewed: { step: 'number', step_count: 'number', variant: 'text' },
  pc_onboarding_completed: { step: 'number', variant: 'text' },
  pc_onboarding_skipped: { step: 'number', variant: 'text' },
  pc_first_open: { channel: 'text', channel_code: 'text', campaign: 'text' },
  pc_app_active: { trigger: 'text', open_count: 'number' },
  $pageview: { page: 'text', category_id: 'number' },
  pc_login_started: { method: 'text' },
  pc_login_succeeded: { method: 'text' },
  pc_login_failed: { method: 'text' },
  pc_logged_out: {},
  pc_search_submitted: { query_length: 'number' },
  pc_product_clicked: { product_id: 'number', source: 'text', category_id: 'number' },
  pc_product_opened: { product_id: 'number', open_count: 'number' },
  pc_clock_closed: { product_id: 'number', duration_sec: 'number', open_count: 'number', reason: 'text' },
  pc_product_access_failed: { product_id: 'number' },
  pc_theme_changed: { from: 'text', to: 'text', source: 'text' },
  pc_home_module_clicked: { module: 'text', position: 'number', world_id: 'number' },
  pc_wallpaper_viewed: { animation_id: 'text', position: 'number' },
  pc_wallpaper_previewed: { animation_id: 'text' },
  pc_wallpaper_applied: { animation_id: 'text', scene: 'text', display_count: 'number' },
  pc_wallpaper_failed: { animation_id: 'text', scene: 'text' },
  pc_wallpaper_stopped: {},
  pc_reminder_command: { command: 'text' },
} as const satisfies Readonly<Record<string, Readonly<Record<string, 'text' | 'number'>>>>;

/** What is known of a signed-in user. */
export const USER_PROPERTIES = [
  'app_language',
  'ui_variant',
  'ui_theme',
  experimentFeature(EXPERIMENT_KEYS.mainUI),
  experimentFeature(EXPERIMENT_KEYS.onboardingStory),
] as const;

/** The main process records these itself, once it has made sure that they are true: no page can. */
export const MAIN_PROCESS_EVENTS = ['$feature_flag_called', 'pc_theme_changed'] as const satisfies UsageEvent[];

export type UsageEvent = keyof typeof USAGE_EVENTS;
export type PageEvent = Exclude<UsageEvent, (typeof MAIN_PROCESS_EVENTS)[number]>;

type Properties<Event extends UsageEvent> = (typeof USAGE_EVENTS)[Event];
type PropertyName = { [Event in UsageEvent]: keyof Properties<Event> }[UsageEvent];
type Kinds = { readonly text: string; readonly number: number };

/** Any of the event's own properties, and none of the others'. */
export type EventProperties<Event extends UsageEvent> = {
  readonly [Name in PropertyName]?: Name extends keyof Properties<Event>
    ? Kinds[Properties<Event>[Name] & keyof Kinds] | undefined
    : never;
};
export type UserProperties = Readonly<Partial<Record<(typeof USER_PROPERTIES)[number], string>>>;
