import type { DesktopWallpaperSettings } from './channels/wallpaper';

/** Until somebody chooses otherwise. */
export const USUAL_WALLPAPER_SETTINGS: Readonly<DesktopWallpaperSettings> = {
  autoRestore: true,
  pauseOnFullscreen: true,
};
