/*
 * Puts a video wallpaper on the macOS lock screen through a helper, or gives the lock screen back.
 * To apply one, it checks the selection, writes the resolved bytes to a staging folder under a
 * name made from their checksum, waits for the helper to take the path, and removes the file
 * again. A selection that doesn't ask for the lock screen leads to the restore path instead, which
 * does nothing without the helper's transaction file.
 */
import { existsSync } from 'node:fs';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { DesktopWallpaperRenderData, DesktopWallpaperSelection, WallpaperSupport } from '../../../shared/channels';
import { log } from '../../core/log';
import { checksum } from '../../core/verifiedBytes';
import { platform } from '../../platform/platform';
import { applyLockScreen, lockScreenHelperPath, restoreLockScreen } from './lockScreenHelper';

/** Kernel of macOS 26. */
const SUPPORTED_KERNEL = 25;
const ONLY_VIDEO = '动态锁屏仅支持视频';

const stagingFolder = (): string => join(platform().folders.userData, 'lock-screen-video-inputs');

/** The helper keeps there what it would need to put the lock screen back. */
const transactionFile = (): string =>
  join(platform().folders.home, 'Library/Application Support/Brisquel/LockScreen/transaction.plist');

export function getLockScreenSupport(): WallpaperSupport {
  const { system, release } = platform().identity;
  if (system === 'win32') return { supported: false, reason: 'Windows 暂不支持动态锁屏' };
  // parseInt stops at the first dot: a release of "25.1.0" gives 25 and passes, "24.6.0" gives 24
  // and is refused.
  if (system !== 'darwin' || Number.parseInt(release, 10) !== SUPPORTED_KERNEL) {
    return { supported: false, reason: '动态锁屏目前仅适配 macOS 26' };
  }
  if (existsSync(lockScreenHelperPath())) return { supported: true };
  return { supported: false, reason: '动态锁屏组件未安装，请构建组件或更新应用' };
}

/** Throws with the reason why the selection can't go to the lock screen. */
export function validateLockScreenSelection(
  selection: DesktopWallpaperSelection,
  support: WallpaperSupport = getLockScreenSupport(),
): void {
  // Ordinary wallpapers pass here whatever the system supports.
  if (!selection.scope?.dynamicLockScreen) return;
  if (selection.resourceType !== 'video') throw new Error(ONLY_VIDEO);
  if (!support.supported) throw new Error(support.reason ?? '当前系统不支持动态锁屏');
}

/** The same video always has the same one. */
const lockScreenId = (digest: string): string =>
  digest.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, '$1-$2-$3-$4-$5').toUpperCase();

/** Brings the lock screen in line with the selection; without one the system's own comes back. */
export async function syncNativeLockScreen(
  selection: DesktopWallpaperSelection | null,
  resolved: DesktopWallpaperRenderData | null,
): Promise<void> {
  if (!selection?.scope?.dynamicLockScreen) return restoreNativeLockScreen();
  validateLockScreenSelection(selection);
  // The resolved bytes are what gets written, so their type is checked apart from the selection's;
  // null fails here too, before the disk is touched.
  if (resolved?.resourceType !== 'video') throw new Error(ONLY_VIDEO);
  const digest = checksum(resolved.bytes);
  const videoPath = join(stagingFolder(), `${digest}.mp4`);
  const { displayIds } = selection.scope;
  try {
    await mkdir(stagingFolder(), { recursive: true });
    await writeFile(videoPath, resolved.bytes, { mode: 0o600 });
    // Must be awaited inside the try, or the file would be gone before the helper has finished.
    await applyLockScreen({ videoPath, id: lockScreenId(digest), name: selection.name, displayIds });
  } finally {
    // Runs after a failed write as well. Since remove swallows its own errors, the caller still
    // gets the first one.
    await remove(videoPath);
  }
}

export async function restoreNativeLockScreen(): Promise<void> {
  if (platform().identity.system !== 'darwin' || !existsSync(transactionFile())) return;
  // An open transaction without its helper is an error, as the lock screen would otherwise
  // silently stay changed.
  if (!existsSync(lockScreenHelperPath())) throw new Error('动态锁屏恢复组件缺失，请先重新构建组件或安装完整应用');
  await restoreLockScreen();
}

/** Never fails. */
export const cleanupLockScreenStaging = (): Promise<void> => remove(stagingFolder());

async function remove(path: string): Promise<void> {
  await rm(path, { recursive: true, force: true }).catch((error) =>
    log.warn('[desktop-wallpaper] staging cleanup failed', error),
  );
}
