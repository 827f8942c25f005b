/*
 * Drives the fish overlay against a simulated desktop. A test hands over a status through `tell`,
 * which also waits until the desktop has settled, and then looks at the window that came of it.
 * `finish` plays the page's part and reports that its fish have left, under the version it was
 * told. Messages to the failure callback gather in `failures`, so a test can tell a window that
 * was quietly replaced from one that was given up.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { reminderStatus } from '../testing/reminderStatus';
import { createFlyOverlay, type FlyOverlay } from './createFlyOverlay';

const FAILURE = '小鱼显示失败，请停止后重新开始。';
const REST = { phase: 'rest', visible: true, visibilityVersion: 1 } as const;
const WORK = { phase: 'work', visible: false, visibilityVersion: 2 } as const;

let desktop: TestDesktop;
let overlay: FlyOverlay;
let failures: string[];
beforeEach(() => {
  // Only intervals stand still until a test moves them; timeouts keep to the real clock.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  desktop = createTestDesktop({ identity: { system: 'darwin' } });
  failures = [];
  overlay = createFlyOverlay((message) => failures.push(message));
});
afterEach(() => {
  overlay.destroy();
  desktop.remove();
  vi.useRealTimers();
});

async function tell(changes: Parameters<typeof reminderStatus>[0]): Promise<void> {
  overlay.update(reminderStatus(changes));
  await desktop.settled();
}
const fish = () => desktop.windows.all()[0];
const isSwimming = () => fish()?.isVisible ?? null;
/**
 * Null means that there was no window to report from, which is not the same as false, an exit that
 * was refused.
 */
const finish = (version: number) => {
  const window = fish();
  return window ? overlay.finishExit(window.page, version) : null;
};

it('fish swim over everything, in nobody’s way', async () => {
  await tell({});
  expect(fish()).toBeUndefined();
  await tell(REST);
  const window = fish() ?? expect.fail('There are fish.');
  desktop.films.play(1);
  expect([isSwimming(), window.isFocused, window.clickThrough, desktop.windows.isOnShownSpace(window)]).toEqual([
    true,
    false,
    'on',
    true,
  ]);
  expect(window.page.address).toMatch(/#\/fly-reminder$/);
  desktop.screens.setDisplays([{ bounds: { x: 0, y: 0, width: 3000, height: 2000 } }]);
  overlay.resize();
  expect(window.getBounds().width).toBe(3000);
});

it.each(['win32', 'linux'])('fish swim over the bars of the system too, on %s', async (system) => {
  // The overlay from the setup stays in use although its desktop is replaced.
  desktop.remove();
  desktop = createTestDesktop({ identity: { system } });
  await tell(REST);
  expect(fish()?.getBounds()).toEqual(desktop.screens.primary().bounds);
});

it('fish also swim while the program is hidden', async () => {
  desktop.application.hide();
  await tell(REST);
  expect(isSwimming()).toBe(true);
});

it('the window goes when the last fish has left, and waits for the next break', async () => {
  await tell(REST);
  // During the rest itself even the current version ends nothing.
  expect(finish(1)).toBe(false);
  await tell(WORK);
  // Read from left to right: work has begun, yet the fish are still seen; the report for version 1
  // is outdated and changes nothing; the one for version 2 hides the window.
  expect([isSwimming(), finish(1), isSwimming(), finish(2), isSwimming()]).toEqual([true, false, true, true, false]);
  // Out of sight it costs nothing.
  expect(vi.getTimerCount()).toBe(0);
  const window = fish();
  await tell({ ...REST, visibilityVersion: 3 });
  expect([fish() === window, isSwimming()]).toEqual([true, true]);
  // A break that is over only hides the window for reuse, but once the reminder has stopped, the
  // exit destroys it.
  await tell({ phase: 'stopped', visibilityVersion: 4 });
  expect([finish(4), fish()]).toEqual([true, undefined]);
});

it('fish vanish at once when the user goes away', async () => {
  await tell(REST);
  await tell({ ...WORK, away: true });
  expect(isSwimming()).toBe(false);
});

it('a window that comes too late stays hidden', async () => {
  // Not awaited, so that work begins before the desktop has settled on the window for the rest.
  overlay.update(reminderStatus(REST));
  await tell(WORK);
  expect(isSwimming()).toBe(false);
});

it('a page that dies is a failure; one that hangs, or is closed, is replaced', async () => {
  await tell(REST);
  const first = fish();
  // The hanging page is given up within four seconds and its window removed. No failure is
  // reported for it, as the empty list further down shows.
  if (first) first.page.isHanging = true;
  await vi.advanceTimersByTimeAsync(4000);
  expect(fish()).toBeUndefined();
  await tell(REST);
  expect(isSwimming()).toBe(true);
  fish()?.destroy();
  await tell(REST);
  expect([isSwimming(), failures]).toEqual([true, []]);
  const crash = () => {
    const window = fish();
    if (window) desktop.pageOf(window).crash();
  };
  crash();
  expect([fish(), failures]).toEqual([undefined, [FAILURE]]);
  await tell(REST);
  await tell(WORK);
  // Hides the window first: the crash that follows hits a page nobody sees, so the window goes but
  // the one failure from before stays the only one.
  finish(2);
  crash();
  expect([fish(), failures]).toEqual([undefined, [FAILURE]]);
});
