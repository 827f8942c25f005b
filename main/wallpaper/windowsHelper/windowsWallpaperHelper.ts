import { existsSync } from 'node:fs';
import { assetPath } from '../../assets';

export interface Support {
  readonly supported: boolean;
  readonly reason?: string;
}

/** The program that puts wallpaper windows behind the icons of Windows; its sources lie in `native/windows/`. */
export const windowsWallpaperHelperPath = (): string => assetPath('native', 'windows', 'BrisquelWallpaper.exe');

export const getWindowsWallpaperSupport = (): Support =>
  existsSync(windowsWallpaperHelperPath())
    ? { supported: true }
    : { supported: false, reason: 'Windows 桌面壁纸组件未安装，请安装完整版本。' };
