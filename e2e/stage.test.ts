import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';

const DAY = 86_400_000;

/** Far from midnight, whenever it is. */
const NOON = new Date().setHours(12, 0, 0, 0);

let journey: Journey;
let page: Frame;
beforeAll(async () => {
  journey = await startJourney({ system: 'darwin' });
  await journey.control('setClock', NOON);
  journey.server.control.changeClock({ now: NOON, isTimeChecked: false });
  await signIn(journey);
  page = await journey.windowPage();
});
afterAll(() => journey?.close());

/** Takes the crown between two fingers and turns it about its middle. */
async function windCrown(degrees: number): Promise<void> {
  const { mouse } = journey.desktop;
  const box = await page.locator('.bq-st-crown').boundingBox();
  if (!box) throw new Error('No crown');
  const radius = box.width / 3;
  const moveTo = (angle: number) =>
    mouse.move(
      box.x + box.width / 2 + radius * Math.sin((angle * Math.PI) / 180),
      box.y + box.height / 2 - radius * Math.cos((angle * Math.PI) / 180),
    );
  await moveTo(0);
  await mouse.down();
  for (let angle = 0; angle <= degrees; angle += 20) await moveTo(angle);
  await mouse.up();
}

const placeOf = () => new URL(page.url()).hash;

test('a full turn of the crown draws a world whose clock ticks', async () => {
  await page.locator('[data-float] img').first().waitFor();
  // The pool's first world: some of the others have no clip.
  await page.evaluate(() => {
    Math.random = () => 0;
  });
  await windCrown(380);
  await expect.poll(placeOf).toMatch(/^#\/reveal\/\d+$/);

  const clock = page.locator('.bq-reveal-clock video');
  const timeOf = () => clock.evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(timeOf).toBeGreaterThan(0);
  const before = await timeOf();
  await expect.poll(timeOf).not.toBe(before);
});

test('the world stands on the shelf, and the stage knows of the twist', async () => {
  await page.locator('[data-kept="true"]').waitFor();

  await journey.desktop.keyboard.press('Escape');
  await page.getByText('Twisted once today').waitFor();
  // Nobody needs the crown explained any more, nor can the keyboard get lost in what has faded.
  await page.locator('.bq-st-hints button').waitFor({ state: 'hidden' });
  await expect.poll(() => page.locator('.bq-st-counts').textContent()).toMatch(/^1/);
});

test('the next day begins with its ritual and a fresh stage', async () => {
  const { desktop, control, server } = journey;
  await desktop.getByRole('button', { name: 'Minimize' }).click();
  await expect.poll(() => page.evaluate(() => document.hidden)).toBe(true);
  await control('setClock', NOON + DAY);
  server.control.changeClock({ advanceMs: DAY });
  // Watched for from inside the page: it goes by itself before a busy machine may have asked.
  const greeting = page.waitForFunction(() =>
    document.querySelector('.bq-ritual')?.textContent?.includes('A new tiny world is waiting.'),
  );
  await desktop.locator('.task[data-minimized="true"]').click();
  await greeting;
  await desktop.keyboard.press('a');
  await expect.poll(() => page.locator('.bq-ritual').count()).toBe(0);
  await page.getByText('not twisted yet').waitFor();
});

test('the day’s chapters lie one click, one key or one notch of the wheel below the stage', async () => {
  const { keyboard, mouse } = journey.desktop;
  const headingTop = async () => {
    const [heading, frame] = [page.getByRole('heading', { name: 'one desk' }), await page.frameElement()];
    return ((await heading.boundingBox())?.y ?? 0) - ((await frame.boundingBox())?.y ?? 0);
  };
  const isBelow = () => expect.poll(headingTop).toBeGreaterThan(800);
  const isShown = () => expect.poll(headingTop).toBeLessThan(200);
  await isBelow();
  await keyboard.press('PageDown');
  await isShown();
  await keyboard.press('Home');
  await isBelow();
  await page.getByRole('button', { name: 'scroll down' }).first().click();
  await isShown();
  await mouse.wheel(0, -100);
  await isBelow();
  await mouse.wheel(0, 100);
  await isShown();
});

test('the way back from a world leads to where it was opened', async () => {
  await journey.desktop.keyboard.press('End');
  const card = page.locator('.bq-feed-new li button').nth(1);
  const name = await card.textContent();
  await card.click();
  await expect.poll(placeOf).toMatch(/^#\/world\/\d+$/);
  await page.getByRole('button', { name: /Back/ }).click();
  await expect.poll(() => page.evaluate(() => document.activeElement?.textContent)).toBe(name);
  expect(await card.evaluate((element) => element.getBoundingClientRect().bottom <= innerHeight)).toBe(true);
});
