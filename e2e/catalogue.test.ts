/*
 * Signs in to one simulated Windows desktop and drives the catalogue in its main window: the
 * shelf, the search, the way back, the tiles and the order of a list. The tests share the journey
 * and its page and need their order, because the third one walks back through the history that the
 * first two have left. Reads of the address and of windows are polled, since the page answers a
 * click later than the driver does.
 */
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';
import { untilArrived } from './untilArrived';

const KEPT = 205;

let journey: Journey;
let page: Frame;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32' });
  await signIn(journey);
  page = await journey.windowPage();
});
afterAll(() => journey?.close());

const placeOf = () => new URL(page.url()).hash;
/**
 * Only the hash changes, so the document stays loaded and the frame stays valid, while the history
 * gains an entry.
 */
const open = (hash: string) => page.evaluate((next) => location.assign(next), hash);

test('a world that is kept stands first on the shelf', async () => {
  // The shelf has been looked at before, and waits behind the other pages.
  await open('#/shelf');
  // Seen while still empty, the shelf can pass below only if it takes in the change made on
  // another page.
  await page.getByRole('heading', { name: 'Your shelf is bare' }).waitFor();
  await open(`#/world/${KEPT}`);
  await page.getByRole('button', { name: 'Keep on shelf' }).click();
  await page.getByRole('button', { name: 'Take off shelf' }).waitFor();
  await page.locator('nav').getByRole('link', { name: 'Shelf' }).click();
  const names = () => page.locator('.bq-shelf-open').evaluateAll((slots) => slots.map((slot) => slot.ariaLabel));
  // Reading the slots doesn't wait and gives an empty list while none is there, hence the poll.
  // The whole list is compared, so a second open slot would fail.
  await expect.poll(names).toEqual(['Mountain, Spilled']);
});

test('another one is found by its name, and goes to the desktop from its page', async () => {
  await journey.desktop.keyboard.press('Control+k');
  await journey.desktop.keyboard.type('cactus');
  await page.locator('.bq-search-run', { hasText: 'Cactus' }).first().click();
  await expect.poll(placeOf).toBe('#/world/201');
  await page.getByRole('button', { name: 'Put on desktop' }).click();
  const clocks = async () =>
    (await journey.control('state')).windows.filter((window) => window.page.includes('image-viewer'));
  // Exactly one clock, and a visible one: a hidden window would give false, a second one a longer
  // list.
  await expect.poll(async () => (await clocks()).map(({ isVisible }) => isVisible)).toEqual([true]);
  await page.getByRole('button', { name: /^On your desktop/ }).waitFor();
  // The keyboard has stayed here.
  await journey.desktop.keyboard.press('Control+k');
  await page.getByRole('dialog').waitFor();
  await journey.desktop.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

test('the way back leads past every page that was seen', async () => {
  // The history now ends with the shelf, world 205, the shelf again and world 201. One step back
  // gives the shelf, the next one world 205.
  await page.getByRole('button', { name: /Back/ }).click();
  await expect.poll(placeOf).toBe('#/shelf');
  await page.locator('.bq-shelf-slot').first().waitFor();
  await page.evaluate(() => history.back());
  await expect.poll(placeOf).toBe(`#/world/${KEPT}`);
});

test('a click into the middle of a tile opens its world, and puts nothing on the desktop', async () => {
  await open('#/category/all');
  const tile = page.locator('.bq-results:visible .bq-world').first();
  // Read before the click, which leads away from the list.
  const name = await tile.locator('.bq-world-open').getAttribute('aria-label');
  const { x, y, width, height } = (await tile.boundingBox()) ?? expect.fail('No tile is in sight.');
  const [across, down] = [x + width / 2, y + height / 2];
  const { mouse } = journey.desktop;
  await mouse.move(across, down);
  await tile.getByRole('button', { name: 'Put on desktop' }).waitFor();
  await untilArrived(page);
  // The mouse clicks at bare coordinates, so a button that covered the middle of the tile would
  // get the click and fail the test.
  await mouse.click(across, down);
  await expect.poll(placeOf).toMatch('#/world/');
  await page
    .getByRole('heading', { name: name ?? '' })
    .first()
    .waitFor();
});

test('a list in another order is read from its start', async () => {
  await open('#/category/all');
  const names = page.locator('.bq-results:visible .bq-world-open');
  await names.first().waitFor();
  await page.locator('.bq-list-page:visible').evaluate((list) => list.scrollTo(0, list.scrollHeight));
  // A real click would look for the button first, and scroll.
  await page.getByRole('button', { name: 'Recommended' }).dispatchEvent('click');
  await expect.poll(() => names.first().getAttribute('aria-label')).toBe('Last Set, Slow Blues');
  const { y } = (await names.first().boundingBox()) ?? expect.fail('The newest world is out of sight.');
  const bar = await page.locator('.bq-list-bar:visible').boundingBox();
  // The tile must begin below the bar: with a bar at y 60 and 48 high, at 108 or more.
  expect(y).toBeGreaterThanOrEqual((bar?.y ?? 0) + (bar?.height ?? 0));
});
