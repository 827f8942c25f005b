/*
 * Puts three clocks on a simulated Windows desktop with two displays and handles them with mouse
 * and keyboard, through dragging, click-through, time zones, full screen, a lost display, a
 * restart and a sign-out. The state from the control channel tells where windows are, and the
 * browser's frames give their pages; the helpers join the two by position. The tests build on each
 * other: the first creates the clocks, later ones rely on where they were left and on the city
 * that was chosen.
 */
import type { Frame, Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Point } from '../main/platform/platform';
import { type Area, containsPoint } from '../shared/rectangles';
import { type Journey, startJourney } from './brisquel';
import { drawWorld } from './drawWorld';
import { signIn } from './signIn';
import { untilInStep } from './untilInStep';

const FIRST = { x: 0, y: 0, width: 1500, height: 900 };
/**
 * Begins where the first display ends, so both fill a viewport of 2600 by 900 and window bounds
 * serve as mouse coordinates.
 */
const SECOND = { x: 1500, y: 0, width: 1100, height: 900 };

let journey: Journey;
let main: Frame;
beforeAll(async () => {
  journey = await startJourney({
    system: 'win32',
    viewport: { width: FIRST.width + SECOND.width, height: FIRST.height },
    displays: [FIRST, SECOND].map(({ width, height }) => `${width}x${height}`),
  });
  await signIn(journey);
  main = await journey.windowPage();
});
afterAll(() => journey?.close());

/**
 * Hidden windows don't count. The order of the list matters, as the tests tell the clocks apart by
 * it after a restart.
 */
const clockWindows = async () =>
  (await journey.control('state')).windows.filter(
    ({ page, isVisible }) => page.includes('#/image-viewer') && isVisible,
  );

const placesOfAll = async (): Promise<Area[]> => (await clockWindows()).map(({ bounds }) => bounds);

/**
 * Undefined once the clock is hidden or gone.
 */
const boundsOf = async (clock: number): Promise<Area | undefined> =>
  (await clockWindows()).find(({ id }) => id === clock)?.bounds;

/**
 * A clock at x 100, y 50 with a width of 300 has its middle at 250, 200. Without a window the
 * result is 0, 0, so that a poll goes on instead of throwing.
 */
const middleOf = async (clock: number) => {
  const { x = 0, y = 0, width = 0 } = (await boundsOf(clock)) ?? {};
  // The face is a square; what is below it belongs to the toolbar.
  return { x: x + width / 2, y: y + width / 2 };
};

/** Whether the page shows where that window is. */
async function isShownAt(page: Frame, window: Area | undefined): Promise<boolean> {
  const box = await (await page.frameElement()).boundingBox();
  // Allows for rounding: half a pixel off both ways adds up to 1 and passes, a whole pixel both
  // ways gives 2 and doesn't. The size isn't compared.
  return Boolean(box && window && Math.abs(box.x - window.x) + Math.abs(box.y - window.y) < 2);
}

/**
 * Windows have ids and frames have addresses, but all clocks share one kind of address, so the
 * frame is found by where it stands. This needs clocks with different top left corners.
 */
async function pageOf(clock: number): Promise<Frame> {
  let found: Frame | undefined;
  await expect
    .poll(async () => {
      // Read anew at each try, since the window may still be moving.
      const bounds = await boundsOf(clock);
      for (const frame of journey.desktop.frames()) {
        if (frame.url().includes('#/image-viewer') && (await isShownAt(frame, bounds))) found = frame;
      }
      return found;
    })
    .toBeDefined();
  return found as Frame;
}

/**
 * Comes from 10 pixels to the left in small steps, so the pointer moves even if it was there
 * already. For x 2200 it goes through 2190, 2192.5, 2195 and 2197.5.
 */
async function pointAt({ x, y }: Point): Promise<void> {
  await journey.desktop.mouse.move(x - 10, y);
  await journey.desktop.mouse.move(x, y, { steps: 4 });
}

