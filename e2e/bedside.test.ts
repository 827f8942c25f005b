/*
 * Runs the bedside view of a desktop clock through its side cards, layouts, backgrounds and
 * panels, on one journey for the whole file. The first test fills the screen, and later ones find
 * the clock's frame again with `clockPage` and go on from the state they meet. The choices add up:
 * the test after the restart expects the card, layout, ring and dimming picked before it, and the
 * one with the white wall needs the dimming still on.
 */
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { BEDSIDE_DEFAULTS } from '../renderer/deskClocks/bedside/bedsidePrefs';
import { seeds } from '../renderer/deskClocks/bedside/cards/sideCard';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';

/** A transparent world with a second hand. */
const WORLD = 201;

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({ system: 'win32' });
  await signIn(journey);
  const coverImageUrl = `${journey.server.filesUrl}/worlds/${WORLD}/poster.webp`;
  const main = await journey.windowPage();
  await main.locator('nav').first().waitFor();
  // The message returns nothing to wait for, so `clockPage` polls until the new window shows up.
  // The main window has to be ready first, since the message is sent through its bridge.
  await main.evaluate((request) => desktopBridge?.ipc.sendMessage('create-image-window', request), {
    id: WORLD,
    title: '',
    coverImageUrl,
    size: 'M',
  } as const);
});
afterAll(() => journey?.close());

async function clockPage(): Promise<Frame> {
  const find = () => journey.desktop.frames().find((frame) => frame.url().includes('#/image-viewer'));
  await expect.poll(find).toBeDefined();
  // The poll above has just found the frame, which is what the cast relies on.
  const page = find() as Frame;
  await page.locator('[data-desk-canvas] iframe').waitFor();
  return page;
}

async function fillScreen(): Promise<Frame> {
  const page = await clockPage();
  await page.evaluate(() => desktopBridge?.ipc.sendMessage('emoji-pack-toggle-fullscreen'));
  // Attached is enough, because the bar stays out of sight until the mouse moves.
  await page.locator('.bedside-bar').waitFor({ state: 'attached' });
  return page;
}

/** The bar comes with the mouse. */
async function press(page: Frame, name: string): Promise<void> {
  // Two different places make sure that the mouse really moves, even if it already rested at the
  // first from an earlier press.
  await journey.desktop.mouse.move(700, 300);
  await journey.desktop.mouse.move(710, 300);
  await page.getByRole('button', { name, exact: true }).click();
}

const clockEdge = (page: Frame): Promise<number> =>
  page.locator('[data-desk-canvas]').evaluate((canvas) => canvas.getBoundingClientRect().width);

test('each side card runs beside the clock, one key away from the last', async () => {
  const page = await fillScreen();
  const { width, height } = journey.desktop.viewportSize() ?? { width: 0, height: 0 };
  await journey.desktop.mouse.move(width * 0.75, height / 2);
  // The cards must come in the order of `seeds`, starting with the first on the first press. The
  // loop ends on the last one, which the test after the restart expects to find stored.
  for (const { sourceId } of seeds) {
    await journey.desktop.keyboard.press('ArrowDown');
    const stored = () => page.evaluate(() => JSON.parse(localStorage.getItem('brisquel.bedside.v1') ?? '{}').sideCard);
    await expect.poll(stored).toBe(sourceId);
    // Looks at the newest layer, so a ready card in an earlier layer can't pass for the one just
    // chosen.
    await page.locator('.bq-side-card-layer:last-child [data-status="ready"]').waitFor();
  }
});

test('the clock takes its place in each layout, and the size that somebody wants', async () => {
  const page = await clockPage();
  // Collects three widths: the layout at the start, centered, and full screen. Each step waits
  // until the width differs from the one before.
  const edges = [await clockEdge(page)];
  for (const name of ['L2 Centered', 'L3 Full screen']) {
    await press(page, name);
    await expect.poll(() => clockEdge(page)).not.toBe(edges.at(-1));
    edges.push(await clockEdge(page));
  }
  // Beside a card, in the middle, and as large as the screen allows.
  expect(edges[2]).toBeGreaterThan(edges[0] ?? 0);
  // Returns to the centered layout and picks the ring; both are checked again after the restart.
  await press(page, 'L2 Centered');
  await press(page, 'Layout');
  await press(page, 'Halo + seconds arc');
  await press(page, 'Size');
  const before = await clockEdge(page);
  await page.locator('#bedside-clock-scale').fill('1.2');
  await page.locator('#bedside-clock-scale').press('ArrowRight');
  // The slider is set to 1.2 and the arrow key adds one step of 0.01. The comparison allows less
  // than 0.005 either way, so a clock that stayed at 1.2 would fail.
  await expect.poll(async () => (await clockEdge(page)) / before).toBeCloseTo(1.21);
  // The pointer that rests stays in sight as long as the panel.
  await page.locator('.bedside-hide-cursor').waitFor({ state: 'attached' });
  expect(await page.locator('[data-bedside]').evaluate((stage) => getComputedStyle(stage).cursor)).toBe('auto');
  await journey.desktop.keyboard.press('Escape');
  const dots = page.locator('.bedside-layout-dots');
  // Measured before dimming and again after it: the night may change the colours but must not move
  // the dots.
  const place = await dots.boundingBox();
  await press(page, 'Night dim');
  await page.locator('[data-bedside="dim"]').waitFor();
  expect(await dots.boundingBox()).toEqual(place);
});

