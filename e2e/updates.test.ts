import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { UpdateInfo } from '../main/platform/platform';
import { type Journey, startJourney } from './brisquel';
import { drawWorld } from './drawWorld';
import { signIn } from './signIn';

const MEGABYTE = 1_000_000;

let journey: Journey;
let release: UpdateInfo;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32', isPackaged: true });
  release = (await (await fetch(`${journey.server.filesUrl}/updates/latest.yml`)).json()) as UpdateInfo;
});
afterAll(() => journey?.close());

const shownClocks = async () =>
  (await journey.control('state')).windows.filter(
    ({ page, isVisible }) => page.includes('#/image-viewer') && isVisible,
  );

/** The check that every start makes by itself finds nothing, and comes no more between the steps of a test. */
async function offer(update: UpdateInfo): Promise<void> {
  await expect.poll(async () => (await journey.control('state')).updateChecks).toBe(1);
  await journey.control('offerUpdate', update);
}

async function checkFromTray(): Promise<void> {
  await journey.control('clickTray', true);
  await journey.control('pickFromMenu', 'Check for Updates…');
}

const press = (page: Frame, name: string) => page.getByRole('button', { name, exact: true }).click();

test('a new version is loaded, offered and installed, and the clocks come back', async () => {
  const { control } = journey;
  await signIn(journey);
  const main = await journey.windowPage();
  await drawWorld(main);
  await main.getByRole('button', { name: /^Put on desktop/ }).click();
  await expect.poll(shownClocks).toHaveLength(1);

  await offer(release);
  await main.getByRole('button', { name: 'Account & settings' }).click();
  const account = await journey.windowPage('/my');
  await press(account, 'Check for updates');
  await account.getByText(`Downloading ${release.version} · 0%`).waitFor();
  await control('loadUpdate', 5 * MEGABYTE, 12.3 * MEGABYTE);
  await account.getByText(`Downloading ${release.version} · 40%`).waitFor();

  await control('finishUpdate');
  await main.getByRole('dialog').getByText('Clocks come back to where you left them.').waitFor();
  expect(await account.getByRole('dialog').count()).toBe(0);
  // It stands in front of the offer.
  await account.evaluate(() => window.close());
  await expect.poll(async () => (await control('state')).windows.some(({ page }) => page.endsWith('#/my'))).toBe(false);
  await press(main, 'Restart and update');
  expect(await journey.ended).toBe(0);

  await journey.startAgain();
  await expect.poll(shownClocks).toHaveLength(1);
});

test('a version that is no longer supported waits for its update, also when that fails on the way', async () => {
  const { control } = journey;
  await offer({ ...release, minimumVersion: release.version });
  const main = await journey.windowPage();
  await main.getByRole('navigation').first().waitFor();
  await checkFromTray();
  const blocker = main.getByRole('alertdialog');
  await blocker.getByText('Downloading · 0%').waitFor();
  await control('loadUpdate', 5 * MEGABYTE, 12.3 * MEGABYTE);
  await blocker.getByText('5.0 / 12.3 MB').waitFor();
  // What lies behind rests, and is in nobody's way.
  expect(await main.getByRole('navigation').count()).toBe(0);
  await control('failUpdate', 'The connection was cut');
  await blocker.getByText('Could not download the update.').waitFor();

  await press(main, 'Retry');
  await blocker.getByText('Downloading · 0%').waitFor();
  await control('finishUpdate');
  await press(main, 'Restart and update');
  expect(await journey.ended).toBe(0);
});
