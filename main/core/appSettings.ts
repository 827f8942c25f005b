import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { AppSystemSettings } from '../../shared/channels';
import { membersOf } from '../../shared/membersOf';
import { platform } from '../platform/platform';
import { writeAtomic } from './atomicFile';
import { log } from './log';
import { handle } from './messages';
import { readIfThere } from './readIfThere';
import { untilKnown } from './untilKnown';

const isSupported = (): boolean => ['darwin', 'win32'].includes(platform().identity.system);

const settingsFile = (): string => join(platform().folders.userData, 'app-settings.json');

/** Null until the file could be read. */
let keepsInTray: boolean | null = null;

export const defaultKeepInTray = (system: string = platform().identity.system): boolean => system === 'darwin';

function parseKeepInTray(text: string): boolean {
  try {
    const { keepInTray } = membersOf(JSON.parse(text));
    if (typeof keepInTray === 'boolean') return keepInTray;
  } catch {
    // A spoilt file says nothing.
  }
  return defaultKeepInTray();
}

/** Null while another program holds the file: it may say something else than the usual. */
function readKeepInTray(): boolean | null {
  try {
    keepsInTray ??= parseKeepInTray(readIfThere(settingsFile()));
  } catch (error) {
    log.warn('[settings] app settings not read', error);
  }
  return keepsInTray;
}

/** Whether the application stays in the tray after its last window has closed. */
export function shouldKeepInTray(): boolean {
  return isSupported() && (readKeepInTray() ?? defaultKeepInTray());
}

export const getAppSystemSettings = (): AppSystemSettings => ({
  openAtLogin: isSupported() && platform().application.loginItem.isOpenAtLogin(),
  keepInTray: shouldKeepInTray(),
  supported: isSupported(),
});

async function applySettings({ openAtLogin, keepInTray }: Readonly<Record<string, unknown>>): Promise<void> {
  const { application, identity } = platform();
  if (typeof openAtLogin === 'boolean') {
    // The system would open the bare runtime, on Windows in place of an installed Brisquel.
    if (identity.isDevelopmentRuntime) throw new Error('Only an installed Brisquel can open at login.');
    application.loginItem.setOpenAtLogin(openAtLogin);
  }
  if (typeof keepInTray !== 'boolean') return;
  await mkdir(platform().folders.userData, { recursive: true });
  await writeAtomic(settingsFile(), JSON.stringify({ keepInTray }));
  keepsInTray = keepInTray;
}

export function registerAppSettingsIpc(): void {
  // When the last window closes, there is no time to ask twice.
  if (isSupported()) void untilKnown(readKeepInTray);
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
