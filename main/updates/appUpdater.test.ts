/*
 * Runs the whole application on a simulated desktop and follows updates from the first check to
 * the restart. `start` gives each test a new application, so no update state passes from one to
 * the next. Tests then set `offer` for the answer to a check, send the client's events with
 * `signal`, and read the result through a page or the tray. Timers are faked, but `setImmediate`
 * stays real, because the installer starts in one.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { startTestApplication } from '../testing/startedApplication';
import type { TestDesktop } from '../testing/testDesktop';

const HOUR = 60 * 60 * 1000;
/**
 * The least version lies above the running 1.3.1, which makes this update mandatory.
 */
const NEWER = { version: '1.4.2', releaseNotes: 'New', minimumVersion: '1.4.0' };

let resources: string;
let desktop: TestDesktop;
beforeEach(() => {
  // `setImmediate` is missing from the list on purpose: tests wait for a real one to let a
  // requested installation run.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
  resources = mkdtempSync(join(tmpdir(), 'brisquel-resources-'));
});
afterEach(() => {
  vi.clearAllTimers();
  vi.useRealTimers();
  desktop.remove();
  rmSync(resources, { recursive: true });
});

async function start({ isPackaged = true, hasFeed = true } = {}): Promise<void> {
  // The updater only asks whether this file exists, so it may be empty. It has to be there before
  // the start, as it is looked for just once.
  if (hasFeed) writeFileSync(join(resources, 'app-update.yml'), '');
  desktop = await startTestApplication({ identity: { system: 'win32', isPackaged }, folders: { resources } });
}

/**
 * Looked up at each call, so it is the page of whatever window comes first at that time.
 */
const page = () => desktop.pageOf(desktop.windows.all()[0] as SimulatedWindow);
const state = () => page().invoke('app-update-get-state');
const check = () => page().invoke('app-update-check');

/**
 * Uses the second button, because on Windows the first opens the main window and no menu.
 */
async function pickFromTray(label: string): Promise<void> {
  desktop.menus.trays[0]?.secondaryClick();
  desktop.menus.open?.pick(label);
  await vi.advanceTimersByTimeAsync(0);
  await desktop.settled();
}

it('looks for updates five seconds after the start, and every four hours', async () => {
  await start();
  await vi.advanceTimersByTimeAsync(4999);
  expect(desktop.updates.checks).toBe(0);
  await vi.advanceTimersByTimeAsync(1);
  expect(desktop.updates.checks).toBe(1);
  // This reaches eight hours after the start. The interval has fired at four and eight hours,
  // which makes three checks with the first.
  await vi.advanceTimersByTimeAsync(8 * HOUR - 5000);
  expect(desktop.updates.checks).toBe(3);
});

it('tells the pages of each step from a new version to the restart', async () => {
  await start();
  desktop.updates.offer = NEWER;
  const update = { currentVersion: '1.3.1', version: '1.4.2', releaseNotes: { en: 'New' }, mandatory: true };
  // The offer arrives as an event during the check, so the answer already says 'downloading'. No
  // `total` is there before the first progress.
  expect(await check()).toEqual({ ...update, status: 'downloading', percent: 0, transferred: 0 });
  // While the download runs, an installation is refused and a further check only returns the
  // state.
  expect([await page().invoke('app-update-install'), await check()]).toMatchObject([false, { status: 'downloading' }]);
  desktop.updates.signal('progress', { percent: 40.9, transferred: 409, total: 1000 });
  // The percentage is rounded down, 40.9 to 40.
  expect(await state()).toEqual({ ...update, status: 'downloading', percent: 40, transferred: 409, total: 1000 });
  desktop.updates.signal('downloaded', NEWER);
  // The last progress said 409, but a finished download counts as its total of 1000.
  const ready = { ...update, status: 'downloaded', percent: 100, transferred: 1000, total: 1000 };
  expect(await check()).toEqual(ready);
  // Three checks were asked for, yet only the first got through to the client.
  expect(desktop.updates.checks).toBe(1);
  expect(page().received('app-update-state-changed').at(-1)).toEqual([ready]);

  expect(await page().invoke('app-update-install')).toBe(true);
  // The page has its answer while the application still runs; the quit follows in the
  // `setImmediate` awaited next.
  expect(desktop.application.exitCode).toBeNull();
  await new Promise(setImmediate);
  await desktop.settled();
  expect(desktop.application.exitCode).toBe(0);
});

it('shows no sizes where the download reported none', async () => {
  await start();
  desktop.updates.offer = NEWER;
  await check();
  desktop.updates.signal('downloaded', NEWER);
  // Strict, because `toEqual` would also accept `transferred` and `total` with the value
  // undefined, and they must be absent.
  expect(await state()).toStrictEqual({
    status: 'downloaded',
    currentVersion: '1.3.1',
    version: '1.4.2',
    releaseNotes: { en: 'New' },
    mandatory: true,
    percent: 100,
  });
});

it.each([
  ['says so', () => Promise.reject(new Error('offline')), 'error'],
  ['has no result', async () => null, 'idle'],
])('can look again after a check that %s', async (_case, answer, status) => {
  await start();
  // Replaces one check only, so the second one below gets the simulated client's own answer.
  vi.spyOn(desktop.updates, 'check').mockImplementationOnce(answer);
  // Not awaited yet, so that the state during the check can be seen.
  const first = check();
  expect(await state()).toMatchObject({ status: 'checking' });
  expect(await first).toMatchObject({ status });
  desktop.updates.offer = { version: '1.3.1' };
  expect(await check()).toEqual({
    status: 'not-available',
    currentVersion: '1.3.1',
    version: '1.3.1',
    mandatory: false,
  });
});

