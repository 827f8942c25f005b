import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DesktopWallpaperRenderData, DesktopWallpaperSelection } from '../../../shared/channels';
import { logFile } from '../../core/log';
import type { ProgramSide } from '../../platform/simulated/model/programs';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import type { LockScreenOrder } from './lockScreenHelper';
import {
  cleanupLockScreenStaging,
  getLockScreenSupport,
  restoreNativeLockScreen,
  syncNativeLockScreen,
  validateLockScreenSelection,
} from './nativeLockScreen';

/**
 * The SHA-256 digest of the three bytes in VIDEO.
 */
const DIGEST = 'ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad';
const VIDEO: DesktopWallpaperRenderData = {
  animationId: 'rain',
  name: 'Rain',
  revision: 1,
  defaultParams: {},
  resourceType: 'video',
  bytes: new TextEncoder().encode('abc'),
};

let folder: string;
let desktop: TestDesktop;
/** What the helper was asked to do. */
let orders: string[];
/** What it does with an order; by default it succeeds. */
let obey: (program: ProgramSide) => void;

const inFolder = (...parts: string[]) => join(folder, ...parts);
const helper = () => inFolder('resources/assets/native/BrisquelWallpaper.app/Contents/MacOS/BrisquelWallpaper');
/**
 * Its presence means that there is a lock screen to put back.
 */
const transaction = () => inFolder('home/Library/Application Support/Brisquel/LockScreen/transaction.plist');
const staging = () => inFolder('user-data/lock-screen-video-inputs');
const put = (file: string) => {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, '');
};

/**
 * Replaces whole fields: a scope given here drops dynamicLockScreen unless it names it again.
 */
const selection = (more: Partial<DesktopWallpaperSelection> = {}): DesktopWallpaperSelection => ({
  animationId: 'rain',
  name: 'Rain',
  revision: 1,
  sha256: DIGEST,
  url: 'https://files.example/rain.mp4',
  resourceType: 'video',
  defaultParams: {},
  scope: { displayIds: [2], dynamicLockScreen: true },
  ...more,
});

/**
 * On macOS the release is that of the Darwin kernel, where 25 belongs to macOS 26. A second call
 * makes a new desktop on the same folder, so files put there before are still found.
 */
function start(system = 'darwin', release = '25.1.0'): void {
  desktop = createTestDesktop({
    identity: { system, release, isPackaged: true },
    folders: { userData: inFolder('user-data'), home: inFolder('home'), resources: inFolder('resources') },
  });
  desktop.programs.standIn('BrisquelWallpaper', (program) => {
    orders.push(program.args[0] ?? '');
    obey(program);
    // Kills go into the same list as the orders, which lets a test check their sequence.
    return { killed: () => orders.push('killed') };
  });
}

const answer =
  (text: string, exitCode: number | null = 0) =>
  (program: ProgramSide) => {
    program.say(text);
    program.end(exitCode);
  };

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-lock-screen-'));
  orders = [];
  obey = answer('{"success":true}\n');
  start();
});
afterEach(() => {
  desktop.remove();
  rmSync(folder, { recursive: true });
  vi.useRealTimers();
});

// No helper is installed in these cases. The last row alone gets past the check of system and
// version, and so fails for the missing helper.
it.each([
  ['win32', '10.0.26100', 'Windows 暂不支持动态锁屏'],
  ['linux', '25.1.0', '动态锁屏目前仅适配 macOS 26'],
  ['darwin', '24.6.0', '动态锁屏目前仅适配 macOS 26'],
  ['darwin', '26.0.0', '动态锁屏目前仅适配 macOS 26'],
  ['darwin', '25.1.0', '动态锁屏组件未安装，请构建组件或更新应用'],
])('on %s %s there is no animated lock screen without the helper: %s', (system, release, reason) => {
  start(system, release);
  expect(getLockScreenSupport()).toEqual({ supported: false, reason });
  expect(() => validateLockScreenSelection(selection())).toThrow(reason);
  // The type of the resource is checked before the system, so this message is the same in each
  // row.
  expect(() => validateLockScreenSelection(selection({ resourceType: 'script' }))).toThrow('动态锁屏仅支持视频');
  // Without dynamicLockScreen nothing is asked of the lock screen, and no system is refused.
  expect(() => validateLockScreenSelection(selection({ scope: { displayIds: null } }))).not.toThrow();
});

