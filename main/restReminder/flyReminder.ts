import type { FlyReminderStatus, ReminderCommand } from '../../shared/channels';
import { defaultFlySettings } from '../../shared/restReminder/flySettings';
import { onQuitCalledOff } from '../core/quit';
import { platform } from '../platform/platform';
import { FlyReminderEngine } from './engine/FlyReminderEngine';
import { type RunningReminder, startReminder } from './service/startReminder';

let isInitialized = false;
/** None while the program ends. */
let reminder: RunningReminder | null = null;

/** To be called once, when the application is ready. `onStatus` hears whatever changes, each second of a phase. */
export function initializeFlyReminder(onStatus: (status: FlyReminderStatus) => void = () => {}): void {
  if (isInitialized) return;
  isInitialized = true;
  const { application, clock } = platform();
  const engine = new FlyReminderEngine(defaultFlySettings, clock.monotonic());

  const begin = () => {
    reminder = startReminder(engine, onStatus);
  };
  const end = () => {
    const ending = reminder;
    reminder = null;
    ending?.end();
  };
  begin();
  const listeners = [
    // The updater waits for all windows to close: none may open any more.
    application.on('before-quit-for-update', end),
    application.on('before-quit', end),
    onQuitCalledOff(() => {
      // Nobody has listened for the user's return.
      engine.returnFromAway(clock.monotonic());
      begin();
    }),
    application.on('will-quit', () => {
      end();
      for (const stopListening of listeners) stopListening();
      isInitialized = false;
    }),
  ];
}

export const getFlyReminderStatus = (): FlyReminderStatus | null => reminder?.status() ?? null;

/** While it runs, the application lives on without windows. */
export function isFlyReminderRunning(): boolean {
  const status = getFlyReminderStatus();
  return status !== null && (status.phase !== 'stopped' || status.preview);
}

export const runFlyReminderTrayCommand = (command: ReminderCommand): void => reminder?.run(command);
