import { useEffect } from 'react';
import { ToastManager } from '../../app/toast/ToastManager';

const MISSING_RESOURCE_CLOSE_DELAY_MS = 1800;

/** A window whose world has no clock says so and closes. */
export function useMissingResourceClose(isMissing: boolean): void {
  useEffect(() => {
    if (!isMissing) return;
    ToastManager.error('时钟资源加载异常', '未找到可用的时钟资源，窗口即将自动关闭');
    const timer = setTimeout(
      () => globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-close-window'),
      MISSING_RESOURCE_CLOSE_DELAY_MS,
    );
    return () => clearTimeout(timer);
  }, [isMissing]);
}