/** Points there, until a press would reach the page: clocks take the mouse and let it go as the pointer comes and goes. */
async function reach(page: Frame, place: Point): Promise<void> {
  const frame = await page.frameElement();
  await pointAt(place);
  const isReached = async () => {
    // Later windows in the list count as lying above earlier ones, so the last match is the one
    // that would get the press. Windows that let the mouse through are passed over.
    const taking = (await journey.control('state')).windows.findLast(
      ({ bounds, isVisible, clickThrough }) =>
        isVisible && clickThrough === 'off' && containsPoint(bounds, place.x, place.y),
    );
    if (!(await isShownAt(page, taking?.bounds))) return false;
    await untilInStep(page);
    // Asked in the desktop's document, where the topmost element at the place must be this very
    // frame; the state alone may be ahead of what the browser shows.
    return frame.evaluate((own, { x, y }) => document.elementFromPoint(x, y) === own, place);
  };
  await expect.poll(isReached).toBe(true);
}

/**
 * The press waits until the clock would get it; otherwise it would land on the window below and
 * nothing would be dragged.
 */
async function drag(clock: number, from: Point, to: Point): Promise<void> {
  await reach(await pageOf(clock), from);
  await journey.desktop.mouse.down();
  await journey.desktop.mouse.move((from.x + to.x) / 2, (from.y + to.y) / 2, { steps: 6 });
  await pointAt(to);
  await journey.desktop.mouse.up();
}

async function pickFromMenu(clock: number, item: string): Promise<void> {
  const middle = await middleOf(clock);
  await reach(await pageOf(clock), middle);
  await journey.desktop.mouse.click(middle.x, middle.y, { button: 'right' });
  // The menu belongs to the desktop and not to the clock's page, so it is looked for there.
  await journey.desktop.getByRole('menuitem', { name: item }).click();
}

/**
 * A precision of -1 allows a difference of less than 5 pixels: 2204 is near 2200, 2205 isn't.
 */
const near = (pixels: number) => expect.closeTo(pixels, -1);

/**
 * Window ids in the order of the list, set by the first test. They hold until the restart.
 */
let [below, between, above] = [0, 0, 0];

test('three worlds go to the desktop, each in a clock of its own', async () => {
  for (const count of [1, 2, 3]) {
    if (count === 1) await drawWorld(main);
    else
      await main
        .getByRole('button', { name: /^Twist again/ })
        .last()
        .click();
    await main.getByRole('button', { name: /^Put on desktop/ }).click();
    // Each clock must be there before the next is asked for.
    await expect.poll(async () => (await clockWindows()).length).toBe(count);
  }
  [below = 0, between = 0, above = 0] = (await clockWindows()).map(({ id }) => id);
  // Each shows its picture before it can be taken hold of.
  for (const clock of [below, between, above]) await (await pageOf(clock)).locator('iframe').waitFor();
});

test('a clock goes where it is dragged, also to the other display, and grows at its corner', async () => {
  // Both targets lie beyond x 1500, on the second display; the lowest clock stays where it is.
  await drag(above, await middleOf(above), { x: 2200, y: 500 });
  await expect.poll(() => middleOf(above)).toEqual({ x: near(2200), y: near(500) });
  await drag(between, await middleOf(between), { x: 1750, y: 300 });
  await expect.poll(() => middleOf(between)).toEqual({ x: near(1750), y: near(300) });

  const before = await boundsOf(above);
  // Takes hold at 2058, 358, up and left of the middle, and pulls outwards to 1958, 258. The
  // growth is only bounded from below, at more than 60 pixels.
  await drag(above, { x: 2200 - 142, y: 500 - 142 }, { x: 2200 - 242, y: 500 - 242 });
  await expect.poll(async () => ((await boundsOf(above))?.width ?? 0) - (before?.width ?? 0)).toBeGreaterThan(60);
});

test('a click passes through a clock that lets it, to what lies below', async () => {
  const middle = await middleOf(below);
  const page = await pageOf(below);
  await reach(page, middle);
  await page.getByRole('button', { name: /^Click-through/ }).click();
  // The main window lies under the clock, and leaves a mark in its own document when it is
  // pressed.
  await main.evaluate(() => {
    window.addEventListener('pointerdown', () => document.body.setAttribute('data-pressed', ''));
  });
  // Succeeds only once the clock has stopped taking the mouse, because until then it is the window
  // found at this place.
  await reach(main, middle);
  await journey.desktop.mouse.click(middle.x, middle.y);
  expect(await main.locator('body[data-pressed]').count()).toBe(1);

  // The page hears of the pointer all the same, and of its leaving.
  const toolbar = page.locator('.bq-desk-toolbar');
  for (const [place, isShown] of [
    [middle, 'true'],
    [{ x: 20, y: FIRST.height - 80 }, 'false'],
  ] as const) {
    // First over the clock, then at 20, 820, away from it.
    await pointAt(place);
    await expect.poll(() => toolbar.getAttribute('data-visible')).toBe(isShown);
  }
});

