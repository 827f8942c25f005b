/*
 * Runs the break page in a real Chromium with the clock in the test's hands: frame callbacks never
 * fire, so only advance moves the director. Every request is answered from a temporary folder
 * under a strict content policy, and an uncaught error or a console error fails the test in which
 * it occurs. Each test gets a new page, while the browser and the folder are shared and removed at
 * the end.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { launchChromium } from '../../e2e/chromium';
import { writeStorySite } from '../../scripts/storySite';
import type { RestDirector } from './shared/core/director';

declare const __STORY_SCRIPT_HASH__: string;

const POLICY = `default-src 'none'; script-src 'self' 'sha256-${__STORY_SCRIPT_HASH__}'; style-src 'self' 'unsafe-inline'; font-src data:; img-src data:`;
const ORIGIN = 'http://story.test';

let browser: Browser;
let page: Page;
const site = mkdtempSync(join(tmpdir(), 'brisquel-story-'));
const faults: string[] = [];

beforeAll(async () => {
  [browser] = await Promise.all([launchChromium(), writeStorySite(site)]);
});

beforeEach(async () => {
  faults.length = 0;
  page = await browser.newPage({ viewport: { width: 1400, height: 1000 } });
  page.on('pageerror', ({ message }) => faults.push(message));
  page.on('console', (message) => message.type() === 'error' && faults.push(message.text()));
  // No server is needed for the origin: the path alone picks the file, so /rest/b/index.html is
  // read from the site folder.
  await page.route('**', (route) => {
    const path = join(site, new URL(route.request().url()).pathname);
    return route.fulfill({ path, headers: { 'content-security-policy': POLICY } });
  });
  // The tests say how time passes.
  await page.addInitScript('requestAnimationFrame = () => 0');
});

afterEach(async () => {
  await page.close();
  // A script or style that the policy blocks is logged as a console error and so ends up here too.
  expect(faults).toEqual([]);
});

afterAll(async () => {
  await browser.close();
  rmSync(site, { recursive: true });
});

const open = (query = '') => page.goto(`${ORIGIN}/rest/b/index.html${query}`);

async function advance(seconds: number): Promise<RestDirector['phase'] | undefined> {
  return page.evaluate((passed) => {
    // Rendered as well, because the buttons and texts are brought up to date there and not in
    // advance.
    restApp?.advance(passed);
    restApp?.render();
    return restApp?.phase;
  }, seconds);
}

/** Takes the miner of the first screen and carries him to a place of the scene. */
async function carryTo(x: number, y: number): Promise<void> {
  const screen = await page.locator('.screen').first().boundingBox();
  const miner = await page.locator('.hit').first().boundingBox();
  if (!screen || !miner) throw new Error('There is no miner to carry.');
  // The scene is 192 pixels wide, so a screen of 768 px has a scale of 4 and x = 150 lies 600 px
  // from its left edge.
  const scale = screen.width / 192;
  await page.mouse.move(miner.x + miner.width / 2, miner.y + miner.height / 2);
  await page.mouse.down();
  await page.mouse.move(screen.x + x * scale, screen.y + y * scale, { steps: 4 });
}

