/*
 * Clicks twice at the pace of a hand on tiles, on the way back and on the buttons of the shelf,
 * and checks that the second click undoes or adds nothing. Pages are judged by their address,
 * clocks by the windows in the desktop's state, and the shelf by the requests that the content
 * server has received. One signed-in journey serves all tests, and the request count runs on
 * through them.
 */
import type { Frame, Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';
import { untilArrived } from './untilArrived';

let journey: Journey;
let page: Frame;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32' });
  await signIn(journey);
  page = await journey.windowPage();
});
afterAll(() => journey?.close());

const placeOf = () => new URL(page.url()).hash;
const open = (hash: string) => page.evaluate((next) => location.assign(next), hash);

const clockCount = async () =>
  (await journey.control('state')).windows.filter((window) => window.page.includes('image-viewer')).length;
/**
 * Counts from the start of the journey, so a test sees the changes of earlier ones, too.
 */
const shelfChanges = () =>
  journey.server.control
    .requests()
    .map(({ method, path }) => `${method} ${path}`)
    .filter((request) => /^(PUT|DELETE) .*clock-favorites/.test(request)).length;

async function middleOf(target: Locator): Promise<readonly [number, number]> {
  const { x, y, width, height } = (await target.boundingBox()) ?? expect.fail('There is nothing to point at.');
  return [x + width / 2, y + height / 2];
}

/** At the pace of a hand, whatever lies there by the second click. */
async function clickTwice(target: Locator): Promise<void> {
  await untilArrived(page);
  await target.hover();
  const { mouse } = journey.desktop;
  // Measured after hovering, which may have scrolled the target. The second press goes to the same
  // spot without looking for the target again.
  await mouse.click(...(await middleOf(target)), { clickCount: 1 });
  await page.waitForTimeout(150);
  await mouse.down({ clickCount: 2 });
  await mouse.up({ clickCount: 2 });
  // Until all that a click may lead to has begun.
  await page.waitForTimeout(600);
}

test('a tile shows its buttons when a dialog above it closes', async () => {
  await open('#/category/all');
  const tile = page.locator('.bq-results:visible .bq-world').nth(8);
  // Taken before the dialog covers the tile. The pointer then rests there while Escape closes the
  // dialog, so the buttons must appear without another move.
  const place = await middleOf(tile);
  await journey.desktop.keyboard.press('Control+k');
  await page.getByRole('dialog').waitFor();
  await journey.desktop.mouse.move(...place);
  await journey.desktop.keyboard.press('Escape');
  await tile.getByRole('button', { name: 'Put on desktop' }).waitFor();
});

test('two clicks lead to one page, and do nothing there', async () => {
  for (const index of [0, 1, 2]) {
    await clickTwice(page.locator('.bq-results:visible .bq-world').nth(index));
    await expect.poll(placeOf).toMatch('#/world/');
    await clickTwice(page.getByRole('button', { name: /Back/ }));
    await expect.poll(placeOf).toBe('#/category/all');
    await untilArrived(page);
    // Asked again after the page has settled, in case the second click led one step too far.
    expect(placeOf()).toBe('#/category/all');
  }
  expect([await clockCount(), shelfChanges()]).toEqual([0, 0]);
});

test('two clicks keep a world, and put it on the desktop', async () => {
  await open('#/world/205');
  await clickTwice(page.getByRole('button', { name: 'Keep on shelf' }));
  await page.getByRole('button', { name: 'Take off shelf' }).waitFor();
  // A second click that counted would take the world off again and make this 2.
  expect(shelfChanges()).toBe(1);

  await open('#/shelf');
  const slot = page.locator('.bq-shelf-slot').first();
  await slot.hover();
  await clickTwice(slot.locator('.bq-shelf-action'));
  await slot.getByRole('button', { name: 'Take Off the Desktop' }).waitFor();
  // Likewise, a second click that counted would leave no clock, or two.
  expect(await clockCount()).toBe(1);
});
