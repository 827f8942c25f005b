import { useCallback } from 'react';
import type { DesktopWallpaperScope } from '../../../shared/channels';
import type { TextKey } from '../../app/languages/resources';
import { ToastManager } from '../../app/toast/ToastManager';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { translateWallpaperMessage } from '../translateWallpaperMessage';
import type { DesktopWallpaperControl } from './useDesktopWallpaperControl';

interface WallpaperActions {
  /** Tells whether it worked; the user has been told already. */
  readonly applyWallpaper: (item: DynamicBackgroundItem, scope: DesktopWallpaperScope) => Promise<boolean>;
  readonly stopWallpaper: () => Promise<void>;
}

async function report(job: Promise<void>, done: TextKey, failed: TextKey): Promise<boolean> {
  try {
    await job;
    ToastManager.success(done);
    return true;
  } catch (error) {
    const message = error instanceof Error && error.message;
    ToastManager.error(message ? translateWallpaperMessage(message) : failed);
    return false;
  }
}

/** Applies and stops a wallpaper, and says how it went. */
export function useWallpaperActions({
  apply,
  stop,
}: Pick<DesktopWallpaperControl, 'apply' | 'stop'>): WallpaperActions {
  const applyWallpaper = useCallback(
    (item: DynamicBackgroundItem, scope: DesktopWallpaperScope) =>
      report(
        apply(item, scope),
        scope.dynamicLockScreen ? '已设为动态锁屏，桌面保持不变' : '已设为桌面壁纸',
        '桌面壁纸设置失败',
      ),
    [apply],
  );
  const stopWallpaper = useCallback(async () => {
    await report(stop(), '已停止桌面壁纸', '停止桌面壁纸失败');
  }, [stop]);
  return { applyWallpaper, stopWallpaper };
}
