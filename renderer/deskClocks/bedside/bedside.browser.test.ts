/*
 * Measures the bedside display in a real Chromium, because only a laid-out page shows whether
 * something is cut off or covered. The lab serves the page, `show` sets world, preferences and
 * clock size in it, and `writingIn` collects the areas of texts and drawings. `expectWhole` then
 * demands that they lie inside the window and clear of the clock. The English page is shared by
 * several tests, so each one sets the layout it needs before it measures.
 */
import type { Browser, Frame, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';
import { type Area, areOverlapping, containsArea } from '../../../shared/rectangles';
import type { DisplayWorld } from '../worlds/displayWorld';
import type { BedsidePrefs } from './bedsidePrefs';
import { bigTimeCard, seeds } from './cards/sideCard';
import { type BedsideLab, serveBedside } from './testing/bedsideLab';

const WINDOWS = [
  { width: 1280, height: 800 },
  { width: 1720, height: 720 },
  { width: 900, height: 1200 },
];
/** What a size control starts with, and the most it allows. */
const SIZES = [1, 2];
/** Long names, many digits, and an afternoon. */
const LONGEST_DAY = new Date('2027-09-29T20:48:10');

/** Nobody has its plugin: the time stands in its place. */
const GONE = { sourceId: 'side-gone', fileUrl: 'http://127.0.0.1:9/gone.js', pluginHash: '0'.repeat(64) };

const cactus: DisplayWorld = {
  id: 201,
  title: 'Cactus Would Like a Hug',
  worldNo: 101,
  primaryColor: '#3f9a63',
  ownDigits: false,
  coverImageUrl: 'worlds/201/poster.webp',
  transparent: true,
  frame: null,
};
/**
 * The same world but with digits of its own, for the test in which the card beside the clock
 * writes the date.
 */
const noodles: DisplayWorld = { ...cactus, id: 117, ownDigits: true, coverImageUrl: 'worlds/117/poster.webp' };

let lab: BedsideLab;
let browser: Browser;
/** In English. */
let page: Page;
beforeAll(async () => {
  // Both have to be there before a page can open: the browser creates it and the lab has its
  // address.
  [lab, browser] = await Promise.all([serveBedside(), launchChromium()]);
  page = await openBedside('en');
});
afterAll(async () => {
  // Either can be unset if starting failed.
  await browser?.close();
  lab?.close();
});

async function openBedside(language: string): Promise<Page> {
  // Reduced motion asks the page to do without animations, which could shift an area while it is
  // measured.
  const page = await browser.newPage({ reducedMotion: 'reduce' });
  // Set before loading, so that the very first drawing already has the long date.
  await page.clock.setFixedTime(LONGEST_DAY);
  await page.addInitScript(
    (cards) => {
      // An init script runs in every frame before the page's own scripts. The condition keeps the
      // card list out of the iframe of a side card.
      if (window === top) localStorage.setItem('brisquel.bedside.side-cards.v1', cards);
    },
    JSON.stringify([GONE]),
  );
  await page.goto(`${lab.address}?${language}`);
  return page;
}

async function show(page: Page, world: DisplayWorld, prefs: Partial<BedsidePrefs>, clockScale = 1): Promise<void> {
  // The function runs in the page and can't see variables of this file, so everything it needs is
  // passed as an argument.
  await page.evaluate(
    ([world, prefs, clockScale]) => {
      bedside.show(world, prefs);
      bedside.resizeClock(clockScale);
    },
    [world, prefs, clockScale] as const,
  );
}

/** Every line of text, and every drawing, below the elements. */
const writingIn = (place: Page | Frame, selector: string): Promise<Area[]> =>
  place.evaluate((selector) => {
    const areas: DOMRect[] = [];
    for (const root of document.querySelectorAll(selector)) {
      const nodes = document.createTreeWalker(root, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
      while (nodes.nextNode()) {
        const { currentNode: node } = nodes;
        const range = document.createRange();
        // A range gives one rectangle for each line of a text, so a wrapped text isn't measured as
        // one block with empty corners.
        range.selectNodeContents(node);
        // Only elements without children count as drawings, since those with children are walked
        // into. An iframe is left out because its inside is measured on its own.
        if (node instanceof Element && !node.matches('style, iframe') && node.childNodes.length === 0) {
          areas.push(node.getBoundingClientRect());
        } else if (node instanceof Text && node.parentElement?.tagName !== 'STYLE')
          areas.push(...range.getClientRects());
      }
    }
    // Plain objects, as the result is serialised on its way out of the page. Areas without width,
    // such as those of collapsed spaces, can't be cut off.
    return areas.map(({ x, y, width, height }) => ({ x, y, width, height })).filter(({ width }) => width > 0);
  }, selector);

/** What the side card writes, in the window. */
async function cardWriting(page: Page): Promise<Area[]> {
  // A side card from a plugin lives in the only other frame. Without one, the big time or the
  // fallback stands in the page itself and needs no conversion.
  const frame = page.frames().find((frame) => frame !== page.mainFrame());
  if (!frame) return writingIn(page, '.bq-big-time, .bq-side-card-fallback');
  const place = await (await frame.frameElement()).boundingBox();
  if (!place) throw new Error('The card is nowhere.');
  // Areas inside the frame are in its own units, 426 to its width. If it is drawn 852 pixels wide,
  // a unit is 2 pixels, and a text at x 10 stands 20 pixels right of the frame's edge.
  const unit = place.width / 426;
  return (await writingIn(frame, 'section')).map(({ x, y, width, height }) => ({
    x: place.x + x * unit,
    y: place.y + y * unit,
    width: width * unit,
    height: height * unit,
  }));
}

async function expectWhole(page: Page, writing: readonly Area[], what: string): Promise<void> {
  const { width = 0, height = 0 } = page.viewportSize() ?? {};
  const clock = await page.locator('.bq-clock-place').boundingBox();
  // Rounding alone puts nothing out of sight.
  const seen = { x: -0.5, y: -0.5, width: width + 1, height: height + 1 };
  // An empty list would pass the check for cut areas, so a wrong selector or a card that writes
  // nothing has to fail here.
  expect(writing.length, what).toBeGreaterThan(0);
  // A clock that isn't on the page fails too, since null is not true.
  expect(clock && containsArea(seen, clock), `the clock beside ${what}`).toBe(true);
  // Collects all offenders instead of stopping at the first, so a failure shows their areas.
  const cut = writing.filter((area) => !containsArea(seen, area) || (clock && areOverlapping(area, clock)));
  expect(cut, `${what} in ${width} × ${height}`).toEqual([]);
}

it.each([bigTimeCard, ...seeds, GONE])('$sourceId is whole in any size', async ({ sourceId }) => {
  await show(page, cactus, { layout: 'l1', sideCard: sourceId });
  // Waits for any of the three ways in which loading can end: the built-in card, a plugin that is
  // ready, or the fallback. Measuring earlier could find an empty card.
  await page.locator('.bq-big-time, [data-status="ready"], .bq-side-card-fallback').waitFor();
  for (const window of WINDOWS) {
    await page.setViewportSize(window);
    for (const clockScale of SIZES) {
      for (const sideCardScale of SIZES) {
        // Names only the scale and relies on the layout and card set above to stay. Three windows,
        // two clock sizes and two card sizes make 12 measurements for each card.
        await show(page, cactus, { sideCardScale }, clockScale);
        await expectWhole(page, await cardWriting(page), `${sourceId} × ${sideCardScale}, clock × ${clockScale}`);
      }
    }
  }
});

it.each(['de', 'id', 'ja', 'ko', 'th'])('the date beside a clock with digits is whole in "%s"', async (language) => {
  // The language is part of the address, so each one needs a page of its own, which hides the
  // shared one here.
  const page = await openBedside(language);
  for (const sideCardScale of SIZES) {
    await show(page, noodles, { layout: 'l1', sideCard: bigTimeCard.sourceId, sideCardScale });
    await expectWhole(page, await cardWriting(page), `the date × ${sideCardScale}`);
  }
  await page.close();
});

it('a clock of any size hides nothing that is written around it', async () => {
  for (const window of WINDOWS) {
    await page.setViewportSize(window);
    for (const clockScale of SIZES) {
      // Both layouts are named in full on each round, as the round before has left the page in
      // "l3".
      await show(page, cactus, { layout: 'l2', background: 'black' }, clockScale);
      await expectWhole(page, await writingIn(page, '.bq-bedside-date-line'), `date line, clock × ${clockScale}`);
      await show(page, cactus, { layout: 'l3', overlay: 'time' }, clockScale);
      await expectWhole(page, await writingIn(page, '.bq-bedside-small-time'), `small time, clock × ${clockScale}`);
    }
  }
});
