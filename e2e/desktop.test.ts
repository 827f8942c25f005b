/*
 * Checks how the main window of a simulated Windows desktop closes to the tray, leaves keys to its
 * page, answers a second start and quits, all without signing in. The tests share one application,
 * so the one that quits it has to come last.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32' });
});
afterAll(() => journey?.close());

const openWindows = async () => (await journey.control('state')).windows;
/**
 * Exactly one window, visible and focused; its other fields don't matter.
 */
const inFront = [expect.objectContaining({ isVisible: true, isFocused: true })];

test('closed, it stays in the tray where the user wants that, and comes back by a click', async () => {
  const { desktop, windowPage } = journey;
  const page = await windowPage();
  await page.getByRole('navigation').first().waitFor();
  // Awaited, so that the setting is in place before the window is closed.
  await page.evaluate(() => desktopBridge?.ipc.invoke('app-settings-set', { keepInTray: true }));
  await desktop.getByRole('button', { name: 'Close' }).click();
  // No window is left, yet the application still answers the control channel.
  await expect.poll(openWindows).toEqual([]);

  await desktop.locator('.tray-icon').click();
  await expect.poll(openWindows).toEqual(inFront);
});

test('a press on the title bar takes no key from the page', async () => {
  const page = await journey.windowPage();
  const placeOf = () => new URL(page.url()).hash;
  await page.evaluate(() => location.assign('#/flow'));
  const bar = page.locator('.bq-titlebar');
  await bar.click({ position: { x: 700, y: 26 } });
  await bar.getByRole('link', { name: 'Today' }).focus();
  // The focus alone must lead nowhere; only Enter follows the link.
  expect(placeOf()).toBe('#/flow');
  await journey.desktop.keyboard.press('Enter');
  await expect.poll(placeOf).toBe('#/');
});

test('started again with a link, it shows what the link leads to', async () => {
  const { desktop, windowPage, control } = journey;
  await (await windowPage()).getByRole('navigation').first().waitFor();
  await desktop.getByRole('button', { name: 'Minimize' }).click();
  await expect.poll(openWindows).toEqual([expect.objectContaining({ isMinimized: true })]);
  // The link comes after a switch, so it has to be found among the arguments.
  await control('launchAgain', ['--some-switch', 'brisquel://account']);
  await expect.poll(openWindows).toEqual(inFront);
  // The account needs somebody who is signed in.
  await (await windowPage()).getByRole('dialog').waitFor();
});

test('quits from the tray', async () => {
  const { desktop, ended } = journey;
  await desktop.locator('.tray-icon').click({ button: 'right' });
  await desktop.getByRole('menuitem', { name: 'Quit' }).click();
  // The promise was taken before the quit and belongs to this run.
  expect(await ended).toBe(0);
});
