/*
 * Plays breaks on two displays and moves the journey's clock on instead of waiting for it. The
 * tests share one journey and build on each other: a chosen reminder stays chosen, and the work
 * that follows one break is what the next test lets go by. Which windows are open, and whether
 * they catch the mouse, is read from the journey's state; what the miner is doing is read from his
 * pages.
 */
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';
import { untilInStep } from './untilInStep';

const FIRST = { bounds: { x: 0, y: 0, width: 1366, height: 768 } };
/**
 * Begins where the first display ends, so covered() gives [0, 1366] when both are taken. Together
 * they are 1366 + 960 = 2326 wide, as is the viewport.
 */
const SECOND = { bounds: { x: 1366, y: 0, width: 960, height: 600 }, scaleFactor: 2 };
const MINUTE_MS = 60_000;
const WORK_MS = 45 * MINUTE_MS;
const REST_MS = 8 * MINUTE_MS;

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({
    system: 'win32',
    displays: ['1366x768', '960x600'],
    viewport: { width: 2326, height: 768 },
  });
  await journey.control('setDisplays', [FIRST, SECOND]);
  await signIn(journey);
});
afterAll(() => journey?.close());

const seen = async () => (await journey.control('state')).windows.filter(({ isVisible }) => isVisible);

/** Where a break's windows catch the mouse. */
const covered = async () =>
  (await seen())
    .filter(({ page, clickThrough }) => page.includes('#/fly-reminder') && clickThrough === 'off')
    .map(({ bounds }) => bounds.x)
    .sort((one, other) => one - other);

/** The miner's page on a display, once he has come to it. */
async function minerOn(display: number, phase: 'peeks' | 'covers' | 'rests'): Promise<Frame> {
  const sign = { peeks: '.miner-bubble.visible', covers: '.miner-hint.visible', rests: '.miner-skip.visible' }[phase];
  const find = async () => {
    for (const frame of journey.desktop.frames()) {
      const isThere = frame.url().includes(`mode=miner&display=${display}&`);
      if (isThere && (await frame.locator(sign).count()) > 0) return frame;
    }
    return undefined;
  };
  await expect.poll(find, { interval: 100 }).toBeDefined();
  // The frame may have gone between the poll and this second look; then the search begins again.
  return (await find()) ?? minerOn(display, phase);
}

/** What the tray's menu says. */
async function readTray(): Promise<string> {
  await journey.control('clickTray', true);
  // Read while the menu is open, and before it is dismissed. Items without a label count as empty
  // text.
  const { menu } = await journey.control('state');
  await journey.control('dismissMenu');
  return (menu ?? []).map((item) => ('label' in item ? item.label : '')).join();
}

/** Lets the work under way go by, but for its last seconds. */
async function workUntil(secondsLeft: number): Promise<void> {
  // Needs work under way, as the numbers come from the tray's words. With "Focus · 44:50" and 6
  // seconds to be left, 60 * 44 + 50 - 6 = 2684 seconds go by.
  const [, minutes, seconds] = /Focus · (\d+):(\d+)/.exec(await readTray()) ?? [];
  await journey.control('passTime', (60 * Number(minutes) + Number(seconds) - secondsLeft) * 1000);
}

async function openReminder(): Promise<Frame> {
  const page = await journey.windowPage();
  await page.getByRole('navigation').getByRole('link', { name: 'Reminders' }).click();
  return page;
}

async function closeMainWindow(): Promise<void> {
  const main = (await seen()).find(({ page }) => !page.includes('#/fly-reminder'));
  await journey.control('closeWindow', main?.id ?? 0);
  // With nothing visible any more, a window that is seen later belongs to the break.
  await expect.poll(seen).toEqual([]);
}

