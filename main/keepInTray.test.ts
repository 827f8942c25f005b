/*
 * Checks on a simulated Windows desktop that the keepInTray setting keeps the application running
 * after its last window has closed. One test sets it through the page and returns by a click on
 * the tray. The other has it in a file that can't be read at the start.
 */
import { mkdirSync, rmdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, it } from 'vitest';
import { startTestApplication } from './testing/startedApplication';
import type { TestDesktop } from './testing/testDesktop';

let desktop: TestDesktop;
afterEach(() => desktop.remove());

it('lives on in the tray after its last window, and comes back from there', async () => {
  desktop = await startTestApplication({ identity: { system: 'win32' } });
  const { windows, application, menus } = desktop;
  const [window] = windows.all();
  await desktop.pageOf(window ?? expect.fail()).invoke('app-settings-set', { keepInTray: true });
  window?.close();
  await desktop.settled();
  expect([windows.all().length, application.exitCode]).toEqual([0, null]);

  menus.trays[0]?.click();
  await desktop.settled();
  expect(windows.focused()?.isVisible).toBe(true);
});

it('is wanted also by a file that another program held at the first look', async () => {
  let file = '';
  // This callback prepares the folder before the application starts, so the very first read fails.
  desktop = await startTestApplication({ identity: { system: 'win32' } }, ({ folders }) => {
    file = join(folders.userData, 'app-settings.json');
    // It is there, and nobody can read it.
    mkdirSync(file);
  });
  const [window = expect.fail()] = desktop.windows.all();
  // An unreadable file gives the default for now.
  expect(await desktop.pageOf(window).invoke('app-settings-get')).toMatchObject({ keepInTray: false });
  rmdirSync(file);
  // Written past the application, which can learn of it just by reading the file again.
  writeFileSync(file, '{"keepInTray":true}');
  window.close();
  await desktop.settled();
  expect(desktop.application.exitCode).toBeNull();
});
