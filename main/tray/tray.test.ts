/*
 * Drives the real tray and its menu on a simulated desktop. `start` makes the desktop and the
 * tray, a test then clicks, picks items by their label and looks at the windows. The tray module
 * and `windowState` keep their state between tests, so the cleanup empties the clocks and quits
 * the application, which takes the tray away. Tests that pick clocks use fake timers and run them
 * out before they look.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { afterEach, expect, it, vi } from 'vitest';
import type { ImageWindowRecord } from '../../shared/channels';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { provideClockFullScreen } from '../windows/clockFullScreen';
import { windowState } from '../windows/windowState';
import { startApplicationTray, updateApplicationTrayReminder } from './tray';

const assets = fileURLToPath(new URL('../../assets', import.meta.url));
const openMainWindow = vi.fn(async () => {});

let desktop: TestDesktop;
afterEach(async () => {
  vi.useRealTimers();
  windowState.imageWindows.clear();
  // The tray goes with the application.
  desktop.application.quit();
  await desktop.settled();
  // A tray left here would also keep the next test from getting its own, since the tray module
  // holds on to the first.
  expect(desktop.menus.trays).toEqual([]);
  desktop.remove();
});

/**
 * Gives undefined where the system gets no tray. The asset path leads to the real folder, so that
 * the icon files can be looked up.
 */
function start(system: string) {
  desktop = createTestDesktop({ identity: { system } });
  startApplicationTray((...parts) => join(assets, ...parts), openMainWindow, null);
  return desktop.menus.trays[0];
}

it('opens its menu by either button on macOS, by the second one on Windows, and is not there on Linux', () => {
  for (const [system, opensByClick] of [
    ['darwin', true],
    ['win32', false],
  ] as const) {
    openMainWindow.mockClear();
    const tray = start(system);
    tray?.click();
    // On macOS the click opens the menu and leaves the main window alone; on Windows it is the
    // other way round, with one call that passes true.
    expect([desktop.menus.open !== null, openMainWindow.mock.calls]).toEqual([
      opensByClick,
      opensByClick ? [] : [[true]],
    ]);
    desktop.menus.open?.dismiss();
    tray?.secondaryClick();
    expect(desktop.menus.open?.items.length).toBeGreaterThan(5);
    // Without this quit the tray of the first round would still count as shown, and the second
    // round would get none.
    desktop.application.quit();
    desktop.remove();
  }
  expect(start('linux')).toBeUndefined();
});

it('logs when the main window does not open', async () => {
  openMainWindow.mockRejectedValueOnce(new Error('no page'));
  start('win32')?.click();
  await desktop.settled();
  // The log ends in the console, which the test desktop has replaced with spies.
  expect(vi.mocked(console.error).mock.calls.join()).toContain('[window] reopen main window failed');
});

it.each(['darwin', 'win32'])('shows on %s whether the reminder runs, also when it started first', (system) => {
  // No tray is there yet, so this only sets the flag from which the first icon is chosen.
  updateApplicationTrayReminder({ phase: 'work' });
  const tray = start(system);
  const icons = [tray?.icon];
  const setIcon = vi.spyOn(tray ?? expect.fail(), 'setIcon');
  // Every fiftieth call says 'rest', 20 of the 1000. Both phases count as running, so the icon
  // must not be set again.
  for (let second = 0; second < 1000; second += 1)
    updateApplicationTrayReminder({ phase: second % 50 ? 'work' : 'rest' });
  expect(setIcon).not.toHaveBeenCalled();
  updateApplicationTrayReminder({ phase: 'stopped' });
  icons.push(tray?.icon);
  // The first icon is the reminder's, the second the normal one; equal paths would leave a set of
  // one.
  expect(new Set(icons).size).toBe(2);
  expect(icons.map((icon) => existsSync(icon ?? ''))).toEqual([true, true]);
});

function addClock(title: string) {
  const window = desktop.windows.create({ width: 100, height: 100 });
  // Each record has the id 1, since the tray tells clocks apart by the id of their window.
  windowState.imageWindows.set(window, { id: 1, title, coverImageUrl: null } satisfies ImageWindowRecord);
  return window;
}

it('shows and hides the clocks on the desktop, and leaves those in full screen alone', async () => {
  vi.useFakeTimers();
  const tray = start('darwin');
  const [shown, hidden, full] = [addClock('Owl'), addClock('Cat'), addClock('Cup')] as const;
  hidden.hide();
  shown.focus();
  // From here on 'Cup' counts as full screen, which is why the lists below lack it.
  provideClockFullScreen({
    isImageWindowFullscreen: (window) => window === full,
    toggleImageWindowFullscreen: () => {},
  });
  const openMenu = () => {
    tray?.click();
    return desktop.menus.open ?? expect.fail();
  };
  // Opens the menu anew each time, because its ticks are fixed when it is built. Only the clocks'
  // items have a `checked` member.
  const ticks = () => openMenu().items.flatMap((item) => ('checked' in item ? [[item.label, item.checked]] : []));
  expect(ticks()).toEqual([
    ['Owl', true],
    ['Cat', false],
  ]);
  openMenu().pick('Cat');
  await vi.runAllTimersAsync();
  // The clock comes back without taking the focus from the one that has it.
  expect([hidden.isVisible, hidden.isFocused, shown.isFocused]).toEqual([true, false, true]);
  openMenu().pick('Owl');
  await vi.runAllTimersAsync();
  expect(ticks()).toEqual([
    ['Owl', false],
    ['Cat', true],
  ]);
  // Minimised, it no longer counts as visible, so the pick must bring it back and not hide it.
  hidden.minimize();
  openMenu().pick('Cat');
  await vi.runAllTimersAsync();
  expect(hidden.isVisible).toBe(true);
});

it('brings back one clock of a program that is hidden', async () => {
  vi.useFakeTimers();
  const tray = start('darwin');
  const clocks = [addClock('Owl'), addClock('Cat')];
  // Hides both clocks at once; the pick must not bring back the other one along with its own.
  desktop.application.hide();
  tray?.click();
  desktop.menus.open?.pick('Cat');
  await vi.runAllTimersAsync();
  expect(clocks.map(({ isVisible }) => isVisible)).toEqual([false, true]);
});

it('brings back a clock that it has hidden with the keyboard', async () => {
  vi.useFakeTimers();
  const tray = start('win32');
  const clock = addClock('Owl');
  clock.focus();
  const stateAfterPick = async () => {
    tray?.secondaryClick();
    desktop.menus.open?.pick('Owl');
    await vi.runAllTimersAsync();
    return [clock.isVisible, clock.isDeaf, clock.isFocused];
  };
  // The array awaits its members in order: the first pick hides the clock, the second brings it
  // back, able to hear input and without focus.
  expect([await stateAfterPick(), await stateAfterPick()]).toEqual([
    [false, false, false],
    [true, false, false],
  ]);
});
