import { localLogger } from '../app/log/localLogger';
import { tellLater } from '../later/tellLater';

export function openAccountWindow(): void {
  try {
    globalThis.desktopBridge?.ipc.sendMessage('create-my-page-window');
    tellLater();
  } catch (error) {
    localLogger.error('interaction', 'open settings failed', error);
  }
}