test('fish cross the desktop while somebody works on, and leave when the break is over', async () => {
  const page = await openReminder();
  await page.getByRole('radio', { name: 'Swimming fish' }).click();
  await page.getByRole('button', { name: 'Start focus' }).click();
  // Time is passed right after this, so the focus must be running by now.
  await page.getByRole('button', { name: 'Pause' }).waitFor();
  await closeMainWindow();

  await journey.control('passTime', WORK_MS);
  const fish = (await journey.windowPage('/fly-reminder')).locator('.bq-fly-walker');
  await fish.first().waitFor();
  const [overlay] = await seen();
  // Clicks go through the window and it doesn't take the focus, so the work beneath it can go on.
  expect(overlay).toMatchObject({ bounds: FIRST.bounds, clickThrough: 'on', isFocused: false });
  await journey.control('passTime', REST_MS);
  await expect.poll(seen).toEqual([]);
});

test('the miner is put off, covers both displays, and gives them back', async () => {
  // Brings back the main window, which the test before has closed.
  await journey.control('clickTray');
  const page = await openReminder();
  await page.getByRole('radio', { name: 'Roller shutter' }).click();
  // The choice has to be taken on before the window that made it is closed.
  await expect
    .poll(() => page.getByRole('radio', { name: 'Roller shutter' }).getAttribute('aria-checked'))
    .toBe('true');
  await closeMainWindow();

  // He wouldn't wait for a machine that is busy.
  await journey.control('holdTime', true);
  await workUntil(6);
  const miner = await minerOn(1, 'peeks');
  const later = miner.getByRole('button', { name: 'In 5 minutes' });
  // The bubble takes the mouse once the pointer is over it.
  await later.hover();
  // Just the first display's window catches the mouse; the second display stays free.
  await expect.poll(covered).toEqual([0]);
  await untilInStep(miner);
  await later.click();
  await expect.poll(seen).toEqual([]);
  await journey.control('holdTime', false);
  // Putting him off has begun another stretch of work, so the tray says "Focus" again and tells
  // how much of it is left.
  await workUntil(0);
  await expect.poll(covered).toEqual([0, 1366]);
  await journey.control('passTime', 10_000);
  // The displays differ from here on: the button to skip shows on the first, the hint on the
  // second.
  await Promise.all([minerOn(1, 'rests'), minerOn(2, 'covers')]);
  // Its clock has stood until now.
  await expect.poll(readTray, { interval: 300 }).toContain('Break · 7:');
  // More than is left of the break, so it surely ends.
  await journey.control('passTime', REST_MS);
  await expect.poll(covered).toEqual([]);
  await expect.poll(seen).toEqual([]);
});

test('who carries the miner off the screen goes on working', async () => {
  // The work that began after the last break runs out here, with the miner still chosen.
  await journey.control('passTime', WORK_MS);
  const page = await minerOn(1, 'covers');
  await journey.control('passTime', 10_000);
  await minerOn(1, 'rests');
  const { mouse } = journey.desktop;
  // He may still walk to his place.
  const pickUp = async () => {
    await page.locator('.miner-hit').hover();
    await mouse.down();
    const isHeld = (await page.locator('.miner-hit.dragging').count()) > 0;
    // He wasn't caught, so the button is let go and the next try can press it anew.
    if (!isHeld) await mouse.up();
    return isHeld;
  };
  await expect.poll(pickUp).toBe(true);
  await mouse.move(300, 300, { steps: 5 });
  // 1000 lies below the display's lower edge at 768. The steps give the page a movement to follow,
  // not one jump.
  await mouse.move(300, 1000, { steps: 5 });
  await mouse.up();
  await expect.poll(seen).toEqual([]);
});

test('a break goes on when a display is unplugged, and ends with Escape', async () => {
  await journey.control('passTime', WORK_MS);
  await expect.poll(covered).toEqual([0, 1366]);
  await journey.control('setDisplays', [FIRST]);
  // The window on the lost display is gone, while the break holds the other.
  await expect.poll(covered).toEqual([0]);
  await minerOn(1, 'covers');
  await journey.desktop.keyboard.press('Escape');
  await expect.poll(seen).toEqual([]);
  // Nothing but the tray is left, and the next hour of work has begun.
  await journey.control('clickTray', true);
  // Work lasts 45 minutes, so "44:" means that its first minute is still running.
  expect(await readTray()).toContain('Focus · 44:');
});
