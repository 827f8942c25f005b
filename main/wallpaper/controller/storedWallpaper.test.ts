/*
 * Follows a stored wallpaper through later picks, failures, stops and new starts. The desk stands
 * in for the system: desk.outside holds the lock screen and the failures to be met, while
 * desk.stored and desk.file show what the next run will find. The lock screen and the desktop can
 * have different selections, and many checks are about one of them failing without cost to the
 * other. A second desk.start keeps the files and what was set in desk.outside.
 */
import { existsSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { failureOf } from '../../testing/failureOf';
import { background, createWallpaperDesk, LEFT, lockScreenPick, type WallpaperDesk } from '../testing/wallpaperDesk';

let desk: WallpaperDesk;
beforeEach(() => {
  desk = createWallpaperDesk();
});
afterEach(() => desk.remove());

const statusesTold = () => desk.mainPage().received('desktop-wallpaper-status-changed').length;

// Starts with rain on one display only, the one with id 2, so the tests can tell that the
// desktop's own scope survives the pick.
describe('a pick for the lock screen', () => {
  beforeEach(async () => {
    await desk.start('darwin');
    await desk.apply(background('rain', [LEFT.id]));
    await desk.apply(lockScreenPick('lighthouse'));
  });

  it('leaves the desktop as it is', async () => {
    expect([desk.outside.lockScreen, await desk.playing()]).toEqual(['lighthouse', { 2: 'rain' }]);
    expect(await desk.status()).toMatchObject({ active: true, animationId: 'lighthouse' });
    expect(desk.stored()).toMatchObject({
      selection: { animationId: 'lighthouse' },
      desktopSelection: { animationId: 'rain' },
    });
    // An ordinary selection takes over both: it plays on both displays, and the lock screen goes
    // back to the system's.
    await desk.apply(background('waves'));
    expect([desk.outside.lockScreen, await desk.playing()]).toEqual(['system', { 1: 'waves', 2: 'waves' }]);
  });

  it('that fails gives the lock screen back as it was', async () => {
    await desk.apply(background('waves'));
    desk.outside.lockScreenFailure = '视频时长无效';
    expect(await failureOf(desk.apply(lockScreenPick('ferry')))).toBe('视频时长无效');
    expect([await desk.playing(), (await desk.status()).animationId]).toEqual([{ 1: 'waves', 2: 'waves' }, 'waves']);
  });

  // The apply rejects although the wallpaper plays and is stored. The message stays in the status,
  // so pages can show it beside the new wallpaper.
  it('that can not be given back is told of, and the new wallpaper plays all the same', async () => {
    desk.outside.lockScreenFailure = '系统壁纸服务未能重新启动';
    expect(await failureOf(desk.apply(background('waves')))).toBe(desk.outside.lockScreenFailure);
    expect([await desk.playing(), desk.stored().selection.animationId]).toEqual([{ 1: 'waves', 2: 'waves' }, 'waves']);
    expect(await desk.status()).toMatchObject({ animationId: 'waves', error: desk.outside.lockScreenFailure });
  });

  it('comes back with the desktop beside it', async () => {
    // Resets the lock screen by hand; finding the lighthouse there again proves that the new run
    // has applied it.
    desk.outside.lockScreen = 'system';
    await desk.start('darwin');
    await desk.until(statusesTold);
    expect([desk.outside.lockScreen, await desk.playing()]).toEqual(['lighthouse', { 2: 'rain' }]);
  });

  // prepareSelection throws for the lock screen pick, load keeps that error as a value, and play
  // goes on with the desktop alone. The file still names the pick, so a later start can try it
  // again.
  it('that the system no longer takes keeps the desktop from nothing, nor the lock screen', async () => {
    desk.outside.lockScreenReason = '动态锁屏目前仅适配 macOS 26';
    await desk.start('darwin');
    await desk.until(statusesTold);
    expect([desk.outside.lockScreen, await desk.playing()]).toEqual(['lighthouse', { 2: 'rain' }]);
    expect(await desk.status()).toMatchObject({ animationId: 'rain', error: desk.outside.lockScreenReason });
    expect(desk.stored().selection.animationId).toBe('lighthouse');
  });
});

describe('a stored wallpaper that does not play can be stopped:', () => {
  it.each<[string, prepare: () => unknown]>([
    [
      'not wanted at the start',
      () => desk.mainPage().invoke('desktop-wallpaper-set-settings', { autoRestore: false, pauseOnFullscreen: 'no' }),
    ],
    [
      'not to be had at the start',
      () => {
        // The refusal is told as a status, and the next try comes only after 30 seconds, long
        // after this test has ended.
        desk.outside.loadBackground = () => Promise.reject(new Error('资源下载失败 (404)'));
      },
    ],
  ])('%s', async (_why, prepare) => {
    await desk.start('darwin');
    // Has to be loaded rather than built in, otherwise the refused download in the second case
    // would change nothing.
    await desk.apply({ ...background('rain'), builtinSource: undefined });
    await prepare();
    await desk.start('darwin');
    await desk.until(statusesTold);
    expect(await desk.status()).toMatchObject({ active: false, restorable: true });
    expect([desk.players(), existsSync(desk.file)]).toEqual([[], true]);
    // Gives the stop something to put back, though no wallpaper is active in this run.
    desk.outside.lockScreen = 'lighthouse';
    // The status leaves the key out instead of setting it to false, hence a check for the property
    // itself.
    expect(await desk.stop()).not.toHaveProperty('restorable');
    expect([desk.outside.lockScreen, existsSync(desk.file)]).toEqual(['system', false]);
  });
});

// stopNow collects the failures of its steps and throws at the very end. The caller hears of the
// lock screen, yet the windows and the file are gone.
it('a stop goes all the way when the lock screen can not be given back', async () => {
  await desk.start('darwin');
  await desk.apply(background('rain'));
  desk.outside.lockScreenFailure = '另一个壁纸操作正在进行，请稍后重试';
  expect(await failureOf(desk.stop())).toBe(desk.outside.lockScreenFailure);
  expect([desk.players(), existsSync(desk.file)]).toEqual([[], false]);
  expect(await desk.status()).toMatchObject({ active: false, error: desk.outside.lockScreenFailure });
});

describe('while the wallpaper of the last run is coming back', () => {
  let arrive: () => void;
  beforeEach(async () => {
    await desk.start('win32');
    await desk.apply({ ...background('rain'), builtinSource: undefined });
    // One promise serves all loads, those after the arrival too, so the next start gets its
    // background without waiting.
    const arrived = new Promise<Uint8Array>((resolve) => {
      arrive = () => resolve(new Uint8Array([1]));
    });
    desk.outside.loadBackground = () => arrived;
    await desk.start('win32');
  });

  it('a sign-out leaves nothing of it, nor of what was applied in between', async () => {
    desk.mainPage().sendMessage('app-logout');
    // The program may be ended before anything arrives.
    expect(existsSync(desk.file)).toBe(false);
    // Applying forgets the stop in progress. The second sign-out therefore queues a stop of its
    // own behind this wallpaper; sharing the first one would leave the waves playing.
    const applied = desk.apply(background('waves'));
    desk.mainPage().sendMessage('app-logout');
    arrive();
    await applied;
    await desk.until(() => desk.players().length === 0);
    expect([existsSync(desk.file), desk.outside.helpers.size]).toEqual([false, 0]);
  });

  it('a quit ends it, and the next start tries again', async () => {
    const { application } = desk.desktop;
    // Quits as soon as the first window exists, in the middle of the restore. That is no stop: the
    // file has to outlive it.
    application.on('window-created', () => application.quit());
    arrive();
    await desk.until(() => application.exitCode !== null);
    expect([desk.players(), desk.outside.helpers.size, existsSync(desk.file)]).toEqual([[], 0, true]);
    await desk.start('win32');
    await desk.until(() => desk.players().length === 2);
  });
});
