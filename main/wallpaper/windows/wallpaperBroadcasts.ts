import type { DesktopWallpaperRenderData, DesktopWallpaperStatus } from '../../../shared/channels';
import { sendTo } from '../../core/messages';
import { type PageContents, platform } from '../../platform/platform';
import { wallpaperWindows } from './wallpaperWindows';

export function broadcastWallpaperStatus(status: DesktopWallpaperStatus): void {
  for (const { page } of platform().windows.all()) sendTo(page, 'desktop-wallpaper-status-changed', status);
}

/** What each player has got: it must not begin the same anew. */
const given = new WeakMap<PageContents, DesktopWallpaperRenderData>();
/** On its way to the desktop. */
let coming: DesktopWallpaperRenderData | null = null;

/** Players that open from now on begin with it, and don't wait for the slowest of them. Null once all is settled. */
export function prepareRenderData(data: DesktopWallpaperRenderData | null): void {
  coming = data;
}

/** What a player that has just opened is to play. */
export function renderDataFor(
  page: PageContents,
  current: DesktopWallpaperRenderData | null,
): DesktopWallpaperRenderData | null {
  const data = coming ?? current;
  if (data) given.set(page, data);
  return data;
}

export function broadcastWallpaperRenderData(data: DesktopWallpaperRenderData): void {
  for (const { page } of wallpaperWindows.values()) {
    if (given.get(page) === data) continue;
    given.set(page, data);
    sendTo(page, 'desktop-wallpaper-render-data-changed', data);
  }
}
