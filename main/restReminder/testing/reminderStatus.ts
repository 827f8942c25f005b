/*
 * Builds a complete status for tests from a few changes, with defaults for what is left out.
 */
import type { FlyReminderStatus, FlySettings } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';

const MINUTE = 60_000;

/** In the middle of work, but for what is given. */
export function reminderStatus({
  settings: changes,
  ...more
}: Partial<Omit<FlyReminderStatus, 'settings'>> & {
  readonly settings?: Partial<FlySettings>;
} = {}): FlyReminderStatus {
  // Partial settings are filled up here, since the spread below would replace them as a whole.
  const settings = { ...defaultFlySettings, ...changes };
  // By default 20 of 45 minutes of work are left. Preferred settings equal the current ones unless
  // given, as the given fields come last.
  return {
    settings,
    postponeCount: 0,
    previewId: 0,
    restId: 0,
    exitKind: 'complete',
    phase: 'work',
    paused: false,
    away: false,
    remainingMs: 20 * MINUTE,
    phaseDurationMs: 45 * MINUTE,
    activeMs: 0,
    intensity: 0,
    preview: false,
    previewRemainingMs: 0,
    visible: false,
    error: null,
    preferredSettings: settings,
    visibilityVersion: 0,
    ...more,
  };
}
