import type { DesktopWallpaperRenderData, DesktopWallpaperSelection } from '../../../shared/channels';
import type { Support } from '../windowsHelper/windowsWallpaperHelper';

export const getLockScreenSupport = (): Support => {
  throw new Error('not built');
};

/** Throws with the reason why the selection can't go to the lock screen. */
export function validateLockScreenSelection(
  _selection: DesktopWallpaperSelection,
  _support: Support = getLockScreenSupport(),
): void {
  throw new Error('not built');
}

/** Brings the lock screen in line with the selection; without one the system's own comes back. */
export async function syncNativeLockScreen(
  _selection: DesktopWallpaperSelection | null,
  _resolved: DesktopWallpaperRenderData | null,
): Promise<void> {
  throw new Error('not built');
}

export async function restoreNativeLockScreen(): Promise<void> {
  throw new Error('not built');
}

/** Never fails. */
export async function cleanupLockScreenStaging(): Promise<void> {
  throw new Error('not built');
}
