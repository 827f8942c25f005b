/*
 * Tells whether this system can show a wallpaper: Windows leaves the answer to its helper, macOS
 * always can, and others get a reason.
 */
import type { WallpaperSupport } from '../../../shared/channels';
import { platform } from '../../platform/platform';
import { getWindowsWallpaperSupport } from '../windowsHelper/windowsWallpaperHelper';

export function getDesktopWallpaperSupport(): WallpaperSupport {
  const { system } = platform().identity;
  if (system === 'win32') return getWindowsWallpaperSupport();
  return system === 'darwin' ? { supported: true } : { supported: false, reason: '当前系统暂不支持动态桌面壁纸。' };
}
