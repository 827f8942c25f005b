import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { background, createWallpaperDesk, failureOf, LEFT, MAIN, type WallpaperDesk } from '../testing/wallpaperDesk';

const GONE = '壁纸播放器已退出，请重新应用壁纸。';
const DELAY_MS = 3000;

let desk: WallpaperDesk;
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
  desk = createWallpaperDesk();
});
afterEach(() => {
  vi.useRealTimers();
  desk.remove();
});

const crash = () => desk.players()[0]?.page.crash();
const errorNow = async () => (await desk.status()).error;
async function wait(milliseconds: number): Promise<void> {
  await vi.advanceTimersByTimeAsync(milliseconds);
  await desk.desktop.settled();
}

it('a player that dies comes back after a moment on Windows', async () => {
  await desk.start('win32');
  await desk.apply(background('rain', [LEFT.id]));
  crash();
  expect([desk.players(), desk.outside.helpers.size, await errorNow()]).toEqual([[], 0, GONE]);
  await wait(DELAY_MS - 1);
  expect(desk.players()).toEqual([]);
  await wait(1);
  expect([await desk.playing(), await desk.status()]).toEqual([
    { 2: 'rain' },
    expect.objectContaining({ active: true }),
  ]);
  expect(desk.outside.covered).toEqual(new Map([[2, true]]));
  // Its helper fails, or somebody closes it.
  [...desk.outside.helpers.values()][0]?.onFailure(new Error('Windows 桌面壁纸组件已退出。'));
  expect(await errorNow()).toBe('Windows 桌面壁纸组件已退出。');
  await wait(DELAY_MS);
  desk.players()[0]?.close();
  await desk.desktop.settled();
  expect(await errorNow()).toBe('桌面壁纸窗口已关闭，正在尝试恢复。');
  await wait(DELAY_MS);
  expect(await desk.playing()).toEqual({ 2: 'rain' });
});

it('a player that dies comes back with the next change on macOS', async () => {
  await desk.start('darwin');
  await desk.apply(background('rain'));
  crash();
  await wait(60_000);
  expect([desk.players().length, await errorNow()]).toEqual([1, GONE]);
  desk.desktop.screens.setDisplays([MAIN, { ...LEFT, scaleFactor: 2 }]);
  await desk.desktop.settled();
  expect([await desk.playing(), await errorNow()]).toEqual([{ 1: 'rain', 2: 'rain' }, undefined]);
});

it('a player is given up after three failures in a row, until somebody applies a wallpaper', async () => {
  await desk.start('win32');
  await desk.apply(background('rain', [1]));
  desk.outside.attachFailure = 'Windows 桌面壁纸组件启动超时。';
  crash();
  const attempts = () => desk.desktop.journal.filter((event) => event === 'application window-created').length;
  const before = attempts();
  await wait(600_000);
  expect([attempts() - before, await errorNow()]).toEqual([3, desk.outside.attachFailure]);
  desk.outside.attachFailure = null;
  await desk.apply(background('rain', [1]));
  expect([await desk.playing(), await errorNow()]).toEqual([{ 1: 'rain' }, undefined]);
});

it('a player is given up when it keeps dying', async () => {
  await desk.start('win32');
  await desk.apply(background('rain', [1]));
  for (let count = 0; count < 5; count += 1) {
    crash();
    await wait(DELAY_MS);
    expect(desk.players()).toHaveLength(1);
  }
  crash();
  await wait(60_000);
  expect([desk.players(), await errorNow()]).toEqual([[], '桌面壁纸频繁异常，已停止自动恢复，请重新应用壁纸。']);
});

it('a player that dies while the others are still being made takes them along', async () => {
  await desk.start('win32');
  await desk.apply(background('rain', [MAIN.id]));
  const stop = desk.desktop.application.on('window-created', (second) => {
    // The one on the first display has been made by then.
    if (desk.players().length === 0) return;
    stop();
    second.page.on('load-finished', crash);
  });
  crash();
  await wait(0);
  expect(await failureOf(desk.apply(background('waves')))).toBe('壁纸窗口已关闭。');
});

it('a player whose page never loads holds nobody up', async () => {
  await desk.start('win32');
  const load = vi.fn(() => new Promise<void>(() => {}));
  const stop = desk.desktop.application.on('window-created', ({ page }) => {
    stop();
    vi.spyOn(page, 'load').mockImplementation(load);
  });
  const failure = failureOf(desk.apply(background('rain')));
  await desk.until(() => load.mock.calls.length > 0);
  const stopped = desk.stop();
  await wait(30_000);
  expect(await failure).toBe(GONE);
  await stopped;
  expect(desk.players()).toEqual([]);
});

it('a quit lets the helpers go first, and misses no player', async () => {
  await desk.start('win32');
  await desk.apply(background('rain'));
  const page = desk.mainPage();
  const told = page.received('desktop-wallpaper-status-changed').length;
  crash();
  desk.desktop.application.quit();
  expect([desk.players().length, desk.outside.helpers.size]).toEqual([1, 0]);
  await wait(60_000);
  expect([desk.desktop.application.exitCode, desk.players()]).toEqual([0, []]);
  // Of the one that was lost before.
  expect(page.received('desktop-wallpaper-status-changed')).toHaveLength(told + 1);
});
