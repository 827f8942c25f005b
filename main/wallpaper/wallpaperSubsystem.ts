import { log } from '../core/log';
import { getFlyReminderStatus, runFlyReminderTrayCommand } from '../restReminder/flyReminder';
import { initializeDesktopWallpaper, stopDesktopWallpaper } from './controller/desktopWallpaper';
import { wallpaperState } from './controller/wallpaperStatus';

/** To be called once, when the application is ready. */
export async function startWallpaperSubsystem(): Promise<void> {
  try {
    await initializeDesktopWallpaper();
  } catch (error) {
    log.error('[desktop-wallpaper] wallpaper startup failed', error);
  }
}

/** True also while the displays that it is for are away, and with them its windows. */
export const hasDesktopWallpaper = (): boolean => wallpaperState().desktop !== null;

/** For the end of a session. The last wallpaper is forgotten also where it never came to play. */
export async function stopWallpaperAndReminder(): Promise<void> {
  const reminder = getFlyReminderStatus();
  if (reminder && (reminder.phase !== 'stopped' || reminder.preview)) runFlyReminderTrayCommand('stop');
  try {
    await stopDesktopWallpaper();
  } catch (error) {
    log.error('[desktop-wallpaper] stop at sign-out failed', error);
  }
}
