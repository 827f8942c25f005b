/*
 * Opens worlds in the app and judges their clocks from outside, by comparing what their canvases
 * show. Each clock runs in a frame of its own, so the helpers evaluate inside that frame and hand
 * back a picture or a yes or no. The tests share one journey, and the last one goes on with the
 * clock that the one before left open and running.
 */
import type { Frame, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { worlds } from '../content-server/data/worlds';
import { type Journey, startJourney } from './brisquel';

const HOUR = 3_600_000;
const titleOf = (wanted: number) => worlds.find(({ id }) => id === wanted)?.title.en ?? '';
const FIRST = titleOf(101);
const DIGITAL = titleOf(124);

let journey: Journey;
let page: Frame;
beforeAll(async () => {
  journey = await startJourney();
  page = await journey.windowPage();
});
afterAll(() => journey?.close());

/** The sandbox of the world's clock, once it plays. */
async function openWorld(title: string): Promise<Frame> {
  await page.getByRole('navigation', { name: 'Worlds' }).getByRole('button', { name: title }).click();
  await page.getByRole('heading', { name: title }).waitFor();
  return clockFrame();
}

async function clockFrame(): Promise<Frame> {
  // The selector matches once the clock is marked as ready, so waiting for the element also waits
  // for the clock.
  const element = await page.locator('.bq-specimen[data-ready="true"] iframe').first().elementHandle();
  const frame = await element?.contentFrame();
  if (!frame) throw new Error('No clock');
  return frame;
}

/**
 * The whole picture as a string, so two faces are equal when their pixels are. Without a canvas it
 * is empty.
 */
const faceOf = (clock: Frame) => clock.evaluate(() => document.querySelector('canvas')?.toDataURL() ?? '');

/** Whether the face looks different after some frames of its own. */
const isMoving = (clock: Frame) =>
  clock.evaluate(async () => {
    const look = () => document.querySelector('canvas')?.toDataURL();
    const before = look();
    // Waits for the clock's own frames. In a frame that the browser doesn't draw this would never
    // end, which is what `isDrawn` is for.
    for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
    return look() !== before;
  });

/** Whether the clock gets a frame while its page draws some. */
async function isDrawn(clock: Frame): Promise<boolean> {
  // Asks for a frame without waiting for it and leaves a mark in the title when it comes. Clearing
  // the title first keeps the mark of an earlier call from counting.
  await clock.evaluate(() => {
    document.title = '';
    requestAnimationFrame(() => {
      document.title = 'drawn';
    });
  });
  // Ten frames of the outer page give the clock its chance; if the mark is still missing then, it
  // isn't being drawn.
  await page.evaluate(async () => {
    for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
  });
  return clock.evaluate(() => document.title === 'drawn');
}

const bundleRequests = () =>
  journey.server.control.requests().filter(({ path }) => path.startsWith('/bundles/')).length;

test('a world is downloaded until it opens, and then never again', async () => {
  // Answers a request for a bundle with a web page, so that the world can't open and the page
  // offers to try again.
  journey.server.control.addFault({ path: '/bundles/', body: '<!doctype html>' });
  await page.evaluate(() => {
    location.hash = '/showcase/worlds';
  });
  await page.getByRole('button', { name: 'Retry' }).click();
  await openWorld(FIRST);
  await openWorld(DIGITAL);
  // Two worlds take three requests, as the spoilt answer accounts for one. Going back to the first
  // must leave the number as it is.
  expect(bundleRequests()).toBe(3);
  await openWorld(FIRST);
  expect(bundleRequests()).toBe(3);
});

test('a clock moves while it is shown and not paused', async () => {
  const clock = await openWorld(DIGITAL);
  await expect.poll(() => isMoving(clock)).toBe(true);

  const hide = (isHidden: boolean) =>
    page
      .locator('.bq-worlds')
      .evaluate((shown, isHidden) => shown.classList.toggle('bq-route-hidden', isHidden), isHidden);
  await hide(true);
  await expect.poll(() => isDrawn(clock)).toBe(false);
  await hide(false);
  await expect.poll(() => isMoving(clock)).toBe(true);

  await page.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => isMoving(clock)).toBe(false);
  // The button keeps the name "Pause" while paused, so the same press sets the clock going again.
  await page.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => isMoving(clock)).toBe(true);
});

test('a clock follows its zone and its controls', async () => {
  const clock = await clockFrame();
  const { clock: time }: Page = journey.desktop;
  // Months count from 0, so this is 1 June 2027, 04:20 UTC. Tokyo is nine hours ahead and reads
  // 13:20 then, which is what UTC reads nine hours later. Both must give the same picture.
  const now = Date.UTC(2027, 5, 1, 4, 20);
  const choose = (label: string, option: string) => page.getByLabel(label).selectOption(option);

  await time.setFixedTime(now + 9 * HOUR);
  await choose('Time zone', 'UTC');
  // With the time fixed the face comes to rest, and from then on a single picture can stand for
  // it.
  await expect.poll(() => isMoving(clock)).toBe(false);
  const afternoon = await faceOf(clock);
  await time.setFixedTime(now);
  await expect.poll(() => faceOf(clock)).not.toBe(afternoon);
  await choose('Time zone', 'Asia/Tokyo');
  await expect.poll(() => faceOf(clock)).toBe(afternoon);

  // 13:20 is past noon, so the two formats have to look different; a morning hour might not show
  // it.
  await choose('Time format', '12');
  await expect.poll(() => faceOf(clock)).not.toBe(afternoon);
  await choose('Time format', '24');
  await expect.poll(() => faceOf(clock)).toBe(afternoon);
});
