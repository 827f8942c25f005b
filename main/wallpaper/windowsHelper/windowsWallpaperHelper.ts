import { existsSync } from 'node:fs';
import type { WallpaperSupport } from '../../../shared/channels';
import { assetPath } from '../../core/assets';

/** The program that puts wallpaper windows behind the icons of Windows; its sources lie in `native/windows/`. */
export const windowsWallpaperHelperPath = (): string => assetPath('native', 'windows', 'BrisquelWallpaper.exe');

export const getWindowsWallpaperSupport = (): WallpaperSupport =>
  existsSync(windowsWallpaperHelperPath())
    ? { supported: true }
    : { supported: false, reason: 'Windows 桌面壁纸组件未安装，请安装完整版本。' };