it('keeps what it knows of a version whose download failed, and loads it at the next check', async () => {
  await start();
  desktop.updates.offer = NEWER;
  await check();
  desktop.updates.signal('progress', { percent: 40, transferred: 400, total: 1000 });
  desktop.updates.signal('error', new Error('cut'));
  // The progress is gone, but version, notes and urgency stay.
  expect(await state()).toEqual({
    status: 'error',
    currentVersion: '1.3.1',
    version: '1.4.2',
    releaseNotes: { en: 'New' },
    mandatory: true,
  });
  // An error does not block the next check, which starts the download again from the same offer.
  expect(await check()).toMatchObject({ status: 'downloading' });
});

it('knows until it ends which version somebody has put off, whatever becomes of its windows', async () => {
  await start();
  desktop.updates.offer = NEWER;
  await check();
  desktop.updates.signal('downloaded', NEWER);
  page().sendMessage('app-update-put-off');
  expect(page().received('app-update-state-changed').at(-1)).toMatchObject([{ putOffVersion: '1.4.2' }]);
  // A failure and a newer version follow, to show that neither wipes out what was put off.
  desktop.updates.signal('error', new Error('cut'));
  await check();
  desktop.updates.signal('downloaded', { version: '1.4.3' });
  // The version on offer has moved on to 1.4.3, while the one put off is still 1.4.2.
  expect(await state()).toMatchObject({ version: '1.4.3', putOffVersion: '1.4.2' });
});

it('starts the installer once, however many windows ask for it', async () => {
  await start();
  desktop.updates.offer = NEWER;
  await check();
  desktop.updates.signal('downloaded', NEWER);
  // Does nothing in place of quitting, so the application is still there for the second request.
  const install = vi.spyOn(desktop.updates, 'quitAndInstall').mockReturnValue();
  // Both requests hear true, since the state is still 'downloaded'; the flag for an update quit
  // holds the second one back.
  for (const _window of ['main', 'account']) expect(await page().invoke('app-update-install')).toBe(true);
  await new Promise(setImmediate);
  expect(install).toHaveBeenCalledOnce();
});

it('lives on when the installer does not start', async () => {
  await start();
  desktop.updates.offer = NEWER;
  await check();
  desktop.updates.signal('downloaded', NEWER);
  vi.spyOn(desktop.updates, 'quitAndInstall').mockImplementation(() => {
    throw new Error('no installer');
  });
  await page().invoke('app-update-install');
  await new Promise(setImmediate);
  // The error is caught inside the `setImmediate` and turned into state; uncaught it would have
  // ended the process.
  expect(await state()).toMatchObject({ status: 'error' });
});

it.each([
  ['a developer’s build', { isPackaged: false }],
  ['a build without a feed', { hasFeed: false }],
])('%s never looks for updates', async (_case, build) => {
  await start(build);
  // Long enough for both the first check and the first turn of the interval, had they been set.
  await vi.advanceTimersByTimeAsync(4 * HOUR);
  // Asking by hand does not help either: the state stays 'disabled' and the client is never
  // called.
  expect(await check()).toEqual({ status: 'disabled', currentVersion: '1.3.1', mandatory: false });
  expect(await page().invoke('app-update-install')).toBe(false);
  expect(desktop.updates.checks).toBe(0);
  desktop.menus.trays[0]?.secondaryClick();
  expect(JSON.stringify(desktop.menus.open?.items)).not.toContain('Updates');
});

it.each([
  ['nothing new', { version: '1.3.1' }, { message: 'Brisquel is up to date', detail: '1.3.1' }],
  ['a failure', new Error('offline'), { message: 'Could not check for updates. Please try again later.' }],
  ['an update that is on its way', NEWER, undefined],
])('the tray tells of %s', async (_case, offer, box) => {
  await start();
  desktop.updates.offer = offer;
  // Hidden first, to show that a check from the tray brings the window back.
  desktop.windows.all()[0]?.hide();
  await pickFromTray('Check for Updates…');
  expect(desktop.windows.all()[0]?.isVisible).toBe(true);
  // An update on its way opens no message box.
  expect(desktop.menus.messageBoxes).toMatchObject(box ? [box] : []);
});

it('the program ends only when the tray’s answer is read', async () => {
  await start();
  desktop.updates.offer = { version: '1.3.1' };
  await pickFromTray('Check for Updates…');
  desktop.windows.all()[0]?.close();
  await desktop.settled();
  // The last window is closed, but the open message box keeps the application running.
  expect([desktop.windows.all(), desktop.application.exitCode]).toEqual([[], null]);
  desktop.menus.messageBoxes[0]?.press('OK');
  await expect.poll(() => desktop.application.exitCode).toBe(0);
});

it('the tray offers the restart once the update is there', async () => {
  await start();
  desktop.updates.offer = NEWER;
  await check();
  desktop.updates.signal('downloaded', NEWER);
  await pickFromTray('Check for Updates…');
  // Closing the box without a choice must not restart anything.
  desktop.menus.messageBoxes[0]?.dismiss();
  await desktop.settled();
  expect(desktop.application.exitCode).toBeNull();
  await pickFromTray('Check for Updates…');
  // The dismissed box has left the list, so this is the one from the second pick.
  expect(desktop.menus.messageBoxes).toMatchObject([{ message: 'A new version is ready', detail: '1.4.2' }]);
  desktop.menus.messageBoxes[0]?.press('Restart now');
  await desktop.settled();
  // The restart runs in a `setImmediate`, so one has to pass between the two waits.
  await new Promise(setImmediate);
  await desktop.settled();
  expect(desktop.application.exitCode).toBe(0);
});
