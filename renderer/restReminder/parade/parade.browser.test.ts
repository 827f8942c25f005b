/*
 * Drives the parade with a real mouse and keyboard in Chromium, where layout, scrolling, zoom and
 * frames behave as they do for users. The browser is shared, but each test gets a fresh page,
 * since they change zoom, counts and media settings. What the row does is read back from the
 * attributes and custom properties that the magnification writes on its items.
 */
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';
import { type ClockLabServer, serveClockPage } from '../../codeClock/testing/clockLab';

let server: ClockLabServer;
let browser: Browser;
let page: Page;
beforeAll(async () => {
  [server, browser] = await Promise.all([serveClockPage('../restReminder/testing/paradePage.tsx'), launchChromium()]);
});
afterAll(async () => {
  await browser?.close();
  server?.close();
});
beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 640, height: 400 } });
  await page.goto(server.address);
});
afterEach(() => page.close());

/** The fish that is magnified, and by how much each of the first ones is. */
const readRow = () =>
  page.evaluate(() => {
    const items = [...document.querySelectorAll<HTMLElement>('li')];
    return {
      active: items.findIndex((item) => item.hasAttribute('data-active')),
      scales: items.slice(0, 8).map((item) => Number(item.style.getPropertyValue('--dock-scale')).toFixed(1)),
    };
  });

/** Where an icon of the resting row has its middle. */
const middleOf = (index: number) =>
  page.evaluate((nth) => {
    const item = document.querySelectorAll('li')[nth]?.getBoundingClientRect() ?? new DOMRect();
    // An item also holds the stepper below its icon. The icon is as high as the item is wide, so
    // half the width leads to its middle in both directions.
    return { x: item.x + item.width / 2, y: item.y + item.width / 2 };
  }, index);

/**
 * A removed property reads as an empty text, which Number turns into 0. That tells a cleared row
 * from one drawn at scale 1.
 */
const NOTHING = { active: -1, scales: Array(8).fill('0.0') };

it.each([1, 1.5])(
  'swells under the pointer on a page with the zoom %s, and holds still on the way to the stepper',
  async (zoom) => {
    await page.evaluate((factor) => {
      document.body.style.zoom = String(factor);
    }, zoom);
    const { x, y } = await middleOf(4);
    await page.mouse.move(x, y);
    // Pointer events are drawn in a later frame, so the result has to be polled for.
    await expect.poll(readRow).toMatchObject({ active: 4 });
    const { scales } = await readRow();
    expect(scales.indexOf(Math.max(...scales.map(Number)).toFixed(1))).toBe(4);

    // Found through the active item: if the row let go on the way down, the clicks would miss this
    // stepper. Two of them take the count from 1 to 3.
    const plus = page.locator('li[data-active] .bq-parade-stepper > button').last();
    await plus.click();
    await plus.click();
    expect(await readRow()).toEqual({ active: 4, scales });
    expect(await page.locator('li').nth(4).locator('.bq-parade-count').textContent()).toBe('3');

    await page.mouse.move(x, 1);
    await expect.poll(readRow).toEqual(NOTHING);
  },
);

it('brings the fish with the focus into view, with its stepper next in line', async () => {
  await page.locator('[role="checkbox"]').first().focus();
  for (let press = 0; press < 17; press += 1) await page.keyboard.press('ArrowRight');
  // No polling here, because focus updates the row within its own event. Seventeen presses lead
  // from index 0 to the last of eighteen.
  expect((await readRow()).active).toBe(17);
  const label = await page.locator('li[data-active] > .bq-parade-label').boundingBox();
  expect((label?.x ?? 0) + (label?.width ?? 0)).toBeLessThanOrEqual(640);
  // The first Tab reaches the minus, although the count is at its lowest, and the second the plus;
  // Enter then makes it 2.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  expect(await page.locator('.bq-parade-count').textContent()).toBe('2');
  // Eighteen fish are one stop on the way to the rest of the page.
  await page.keyboard.press('Tab');
  expect(await page.evaluate(() => document.activeElement?.closest('.bq-parade'))).toBe(null);
});

it('measures at most once a frame, however fast the pointer moves', async () => {
  const { x, y } = await middleOf(3);
  const measured = await page.evaluate(
    async ([clientX, clientY]) => {
      const scroller = document.querySelector('.bq-parade-scroller') as HTMLElement;
      let count = 0;
      // An own property hides the inherited method and counts the measurements; the real one is
      // called through the prototype, as calling it on the element would recurse.
      scroller.getBoundingClientRect = () => {
        count += 1;
        return Element.prototype.getBoundingClientRect.call(scroller);
      };
      // Continues right after a frame's callback, so that the whole burst of moves falls before
      // the next frame.
      await new Promise(requestAnimationFrame);
      for (let move = 0; move < 40; move += 1) {
        scroller.dispatchEvent(new PointerEvent('pointermove', { clientX: clientX + move, clientY, bubbles: true }));
      }
      // Still 0 here if no event measures by itself. The row's callback was requested before the
      // one awaited next, so its single measurement is done by then.
      const before = count;
      await new Promise(requestAnimationFrame);
      return [before, count];
    },
    [x, y] as const,
  );
  expect(measured).toEqual([0, 1]);
});

it('only points where less motion is wanted', async () => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const { x, y } = await middleOf(2);
  await page.mouse.move(x, y);
  // Scale 1 is written out for each icon, unlike in a row at rest, where the property is missing.
  await expect.poll(readRow).toEqual({ active: 2, scales: Array(8).fill('1.0') });
});
