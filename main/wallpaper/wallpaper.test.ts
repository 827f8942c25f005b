/*
 * Runs the wallpaper feature as a whole on a simulated desktop, from the message a page sends to
 * the windows, the stored file and the status that comes back. Each test has a fresh desk, which
 * it must start with a system name before use. Much of the work goes on after a call returns, so
 * tests wait with until for a visible effect before they compare. Failures are arranged
 * beforehand, through the desk's outside values, a page that won't load or a blocked file.
 */
import { existsSync, mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { failureOf } from '../testing/failureOf';
import { background, createWallpaperDesk, LEFT, MAIN, type WallpaperDesk } from './testing/wallpaperDesk';

const SYSTEMS = ['darwin', 'win32'] as const;
/**
 * Begins at x 1920, where MAIN ends.
 */
const NEW = { id: 3, bounds: { x: 1920, y: 0, width: 1280, height: 800 } };

let desk: WallpaperDesk;
beforeEach(() => {
  desk = createWallpaperDesk();
});
afterEach(() => desk.remove());

/** The next window's page can't be loaded. */
function failNextPlayer(which = 1): void {
  // Counts windows from this call on, so it has to come right before the apply it is meant for.
  // With which = 2 the first window loads and the second fails. The listener removes itself then,
  // so later windows are unaffected.
  let count = 0;
  const stop = desk.desktop.application.on('window-created', (window) => {
    count += 1;
    if (count < which) return;
    stop();
    desk.desktop.pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
  });
}

it.each(SYSTEMS)('plays beneath everything on the chosen displays, on %s', async (system) => {
  await desk.start(system);
  await desk.apply(background('rain', [LEFT.id]));
  const [first] = desk.players();
  expect(await desk.playing()).toEqual({ 2: 'rain' });
  await desk.apply(background('waves'));
  expect(await desk.playing()).toEqual({ 1: 'waves', 2: 'waves' });
  // The player already on LEFT is kept and given the new background; only MAIN gets a new window.
  expect(desk.players()).toContain(first);
  for (const window of desk.players()) {
    expect(window).toMatchObject({ isVisible: true, isOnGround: true, clickThrough: 'on', isFocused: false });
  }
  // Both players come before the main window in the stack.
  expect(desk.desktop.windows.stack().map(({ isOnGround }) => isOnGround)).toEqual([true, true, false]);
});

it.each(SYSTEMS)(
  'comes back as tuned with the next start, and leaves a bare desktop at sign-out, on %s',
  async (system) => {
    await desk.start(system);
    await desk.apply(background('rain', [LEFT.id], { defaultParams: { colour: 'red' } }));

    // Nothing is applied after this start, so the player can only come from the file that the
    // first run stored.
    await desk.start(system);
    await desk.until(() => desk.players().length > 0);
    const tuned = {
      active: true,
      animationId: 'rain',
      scope: { displayIds: [LEFT.id] },
      defaultParams: { colour: 'red' },
    };
    // A window exists before its wallpaper counts as playing, so the status is read only after a
    // change has been announced.
    await desk.until(() => desk.mainPage().received('desktop-wallpaper-status-changed').length > 0);
    expect(await desk.status()).toMatchObject(tuned);
    expect(await desk.playing()).toEqual({ 2: 'rain' });

    desk.mainPage().sendMessage('app-logout');
    await desk.until(() => desk.players().length === 0);
    // Signing out also deletes the stored file, so the next start would find no wallpaper.
    expect([existsSync(desk.file), await desk.status()]).toEqual([
      false,
      { supported: true, active: false, lockScreen: { supported: true } },
    ]);
  },
);

describe('an apply that fails changes nothing', () => {
  const spoilFile = () => {
    // A folder with something in it takes the file's place, so the new state can't be written
    // there.
    rmSync(desk.file, { force: true });
    mkdirSync(join(desk.file, 'in the way'), { recursive: true });
  };

  it.each<[string, spoil: () => void, failure: string]>([
    ['when a page does not load', () => failNextPlayer(), 'ERR_FILE_NOT_FOUND'],
    ['when it cannot be stored', spoilFile, 'desktop-wallpaper.json'],
    [
      'when the background cannot be had',
      () => {
        desk.outside.loadBackground = () => Promise.reject(new Error('资源下载失败 (404)'));
      },
      '资源下载失败 (404)',
    ],
  ])('%s', async (_when, spoil, failure) => {
    await desk.start('darwin');
    await desk.apply(background('rain', [LEFT.id]));
    // Rain is playing by now, so there is something to lose. The number of status messages is
    // noted too, since a failed apply must not announce anything.
    const before = [await desk.status(), desk.players()];
    const told = desk.mainPage().received('desktop-wallpaper-status-changed').length;
    spoil();
    // A background with builtinSource needs no download, so the last row would never reach
    // loadBackground with it.
    const { builtinSource: _, ...waves } = background('waves');
    expect(await failureOf(desk.apply(waves))).toContain(failure);
    expect([await desk.status(), desk.players()]).toEqual(before);
    expect(await desk.playing()).toEqual({ 2: 'rain' });
    expect(desk.mainPage().received('desktop-wallpaper-status-changed')).toHaveLength(told);
  });

  it('and leaves no window where there was none', async () => {
    await desk.start('win32');
    // The first window loads and the second doesn't; the one that succeeded must go too.
    failNextPlayer(2);
    expect(await failureOf(desk.apply(background('rain')))).toContain('ERR_FILE_NOT_FOUND');
    // Now the pages load but attaching them to the desktop fails, which must leave no window,
    // helper or file either.
    desk.outside.attachFailure = 'Windows 桌面壁纸组件启动超时。';
    expect(await failureOf(desk.apply(background('rain')))).toBe('Windows 桌面壁纸组件启动超时。');
    expect([desk.players(), desk.outside.helpers.size, existsSync(desk.file)]).toEqual([[], 0, false]);
  });
});

it.each(SYSTEMS)('follows the displays, and outlives the only one it was for, on %s', async (system) => {
  await desk.start(system);
  const { screens, application } = desk.desktop;
  const page = desk.mainPage();
  await desk.apply(background('rain'));
  // LEFT goes and NEW comes in a single change: one player has to close while another opens.
  screens.setDisplays([MAIN, NEW]);
  await desk.until(() => desk.players().some((window) => window.getBounds().x === NEW.bounds.x));
  expect(await desk.playing()).toEqual({ 1: 'rain', 3: 'rain' });
  // The same display with a smaller width: its player must be resized to 1280.
  screens.setDisplays([{ ...MAIN, bounds: { ...MAIN.bounds, width: 1280 } }, NEW]);
  await desk.until(() => desk.players()[0]?.getBounds().width === 1280);

  await desk.apply(background('rain', [NEW.id]));
  await page.invoke('app-settings-set', { keepInTray: false });
  // With the main window closed, only the wallpaper is left, and then its display goes as well.
  // The application must keep running without a player, or it could not bring one back when NEW
  // returns.
  desk.desktop.windows.all()[0]?.close();
  await desk.desktop.settled();
  screens.setDisplays([MAIN]);
  await desk.until(() => desk.players().length === 0);
  expect(application.exitCode).toBeNull();
  screens.setDisplays([MAIN, NEW]);
  await desk.until(() => desk.players().length === 1);
});

it.each(SYSTEMS)(
  'makes all players at once, and needs none on a display that leaves meanwhile, on %s',
  async (system) => {
    await desk.start(system);
    const { application, screens } = desk.desktop;
    let made = 0;
    application.on('window-created', (window) => {
      made += 1;
      // The first page finishes loading only after the second window exists, which shows that
      // players aren't made one after another.
      if (made === 1) window.page.on('load-finished', () => expect(made).toBe(2));
      else {
        desk.desktop.pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
        // LEFT leaves just as its player is about to fail. That failure no longer matters, and the
        // apply succeeds with MAIN alone.
        screens.setDisplays([MAIN]);
      }
    });
    expect(await desk.apply(background('rain'))).toMatchObject({ active: true });
    expect([made, await desk.playing()]).toEqual([2, { 1: 'rain' }]);
  },
);

it('tells pages that offer the displays of each change, also while nothing plays', async () => {
  await desk.start('darwin');
  desk.desktop.screens.setDisplays([MAIN]);
  await desk.until(() => desk.mainPage().received('desktop-wallpaper-status-changed').length > 0);
  expect(await desk.mainPage().invoke('desktop-wallpaper-get-displays')).toEqual([
    { id: 1, label: 'Built-in Display', isPrimary: true, isInternal: true },
  ]);
});

it('tells of a background that fails on a display, until it plays again or another one does', async () => {
  await desk.start('darwin');
  await desk.apply(background('rain'));
  const errorNow = async () => (await desk.status()).error;
  const [one, other] = desk.players().map((window) => desk.desktop.pageOf(window));
  const say = (page: typeof one, ...args: unknown[]) => page?.sendMessage('desktop-wallpaper-player-failed', ...args);
  // The main page isn't a player, so its report is dropped.
  say(desk.mainPage(), 'x is not defined');
  // Values other than strings are dropped. An empty string means that the background plays again,
  // which changes nothing while no failure is noted.
  for (const junk of [undefined, null, 7, {}, ['x'], '']) say(one, junk);
  expect(await errorNow()).toBeUndefined();

  say(one, 'x is not defined');
  say(other, 'y'.repeat(10_000));
  // With both players failed the status is inactive, and it shows the failure that was reported
  // first.
  expect(desk.mainPage().received('desktop-wallpaper-status-changed').at(-1)).toMatchObject([
    { active: false, error: 'x is not defined' },
  ]);
  // The first player recovers, so the other's failure shows, cut from 10,000 characters to 300.
  say(one, '');
  expect(await errorNow()).toHaveLength(300);
  await desk.apply(background('waves'));
  expect(await errorNow()).toBeUndefined();
});

it('records what was tried, whatever became of it', async () => {
  await desk.start('darwin');
  const captureAnalytics = vi.spyOn(await import('../analytics/analytics'), 'captureAnalytics');
  // The count is taken from the list as sent, so 1 given twice counts as 2, though it is one
  // display.
  await desk.apply(background('rain', [1, 1]));
  // Refused for its animationId, which is no string and so is missing from the event. The scene is
  // still told, and without displayIds the count is 0.
  await failureOf(desk.apply({ animationId: 7, scope: { dynamicLockScreen: true } }));
  await desk.stop();
  expect(captureAnalytics.mock.calls.filter(([event]) => event.startsWith('pc_wallpaper'))).toEqual([
    ['pc_wallpaper_applied', { animation_id: 'rain', scene: 'desktop', display_count: 2 }],
    ['pc_wallpaper_failed', { scene: 'lock_screen', display_count: 0 }],
    ['pc_wallpaper_stopped'],
  ]);
});

it('is refused where there can be none', async () => {
  await desk.start('linux');
  expect(await failureOf(desk.apply(background('rain')))).toBe('当前系统暂不支持动态桌面壁纸。');
  expect(await desk.status()).toMatchObject({ supported: false, active: false });
});
