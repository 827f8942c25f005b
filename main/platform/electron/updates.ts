import { autoUpdater } from 'electron-updater';
import type { UpdateClient, UpdateEvents } from '../platform';
import { subscribe } from './events';
import { limitUpdateRequests } from './limitUpdateRequests';

const EVENTS: Record<keyof UpdateEvents, string> = {
  available: 'update-available',
  'not-available': 'update-not-available',
  progress: 'download-progress',
  downloaded: 'update-downloaded',
  error: 'error',
};

export const updates: UpdateClient = {
  on: (name, listener) => subscribe(autoUpdater, EVENTS[name], listener),
  logTo(log) {
    // The client hands over errors as well as texts.
    const scoped = (write: (line: string) => void) => (message: unknown) => write(`[updater] ${message}`);
    autoUpdater.logger = { info: scoped(log.info), warn: scoped(log.warn), error: scoped(log.error) };
  },
  async check() {
    autoUpdater.autoDownload = true;
    autoUpdater.autoInstallOnAppQuit = true;
    limitUpdateRequests(autoUpdater);
    const result = await autoUpdater.checkForUpdates();
    // A failed download is told by the event alone.
    result?.downloadPromise?.catch(() => {});
    return result?.updateInfo ?? null;
  },
  quitAndInstall: () => autoUpdater.quitAndInstall(true, true),
};
