/*
 * Opens one page of reminder timers in Chromium and measures its real layout in a window of 1024
 * by 630 pixels. The tests share that page and only read from it, so neither depends on the other.
 * Both ask for a minimum number of matches first, since an empty list would pass the check that
 * follows.
 */
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';
import { type ClockLabServer, serveClockPage } from '../../codeClock/testing/clockLab';

let server: ClockLabServer;
let browser: Browser;
let page: Page;
beforeAll(async () => {
  [server, browser] = await Promise.all([serveClockPage('../restReminder/testing/timerPage.tsx'), launchChromium()]);
  page = await browser.newPage({ viewport: { width: 1024, height: 630 } });
  await page.goto(server.address);
  // Text widths depend on the fonts, so nothing is measured before they have loaded.
  await page.evaluate(() => document.fonts.ready);
});
afterAll(async () => {
  // Undefined when the start failed; the clean-up must not throw on top of that.
  await browser?.close();
  server?.close();
});

it('has room for all three buttons in the smallest window, in every language', async () => {
  const rows = await page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('.bq-timer-controls')].map((row) => ({
      text: row.querySelector('.bq-timer-buttons')?.textContent,
      isTooWide: row.scrollWidth > row.clientWidth,
    })),
  );
  expect(rows.length).toBeGreaterThan(20);
  expect(rows.filter(({ isTooWide }) => isTooWide)).toEqual([]);
});

it('writes inside its ring in the smallest window, in every language', async () => {
  const timers = await page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('.bq-reminder-timer')].map((timer) => {
      // Without a track the radius is 0 and the share of any text becomes infinite or NaN; the
      // negated comparison below reports both.
      const { x = 0, y = 0, width = 0 } = timer.querySelector('.bq-reminder-track')?.getBoundingClientRect() ?? {};
      const radius = width / 2;
      const text = document.createRange();
      const reach = [...timer.querySelectorAll('.bq-reminder-ring > span')].flatMap((element) => {
        text.selectNodeContents(element);
        // For each line of text, the distance from the ring's centre to its farther end, at half
        // its height. With x = 100 and a radius of 50, a line from 120 to 170 reaches max(30, 20)
        // = 30 sideways.
        return [...text.getClientRects()].map(({ left, right, top, height }) =>
          Math.hypot(Math.max(x + radius - left, right - x - radius), top + height / 2 - y - radius),
        );
      });
      return { state: `${timer.lang} ${timer.dataset.state}`, share: Math.max(...reach) / radius };
    }),
  );
  expect(timers.length).toBeGreaterThan(50);
  // The rest is the ring itself, half of its line.
  expect(timers.filter(({ share }) => !(share < 0.97))).toEqual([]);
});
