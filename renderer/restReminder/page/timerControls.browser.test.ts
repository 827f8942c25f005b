/*
 * Checks in Chromium that rows of timer controls fit on a page that shows them by themselves. The
 * server and the browser serve the whole file, while the test opens its own page, which goes when
 * the browser closes.
 */
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';
import { type ClockLabServer, serveClockPage } from '../../codeClock/testing/clockLab';

let server: ClockLabServer;
let browser: Browser;
beforeAll(async () => {
  [server, browser] = await Promise.all([
    serveClockPage('../restReminder/testing/timerControlsPage.tsx'),
    launchChromium(),
  ]);
});
afterAll(async () => {
  await browser?.close();
  server?.close();
});

it('has room for all three buttons in the smallest window, in every language', async () => {
  const page = await browser.newPage({ viewport: { width: 1024, height: 630 } });
  await page.goto(server.address);
  await page.evaluate(() => document.fonts.ready);
  // Content that overflows makes scrollWidth larger than clientWidth; the text is only there to
  // name the row in a failure.
  const rows = await page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('[lang] > fieldset')].map((row) => ({
      text: row.querySelector('.bq-timer-buttons')?.textContent,
      isTooWide: row.scrollWidth > row.clientWidth,
    })),
  );
  // A selector that finds nothing would satisfy the next line.
  expect(rows.length).toBeGreaterThan(20);
  expect(rows.filter(({ isTooWide }) => isTooWide)).toEqual([]);
});
