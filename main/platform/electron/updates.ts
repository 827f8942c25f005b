import { autoUpdater } from 'electron-updater';
import type { UpdateClient, UpdateEvents } from '../platform';
import { subscribe } from './events';

const EVENTS: Record<keyof UpdateEvents, string> = {
  available: 'update-available',
  'not-available': 'update-not-available',
  progress: 'download-progress',
  downloaded: 'update-downloaded',
  error: 'error',
};

export const updates: UpdateClient = {
  on: (name, listener) => subscribe(autoUpdater, EVENTS[name], listener),
  async check() {
    autoUpdater.autoDownload = true;
    autoUpdater.autoInstallOnAppQuit = true;
    return (await autoUpdater.checkForUpdates())?.updateInfo ?? null;
  },
  quitAndInstall: () => autoUpdater.quitAndInstall(true, true),
};
