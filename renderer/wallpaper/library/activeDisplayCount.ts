import type { DesktopWallpaperDisplay, DesktopWallpaperScope } from '../../../shared/channels';

/** On how many of the connected displays a wallpaper plays. */
export function activeDisplayCount(
  scope: DesktopWallpaperScope | undefined,
  displays: readonly DesktopWallpaperDisplay[],
): number {
  const chosen = scope?.displayIds;
  return chosen ? displays.filter(({ id }) => chosen.includes(id)).length : displays.length;
}
