/*
 * Requests the account window over the desktop bridge and logs a failed send.
 */
import { localLogger } from '../app/log/localLogger';

export function openAccountWindow(): void {
  try {
    globalThis.desktopBridge?.ipc.sendMessage('create-my-page-window');
  } catch (error) {
    localLogger.error('interaction', 'open settings failed', error);
  }
}
