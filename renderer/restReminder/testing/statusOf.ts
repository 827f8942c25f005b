import type { FlyReminderStatus } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { initialFlyStatus } from '../status/useFlyReminder';

/** A status of the main process: nothing runs, but for what is given. */
export const statusOf = (members: Partial<FlyReminderStatus> = {}): FlyReminderStatus => ({
  ...initialFlyStatus,
  preferredSettings: members.settings ?? defaultFlySettings,
  postponeCount: 0,
  previewId: 0,
  restId: 0,
  exitKind: 'complete',
  visibilityVersion: 0,
  ...members,
});
