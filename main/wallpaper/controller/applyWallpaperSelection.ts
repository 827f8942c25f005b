import type { DesktopWallpaperSelection, DesktopWallpaperStatus } from '../../../shared/channels';
import { log } from '../../core/log';
import { syncNativeLockScreen, validateLockScreenSelection } from '../lockScreen/nativeLockScreen';
import { isLockScreenPick, normalizeDesktopWallpaperSelection } from '../selection/displayScope';
import { writeDesktopWallpaperState } from '../stored/desktopWallpaperState';
import { closeAllWallpaperWindows, syncWallpaperWindows } from '../windows/syncWallpaperWindows';
import { broadcastWallpaperRenderData } from '../windows/wallpaperBroadcasts';
import { failureOf } from './failureOf';
import { type ResolvedSelection, resolveSelection } from './resolvedSelection';
import {
  changeWallpaperState,
  forgetPlayerFailures,
  setWallpaperError,
  tellWallpaperStatus,
  wallpaperState,
} from './wallpaperStatus';

export interface ApplyOptions {
  /** The next start brings it back. */
  readonly isToBeStored: boolean;
  /** What stays on the desktop when the selection is for the lock screen. */
  readonly keptDesktop: ResolvedSelection | null;
}

/** Brings the windows in line; what they play they are told once all of it has worked. */
const showOnDesktop = (desktop: ResolvedSelection | null): Promise<void> =>
  desktop ? syncWallpaperWindows(desktop.selection, setWallpaperError) : closeAllWallpaperWindows();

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
  changeWallpaperState({ current, desktop, isStored: true, lastError: failure?.message ?? null });
  return tellWallpaperStatus();
}

async function rollBack(hasChangedDesktop: boolean): Promise<void> {
  const { current, desktop } = wallpaperState();
  const failures = [
    await failureOf(syncNativeLockScreen(current?.selection ?? null, current?.renderData ?? null)),
    hasChangedDesktop ? await failureOf(showOnDesktop(desktop)) : null,
  ];
  for (const failure of failures) if (failure) log.error('[desktop-wallpaper] rollback failed', failure);
}

/** To be queued. When it fails, everything is as it was, but for a lock screen that couldn't be given back. */
export async function applyWallpaperSelection(
  wanted: DesktopWallpaperSelection,
  { isToBeStored, keptDesktop }: ApplyOptions,
): Promise<DesktopWallpaperStatus> {
  const selection = normalizeDesktopWallpaperSelection(wanted);
  validateLockScreenSelection(selection);
  const picked = await resolveSelection(selection);
  const isForLockScreen = isLockScreenPick(selection);
  const desktop = isForLockScreen ? keptDesktop : picked;
  const changesDesktop = desktop !== null && desktop !== wallpaperState().desktop;

  let lockScreenFailure: Error | null;
  try {
    lockScreenFailure = await failureOf(syncNativeLockScreen(selection, picked.renderData));
    // The desktop doesn't wait for a lock screen that can't be given back.
    if (lockScreenFailure && isForLockScreen) throw lockScreenFailure;
    if (changesDesktop) await showOnDesktop(desktop);
    if (isToBeStored) {
      await writeDesktopWallpaperState({ selection, desktopSelection: desktop?.selection ?? null });
    }
  } catch (error) {
    await rollBack(changesDesktop);
    throw error;
  }

  const status = settle(picked, desktop, lockScreenFailure);
  if (lockScreenFailure) throw lockScreenFailure;
  return status;
}

/** Plays what the desktop kept beside a pick for the lock screen that can't be had now. The lock screen stays as it is. */
export async function playKeptDesktop(desktop: ResolvedSelection, failure: Error): Promise<void> {
  await showOnDesktop(desktop);
  settle(desktop, desktop, failure);
}
