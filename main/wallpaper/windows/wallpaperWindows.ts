import type { DesktopWindow, PageContents, Rectangle } from '../../platform/platform';
import { createWallpaperPause, type WallpaperPause } from '../pause/wallpaperPause';
import type { WindowsWallpaperAttachment } from '../windowsHelper/attachWindowsWallpaper';
import { discardWallpaperWindow, type WallpaperWindow, WINDOW_CLOSED } from './createWallpaperWindow';

/** The players on the desktop, by the id of their display. */
export const wallpaperWindows = new Map<number, DesktopWindow>();
const attachments = new Map<DesktopWindow, WindowsWallpaperAttachment>();
let pause: WallpaperPause | null = null;

/** Made when it is first asked for: most programs never show a wallpaper. */
export function wallpaperPause(): WallpaperPause {
  pause ??= createWallpaperPause(wallpaperWindows);
  return pause;
}

/** The player that shows the page, or null. */
export const wallpaperWindowOf = (page: PageContents): DesktopWindow | null =>
  [...wallpaperWindows.values()].find((window) => window.page === page) ?? null;

export function registerWallpaperWindow(
  displayId: number,
  { window, attachment }: WallpaperWindow,
  isCovered: boolean,
): void {
  wallpaperWindows.set(displayId, window);
  if (attachment) attachments.set(window, attachment);
  wallpaperPause().setFullscreen(displayId, isCovered);
  wallpaperPause().refresh();
}

export function placeWallpaperWindow(displayId: number, bounds: Rectangle): void {
  const window = wallpaperWindows.get(displayId);
  // Lost while others were being made: its display would stay bare.
  if (!window) throw new Error(WINDOW_CLOSED);
  const attachment = attachments.get(window);
  if (attachment) attachment.setBounds(bounds);
  else window.setBounds(bounds);
}

/** Gone from the list first, the window isn't missed when it closes. */
export function closeWallpaperWindow(displayId: number): void {
  const window = wallpaperWindows.get(displayId);
  if (!window) return;
  const attachment = attachments.get(window) ?? null;
  wallpaperWindows.delete(displayId);
  attachments.delete(window);
  wallpaperPause().remove(displayId);
  discardWallpaperWindow({ window, attachment });
}

/** All at once, with whatever watches over them. */
export function letGoOfWallpaperWindows(): void {
  for (const id of [...wallpaperWindows.keys()]) closeWallpaperWindow(id);
  pause?.stop();
  pause = null;
}