test('a clock that got lost on the way to another one comes back with a click', async () => {
  const page = await clockPage();
  // A dead line, which takes its time to say so.
  await journey.desktop.route(/\/emoji-packs\/\d+\/detail/, async (route) => {
    await journey.desktop.waitForTimeout(700);
    await route.abort();
  });
  // Drops the stored entry of the present world, then asks for another whose details can't be
  // fetched because of the route above. The window is left with a picture in place of a running
  // clock.
  await page.evaluate((world) => {
    localStorage.removeItem(`clock-world:${world}`);
    const other = { worldNo: null, primaryColor: null, isTransparent: false, ownDigits: null };
    desktopBridge?.ipc.sendMessage('emoji-pack-replace-product', { ...other, id: 1, title: '', coverImageUrl: '' });
  }, WORLD);
  // Nobody must take the picture for a clock that goes.
  const picture = page.locator('.bq-clock-fallback img');
  expect(await picture.evaluate((image) => getComputedStyle(image).filter)).toContain('grayscale(1)');
  // Lets handlers that are still in their pause finish before the line is back, so that none of
  // them is left over when the reload asks again.
  await journey.desktop.unrouteAll({ behavior: 'wait' });
  await page.getByRole('button', { name: 'Reload' }).click();
  await page.locator('[data-desk-canvas] iframe').waitFor();
});

test('the night looks the same after a restart', async () => {
  // Taken before the restart, so it includes the size and layout chosen earlier; the new window
  // has to come back to the same width.
  const before = await clockEdge(await clockPage());
  await journey.restart();
  // The old frames are gone with the restart, so the page is looked up anew and made to fill the
  // screen again.
  const page = await fillScreen();
  await page.locator('[data-bedside="dim"]').waitFor();
  await page.locator('.bq-bedside-ring').waitFor();
  await expect.poll(() => clockEdge(page)).toBe(before);
  const stored = await page.evaluate(() => localStorage.getItem('brisquel.bedside.v1'));
  // Compares the whole stored object: the defaults plus what the tests above have changed. If one
  // of them changes a further setting kept under this key, it has to be added here.
  expect(JSON.parse(stored ?? '')).toEqual({
    ...BEDSIDE_DEFAULTS,
    layout: 'l2',
    background: 'halo',
    dim: true,
    sideCard: seeds.at(-1)?.sourceId,
  });
});

test('the night falls over a white wall, too', async () => {
  const page = await clockPage();
  await press(page, 'Background');
  await page.getByTitle('White', { exact: true }).click();
  // From then on it is what can be seen.
  await page.locator('[data-light="true"]').waitFor({ state: 'attached' });
  // One pixel near the left edge stands for the wall, away from the clock in the middle.
  const picture = await journey.desktop.screenshot({ clip: { x: 8, y: 300, width: 1, height: 1 } });
  const color = await journey.desktop.evaluate(async (base64) => {
    const image = new Image();
    image.src = `data:image/png;base64,${base64}`;
    // The image must be decoded before it is drawn, or the canvas would stay empty and its zeros
    // would pass for darkness.
    await image.decode();
    const context = new OffscreenCanvas(1, 1).getContext('2d');
    context?.drawImage(image, 0, 0);
    return [...(context?.getImageData(0, 0, 1, 1).data ?? [])];
  }, picture.toString('base64'));
  // Red, green and blue without the fourth value, the opacity, which is 255 for a solid pixel and
  // would always be the largest. Plain white would give 255 as well, so staying under 150 proves
  // the dimming.
  expect(Math.max(...color.slice(0, 3))).toBeLessThan(150);
  // Closes the background panel, so that the next test starts with a free view.
  await journey.desktop.keyboard.press('Escape');
});

test('a press beside the time zones leaves them, also on a level with a city', async () => {
  const page = await clockPage();
  await press(page, 'Time zone');
  const picker = page.getByRole('dialog', { name: 'Set time zone' });
  // Only once it stands still: what lies beneath gets the mouse until the picture has changed.
  await picker.click({ position: { x: 200, y: (journey.desktop.viewportSize()?.height ?? 0) / 2 } });
  await picker.waitFor({ state: 'detached' });
});
