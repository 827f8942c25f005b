/*
 * Puts one icon into the tray on macOS and Windows and keeps it in step with the break reminder.
 * `startApplicationTray` supplies the real clocks, reminder and targets, and
 * `initializeApplicationTray` makes the tray and connects its clicks. The menu is built at each
 * opening, so it shows the state of that moment. The tray and the reminder's flag live in this
 * module, since reminder updates may come before the tray exists; quitting resets both.
 */
import type { FlyReminderStatus } from '../../shared/channels';
import { getUIVariant } from '../analytics/analytics';
import type { AssetPath } from '../core/assets';
import { log } from '../core/log';
import { platform, type TrayIcon } from '../platform/platform';
import { getFlyReminderStatus, runFlyReminderTrayCommand } from '../restReminder/flyReminder';
import type { MainWindowAccess } from '../windows/mainWindowAccess';
import { openShellTarget } from '../windows/shellRequests';
import { listTrayClocks, toggleTrayClock } from './trayClocks';
import { buildTrayMenuTemplate, type TrayMenuOptions } from './trayMenu';

/**
 * The icons stay with their tray, so that a change of phase can choose between them without the
 * asset path.
 */
interface ShownTray {
  readonly tray: TrayIcon;
  readonly icons: { readonly normal: string; readonly reminder: string };
}

/** There is at most one, from the start until the application quits. */
let shown: ShownTray | null = null;
/**
 * Kept apart from `shown`, so that a reminder started before the tray still decides its first
 * icon.
 */
let isReminderRunning = false;

const iconFor = (icons: ShownTray['icons']): string => (isReminderRunning ? icons.reminder : icons.normal);

const resolveIcons = (assetPath: AssetPath, isMac: boolean): ShownTray['icons'] =>
  isMac
    ? {
        normal: assetPath('tray', 'statusTemplate.png'),
        reminder: assetPath('tray', 'reminder', 'statusTemplate.png'),
      }
    : { normal: assetPath('icon.ico'), reminder: assetPath('tray', 'reminder', 'status.ico') };

export function startApplicationTray(
  assetPath: AssetPath,
  openMainWindow: MainWindowAccess,
  checkForUpdates: (() => void) | null,
): void {
  initializeApplicationTray(assetPath, openMainWindow, checkForUpdates, {
    openTarget: openShellTarget,
    // A function and not a value, so the variant is asked for at each opening of the menu.
    hasCrown: () => getUIVariant() === 'control',
    clocks: { list: listTrayClocks, toggle: toggleTrayClock },
    reminder: { status: getFlyReminderStatus, command: runFlyReminderTrayCommand },
  });
}

export function initializeApplicationTray(
  assetPath: AssetPath,
  openMainWindow: MainWindowAccess,
  checkForUpdates: (() => void) | null,
  options: Omit<TrayMenuOptions, 'openMainWindow' | 'checkForUpdates'>,
): void {
  const { identity, menus, application } = platform();
  const isMac = identity.system === 'darwin';
  // A second call changes nothing while a tray is shown, and other systems, such as Linux, get
  // none.
  if (shown || !(isMac || identity.system === 'win32')) return;

  const icons = resolveIcons(assetPath, isMac);
  const tray = menus.createTray({ icon: iconFor(icons), tooltip: 'Brisquel' });
  shown = { tray, icons };

  const reopenMainWindow = () => {
    // Nobody waits for this promise, so a failure would otherwise go unhandled.
    openMainWindow(true).catch((error) => log.error('[window] reopen main window failed', error));
  };
  const openMenu = () =>
    tray.popUp(buildTrayMenuTemplate({ ...options, openMainWindow: reopenMainWindow, checkForUpdates }));
  // On Windows the first button opens the main window, which leaves the menu to the second one; on
  // macOS both open the menu.
  tray.on('click', isMac ? openMenu : reopenMainWindow);
  tray.on('secondary-click', openMenu);

  // Brings the module back to its first state, so a later start in the same process can make a new
  // tray.
  const stopListening = application.on('will-quit', () => {
    stopListening();
    tray.destroy();
    shown = null;
    isReminderRunning = false;
  });
}

/** Called every second while the reminder runs, and from before the tray is there. */
export function updateApplicationTrayReminder({ phase }: Pick<FlyReminderStatus, 'phase'>): void {
  const isRunning = phase !== 'stopped';
  // The calls come each second, but only a change between stopped and running touches the icon.
  // From 'work' to 'rest' nothing changes, as both count as running.
  if (isRunning === isReminderRunning) return;
  isReminderRunning = isRunning;
  // Without a tray the flag alone is kept, and the tray reads it when it is made.
  shown?.tray.setIcon(iconFor(shown.icons));
}