it('lends the helper the video for as long as it works', async () => {
  put(helper());
  let order: LockScreenOrder | undefined;
  let lent: unknown;
  // Looks at the file while the helper runs, because it is deleted once the call has ended.
  obey = (program) => {
    order = JSON.parse(program.args[1] ?? '');
    const { mode } = statSync(order?.videoPath ?? '');
    // The mask keeps the permission bits; 600 lets only the owner read and write. Windows has no
    // such bits, so they are not compared there.
    lent = [readFileSync(order?.videoPath ?? '', 'utf8'), process.platform === 'win32' || (mode & 0o777) === 0o600];
    answer('{"success":true}')(program);
  };
  await syncNativeLockScreen(selection(), VIDEO);
  // The id is made of the digest's first 32 hex digits, in capitals and grouped 8-4-4-4-12 like a
  // UUID. The rest of the digest shows only in the file name.
  expect(order).toEqual({
    videoPath: join(staging(), `${DIGEST}.mp4`),
    id: 'BA7816BF-8F01-CFEA-4141-40DE5DAE2223',
    name: 'Rain',
    displayIds: [2],
  });
  // The video is gone, but the folder stays. It takes the cleanup below to remove it, with
  // whatever a crash left inside.
  expect([lent, readdirSync(staging())]).toEqual([['abc', true], []]);

  put(join(staging(), 'left by a crash.mp4'));
  await cleanupLockScreenStaging();
  expect(existsSync(staging())).toBe(false);
});

it.each([
  ['a failure of its own', answer('{"success":false,"error":"视频时长无效"}', 1), '视频时长无效'],
  ['a failure without a word', answer('{"success":false}'), '系统动态锁屏设置失败'],
  ['success, but not by its exit code', answer('{"success":true}', 1), '系统动态锁屏设置失败'],
  ['nothing', answer(''), '动态锁屏组件未能正常响应'],
  ['null', answer('null'), '动态锁屏组件未能正常响应'],
  ['without end', (program: ProgramSide) => program.say('{'.repeat(524_289)), '动态锁屏组件未能正常响应'],
])('fails when the helper answers %s', async (_name, behaviour, failure) => {
  put(helper());
  obey = behaviour;
  await expect(syncNativeLockScreen(selection(), VIDEO)).rejects.toThrow(failure);
  // Compares the first order only, as the endless answer adds a kill to the list. The lent video
  // is removed after each failure.
  expect([orders[0], readdirSync(staging())]).toEqual(['apply', []]);
});

it('takes back what a helper that never answers may have done', async () => {
  // Fakes just these two, so that promises and file access go on as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  put(helper());
  // Time may only move once the helper has been started, since the limit doesn't run before that.
  const isAsked = new Promise<void>((resolve) => {
    obey = (program) => {
      // The restore fails as well, to show that its message ends in the log and does not replace
      // the timeout.
      if (program.args[0] === 'restore') answer('{"success":false,"error":"无法读取目标显示器"}')(program);
      resolve();
    };
  });
  // Attached before the time moves, so the rejection finds a handler when it comes.
  const outcome = expect(syncNativeLockScreen(selection(), VIDEO)).rejects.toThrow('系统动态锁屏操作超时，请重试');
  await isAsked;
  // One millisecond short of the limit, when nothing may have been killed yet.
  await vi.advanceTimersByTimeAsync(269_999);
  expect(orders).toEqual(['apply']);
  await vi.advanceTimersByTimeAsync(1);
  await outcome;
  expect([orders, readdirSync(staging())]).toEqual([['apply', 'killed', 'restore'], []]);
  expect(readFileSync(logFile(), 'utf8')).toMatch(
    /error \[desktop-wallpaper\] restore after timeout .*无法读取目标显示器/,
  );
});

it('puts the lock screen back where there is something to put back, on any macOS', async () => {
  await restoreNativeLockScreen();
  expect(orders).toEqual([]);
  put(transaction());
  await expect(restoreNativeLockScreen()).rejects.toThrow('动态锁屏恢复组件缺失，请先重新构建组件或安装完整应用');
  put(helper());
  // This release is refused for a new lock screen, yet an old one must still be put back.
  start('darwin', '26.0.0');
  await syncNativeLockScreen(null, null);
  await syncNativeLockScreen(selection({ scope: { displayIds: null } }), VIDEO);
  expect(orders).toEqual(['restore', 'restore']);
  // The record is still there, but on Windows the helper is not asked.
  start('win32');
  await restoreNativeLockScreen();
  expect(orders).toHaveLength(2);
});

// The selection says video while the data is a script, so the data has to be checked too. No
// staging folder may appear.
it('refuses a resource that is no video before anything is written', async () => {
  put(helper());
  const script: DesktopWallpaperRenderData = { ...VIDEO, resourceType: 'script', source: '' };
  await expect(syncNativeLockScreen(selection(), script)).rejects.toThrow('动态锁屏仅支持视频');
  expect([orders, existsSync(staging())]).toEqual([[], false]);
});
