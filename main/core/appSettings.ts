import { readFileSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { AppSystemSettings } from '../../shared/channels';
import { membersOf } from '../../shared/membersOf';
import { platform } from '../platform/platform';
import { writeAtomic } from './atomicFile';
import { log } from './log';
import { handle } from './messages';

const isSupported = (): boolean => ['darwin', 'win32'].includes(platform().identity.system);

const settingsFile = (): string => join(platform().folders.userData, 'app-settings.json');

/** Read at first use. */
let keepsInTray: boolean | null = null;

export const defaultKeepInTray = (system: string = platform().identity.system): boolean => system === 'darwin';

function readKeepInTray(): boolean {
  try {
    const { keepInTray } = membersOf(JSON.parse(readFileSync(settingsFile(), 'utf8')));
    return typeof keepInTray === 'boolean' ? keepInTray : defaultKeepInTray();
  } catch {
    return defaultKeepInTray();
  }
}

/** Whether the application stays in the tray after its last window has closed. */
export function shouldKeepInTray(): boolean {
  if (!isSupported()) return false;
  keepsInTray ??= readKeepInTray();
  return keepsInTray;
}

export const getAppSystemSettings = (): AppSystemSettings => ({
  openAtLogin: isSupported() && platform().application.loginItem.isOpenAtLogin(),
  keepInTray: shouldKeepInTray(),
  supported: isSupported(),
});

async function applySettings({ openAtLogin, keepInTray }: Readonly<Record<string, unknown>>): Promise<void> {
  if (typeof openAtLogin === 'boolean') platform().application.loginItem.setOpenAtLogin(openAtLogin);
  if (typeof keepInTray !== 'boolean') return;
  await mkdir(platform().folders.userData, { recursive: true });
  await writeAtomic(settingsFile(), JSON.stringify({ keepInTray }));
  keepsInTray = keepInTray;
}

export function registerAppSettingsIpc(): void {
  handle('app-settings-get', getAppSystemSettings);
  handle('app-settings-set', async (_sender, change) => {
    try {
      if (isSupported()) await applySettings(membersOf(change));
    } catch (error) {
      log.error('[settings] update app settings failed', error);
      throw error;
    }
    return getAppSystemSettings();
  });
}
