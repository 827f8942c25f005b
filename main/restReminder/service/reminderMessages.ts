/*
 * Checks what pages send about the reminder and passes it on to the actions it was given. Changes
 * are accepted from the main window alone, while the status may be read by other pages too.
 * Commands and settings are answered with the status that follows from them.
 */
import type { FlyReminderStatus, FlySettings, ReminderCommand } from '../../../shared/channels';
import { parseFlySettings } from '../../../shared/restReminder/flySettings';
import { handle } from '../../core/messages';
import type { PageContents, Unsubscribe } from '../../platform/platform';
import { isMainPage } from '../../windows/windowState';

/**
 * The type demands an entry for each command, so a new one doesn't compile until it is listed
 * here.
 */
const COMMANDS = {
  start: true,
  pause: true,
  resume: true,
  stop: true,
  skip: true,
  preview: true,
  postpone: true,
  'end-preview': true,
} satisfies Record<ReminderCommand, true>;

/**
 * Own keys only: a name every object inherits, such as "toString", is no command.
 */
const isCommand = (value: unknown): value is ReminderCommand =>
  typeof value === 'string' && Object.hasOwn(COMMANDS, value);

interface ReminderActions {
  readonly status: () => FlyReminderStatus;
  readonly run: (command: ReminderCommand) => void;
  /** Fails, and changes nothing, when they can't be saved. */
  readonly choose: (settings: FlySettings) => void;
  readonly publish: () => void;
  readonly finishExit: (page: PageContents, version: unknown) => boolean;
}

function assertMainPage(page: PageContents): void {
  if (!isMainPage(page)) throw new Error('请从主窗口配置休息提醒。');
}

export function registerReminderIpc({ status, run, choose, publish, finishExit }: ReminderActions): Unsubscribe {
  const handlers = [
    handle('fly-reminder-status', status),
    handle('fly-reminder-command', ({ page }, command, settings) => {
      assertMainPage(page);
      if (!isCommand(command)) throw new Error('提醒操作无效。');
      // Settings come first, so the command already runs under them; if they can't be parsed or
      // saved, the command doesn't run at all.
      if (settings !== undefined) choose(parseFlySettings(settings));
      run(command);
      return status();
    }),
    handle('fly-reminder-settings', ({ page }, settings) => {
      assertMainPage(page);
      choose(parseFlySettings(settings));
      // Choosing settings tells nobody by itself, unlike running a command, which publishes in the
      // service.
      publish();
      return status();
    }),
    handle('fly-reminder-exited', ({ page }, version) => finishExit(page, version)),
  ];
  return () => {
    for (const remove of handlers) remove();
  };
}