async function openTimeZones(clock: number): Promise<Locator> {
  await pickFromMenu(clock, 'Set time zone');
  const dialog = (await pageOf(clock)).getByRole('dialog', { name: 'Set time zone' });
  await dialog.waitFor();
  return dialog;
}

/** "Switched to Tokyo time" */
let switched: string | null = null;

test('a clock shows the time of another city, and the toolbar has the keyboard again', async () => {
  const { keyboard } = journey.desktop;
  const page = await pageOf(between);
  await reach(page, await middleOf(between));
  const lock = page.getByRole('button', { name: 'Lock Position' });
  // Gives the button the focus and presses it in; the Space at the end releases it, which is why
  // false is expected there.
  await lock.click();
  await keyboard.press('Shift+F10');
  await journey.desktop.getByRole('menuitem', { name: 'Set time zone' }).click();
  // The dialog that has the focus hears the keys.
  await page.locator('[role="dialog"]:focus').waitFor();
  await keyboard.press('ArrowDown');
  // Watched for from inside the page: it goes by itself before a busy machine may have asked.
  const toast = page.waitForFunction(() => document.querySelector('.bq-zone-toast')?.textContent);
  await keyboard.press('Enter');
  switched = (await (await toast).jsonValue()) ?? null;
  // Space goes to whatever has the focus, so the button must have it back first.
  await expect.poll(() => lock.evaluate((button) => button === document.activeElement)).toBe(true);
  await keyboard.press('Space');
  await expect.poll(() => lock.getAttribute('aria-pressed')).toBe('false');
});

test('a clock fills its display and returns to its place', async () => {
  const before = await boundsOf(above);
  await pickFromMenu(above, 'Full Screen');
  // The drag has left this clock on the second display, so that is the one it fills.
  await expect.poll(() => boundsOf(above)).toEqual(SECOND);
  await journey.desktop.keyboard.press('Escape');
  await expect.poll(() => boundsOf(above)).toEqual(before);
});

test('a display that goes takes no clock with it, and those it had return to it', async () => {
  const places = await placesOfAll();
  // Its place in the list, because its id doesn't outlast the restart.
  const order = (await clockWindows()).map(({ id }) => id).indexOf(between);
  await pickFromMenu(above, 'Full Screen');
  await expect.poll(() => boundsOf(above)).toEqual(SECOND);
  await journey.control('setDisplays', [{ bounds: FIRST }]);
  // Still in full screen, the clock now fills the display that is left.
  await expect.poll(() => boundsOf(above)).toEqual(FIRST);
  await journey.desktop.keyboard.press('Escape');
  await expect
    .poll(async () => (await placesOfAll()).map(({ x, width }) => width < 600 && x + width <= FIRST.width))
    .toEqual([true, true, true]);

  // The application starts with both displays again, so the clocks should be back where they were
  // before one was taken away.
  await journey.restart();
  await expect.poll(placesOfAll).toEqual(places);
  const returned = (await clockWindows())[order]?.id ?? 0;
  await (await pageOf(returned)).locator('iframe').waitFor();
  // The status begins with the city, up to the first dot. That name must occur in the message
  // shown when the zone was switched, before the restart.
  const [city = 'none'] = (await (await openTimeZones(returned)).getByRole('status').textContent())?.split(' · ') ?? [];
  expect(switched).toContain(city);
});

test('the clocks go with the session, and stay away from the next one', async () => {
  // Asks for the window's page each time, as the frame from the beginning went with the restart.
  const openAccount = async () =>
    (await journey.windowPage()).getByRole('button', { name: 'Account & settings' }).click();
  await openAccount();
  const account = await journey.windowPage('/my');
  await account.getByRole('button', { name: 'Sign out' }).click();
  await account.getByRole('alertdialog').getByRole('button', { name: 'Sign out' }).click();
  await expect.poll(clockWindows).toEqual([]);
  await signIn(journey);
  await openAccount();
  await (await journey.windowPage('/my')).getByRole('button', { name: 'Sign out' }).waitFor();
  // Looked at once, after the account page shows the new session; a poll for an empty list could
  // end before a clock had the time to appear.
  expect(await clockWindows()).toEqual([]);
});
