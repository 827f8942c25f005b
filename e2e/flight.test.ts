import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';

let journey: Journey;
let main: Frame;
beforeAll(async () => {
  journey = await startJourney({ system: 'darwin' });
  await signIn(journey);
  main = await journey.windowPage();
  await main.locator('[data-float] img').first().waitFor();
});
afterAll(() => journey?.close());

const windowsOf = async (page: string) =>
  (await journey.control('state')).windows.filter((window) => window.page.includes(page));

/** Shows the world large, and puts it on the desktop. */
async function place(worldId: number): Promise<void> {
  await main.evaluate((id) => {
    location.hash = `#/reveal/${id}`;
  }, worldId);
  await main.locator(`[data-desk-source="${worldId}"] video`).waitFor();
  await main.getByRole('button', { name: /^Put on desktop/ }).click();
}

/** Nothing of a flight is left, and the page has its picture back. */
async function expectAllAtRest(worldId: number): Promise<void> {
  await expect.poll(() => main.locator('.desk-placement-clock').count()).toBe(0);
  // It opens while the page has lifted its picture.
  await expect.poll(() => windowsOf('deskPlace.html')).toEqual([]);
  expect(await main.locator('.bq-shell').evaluate((shell) => shell.matches('[inert]'))).toBe(false);
  expect(await main.locator(`[data-desk-source="${worldId}"]`).isVisible()).toBe(true);
}

// On a busy machine the picture may be too late to fly. It all ends in the same way.
test('a world goes from its page to the desktop, and stays in the page', async () => {
  await place(101);
  await expect.poll(async () => (await windowsOf('image-viewer')).map(({ isVisible }) => isVisible)).toEqual([true]);
  await main.getByRole('button', { name: /^On your desktop/ }).waitFor();
  await expectAllAtRest(101);
});

test('a clock that is closed before its world arrives leaves nothing in the air', async () => {
  await place(103);
  await expect.poll(async () => (await windowsOf('image-viewer')).length).toBe(2);
  const ids = (await windowsOf('image-viewer')).map(({ id }) => id);
  await journey.control('closeWindow', Math.max(...ids));
  await expectAllAtRest(103);
  await main.getByRole('button', { name: /^Put on desktop/ }).waitFor();
});