describe('a break on two screens', () => {
  beforeEach(async () => {
    await open();
    await page.click('#screens [value="2"]');
  });

  it('goes from the peek to the goodbye', async () => {
    await page.click('#play');
    // The peek lasts 8 s, so 7.9 is still inside it and 0.2 more is not.
    const seen = [await advance(7.9)];
    // The second screen is covered 0.3 s after the first one.
    for (const seconds of [0.2, 10, 0.3, 19.8, 0.2, 5, 0.4, 3]) seen.push(await advance(seconds));
    // After 8.1 s the cover is about 0.1 s old; 10 s more finish the first screen but not the
    // second, which needs 10.3 s, and the next 0.3 s bring the rest.
    expect(seen).toEqual(['peek', 'cover', 'cover', 'rest', 'rest', 'uncover', 'uncover', 'bye', 'idle']);
  });

  it('waits on both while the miner is held, until he is back', async () => {
    await page.click('#direct');
    // Covering two screens takes 10.3 s, so the rest has about 17.3 of its 20 s left here.
    await advance(13);
    const timer = () => page.evaluate(() => restApp?.timer);
    const before = await timer();
    await carryTo(150, 60);
    await advance(5);
    await page.mouse.up();
    // Let go inside the screen, he needs time to get back, and until he arrives the timer must not
    // move.
    await advance(0.5);
    expect(await timer()).toBe(before);
    await advance(5);
    // Without a timer the bound is 0, which a timer never goes under, so the test would fail.
    expect(await timer()).toBeLessThan(before ?? 0);
    expect(await page.evaluate(() => restApp?.screens[0]?.actor)).toMatchObject({ x: 38, y: 119, recovery: null });
  });

  it('ends when he is carried out, and he flies on', async () => {
    await page.click('#direct');
    await advance(13);
    // A negative x lies beyond the left edge, which counts as carrying him out.
    await carryTo(-8, 60);
    await page.mouse.up();
    expect(await advance(0.2)).toBe('fastUncover');
    expect(await advance(0.6)).toBe('bye');
    expect(await page.evaluate(() => restApp?.screens[0]?.actor.x)).toBeLessThan(-60);
  });
});

it('can be put off twice', async () => {
  await open();
  await page.click('#play');
  for (const note of ['还可推迟 1 次', '已推迟 2 次，准备休息']) {
    await advance(1);
    await page.click('.later');
    // Being put off lasts 3 s: 2.9 is short of it, and 0.2 more leads to a new peek.
    expect(await advance(2.9)).toBe('postponed');
    expect(await advance(0.2)).toBe('peek');
    expect(await page.textContent('.postpone-note')).toBe(note);
  }
  expect(await page.isVisible('.later')).toBe(false);
  // Called past the hidden button: with no postponement left it changes nothing, and the peek runs
  // on into the cover.
  await page.evaluate(() => restApp?.postpone());
  expect(await advance(8)).toBe('cover');
  await page.keyboard.press('Escape');
  // No time passes; this only renders and reads the phase.
  expect(await advance(0)).toBe('fastUncover');
});

it('is over in a moment after the machine has slept all night', async () => {
  await open('?auto=1');
  // The 28,800 s are cut to 600, which is more than a whole run needs.
  expect(await advance(8 * 3600)).toBe('idle');
  // Every second that it plays takes its time.
  expect(await page.evaluate(() => restApp?.age)).toBeLessThan(600);
});

it.each([
  ['en', 'On a break', 'Skip break'],
  ['zh', '休息中', '跳过休息'],
])('closes the shop by itself inside the story: %s', async (lang, sign, skip) => {
  await page.setViewportSize({ width: 768, height: 480 });
  await open(`?embed=1&lang=${lang}&delay=0`);
  await page.waitForFunction(() => restApp?.phase === 'cover');
  // Embedding sets the cover to 5 s, and a single screen has no stagger, so 5.1 s are enough to
  // reach the rest.
  expect(await advance(4.9)).toBe('cover');
  expect(await advance(0.2)).toBe('rest');
  expect(await page.textContent('.shop-sign strong')).toBe(sign);
  expect(await page.textContent('.skip')).toBe(skip);
  expect(await page.locator('.screen').boundingBox()).toEqual({ x: 0, y: 0, width: 768, height: 480 });
  expect(await page.isVisible('h1')).toBe(false);
});

it('shows what the miner is drawn of, each pose once', async () => {
  await open('?sheet=1');
  const captions = await page.locator('figcaption').allTextContents();
  expect(captions).toHaveLength(16);
  expect(captions.slice(8, 12).join()).toBe('被拎起 A · dangle-0,挥手 A · wave-0,被拎起 B · dangle-1,挥手 B · wave-1');
});
