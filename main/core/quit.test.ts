/*
 * Checks which reason keeps the application alive, and how a quit that hangs or is called off
 * ends. The quit tests run on fake time against a test desktop where a listener prevents each
 * quit, so only the watchdog can set an exit code.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { initializeQuitDiagnostics, isProgramEnding, reasonToStay, setUpdateQuit } from './quit';

// The flags go off one by one from the left: the first one still true gives the reason.
it.each([
  [true, true, true, true, 'message'],
  [false, true, true, true, 'reminder'],
  [false, false, true, true, 'wallpaper'],
  [false, false, false, true, 'tray'],
  [false, false, false, false, 'none'],
])(
  'message %s, reminder %s, wallpaper %s, tray %s: %s',
  (isMessageOpen, isReminderRunning, hasWallpaper, isKeptInTray, reason) => {
    expect(reasonToStay({ isMessageOpen, isReminderRunning, hasWallpaper, isKeptInTray })).toBe(reason);
  },
);

let desktop: TestDesktop;
beforeEach(() => {
  vi.useFakeTimers();
  desktop = createTestDesktop({ identity: { system: 'win32' } });
  initializeQuitDiagnostics();
  // Something holds every quit.
  desktop.application.on('before-quit', (event) => event.preventDefault());
});
afterEach(() => {
  // The update flag and the watchdog outlive a test, so both are cleared here, while the fake
  // clock that holds the timer is still in place.
  setUpdateQuit(false);
  vi.useRealTimers();
  desktop.remove();
});

it('ends a quit for an update after 8 seconds, however often it is asked for', () => {
  setUpdateQuit(true);
  desktop.updates.quitAndInstall();
  vi.advanceTimersByTime(7999);
  // Asking again at 7999 ms doesn't restart the watchdog, so it still fires at 8000.
  desktop.application.quit();
  expect(desktop.application.exitCode).toBeNull();
  vi.advanceTimersByTime(1);
  expect(desktop.application.exitCode).toBe(0);
});

it('lets the application live when the update has failed, and guards the next one again', () => {
  setUpdateQuit(true);
  desktop.updates.quitAndInstall();
  setUpdateQuit(false);
  vi.advanceTimersByTime(60_000);
  expect(desktop.application.exitCode).toBeNull();
  setUpdateQuit(true);
  desktop.updates.quitAndInstall();
  vi.advanceTimersByTime(8000);
  expect(desktop.application.exitCode).toBe(0);
});

it('never forces an ordinary quit, and forgets one that was called off', () => {
  desktop.application.quit();
  expect(isProgramEnding()).toBe(true);
  // Well past the 10 seconds after which a begun quit counts as called off.
  vi.advanceTimersByTime(60_000);
  expect(desktop.application.exitCode).toBeNull();
  expect(isProgramEnding()).toBe(false);
});
