import { ToastManager } from '../toast/ToastManager';
import { localLogger } from './localLogger';

/** The main process opens the file in builds for testers only. */
export async function openLocalLog(): Promise<void> {
  try {
    if (!globalThis.desktopBridge) throw new Error('No main process to ask.');
    await globalThis.desktopBridge.ipc.invoke('app-log-open');
  } catch (error) {
    localLogger.warn('debug', 'open local log failed', error);
    ToastManager.error('打开本地日志失败');
  }
}
