/*
 * Checks what the stored wallpaper state and settings give back for sound, old, partial and spoilt
 * files. Each test writes into the user data folder of its own test desktop, which is removed
 * afterwards. The state is read from disk at each call, but the settings module remembers what it
 * has read, so its tests load a fresh copy through settingsOfNextStart.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { background, lockScreenPick } from '../testing/wallpaperDesk';
import { readDesktopWallpaperState } from './desktopWallpaperState';

let desktop: TestDesktop;
beforeEach(() => {
  desktop = createTestDesktop();
});
afterEach(() => desktop.remove());

const path = (name: string) => join(desktop.folders.userData, name);

const rain = background('rain');
const lighthouse = lockScreenPick('lighthouse');

// A missing desktopSelection is undefined, which is neither null nor a selection, so the whole
// record is dropped. One spoilt part also costs the sound one.
it.each<[string, unknown, unknown]>([
  ['both parts', { selection: lighthouse, desktopSelection: rain }, { selection: lighthouse, desktopSelection: rain }],
  ['a bare selection of older versions', rain, { selection: rain, desktopSelection: rain }],
  ['a bare pick for the lock screen', lighthouse, { selection: lighthouse, desktopSelection: null }],
  ['no word of the desktop', { selection: rain }, null],
  ['a spoilt part', { selection: rain, desktopSelection: { ...rain, revision: 'x' } }, null],
  ['no record', [], null],
])('a state file with %s', async (_what, content, state) => {
  writeFileSync(path('desktop-wallpaper.json'), JSON.stringify(content));
  expect(await readDesktopWallpaperState()).toEqual(state);
});

it('no state file, and half of one, hold no state', async () => {
  expect(await readDesktopWallpaperState()).toBeNull();
  writeFileSync(path('desktop-wallpaper.json'), '{"selection":');
  expect(await readDesktopWallpaperState()).toBeNull();
});

/** As the next start finds them. */
async function settingsOfNextStart() {
  // The reset drops the settings kept in the module's variable. The new copy of the platform
  // module has nothing installed yet, so that comes before the settings are used; the folder on
  // disk stays the same.
  vi.resetModules();
  const { installPlatform } = await import('../../platform/platform');
  installPlatform(desktop);
  return import('./desktopWallpaperSettings');
}

// A file that lacks one setting counts as spoilt as a whole: its autoRestore false is ignored and
// both come out true. Unknown members do no harm.
it.each([
  [undefined, true, true],
  ['{"autoRestore":false}', true, true],
  ['{"autoRestore":false,"pauseOnFullscreen":true,"more":1}', false, true],
  ['[]', true, true],
])('settings %s', async (text, autoRestore, pauseOnFullscreen) => {
  if (text) writeFileSync(path('desktop-wallpaper-settings.json'), text);
  const { readDesktopWallpaperSettings } = await settingsOfNextStart();
  expect(readDesktopWallpaperSettings()).toEqual({ autoRestore, pauseOnFullscreen });
});

it('settings change one by one, and only once they are on the disk', async () => {
  const { readDesktopWallpaperSettings, writeDesktopWallpaperSettings } = await settingsOfNextStart();
  const changes = [{ autoRestore: false }, null, { autoRestore: 'yes' }, { pauseOnFullscreen: false }];
  // All four writes are asked for at once. They run in turn, each merging into the result of the
  // one before, so the last answer still holds the first change; null and 'yes' alter nothing.
  const answers = await Promise.all(changes.map(writeDesktopWallpaperSettings));
  expect(answers.at(-1)).toEqual({ autoRestore: false, pauseOnFullscreen: false });
  const text = () => readFileSync(path('desktop-wallpaper-settings.json'), 'utf8');
  expect(text()).toBe('{"autoRestore":false,"pauseOnFullscreen":false}');

  rmSync(path('desktop-wallpaper-settings.json'));
  // A folder in the file's place makes the write fail. The settings in memory are replaced only
  // after a successful write, so autoRestore is still false.
  mkdirSync(path('desktop-wallpaper-settings.json'));
  await expect(writeDesktopWallpaperSettings({ autoRestore: true })).rejects.toThrow();
  expect(readDesktopWallpaperSettings().autoRestore).toBe(false);
});
