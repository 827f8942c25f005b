import type {
  DesktopWallpaperDisplay,
  DesktopWallpaperRenderData,
  DesktopWallpaperSelection,
  DesktopWallpaperStatus,
} from '../../../shared/channels';
import { createSerialQueue } from '../../core/serialQueue';
import { type PageContents, platform } from '../../platform/platform';
import { cleanupLockScreenStaging, restoreNativeLockScreen } from '../lockScreen/nativeLockScreen';
import { describeDesktopWallpaperDisplays } from '../selection/describeDisplays';
import { clearDesktopWallpaperSelection, clearDesktopWallpaperSelectionNow } from '../stored/desktopWallpaperState';
import { closeAllWallpaperWindows, endWallpaperWindowsWithProgram } from '../windows/syncWallpaperWindows';
import { renderDataFor } from '../windows/wallpaperBroadcasts';
import { applyWallpaperSelection, bringBackWindows } from './applyWallpaperSelection';
import { failureOf } from './failureOf';
import { renewWork } from './renewWork';
import { prepareSelection, resolveSelection } from './resolvedSelection';
import { restoreWallpaper } from './restoreWallpaper';
import { changeWallpaperState, setWallpaperError, tellWallpaperStatus, wallpaperState } from './wallpaperStatus';
import { getDesktopWallpaperSupport } from './wallpaperSupport';

/** For all that changes the wallpaper or the lock screen. */
const serializeWallpaperOperation = createSerialQueue();
/** The last stop, until it has ended or something else was asked for. */
let lastStop: Promise<DesktopWallpaperStatus> | null = null;
/** What a page wants to apply, while its background loads. */
let loading = new AbortController();
/** The comeback of the last run's wallpaper. */
let restoring = new AbortController();
let isToFollowDisplays = false;

export const getDesktopWallpaperRenderData = (page: PageContents): DesktopWallpaperRenderData | null =>
  renderDataFor(page, wallpaperState().desktop?.renderData ?? null);

export function getDesktopWallpaperDisplays(): DesktopWallpaperDisplay[] {
  const { screens } = platform();
  return describeDesktopWallpaperDisplays(screens.all(), screens.primary().id);
}

export async function applyDesktopWallpaper(wanted: DesktopWallpaperSelection): Promise<DesktopWallpaperStatus> {
  const { supported, reason } = getDesktopWallpaperSupport();
  if (!supported) throw new Error(reason);
  lastStop = null;
  const selection = prepareSelection(wanted);
  loading = renewWork(loading);
  const { signal } = loading;
  const resolved = resolveSelection(selection, signal);
  // What is built in takes its turn at once.
  const picked = resolved instanceof Promise ? await resolved : resolved;
  signal.throwIfAborted();
  const status = await serializeWallpaperOperation(() =>
    applyWallpaperSelection(picked, { isNew: true, keptDesktop: wallpaperState().desktop }),
  );
  // Nobody waits for the last run's any more.
  if (wallpaperState().desktop) restoring.abort();
  return status;
}

/** Goes all the way, whatever fails on it: after a sign-out nothing of the user's may be left. */
async function stopNow(): Promise<DesktopWallpaperStatus> {
  // Before the lock screen, which takes minutes at worst: the program may end meanwhile.
  const fileFailure = await failureOf(clearDesktopWallpaperSelection());
  const lockScreenFailure = await failureOf(restoreNativeLockScreen());
  changeWallpaperState({ current: null, desktop: null, awaitedDesktop: null, isStored: fileFailure !== null });
  await closeAllWallpaperWindows();
  const failure = lockScreenFailure ?? fileFailure;
  changeWallpaperState({ lastError: failure?.message ?? null });
  const status = tellWallpaperStatus();
  if (failure) throw failure;
  return status;
}

/** Several windows may ask at once, as they do when a session ends: they share one stop. */
export function stopDesktopWallpaper(): Promise<DesktopWallpaperStatus> {
  // The program may end before the stop has its turn.
  clearDesktopWallpaperSelectionNow();
  loading = renewWork(loading);
  restoring.abort();
  const stop: Promise<DesktopWallpaperStatus> =
    lastStop ??
    serializeWallpaperOperation(stopNow).finally(() => {
      if (lastStop === stop) lastStop = null;
    });
  lastStop = stop;
  return stop;
}

async function followDisplays(): Promise<void> {
  isToFollowDisplays = false;
  const { desktop } = wallpaperState();
  if (desktop) {
    const failure = await bringBackWindows(desktop);
    if (!failure) changeWallpaperState({ lastError: null });
  }
  // Pages that offer the displays read them again.
  tellWallpaperStatus();
}

/** Once for all changes that come in a row: each failure counts against the recovery. */
function followDisplaysSoon(): void {
  if (isToFollowDisplays) return;
  isToFollowDisplays = true;
  serializeWallpaperOperation(followDisplays).catch(setWallpaperError);
}

/** Not to be queued: it takes its turns by itself. */
function bringBackLastWallpaper(): Promise<void> {
  restoring = renewWork(restoring);
  return restoreWallpaper(serializeWallpaperOperation, restoring.signal);
}

/** Where there can be a wallpaper: brings back the last one, and keeps it on its displays. */
export async function initializeDesktopWallpaper(): Promise<void> {
  if (!getDesktopWallpaperSupport().supported) return;
  endWallpaperWindowsWithProgram();
  for (const event of ['display-added', 'display-removed', 'display-changed'] as const) {
    platform().screens.on(event, followDisplaysSoon);
  }
  await serializeWallpaperOperation(cleanupLockScreenStaging);
  await bringBackLastWallpaper();
}
