/*
 * Bundles the flight page, opens it in Chromium and plays the main process for it. Tests push
 * scenes in with flight.tell and read the page's reports from flight.said. openFlight sends the
 * preparation; a test then waits for "media" before it aligns, and for "frame" before it looks at
 * the picture.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../e2e/chromium';
import type { DeskPlaceScene, DeskSource } from '../../shared/channels';

declare global {
  /** The main process of the test. */
  var flight: { tell: (...scene: DeskPlaceScene) => void; said: unknown[][] };
}

/**
 * The path is relative to the working directory, as is the entry point of the build, so the tests
 * have to run from the project's root.
 */
const fileOf = (name: string) => pathToFileURL(join('content-server/files/worlds/101', name)).href;
const CLIP = fileOf('540.webm');
const POSTER = fileOf('poster.webp');
const NONE = fileOf('nothing');
/** Nobody listens there: the browser itself answers. */
const LATE = 'http://127.0.0.1:9/late.webm';
/** Never comes. On a busy machine any other poster might be there before its clip, and fly first. */
const PENDING = 'http://127.0.0.1:9/pending.webp';

/**
 * The window's place on the screen. LIFTED and the reported landing are in screen coordinates,
 * TARGET and boxOf in those of the page.
 */
const WORK = { x: 100, y: 50, width: 1200, height: 700 };
const TARGET = { x: 800, y: 100, width: 300, height: 300 };
/** What the main window has lifted: a card of 400 × 500. */
const LIFTED = { x: 150, y: 120, width: 408, height: 510 };

let folder: string;
let browser: Browser;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'flight-'));
  // The styles that the entry point imports come out as index.css beside index.js, and the page
  // links both.
  await build({ entryPoints: ['renderer/deskPlace/index.ts'], bundle: true, outdir: folder });
  writeFileSync(
    join(folder, 'page.html'),
    '<!doctype html><link rel="stylesheet" href="index.css"><body style="margin:0"><script src="index.js"></script>',
  );
  browser = await launchChromium();
});
afterAll(async () => {
  // The browser is missing if the build or the launch failed; the folder still has to go.
  await browser?.close();
  rmSync(folder, { recursive: true, force: true });
});

async function openFlight(media: Partial<DeskSource>, lateClip?: Promise<void>): Promise<Page> {
  const page = await browser.newPage({ viewport: WORK });
  // Holds the answer back until the test lets go. Without a promise it goes out at once.
  await page.route(LATE, async (route) => {
    await lateClip;
    await route.fulfill({ path: fileURLToPath(CLIP) });
  });
  // A handler that neither answers nor aborts leaves the request open.
  await page.route(PENDING, () => {});
  // Has to run before the page's own script, which registers its listener and reports that it is
  // ready while it loads.
  await page.addInitScript(() => {
    let listener: (...scene: DeskPlaceScene) => void = () => {};
    globalThis.flight = { tell: (...scene) => listener(...scene), said: [] };
    const sendMessage = (...message: unknown[]) => flight.said.push(message);
    const on = (_channel: string, heard: typeof listener) => {
      listener = heard;
    };
    const invoke = async () => {
      throw new Error('no network');
    };
    Object.assign(globalThis, { desktopBridge: { ipc: { on, sendMessage, invoke } } });
  });
  await page.goto(pathToFileURL(join(folder, 'page.html')).href);
  const source: DeskSource = {
    session: 's',
    worldId: 1,
    clip: null,
    poster: null,
    playbackUrl: null,
    currentTime: 1,
    sampledAt: Date.now(),
    fit: 'scale(0.9)',
    filter: 'none',
    ...media,
  };
  // The callback runs in the page and sees none of the constants here, so they travel as
  // arguments.
  await page.evaluate(([work, source, target]) => flight.tell('s', 'prepare', { work, source, target }), [
    WORK,
    source,
    TARGET,
  ] as const);
  return page;
}

