import type { DesktopWallpaperRenderData, DesktopWallpaperStatus } from '../../../shared/channels';
import { sendTo } from '../../core/messages';
import { platform } from '../../platform/platform';
import { wallpaperWindows } from './wallpaperWindows';

export function broadcastWallpaperStatus(status: DesktopWallpaperStatus): void {
  for (const { page } of platform().windows.all()) sendTo(page, 'desktop-wallpaper-status-changed', status);
}

export function broadcastWallpaperRenderData(data: DesktopWallpaperRenderData): void {
  for (const { page } of wallpaperWindows.values()) sendTo(page, 'desktop-wallpaper-render-data-changed', data);
}
