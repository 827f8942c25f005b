/*
 * Drives whole clocks on a simulated desk: messages go in through the pages, and the tests look at
 * windows, lists and files. `openDesk` makes the desk that the other helpers share through `desk`,
 * so it has to run first in a test. Time is faked, and moves only when a test advances it.
 */
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import {
  getImageWindowAlwaysOnTop,
  hideClock,
  prepareImageWindowPresentation,
  restoreImageWindowPresentation,
} from './clockPresentation';
import { type ClockDesk, createClockDesk } from './testing/clockDesk';

let desk: ClockDesk;
afterEach(() => {
  desk.remove();
  vi.useRealTimers();
});

/**
 * The clocks come in the order of `worldIds`, so a test can take them apart by position. Each page
 * then shows its clock, and 600 ms pass so that a test doesn't start in the middle of an opening.
 */
async function openDesk(system = 'darwin', ...worldIds: number[]): Promise<readonly SimulatedWindow[]> {
  // Before the desk is made, so that timers set while it starts already run on the fake clock.
  vi.useFakeTimers();
  desk = await createClockDesk({ identity: { system } });
  for (const id of worldIds) await desk.place(id);
  for (const clock of desk.clocks()) desk.showClock(clock);
  vi.advanceTimersByTime(600);
  return desk.clocks();
}

const send = (window: SimulatedWindow, channel: string, ...args: unknown[]) =>
  desk.pageOf(window).sendMessage(channel, ...args);

it('the main window brings the clocks of a world forward, and takes them down', async () => {
  const [owl, sleigh] = await openDesk('win32', 1, 2);
  if (!owl) throw new Error('No clock has come.');
  await desk.place(1);
  // After owl and sleigh, at 0 and 1, this is the third clock, and the second one of world 1.
  const second = desk.clocks()[2];
  // With the keyboard, which minimises it, too.
  owl.focus();
  hideClock(owl);
  second?.hide();
  // From the page of a clock the request counts for nothing, as only the main page may ask for
  // this. Owl stays hidden.
  send(sleigh as SimulatedWindow, 'image-windows-focus', 1);
  expect(owl.isVisible).toBe(false);
  desk.mainPage.sendMessage('image-windows-focus', 1);
  expect([owl.isVisible, owl.isDeaf, second?.isFocused]).toEqual([true, false, true]);

  desk.mainPage.sendMessage('image-windows-close', 1);
  // The page is asked before its window goes. It doesn't answer here, yet 600 ms later both clocks
  // of world 1 are gone.
  expect(desk.pageOf(owl).received('window-close-request')).toEqual([[]]);
  await vi.advanceTimersByTimeAsync(600);
  expect(desk.clocks()).toEqual([sleigh]);
});

it('a clock takes another world, and its name, once its page shows it', async () => {
  const [clock] = await openDesk('linux', 1);
  if (!clock) throw new Error('No clock has come.');
  const worlds = () => desk.mainPage.invoke('image-windows-list');
  send(clock, 'emoji-pack-replace-product', { id: 'x' });
  // Only the id 'x' spoils a whole request. Other fields of the wrong type fall back: title 7
  // becomes null, and isTransparent 'yes' becomes false.
  send(clock, 'emoji-pack-replace-product', { id: 5, title: 7, isTransparent: 'yes', ownDigits: 'a', worldNo: 3 });
  const record = { id: 5, title: null, coverImageUrl: null, worldNo: 3, primaryColor: null, isTransparent: false };
  expect(desk.pageOf(clock).received('emoji-pack-data')).toEqual([[{ ...record, ownDigits: 'a', clockId: null }]]);
  // World 5 is on its way, so word that 6 is shown changes neither the list nor the title.
  send(clock, 'emoji-pack-commit-product', 6);
  expect([await worlds(), clock.options.title]).toEqual([[1], 'Owl']);
  send(clock, 'emoji-pack-commit-product', 5);
  expect([await worlds(), clock.options.title]).toEqual([[5], '']);
});

it('the pin holds, and on macOS it waits until full screen ends', async () => {
  const [clock] = await openDesk('darwin', 1);
  if (!clock) throw new Error('No clock has come.');
  const page = desk.pageOf(clock);
  send(clock, 'emoji-pack-unset-top');
  expect([clock.isAlwaysOnTop, await page.invoke('emoji-pack-get-top')]).toEqual([false, false]);

  prepareImageWindowPresentation(clock);
  send(clock, 'emoji-pack-toggle-top');
  // The two differ on purpose: the window isn't on top for now, but the wish, toggled from false
  // to true, is kept for the restore.
  expect([clock.isAlwaysOnTop, getImageWindowAlwaysOnTop(clock)]).toEqual([false, true]);
  restoreImageWindowPresentation(clock);
  expect(clock).toMatchObject({ isAlwaysOnTop: true, level: 'screen-saver', areButtonsVisible: false });
  expect(await desk.mainPage.invoke('emoji-pack-get-top')).toBeNull();
});

const hintFile = () => join(desk.folders.userData, 'desk-placement-hint.json');
const hintsOf = (clock: SimulatedWindow) => desk.pageOf(clock).received('desk-place-hint');

it('one clock in an installation may tell how it is used: the first that is seen, and that nobody points at', async () => {
  const [touched, told, late] = (await openDesk('darwin', 1, 2, 3)) as [
    SimulatedWindow,
    SimulatedWindow,
    SimulatedWindow,
  ];
  const { x, y } = touched.getBounds();
  // Five pixels inside the first clock, which makes it the one that is pointed at.
  desk.screens.moveCursor({ x: x + 5, y: y + 5 });
  send(touched, 'desk-place-hint');
  // `showClock` isn't called for this one. Its window becomes visible in the end, but that alone
  // doesn't earn it the hint.
  const empty = (await desk.place(4)) as SimulatedWindow;
  vi.advanceTimersByTime(1500);
  send(empty, 'desk-place-hint');
  expect([empty.isVisible, existsSync(hintFile())]).toEqual([true, false]);

  // Where the file can't be made, the next one tries again; by then the log has brought the folder back.
  desk.screens.moveCursor({ x: 0, y: 0 });
  rmSync(desk.folders.userData, { recursive: true });
  send(told, 'desk-place-hint');
  expect(hintsOf(told)).toEqual([]);
  send(late, 'desk-place-hint');
  expect([hintsOf(late), readFileSync(hintFile(), 'utf8')]).toEqual([[[expect.any(Number)]], '{"shown":true}\n']);
});
