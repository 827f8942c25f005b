import { isLockScreenPick } from '../selection/displayScope';
import { readDesktopWallpaperSettings } from '../stored/desktopWallpaperSettings';
import { type DesktopWallpaperState, readDesktopWallpaperState } from '../stored/desktopWallpaperState';
import { applyWallpaperSelection, playKeptDesktop } from './applyWallpaperSelection';
import { resolveSelection } from './resolvedSelection';
import { changeWallpaperState, setWallpaperError, tellWallpaperStatus, wallpaperState } from './wallpaperStatus';

async function playStored({ selection, desktopSelection }: DesktopWallpaperState): Promise<void> {
  const keptDesktop = desktopSelection && isLockScreenPick(selection) ? await resolveSelection(desktopSelection) : null;
  try {
    await applyWallpaperSelection(selection, { isNew: false, keptDesktop });
  } catch (error) {
    if (!keptDesktop) throw error;
    await playKeptDesktop(keptDesktop, error as Error);
  }
}

/**
 * Plays the wallpaper of the last run again; its file stays, whatever becomes of that. False while the desktop lacks a
 * background that may be had later. To be queued.
 */
export async function restoreWallpaper(): Promise<boolean> {
  const stored = await readDesktopWallpaperState();
  if (!stored) return true;
  changeWallpaperState({ isStored: true });
  try {
    if (readDesktopWallpaperSettings().autoRestore) await playStored(stored);
    // It can be stopped: the lock screen outlives the program.
    else tellWallpaperStatus();
  } catch (error) {
    setWallpaperError(error as Error);
    return stored.desktopSelection === null || wallpaperState().desktop !== null;
  }
  return true;
}
