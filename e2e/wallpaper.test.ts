/*
 * Drives one running application through its wallpaper screen and checks what then lies on the
 * desktop. All tests share one journey and run in order on what the earlier ones left: the first
 * sets a background on both displays, the second pauses and resumes it, and the third restarts
 * with it and stops it. Results are read from two sides, the window state that the journey reports
 * and the frames inside the desktop's wallpaper pages. Changes reach the desktop some time after a
 * click, so they are polled for.
 */
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';

let journey: Journey;
beforeAll(async () => {
  // The displays stand side by side: 1280 + 1000 is the viewport's width of 2280, and the second
  // display starts at x = 1280, the number that ground gives for it.
  journey = await startJourney({
    system: 'win32',
    displays: ['1280x800', '1000x700'],
    viewport: { width: 2280, height: 800 },
  });
  await signIn(journey);
});
// When the start fails, journey stays unset; the optional call keeps a second error from covering
// the first.
afterAll(() => journey?.close());

/** Of the displays on which a wallpaper lies, from left to right. */
const ground = async () =>
  (await journey.control('state')).windows
    .filter(({ isOnGround, isVisible }) => isOnGround && isVisible)
    .map(({ bounds }) => bounds.x)
    .sort((one, other) => one - other);

const players = () => journey.desktop.frames().filter((frame) => frame.url().includes('#/desktop-wallpaper'));
/** How many backgrounds are drawn there. */
const playing = async () => {
  const drawn = await Promise.all(players().map((page) => page.locator('[data-shown="true"] iframe').count()));
  return drawn.reduce((sum, count) => sum + count, 0);
};

/** Whether the backgrounds get frames to draw, one answer for each. */
const drawing = async () => {
  const frames = players().flatMap((page) => page.childFrames());
  return Promise.all(
    frames.map((frame) =>
      frame.evaluate(() => {
        // A page that isn't being drawn gets no animation frame, so this promise alone could wait
        // forever. The timer in the race answers false after a second.
        const soon = new Promise<boolean>((resolve) => requestAnimationFrame(() => resolve(true)));
        return Promise.race([soon, new Promise<boolean>((resolve) => setTimeout(resolve, 1000, false))]);
      }),
    ),
  );
};

async function openLibrary(): Promise<Frame> {
  const page = await journey.windowPage();
  await page.getByRole('navigation').getByText('Wallpaper').click();
  // The list fills after the click on the navigation, and callers count its buttons at once.
  await page.getByRole('button', { name: 'Preview wallpaper' }).first().waitFor();
  return page;
}

test('a background is tuned, set on one display and then on all, and rests behind a film', async () => {
  const page = await openLibrary();
  await page.getByRole('button', { name: 'Preview wallpaper' }).nth(1).click();
  const dialog = page.getByRole('dialog', { name: 'Preview wallpaper' });
  await dialog.locator('[data-shown="true"]').waitFor({ state: 'attached' });
  await dialog.getByRole('slider').first().press('End');
  await dialog.getByRole('button', { name: 'Choose displays' }).click();
  await dialog.getByRole('button', { name: 'Apply to desktop' }).click();
  await expect.poll(ground).toEqual([0]);
  await expect.poll(playing).toBe(1);

  // The name matches as a part of the label, so the plain 'Preview wallpaper' finds used and
  // unused cards alike; the longer one finds the card that was just applied.
  await page.getByRole('button', { name: 'Preview wallpaper, currently in use' }).click();
  await dialog.getByRole('button', { name: 'All displays' }).click();
  await dialog.getByRole('button', { name: 'Apply to desktop' }).click();
  await expect.poll(ground).toEqual([0, 1280]);
  await expect.poll(playing).toBe(2);

  const [, second] = (await journey.control('state')).displays;
  // The film covers the second display only, so the count falls from 2 to 1 and the first display
  // plays on.
  await journey.control('playFilm', second?.id ?? 0);
  await expect.poll(playing).toBe(1);
  await journey.control('endFilm', second?.id ?? 0);
  await expect.poll(playing).toBe(2);
});

test('it keeps its picture behind a locked screen, and goes on from there', async () => {
  // Taken before the lock and compared at the end: a background that was torn down and built again
  // would have another frame and would have lost its picture.
  const frames = players().flatMap((page) => page.childFrames());
  await expect.poll(drawing).toEqual([true, true]);
  await journey.control('signalPower', 'lock');
  await expect.poll(drawing).toEqual([false, false]);
  await journey.control('signalPower', 'unlock');
  await expect.poll(drawing).toEqual([true, true]);
  expect(players().flatMap((page) => page.childFrames())).toEqual(frames);
});

test('it comes back with the next start, and goes when it is stopped', async () => {
  await journey.restart();
  await expect.poll(ground).toEqual([0, 1280]);
  const page = await openLibrary();
  await page.getByRole('button', { name: 'Stop wallpaper' }).click();
  await expect.poll(ground).toEqual([]);
  await journey.restart();
  await openLibrary();
  // Asked once, after the library has loaded. A poll would accept the empty list right after the
  // start, before a wallpaper had time to return.
  expect(await ground()).toEqual([]);
});

test('what fails on the desktop is told where it was chosen', async () => {
  const page = await journey.windowPage('/wallpaper');
  // Goes past the library straight to the bridge, with a script that exports an empty object, so
  // that the failure arises after the choice was made.
  await page.evaluate(() =>
    desktopBridge?.ipc.invoke('desktop-wallpaper-apply', {
      animationId: 'spoilt',
      name: 'Spoilt',
      revision: 1,
      sha256: '',
      url: 'builtin://spoilt',
      resourceType: 'script',
      defaultParams: {},
      builtinSource: 'export default {};',
      scope: { displayIds: null },
    }),
  );
  await page.getByRole('alert').waitFor();
  await page.getByRole('button', { name: 'Stop wallpaper' }).click();
  await page.getByRole('alert').waitFor({ state: 'detached' });
});