/** What the page says under this kind; waits for it. */
async function said(page: Page, kind: string): Promise<unknown> {
  // A report is stored as channel, session, kind and details, so the kind has index 2 and the
  // details 3.
  const found = await page.waitForFunction((kind) => flight.said.find((message) => message[2] === kind), kind);
  return (await found.jsonValue())?.[3];
}

const steps = (page: Page) =>
  page.evaluate(() =>
    flight.said.flatMap(([, , kind, details]) =>
      kind === 'media-progress' ? [(details as { step: string }).step] : [],
    ),
  );

const boxOf = (page: Page, selector: string) =>
  page.locator(selector).evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return [x, y, width, height].map(Math.round);
  });

// The poster of the first case never comes, so the clip must win. In the third the clip's failure
// makes the poster due at once, without the wait for a slow clip.
it.each([
  ['a clip', { clip: CLIP, poster: PENDING }, 'clip'],
  ['a poster', { poster: POSTER }, 'poster'],
  ['a poster in place of a clip that fails', { clip: NONE, poster: POSTER }, 'poster'],
])('takes %s over from the main window and sets it down on the clock', async (_what, media, expected) => {
  const page = await openFlight(media);
  await said(page, 'media');
  const sample = { bounds: LIFTED, zoom: 1, currentTime: 1, sampledAt: Date.now() };
  await page.evaluate((sample) => flight.tell('s', 'align', sample), sample);
  await said(page, 'frame');
  // Screen to page: 150 − 100 = 50 and 120 − 50 = 70. The size stays as lifted.
  expect(await boxOf(page, '.desk-placement-clock')).toEqual([50, 70, 408, 510]);

  // Also where the machine was too busy to draw the way there.
  await page.evaluate(() => {
    // Both scenes go in one call, and neither branch awaits anything, so no frame can be drawn
    // between them.
    flight.tell('s', 'play');
    flight.tell('s', 'land');
  });
  expect(await boxOf(page, '.desk-placement-clock')).toEqual([800, 100, 300, 300]);
  // Page to screen, the other way round: 800 + 100 = 900 and 100 + 50 = 150.
  const rect = { x: 900, y: 150, width: 300, height: 300 };
  expect(await said(page, 'flight-size')).toMatchObject({ media: expected, rect });
  await page.close();
});

it('lets a late clip take the place of the flying poster', async () => {
  // The executor runs at once, so release is the real one before the page opens.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  const page = await openFlight({ clip: LATE, poster: POSTER }, isReleased);
  // Comes from the poster, which is fetched once the clip has used up its 600 ms.
  await said(page, 'media');
  const sample = { bounds: LIFTED, zoom: 1, currentTime: 1, sampledAt: Date.now() };
  await page.evaluate((sample) => flight.tell('s', 'align', sample), sample);
  await said(page, 'frame');
  expect(await page.locator('.desk-placement-media').evaluate(({ tagName }) => tagName)).toBe('IMG');
  release();
  // Has to poll, since the flight doesn't wait for the swap. The step is reported after the poster
  // is removed, so the selector below meets the clip alone.
  await expect.poll(() => steps(page)).toContain('clip-late-swap');
  expect(await page.locator('.desk-placement-media').evaluate(({ tagName }) => tagName)).toBe('VIDEO');
  await page.close();
});

it('says what was wrong with the pictures', async () => {
  const page = await openFlight({ clip: NONE, poster: NONE });
  // Promise.any keeps its errors in the order of its promises, so the clip's stands before the
  // poster's, joined by a comma.
  const detail = expect.stringMatching(/^Flight media unavailable: MediaError 4: .+, /);
  expect(await said(page, 'failed')).toEqual({ code: 'flight_media_failed', detail });
  // A clip that takes its time doesn't hold up the poster.
  const taken = await steps(page);
  // Clip and poster may overlap in time, so only the order within one medium is compared.
  const stepsOf = (medium: string) => taken.filter((step) => step.startsWith(medium));
  expect(stepsOf('clip')).toEqual(['clip-source-url', 'clip-resolve', 'clip-retry-decode']);
  expect(stepsOf('poster')).toEqual(['poster-decode', 'poster-resolve', 'poster-retry-decode']);
  await page.close();
});
