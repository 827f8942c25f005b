/*
 * Runs the started application on a simulated desktop and checks that the reminder, its tray menu
 * and the program's life agree. Commands enter either as messages from the main window's page or
 * as picks in the tray menu. Their effect is read back from the menu's captions, the tray icon and
 * the status the page is given.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { FlyReminderStatus } from '../../shared/channels';
import { startTestApplication } from '../testing/startedApplication';
import type { TestDesktop } from '../testing/testDesktop';

let desktop: TestDesktop;
// The reminder's clock stands still, however busy the machine is.
beforeEach(() => void vi.useFakeTimers({ toFake: ['performance'] }));
// Quitting needs real work to finish, so the desktop is settled before its timers are restored and
// its files go.
afterEach(async () => {
  desktop.application.quit();
  await desktop.settled();
  vi.useRealTimers();
  desktop.remove();
});

async function start(system: string) {
  desktop = await startTestApplication({ identity: { system } }, ({ network }) =>
    network.answer(() => ({ status: 503 })),
  );
  const window = desktop.windows.all()[0] ?? expect.fail('There is no main window.');
  const page = desktop.pageOf(window);
  await page.invoke('fly-catalog-read', true);
  return { window, page, run: (command: string) => page.invoke('fly-reminder-command', command) };
}

const tray = () => desktop.menus.trays[0] ?? expect.fail('There is no tray.');

function openMenu() {
  tray().secondaryClick();
  return desktop.menus.open ?? expect.fail('No menu opens.');
}

/** A menu closes before its item acts. */
async function pick(label: string): Promise<void> {
  openMenu().pick(label);
  // Only the performance clock is faked, so this timeout really fires and gives the picked item
  // its turn.
  await new Promise((resolve) => setTimeout(resolve, 0));
}

/**
 * Opens the menu afresh at each call, as its labels change with the phase; with no reminder
 * running the list is empty.
 */
const captions = () =>
  openMenu().items.flatMap((item) => ('label' in item && /^(Focus|Break) · /.test(item.label) ? [item.label] : []));

it.each(['darwin', 'win32'])('is led from the tray on %s, and ends with the session', async (system) => {
  const { page, run } = await start(system);
  const status = () => page.invoke('fly-reminder-status') as Promise<FlyReminderStatus>;
  const { icon } = tray();
  expect(captions()).toEqual([]);

  await run('start');
  // The frozen clock makes the full 45:00 exact, and the icon must differ from the idle one.
  expect([captions(), tray().icon === icon]).toEqual([['Focus · 45:00'], false]);
  await pick('Pause');
  expect([captions(), (await status()).paused]).toEqual([['Focus · 45:00 · Paused'], true]);
  await pick('Resume');
  await run('skip');
  expect(captions()).toEqual(['Break · 8:00']);
  await pick('Skip Break');
  expect([captions(), (await status()).phase]).toEqual([['Focus · 45:00'], 'work']);

  page.sendMessage('app-logout');
  await desktop.settled();
  // After the logout the idle icon is back, the same one as before the start.
  expect([captions(), tray().icon, (await status()).phase]).toEqual([[], icon, 'stopped']);
});

// A running reminder keeps the program alive without windows, so there is no exit code yet; once
// stopped, closing the window ends it with 0.
it.each([
  ['start', null],
  ['stop', 0],
])('without windows, and after "%s", the program ends with %s', async (command, exitCode) => {
  const { window, run } = await start('linux');
  await run(command);
  window.close();
  await desktop.settled();
  expect(desktop.application.exitCode).toBe(exitCode);
});
