/*
 * Reports wallpapers as neither supported nor active, on the lock screen too. The other functions
 * do nothing, and the async ones resolve.
 */
import type { DesktopWallpaperStatus } from '../../shared/channels';

export async function startWallpaperSubsystem(): Promise<void> {}

export const getDesktopWallpaperStatus = (): DesktopWallpaperStatus => ({
  supported: false,
  active: false,
  lockScreen: { supported: false },
});

export function registerDynamicBackgroundCacheIpc(): void {}

export function registerDesktopWallpaperIpc(): void {}

export async function stopWallpaperAndReminder(): Promise<void> {}
