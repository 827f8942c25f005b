import { existsSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { failureOf } from '../../testing/failureOf';
import { background, createWallpaperDesk, LEFT, MAIN, type WallpaperDesk } from '../testing/wallpaperDesk';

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

describe('a display that stays bare for once has its player a moment later, on Windows:', () => {
  const NEW = { id: 3, bounds: { x: 1920, y: 0, width: 1280, height: 800 } };
  const SMALL = { ...MAIN, bounds: { ...MAIN.bounds, width: 1280 } };

  it.each<[string, change: () => unknown, meanwhile: number[], then: number[]]>([
    [
      'when the displays change while lost players are awaited',
      () => {
        for (const { page } of desk.players()) page.crash();
        // A dock tells of many changes in a row.
        for (const width of [800, 900, 1000, 1100, 1200, 1280]) {
          desk.desktop.screens.setDisplays([{ ...MAIN, bounds: { ...MAIN.bounds, width } }, LEFT]);
        }
      },
      [],
      [1280, 1600],
    ],
    [
      'a new one, while the others are followed',
      () => desk.desktop.screens.setDisplays([SMALL, { ...NEW, bounds: { ...NEW.bounds, width: 1000 } }]),
      [1280],
      [1280, 1000],
    ],
    ['when the program starts', () => desk.start('win32'), [], [1920, 1600]],
  ])('%s', async (_when, change, meanwhile, then) => {
    const widths = () => desk.players().map((window) => window.getBounds().width);
    await desk.start('win32');
    await desk.apply(background('rain'));
    desk.outside.attachFailure = 'Windows 桌面壁纸组件启动超时。';
    await change();
    await desk.until(() => desk.mainPage().received('desktop-wallpaper-status-changed').at(-1)?.[0]);
    await wait(0);
    expect([widths(), await errorNow()]).toEqual([meanwhile, desk.outside.attachFailure]);
    desk.outside.attachFailure = null;
    await wait(DELAY_MS);
    expect([widths(), Object.values(await desk.playing()), await errorNow()]).toEqual([
      then,
      ['rain', 'rain'],
      undefined,
    ]);
  });
});

it.each<[string, change: () => Promise<unknown>, playing: object]>([
  ['is asked for again', async () => {}, { 1: 'rain', 2: 'rain' }],
  ['is not missed once another one plays', () => desk.apply(background('waves', [1])), { 1: 'waves' }],
  ['is not missed after a stop', () => desk.stop(), {}],
])('a background that can not be had at the start %s', async (_what, change, playing) => {
  await desk.start('darwin');
  await desk.apply({ ...background('rain'), builtinSource: undefined });
  const { loadBackground } = desk.outside;
  const load = vi.fn(() => Promise.reject(new Error('资源下载失败 (503)')));
  desk.outside.loadBackground = load;
  await desk.start('darwin');
  await desk.until(() => desk.mainPage().received('desktop-wallpaper-status-changed').length > 0);
  await wait(30_000);
  await desk.until(() => load.mock.calls.length === 2);
  await wait(0);
  desk.outside.loadBackground = loadBackground;
  await change();
  await wait(60_000);
  await desk.until(() => desk.players().length >= Object.keys(playing).length);
  await wait(0);
  expect([await desk.playing(), await errorNow()]).toEqual([playing, undefined]);
});

it('a player that dies while the choice is being stored is missed', async () => {
  await desk.start('darwin');
  const applied = desk.apply(background('rain'));
  await desk.until(() => desk.players().filter(({ isVisible }) => isVisible).length === 2);
  expect(existsSync(desk.file)).toBe(false);
  crash();
  expect(await applied).toMatchObject({ active: false, animationId: 'rain', error: GONE });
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
  expect([await desk.playing(), await errorNow()]).toEqual([{ 1: 'rain' }, undefined]);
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
  expect([desk.players(), desk.outside.helpers.size]).toEqual([[], 0]);
  await wait(60_000);
  expect([desk.desktop.application.exitCode, desk.players()]).toEqual([0, []]);
  // Of the one that was lost before.
  expect(page.received('desktop-wallpaper-status-changed')).toHaveLength(told + 1);
});

it.each<[string, callOff: () => unknown]>([
  ['at once', () => desk.desktop.application.on('before-quit', (event) => event.preventDefault())],
  ['by a window', () => desk.desktop.windows.all()[0]?.on('close', (event) => event.preventDefault())],
])('a quit that is called off %s leaves the wallpaper whole', async (_how, callOff) => {
  await desk.start('win32');
  await desk.apply(background('rain'));
  callOff();
  desk.desktop.application.quit();
  await wait(10_000);
  expect([await desk.playing(), desk.outside.helpers.size, await errorNow()]).toEqual([
    { 1: 'rain', 2: 'rain' },
    2,
    undefined,
  ]);
  expect(desk.desktop.application.exitCode).toBeNull();
});
