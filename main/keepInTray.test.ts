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
