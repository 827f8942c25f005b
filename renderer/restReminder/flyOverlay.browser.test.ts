/*
 * Drives the fish overlay in a real Chromium page and checks how many fish swim, when the page
 * tells that it is empty, and what is painted. The server and the browser are shared by the tests,
 * while each test gets a fresh page of its own. A test changes the status or the offer through the
 * page's global `overlay`, then polls the DOM or `overlay.exits`, because the page catches up only
 * some frames later.
 */
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { launchChromium } from '../../e2e/chromium';
import { type ClockLabServer, serveClockPage } from '../codeClock/testing/clockLab';
import type { OverlayLab } from './testing/overlayPage';

/**
 * Exists only inside the page. Callbacks given to `evaluate` are sent there as text, so they can
 * use this but no variable of the test around them.
 */
declare const overlay: OverlayLab;

let server: ClockLabServer;
let browser: Browser;
let page: Page;
beforeAll(async () => {
  [server, browser] = await Promise.all([serveClockPage('../restReminder/testing/overlayPage.tsx'), launchChromium()]);
});
// The question marks matter when `beforeAll` failed: then neither variable has been set.
afterAll(async () => {
  await browser?.close();
  server?.close();
});
beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 600, height: 400 } });
  await page.goto(server.address);
  await page.evaluate(() => overlay.open());
});
afterEach(() => page.close());

const swimmers = () => page.locator('.bq-fly-walker').count();
const exits = () => page.evaluate(() => overlay.exits);

it('lets fish swim until the break ends, and tells when the last one has gone', async () => {
  // An empty page says so at once, whatever it knows.
  await expect.poll(exits).toEqual([0, 1]);
  // Fish are wanted from this version on, so the page is not empty and 2 must never turn up among
  // the exits.
  await page.evaluate(() => overlay.change({ visible: true, visibilityVersion: 2 }));
  await expect.poll(swimmers).toBe(18);
  await page.evaluate(() => overlay.change({ activeMs: 10_000 }));
  await expect.poll(swimmers).toBe(30);
  // At least one is well inside the window.
  await page.waitForFunction(() =>
    [...document.querySelectorAll('.bq-fly-walker')].some((fish) => {
      const { left, right } = fish.getBoundingClientRect();
      return left > 0 && right < innerWidth;
    }),
  );
  // Looked at from inside the page: they are gone before a busy machine may have asked.
  const [left, told] = await page.evaluate(async () => {
    overlay.change({ visible: false, visibilityVersion: 3 });
    // Three frames let the change reach the screen. Fish that vanished at once, instead of
    // swimming out, would already be missing from the count.
    for (let frame = 0; frame < 3; frame += 1) await new Promise(requestAnimationFrame);
    return [document.querySelectorAll('.bq-fly-walker').length, [...overlay.exits]];
  });
  expect(left).toBeGreaterThan(0);
  expect(told).toEqual([0, 1]);
  // Version 3 is told only after the last slot has departed; until then the population is not
  // empty, although none is desired.
  await expect.poll(exits).toEqual([0, 1, 3]);
  expect(await swimmers()).toBe(0);
});

it('is empty at once when the user goes away, and for the miner', async () => {
  await page.evaluate(() => overlay.change({ visible: true }));
  await expect.poll(swimmers).toBe(18);
  // Going away clears the slots at once, without waiting for any fish to swim out.
  await page.evaluate(() => overlay.change({ away: true, visible: false }));
  await expect.poll(swimmers).toBe(0);
  await page.evaluate(async () => {
    const { settings } = overlay.status();
    overlay.change({ away: false, visible: true, visibilityVersion: 2, settings: { ...settings, mode: 'miner' } });
  });
  // The page is visible here and still reports version 2, since no fish are wanted in miner mode.
  await expect.poll(exits).toContain(2);
  expect(await swimmers()).toBe(0);
});

it('shows the fish of the server, and its own one for a fish that cannot be had', async () => {
  await page.evaluate(async () => {
    const picture = new OffscreenCanvas(40, 20);
    const context = picture.getContext('2d');
    if (context) context.fillStyle = '#00f';
    context?.fillRect(0, 0, 40, 20);
    const bytes = new Uint8Array(await (await picture.convertToBlob()).arrayBuffer());
    overlay.answers['fly-fish-file'] = (id: string) => {
      // This failure makes the overlay fall back to its own fish for that id.
      if (id === 'fish-lost') throw new Error('资源文件校验失败');
      return bytes;
    };
    const offer = (sourceId: string) => ({
      sourceId,
      kind: 'fish' as const,
      animationKey: 'fish' as const,
      name: '',
      labels: {},
      coverUrl: '',
      revision: 1,
      fileUrl: '',
      sha256: '',
      params: { length: 2, speed: 3 },
    });
    const { settings } = overlay.status();
    const fish = { 'fish-blue': 1, 'fish-lost': 1 };
    overlay.change({ visible: true, phase: 'work', settings: { ...settings, fish } });
    overlay.offer({ animations: [], fish: [offer('fish-blue'), offer('fish-lost')] });
  });
  /** Edge of each fish's surface, and the colour in its middle. */
  const seen = () =>
    page.evaluate(() =>
      [...document.querySelectorAll<HTMLCanvasElement>('.bq-fly-walker canvas')].map((canvas) => {
        const middle = canvas.width / 2;
        // One coordinate does for both axes because the surface is square. A canvas without a
        // context yields no data, so alpha stays undefined and the answer is "none".
        const [red = 0, green = 0, blue = 0, alpha] =
          canvas.getContext('2d')?.getImageData(middle, middle, 1, 1).data ?? [];
        return `${canvas.width} ${alpha === 255 && blue > 250 && red + green === 0 ? 'blue' : alpha === 255 ? 'another' : 'none'}`;
      }),
    );
  await expect.poll(seen).toEqual(['168 blue', '84 another']);
});

it('cuts every fish out whole, without its neighbours', async () => {
  const fish = await page.evaluate(async () =>
    [...(await overlay.loadFishBodies())].map(([id, body]) => {
      const { width, height } = body;
      const context = new OffscreenCanvas(width, height).getContext('2d');
      context?.drawImage(body, 0, 0);
      // Pixels come as four bytes each with alpha last, so indexes 3, 7, 11 and so on are kept,
      // one for each pixel.
      const alphas = context?.getImageData(0, 0, width, height).data.filter((_, at) => at % 4 === 3) ?? [];
      const seen = [...alphas.keys()].filter((at) => alphas[at] !== 0);
      const columns = new Set(seen.map((at) => at % width)).size;
      const rows = new Set(seen.map((at) => Math.floor(at / width))).size;
      const faint = seen.filter((at) => alphas[at] !== 255).length;
      // A body of 100 by 60 needs more than 155 used columns and rows together, so at most four
      // may be empty. Fewer than one in twenty of its visible pixels may be half transparent; a
      // wholly empty body fails, as 0 is not below 0.
      return { id, isTight: columns + rows > width + height - 5, isSolid: faint < seen.length / 20 };
    }),
  );
  // Without this, an empty list would pass the next check.
  expect(fish).toHaveLength(18);
  expect(fish.filter(({ isTight, isSolid }) => !isTight || !isSolid)).toEqual([]);
});
