import { isLockScreenPick } from '../selection/displayScope';
import { readDesktopWallpaperSettings } from '../stored/desktopWallpaperSettings';
import { type DesktopWallpaperState, readDesktopWallpaperState } from '../stored/desktopWallpaperState';
import { applyWallpaperSelection, playKeptDesktop } from './applyWallpaperSelection';
import { resolveSelection } from './resolvedSelection';
import { changeWallpaperState, setWallpaperError, tellWallpaperStatus } from './wallpaperStatus';

async function playStored({ selection, desktopSelection }: DesktopWallpaperState): Promise<void> {
  const keptDesktop = desktopSelection && isLockScreenPick(selection) ? await resolveSelection(desktopSelection) : null;
  try {
    await applyWallpaperSelection(selection, { isToBeStored: false, keptDesktop });
  } catch (error) {
    if (!keptDesktop) throw error;
    await playKeptDesktop(keptDesktop, error as Error);
  }
}

/** Plays the wallpaper of the last run again; its file stays, whatever becomes of that. To be queued. */
export async function restoreWallpaper(): Promise<void> {
  const stored = await readDesktopWallpaperState();
  if (!stored) return;
  changeWallpaperState({ isStored: true });
  try {
    if (readDesktopWallpaperSettings().autoRestore) await playStored(stored);
    // It can be stopped: the lock screen outlives the program.
    else tellWallpaperStatus();
  } catch (error) {
    setWallpaperError(error as Error);
  }
}
