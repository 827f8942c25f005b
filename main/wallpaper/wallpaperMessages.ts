/*
 * Connects the messages of pages to the wallpaper controller, the stored settings and the pause
 * control. What a page sends is unknown data: a selection is checked before it reaches the
 * controller, and reports of failure are taken only from players. Applying and stopping are also
 * recorded as usage events.
 */
import { membersOf } from '../../shared/membersOf';
import { captureAnalytics } from '../analytics/analytics';
import { handle, listen } from '../core/messages';
import {
  applyDesktopWallpaper,
  getDesktopWallpaperDisplays,
  getDesktopWallpaperRenderData,
  stopDesktopWallpaper,
} from './controller/desktopWallpaper';
import { getDesktopWallpaperStatus, notePlayerFailure } from './controller/wallpaperStatus';
import { assertDesktopWallpaperSelection } from './selection/desktopWallpaperSelection';
import { readDesktopWallpaperSettings, writeDesktopWallpaperSettings } from './stored/desktopWallpaperSettings';
import { isPlayerPage } from './windows/createWallpaperWindow';
import { wallpaperPause, wallpaperWindowOf } from './windows/wallpaperWindows';

/** A background's script writes it. */
const LONGEST_FAILURE = 300;

/** What a usage event tells of a selection, sound or not. */
function usageOf(selection: unknown): object {
  // Runs before the selection is checked, so each member is tested for its type here, and one that
  // doesn't fit is left out or counted as 0.
  const { animationId, scope } = membersOf(selection);
  const { dynamicLockScreen, displayIds } = membersOf(scope);
  return {
    ...(typeof animationId === 'string' && { animation_id: animationId }),
    scene: dynamicLockScreen === true ? 'lock_screen' : 'desktop',
    display_count: Array.isArray(displayIds) ? displayIds.length : 0,
  };
}

function registerSettingsIpc(): void {
  handle('desktop-wallpaper-get-settings', readDesktopWallpaperSettings);
  handle('desktop-wallpaper-set-settings', async (_sender, change) => {
    // The pause control follows only once the settings are on the disk. A failed write rejects
    // here and leaves it as it was.
    const settings = await writeDesktopWallpaperSettings(change);
    wallpaperPause().configure(settings.pauseOnFullscreen);
    return settings;
  });
}

function registerPlayerIpc(): void {
  // The sending page decides which data it gets, so a player needn't name its display.
  handle('desktop-wallpaper-get-render-data', ({ page }) => getDesktopWallpaperRenderData(page));
  handle('desktop-wallpaper-get-paused', ({ page }) => wallpaperPause().get(wallpaperWindowOf(page)));
  handle('desktop-wallpaper-get-held', () => wallpaperPause().isHeld);
  listen('desktop-wallpaper-player-failed', ({ page }, message) => {
    // An empty string passes too: with it a player takes back its earlier failure.
    if (isPlayerPage(page) && typeof message === 'string') notePlayerFailure(page, message.slice(0, LONGEST_FAILURE));
  });
}

/** Called once, before any window exists. */
export function registerDesktopWallpaperIpc(): void {
  handle('desktop-wallpaper-get-status', getDesktopWallpaperStatus);
  handle('desktop-wallpaper-get-displays', getDesktopWallpaperDisplays);
  handle('desktop-wallpaper-apply', async (_sender, selection) => {
    const usage = usageOf(selection);
    try {
      // The check stands inside the try, so a refused selection is recorded as failed just like
      // one that could not be played.
      const status = await applyDesktopWallpaper(assertDesktopWallpaperSelection(selection));
      captureAnalytics('pc_wallpaper_applied', usage);
      return status;
    } catch (error) {
      captureAnalytics('pc_wallpaper_failed', usage);
      // Thrown again so that the page learns the reason; the event doesn't carry it.
      throw error;
    }
  });
  handle('desktop-wallpaper-stop', async () => {
    const status = await stopDesktopWallpaper();
    // Reached only when stopping has succeeded; otherwise no event is sent.
    captureAnalytics('pc_wallpaper_stopped');
    return status;
  });
  registerSettingsIpc();
  registerPlayerIpc();
}
