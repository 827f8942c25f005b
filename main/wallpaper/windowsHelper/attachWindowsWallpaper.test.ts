import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { logFile } from '../../core/log';
import type { ProgramSide } from '../../platform/simulated/model/programs';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { attachWindowsWallpaper } from './attachWindowsWallpaper';
import { serializeWallpaperBounds, serializeWindowHandle } from './helperArguments';
import { getWindowsWallpaperSupport } from './windowsWallpaperHelper';

const BOUNDS = { x: -1600, y: 0, width: 1600, height: 1000 };
const GONE = 'Windows 桌面壁纸组件已退出。';
const LOST = 'Windows 桌面连接中断，请稍后重新应用壁纸。';

let desktop: TestDesktop;
let window: SimulatedWindow;
/** All that happens, in order. */
let told: string[];
let helper: ProgramSide;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const displays = [{ bounds: { x: 0, y: 0, width: 800, height: 600 } }, { bounds: BOUNDS, scaleFactor: 1.5 }];
  desktop = createTestDesktop({ identity: { system: 'win32' }, displays });
  window = desktop.windows.create({ width: 10, height: 10, show: false });
  told = [];
  desktop.programs.standIn('BrisquelWallpaper.exe', (program) => {
    helper = program;
    told.push('started');
    return {
      hear: (text) => told.push(JSON.stringify(text)),
      inputEnded: () => told.push('no more'),
      killed: () => told.push('killed'),
    };
  });
});
afterEach(() => {
  desktop.remove();
  vi.useRealTimers();
});

/** Comes to the point at which the helper has started. */
async function begin() {
  const attachment = attachWindowsWallpaper(window, BOUNDS, {
    onFailure: ({ message }) => told.push(`lost: ${message}`),
    onFullscreen: (isCovered) => told.push(`covered: ${isCovered}`),
  });
  attachment.then(
    () => told.push('attached'),
    ({ message }) => told.push(`failed: ${message}`),
  );
  await desktop.settled();
  return { attachment };
}

/** Attached, with nothing told yet. */
async function attach() {
  const { attachment } = await begin();
  helper.say('ready\n');
  await desktop.settled();
  told = [];
  return attachment;
}

it('hands the window over in pixels of the screen, and has it moved and given back', async () => {
  const waiting = await begin();
  const handle = (0x10000 + window.id).toString(16);
  expect(helper.args).toEqual([handle, String(process.pid), '-2400', '0', '2400', '1500']);
  helper.say(' fullscreen 1\r\nwhatever\nrea');
  helper.say('dy\r\nready\nfullscreen 0\n');
  const attachment = await waiting.attachment;
  expect(window.isVisible).toBe(true);

  attachment.setBounds({ x: 0, y: 0, width: 800, height: 600 });
  attachment.dispose();
  attachment.dispose();
  await desktop.settled();
  expect(told).toEqual([
    'started',
    'covered: true',
    'covered: false',
    'attached',
    '"bounds 0 0 800 600\\n"',
    '"stop\\n"',
    'no more',
  ]);
  expect(() => attachment.setBounds(BOUNDS)).toThrow('Windows 桌面壁纸组件已停止。');
  await vi.advanceTimersByTimeAsync(2000);
  await desktop.settled();
  helper.end(0);
  expect(told.at(-1)).toBe('killed');
});

describe.each([
  ['before it is ready', 'failed', begin],
  ['afterwards', 'lost', attach],
])('%s', (_when, outcome, start) => {
  const FAILURES: readonly (readonly [string, () => void, string])[] = [
    ['the helper ends', () => helper.end(0), GONE],
    ['it can’t go on', () => helper.say('error desktop_gone\nfullscreen 1\n'), LOST],
    [
      'the desktop is scaled otherwise',
      () => helper.say('error 5 desktop_dpi_incompatible\n'),
      '当前桌面缩放模式与壁纸窗口不兼容，请调整显示设置后重试。',
    ],
    ['it says too much', () => helper.say('ready\n'.repeat(1366)), 'Windows 壁纸组件响应异常。'],
  ];
  it.each(FAILURES)('tells once when %s', async (_name, act, reason) => {
    await start();
    act();
    await desktop.settled();
    helper.end(1);
    helper.say('error again\n');
    await desktop.settled();
    expect(told.filter((line) => line.includes(': '))).toEqual([`${outcome}: ${reason}`]);
  });
});

it('waits ten seconds for a helper, and two for its end', async () => {
  await begin();
  helper.say('error\nready?\n');
  await vi.advanceTimersByTimeAsync(9999);
  expect(told).toEqual(['started']);
  await vi.advanceTimersByTimeAsync(1);
  await vi.advanceTimersByTimeAsync(1999);
  expect(told).toEqual(['started', '"stop\\n"', 'no more', 'failed: Windows 桌面壁纸组件启动超时。']);
  await vi.advanceTimersByTimeAsync(1);
  expect(told.at(-1)).toBe('killed');
});

it('lets go of a window that closes', async () => {
  const attachment = await attach();
  window.destroy();
  await desktop.settled();
  expect(told).toEqual(['"stop\\n"', 'no more']);
  attachment.dispose();

  window = desktop.windows.create({ width: 10, height: 10, show: false });
  await begin();
  window.destroy();
  await desktop.settled();
  expect(told.at(-1)).toBe('failed: 壁纸窗口在加载完成前已关闭。');
});

it('logs what the helper says of its failure, also after its end has been asked for', async () => {
  const attachment = await attach();
  attachment.dispose();
  helper.complain('x'.repeat(2000));
  helper.say('error desktop_gone\n');
  expect(readFileSync(logFile(), 'utf8')).toMatch(
    /warn \[desktop-wallpaper\] Windows helper "x{1024}"\n.* error \[desktop-wallpaper\] Windows helper failed "error desktop_gone"\n/,
  );
});

it('tells of a helper that can’t be started', async () => {
  const { programs } = desktop;
  vi.spyOn(programs, 'start').mockImplementationOnce((_path, args) => programs.start('/nowhere', args));
  await expect((await begin()).attachment).rejects.toThrow('无法启动 Windows 桌面壁纸组件，请重新安装完整版本。');
  expect(getWindowsWallpaperSupport()).toEqual({
    supported: false,
    reason: 'Windows 桌面壁纸组件未安装，请安装完整版本。',
  });
});

it('writes handles of either length in the same way', () => {
  expect(serializeWindowHandle(new Uint8Array([255, 0, 0, 0, 0, 0, 0, 0]))).toBe('ff');
  expect(serializeWindowHandle(new Uint8Array([9, 255, 0, 0, 0]).subarray(1))).toBe('ff');
  expect(() => serializeWindowHandle(new Uint8Array(5))).toThrow('Windows 窗口句柄无效。');
});

const LARGEST = 2 ** 31 - 1;

it.each([
  [[-LARGEST, 0, 10, 10], true],
  [[-LARGEST - 1, 0, 10, 10], false],
  [[LARGEST - 10, 0, 10, 10], true],
  [[LARGEST - 9, 0, 10, 10], false],
  [[0, LARGEST, 10, 1], false],
  [[0, 0, 0, 10], false],
  [[0.5, 0, 10, 10], false],
  [[0, Number.NaN, 10, 10], false],
])('takes %j for an area of the screen: %s', ([x = 0, y = 0, width = 0, height = 0], isOne) => {
  const write = () => serializeWallpaperBounds({ x, y, width, height });
  if (isOne) expect(write()).toEqual([x, y, width, height].map(String));
  else expect(write).toThrow('显示器坐标无效，无法设置桌面壁纸。');
});
