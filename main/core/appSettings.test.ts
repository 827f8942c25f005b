/*
 * Drives the settings module as a page would: through messages sent from a loaded window of a test
 * desktop. The settings file is a real one in that desktop's user data folder, so tests can
 * prepare it, read it or block it. The module remembers the value it has read or written, so each
 * `start` loads it anew. `start` also fills the shared `desktop`, which is removed after each
 * test; a test therefore has to call it before anything touches the settings file.
 */
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import type { TestDesktop } from '../testing/testDesktop';
// Compiled before the first test begins: its time is the test's own.
import '../testing/testDesktop';
import './appSettings';

let desktop: TestDesktop;
afterEach(() => desktop.remove());

const settingsFile = () => join(desktop.folders.userData, 'app-settings.json');

/** A process of its own, with the settings that an earlier one has left. */
async function start(system: string, stored: string | null = null, isDevelopmentRuntime = false) {
  // Without the reset, the tray setting remembered from an earlier case would be answered and the
  // new file never read. The imports have to follow it, so that the test desktop and the settings
  // module share one new set of modules.
  vi.resetModules();
  const { createTestDesktop } = await import('../testing/testDesktop');
  desktop = createTestDesktop({ identity: { system, isDevelopmentRuntime } });
  // Written before the handlers are registered, because registering may already read the file, and
  // a value once read stays.
  if (stored !== null) writeFileSync(settingsFile(), stored);
  const { registerAppSettingsIpc, shouldKeepInTray } = await import('./appSettings');
  registerAppSettingsIpc();
  const { resolveHtmlPath } = await import('./appPages');
  const window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(resolveHtmlPath('index.html'));
  const page = desktop.pageOf(window);
  return {
    shouldKeepInTray,
    get: () => page.invoke('app-settings-get'),
    set: (change: unknown) => page.invoke('app-settings-set', change),
  };
}

// Null as the stored text means that no file is written. Only a real boolean counts: the text
// "false" on darwin falls back to that system's default, true. JSON cut off in the middle makes
// the parser throw, which on win32 ends in the default false.
it.each([
  ['darwin', null, true],
  ['win32', null, false],
  ['win32', '{"keepInTray":true}', true],
  ['darwin', '{"keepInTray":false}', false],
  ['darwin', '{"keepInTray":"false"}', true],
  ['darwin', 'null', true],
  ['win32', '{"keepInTray":tr', false],
])('on %s with %s stored, staying in the tray is %s', async (system, stored, keepInTray) => {
  const { get } = await start(system, stored);
  expect(await get()).toEqual({ openAtLogin: false, keepInTray, supported: true });
});

it('changes what it is told to, at once and for the next start', async () => {
  const { set, shouldKeepInTray } = await start('win32');
  expect(await set({ keepInTray: true })).toEqual({ openAtLogin: false, keepInTray: true, supported: true });
  // The file holds the tray setting alone; opening at login is kept by the system's login item.
  expect([shouldKeepInTray(), JSON.parse(readFileSync(settingsFile(), 'utf8'))]).toEqual([true, { keepInTray: true }]);
  expect(await set({ openAtLogin: true })).toEqual({ openAtLogin: true, keepInTray: true, supported: true });
  // Nothing is coerced: if 0 were taken for false, staying in the tray would be switched off here.
  expect(await set({ openAtLogin: 'no', keepInTray: 0 })).toEqual({
    openAtLogin: true,
    keepInTray: true,
    supported: true,
  });
});

it('fails when the file cannot be written, and keeps what was in effect', async () => {
  const { get, set } = await start('win32');
  // A folder under the file's name makes the final rename fail.
  mkdirSync(settingsFile());
  await expect(set({ openAtLogin: true, keepInTray: true })).rejects.toThrow();
  expect(vi.mocked(console.error).mock.calls.join()).toContain('[settings] update app settings failed');
  // The login item is set before the file is written, so it stays changed although the call
  // rejects. The remembered tray setting changes only after a successful write.
  expect(await get()).toEqual({ openAtLogin: true, keepInTray: false, supported: true });
  rmSync(settingsFile(), { recursive: true });
});

it('lets a developer’s start not open at login: the system would start the bare runtime', async () => {
  const { get, set } = await start('win32', null, true);
  await expect(set({ openAtLogin: true })).rejects.toThrow('installed');
  // The refusal comes before the login item is touched.
  expect([desktop.application.loginItem.isOpenAtLogin(), await get()]).toEqual([
    false,
    { openAtLogin: false, keepInTray: false, supported: true },
  ]);
  // Only a change that names `openAtLogin` is refused, so the tray setting can still be tried out
  // in development.
  expect(await set({ keepInTray: true })).toMatchObject({ keepInTray: true });
});

it('has nothing to set on Linux', async () => {
  const { set } = await start('linux');
  const change = { openAtLogin: true, keepInTray: true };
  // An unsupported system isn't an error: the change is passed over, and the answer says so with
  // `supported`.
  expect(await set(change)).toEqual({ openAtLogin: false, keepInTray: false, supported: false });
  expect([existsSync(settingsFile()), desktop.application.loginItem.isOpenAtLogin()]).toEqual([false, false]);
});
