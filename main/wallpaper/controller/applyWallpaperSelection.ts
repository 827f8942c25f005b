import type { DesktopWallpaperStatus } from '../../../shared/channels';
import { log } from '../../core/log';
import { syncNativeLockScreen } from '../lockScreen/nativeLockScreen';
import { isLockScreenPick } from '../selection/displayScope';
import { writeDesktopWallpaperState } from '../stored/desktopWallpaperState';
import {
  closeAllWallpaperWindows,
  lacksWallpaperWindow,
  restoreWallpaperWindows,
  syncWallpaperWindows,
} from '../windows/syncWallpaperWindows';
import { broadcastWallpaperRenderData, prepareRenderData } from '../windows/wallpaperBroadcasts';
import { failureOf } from './failureOf';
import type { ResolvedSelection } from './resolvedSelection';
import {
  changeWallpaperState,
  forgetPlayerFailures,
  setWallpaperError,
  tellWallpaperStatus,
  wallpaperState,
} from './wallpaperStatus';

export interface ApplyOptions {
  /** False for what a start brings back: it plays wherever it can. */
  readonly isNew: boolean;
  /** What stays on the desktop when the selection is for the lock screen. */
  readonly keptDesktop: ResolvedSelection | null;
}

/** Where a window can't be had, the status tells of it, and the display follows later. */
export const bringBackWindows = ({ selection }: ResolvedSelection): Promise<Error | null> =>
  failureOf(restoreWallpaperWindows(selection, setWallpaperError));

/** From now on this is the wallpaper, and every window hears of it. */
function settle(
  current: ResolvedSelection,
  desktop: ResolvedSelection | null,
  failure: Error | null,
): DesktopWallpaperStatus {
  if (desktop && desktop !== wallpaperState().desktop) {
    forgetPlayerFailures();
    broadcastWallpaperRenderData(desktop.renderData);
  }
  // A player that was lost in the meantime is still missed.
  const missed = desktop && lacksWallpaperWindow(desktop.selection) ? wallpaperState().lastError : null;
  changeWallpaperState({ current, desktop, isStored: true, lastError: failure?.message ?? missed });
  if (desktop) changeWallpaperState({ awaitedDesktop: null });
  return tellWallpaperStatus();
}

async function rollBackDesktop(desktop: ResolvedSelection | null): Promise<Error | null> {
  if (!desktop) return failureOf(closeAllWallpaperWindows());
  const failure = await bringBackWindows(desktop);
  broadcastWallpaperRenderData(desktop.renderData);
  // A player that was lost on the way is back.
  if (!failure && wallpaperState().lastError !== null) setWallpaperError();
  return failure;
}

async function rollBack(hasChangedDesktop: boolean): Promise<void> {
  const { current, desktop } = wallpaperState();
  const failures = [
    await failureOf(syncNativeLockScreen(current?.selection ?? null, current?.renderData ?? null)),
    hasChangedDesktop ? await rollBackDesktop(desktop) : null,
  ];
  for (const failure of failures) if (failure) log.error('[desktop-wallpaper] rollback failed', failure);
}

/** To be queued. When it fails, everything is as it was, but for a lock screen that couldn't be given back. */
export async function applyWallpaperSelection(
  picked: ResolvedSelection,
  { isNew, keptDesktop }: ApplyOptions,
): Promise<DesktopWallpaperStatus> {
  const { selection } = picked;
  const isForLockScreen = isLockScreenPick(selection);
  const desktop = isForLockScreen ? keptDesktop : picked;
  const changesDesktop = desktop !== null && desktop !== wallpaperState().desktop;

  let lockScreenFailure: Error | null;
  try {
    lockScreenFailure = await failureOf(syncNativeLockScreen(selection, picked.renderData));
    // The desktop doesn't wait for a lock screen that can't be given back.
    if (lockScreenFailure && isForLockScreen) throw lockScreenFailure;
    // Those that play already are told once all of it has worked.
    if (changesDesktop) {
      prepareRenderData(desktop.renderData);
      await (isNew ? syncWallpaperWindows(desktop.selection, setWallpaperError) : bringBackWindows(desktop));
    }
    if (isNew) {
      const desktopSelection = desktop?.selection ?? wallpaperState().awaitedDesktop;
      await writeDesktopWallpaperState({ selection, desktopSelection });
    }
  } catch (error) {
    prepareRenderData(null);
    await rollBack(changesDesktop);
    throw error;
  }
  prepareRenderData(null);

  const status = settle(picked, desktop, lockScreenFailure);
  if (lockScreenFailure) throw lockScreenFailure;
  return status;
}

/** Plays what the desktop kept beside a pick for the lock screen, which may have failed. The lock screen stays as it is. */
export async function playKeptDesktop(desktop: ResolvedSelection, failure: Error | null): Promise<void> {
  await bringBackWindows(desktop);
  settle(wallpaperState().current ?? desktop, desktop, failure);
}
