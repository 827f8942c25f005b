/*
 * Measures the reveal page in a real Chromium, since the gap between lines depends on how glyphs
 * are actually drawn. The setup bundles a test page into a temporary folder and opens it once; the
 * cases share that page and change only its size and title. The title's lines are coloured
 * differently, photographed, and compared column by column.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';

let folder: string;
let browser: Browser;
let page: Page;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'reveal-'));
  // The output takes its names from the entry point, which is why the page below links
  // revealPage.js and revealPage.css.
  await build({
    entryPoints: ['renderer/stage/reveal/testing/revealPage.tsx'],
    outdir: folder,
    bundle: true,
    jsx: 'automatic',
    define: { 'process.env.NODE_ENV': '"development"', __BRISQUEL_VERSION__: '""' },
    loader: { '.woff2': 'file', '.woff': 'empty' },
  });
  writeFileSync(
    join(folder, 'page.html'),
    // One line red and one blue: where they touch, the colours do.
    `<!doctype html><link rel="stylesheet" href="revealPage.css"><body lang="en"><script src="revealPage.js"></script>
    <style>.bq-reveal-title { color: #00f } .bq-reveal-title::first-line { color: #f00 }</style>`,
  );
  browser = await launchChromium();
  // With reduced motion playRevealBurst doesn't clip the page to a growing circle, which could cut
  // into the title in a picture.
  page = await browser.newPage({ reducedMotion: 'reduce' });
  await page.goto(pathToFileURL(join(folder, 'page.html')).href);
  // Waits for the font before anything is measured; the accented letter also asks for a face that
  // covers such characters.
  await page.evaluate(() => document.fonts.load('1em Anton', 'AẾ'));
});
afterAll(async () => {
  // The browser is undefined if the setup failed before launching it, and the folder must still
  // go.
  await browser?.close();
  rmSync(folder, { recursive: true, force: true });
});

/** Pixels between the ink of the first line and that of the second, where they are closest. */
async function gapBetweenLines(): Promise<number> {
  // Crosses into the page as text, because arguments of evaluate are serialised.
  const picture = (await page.locator('.bq-reveal-title').screenshot()).toString('base64');
  return page.evaluate(async (data) => {
    const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob());
    const pen = new OffscreenCanvas(image.width, image.height).getContext('2d');
    if (!pen) throw new Error('No canvas');
    pen.drawImage(image, 0, 0);
    const { data: pixels, width, height } = pen.getImageData(0, 0, image.width, image.height);
    // Offset 0 is the red channel and 2 the blue one. Red ink is low in blue, blue ink low in red,
    // and a white ground is low in neither.
    const isInk = (x: number, y: number, other: number) => (pixels[4 * (y * width + x) + other] ?? 255) < 128;
    let least = Number.POSITIVE_INFINITY;
    for (let x = 0; x < width; x++) {
      // Starts at minus infinity so that a column without red above its blue gives an infinite
      // distance and can't be the least. With red down to row 50 and blue from row 55 the gap is
      // 55 - 50 - 1 = 4.
      let foot = Number.NEGATIVE_INFINITY;
      for (let y = 0; y < height; y++) {
        const [isRed, isBlue] = [isInk(x, y, 2), isInk(x, y, 0)];
        if (isRed && !isBlue) foot = y;
        else if (isBlue && !isRed) least = Math.min(least, y - foot - 1);
      }
    }
    return least;
  }, picture);
}

it.each([
  'Postage: One Sunrise',
  'Round the Block, Again',
  'Blühende Äpfel, Öl und Ärger',
  'L’été à l’Élysée, ça gèle',
  'Đến muộn, về sớm, ngủ ngày',
])('keeps the lines of “%s” apart, and its buttons off the crown', async (title) => {
  for (const [width, height] of [
    [1300, 800],
    [1024, 630],
    [2560, 1440],
  ] as const) {
    await page.setViewportSize({ width, height });
    // The title is passed as an argument because the callback runs in the page and can't reach
    // variables of the test.
    await page.evaluate((title) => globalThis.reveal(title), title);
    const gap = await gapBetweenLines();
    // The upper bound catches a title that stayed on one line: without blue ink the gap is
    // Infinity, which would pass the first check alone.
    expect([gap >= 2, gap < 100], `${gap} px`).toEqual([true, true]);
    const [crown, ...buttons] = await page.evaluate(() =>
      ['.bq-reveal-again > .bq-crown', '.bq-reveal-side button'].flatMap((selector) =>
        [...document.querySelectorAll(selector)].map((element) => element.getBoundingClientRect().toJSON()),
      ),
    );
    // Also guards the next check: Math.max of an empty list is -Infinity, and that would be above
    // any crown.
    expect(buttons).toHaveLength(6);
    expect(Math.max(...buttons.map(({ bottom }) => bottom))).toBeLessThan(crown.top);
  }
});
