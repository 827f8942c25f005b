import { platform } from '../../platform/platform';
import { getWindowsWallpaperSupport, type Support } from '../windowsHelper/windowsWallpaperHelper';

export function getDesktopWallpaperSupport(): Support {
  const { system } = platform().identity;
  if (system === 'win32') return getWindowsWallpaperSupport();
  return system === 'darwin' ? { supported: true } : { supported: false, reason: '当前系统暂不支持动态桌面壁纸。' };
}
