import type {
  DesktopWallpaperDisplay,
  DesktopWallpaperRenderData,
  DesktopWallpaperSelection,
  DesktopWallpaperStatus,
} from '../../../shared/channels';
import { createSerialQueue } from '../../core/serialQueue';
import { platform } from '../../platform/platform';
import { cleanupLockScreenStaging, restoreNativeLockScreen } from '../lockScreen/nativeLockScreen';
import { describeDesktopWallpaperDisplays } from '../selection/describeDisplays';
import { clearDesktopWallpaperSelection } from '../stored/desktopWallpaperState';
import {
  closeAllWallpaperWindows,
  endWallpaperWindowsWithProgram,
  syncWallpaperWindows,
} from '../windows/syncWallpaperWindows';
import { applyWallpaperSelection } from './applyWallpaperSelection';
import { failureOf } from './failureOf';
import { restoreWallpaper } from './restoreWallpaper';
import { changeWallpaperState, setWallpaperError, tellWallpaperStatus, wallpaperState } from './wallpaperStatus';
import { getDesktopWallpaperSupport } from './wallpaperSupport';

/** For all that changes the wallpaper or the lock screen. */
const serializeWallpaperOperation = createSerialQueue();
/** The last stop, until it has ended or something else was asked for. */
let lastStop: Promise<DesktopWallpaperStatus> | null = null;

export const getDesktopWallpaperRenderData = (): DesktopWallpaperRenderData | null =>
  wallpaperState().desktop?.renderData ?? null;

export function getDesktopWallpaperDisplays(): DesktopWallpaperDisplay[] {
  const { screens } = platform();
  return describeDesktopWallpaperDisplays(screens.all(), screens.primary().id);
}

export async function applyDesktopWallpaper(selection: DesktopWallpaperSelection): Promise<DesktopWallpaperStatus> {
  const { supported, reason } = getDesktopWallpaperSupport();
  if (!supported) throw new Error(reason);
  lastStop = null;
  return serializeWallpaperOperation(() =>
    applyWallpaperSelection(selection, { isToBeStored: true, keptDesktop: wallpaperState().desktop }),
  );
}

/** Goes all the way, whatever fails on it: after a sign-out nothing of the user's may be left. */
async function stopNow(): Promise<DesktopWallpaperStatus> {
  const lockScreenFailure = await failureOf(restoreNativeLockScreen());
  const fileFailure = await failureOf(clearDesktopWallpaperSelection());
  changeWallpaperState({ current: null, desktop: null, isStored: fileFailure !== null });
  await closeAllWallpaperWindows();
  const failure = lockScreenFailure ?? fileFailure;
  changeWallpaperState({ lastError: failure?.message ?? null });
  const status = tellWallpaperStatus();
  if (failure) throw failure;
  return status;
}

/** Several windows may ask at once, as they do when a session ends: they share one stop. */
export function stopDesktopWallpaper(): Promise<DesktopWallpaperStatus> {
  const stop: Promise<DesktopWallpaperStatus> =
    lastStop ??
    serializeWallpaperOperation(stopNow).finally(() => {
      if (lastStop === stop) lastStop = null;
    });
  lastStop = stop;
  return stop;
}

async function followDisplays(): Promise<void> {
  const { desktop } = wallpaperState();
  if (desktop) {
    await syncWallpaperWindows(desktop.selection, setWallpaperError);
    changeWallpaperState({ lastError: null });
  }
  // Pages that offer the displays read them again.
  tellWallpaperStatus();
}

/** Where there can be a wallpaper: brings back the last one, and keeps it on its displays. */
export async function initializeDesktopWallpaper(): Promise<void> {
  if (!getDesktopWallpaperSupport().supported) return;
  endWallpaperWindowsWithProgram();
  for (const event of ['display-added', 'display-removed', 'display-changed'] as const) {
    platform().screens.on(event, () => {
      serializeWallpaperOperation(followDisplays).catch(setWallpaperError);
    });
  }
  await serializeWallpaperOperation(async () => {
    await cleanupLockScreenStaging();
    await restoreWallpaper();
  });
}
