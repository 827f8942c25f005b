import { log } from '../../core/log';
import type { SerialQueue } from '../../core/serialQueue';
import { untilKnown } from '../../core/untilKnown';
import { isLockScreenPick } from '../selection/displayScope';
import { loadDesktopWallpaperSettings } from '../stored/desktopWallpaperSettings';
import { type DesktopWallpaperState, readDesktopWallpaperState } from '../stored/desktopWallpaperState';
import { applyWallpaperSelection, playKeptDesktop } from './applyWallpaperSelection';
import { prepareSelection, type ResolvedSelection, resolveSelection } from './resolvedSelection';
import { changeWallpaperState, setWallpaperError, tellWallpaperStatus, wallpaperState } from './wallpaperStatus';

/** Until a background that could not be had is asked for again; each time twice as long. */
const RETRY_MS = 30_000;
const LONGEST_RETRY_MS = 480_000;

interface LastRun {
  readonly toPlay: DesktopWallpaperState | null;
}

/** Null while another program holds one of the files. To be queued. */
async function readLastRun(): Promise<LastRun | null> {
  try {
    const stored = await readDesktopWallpaperState();
    if (!stored) return { toPlay: null };
    const { autoRestore } = loadDesktopWallpaperSettings();
    changeWallpaperState({ isStored: true, awaitedDesktop: autoRestore ? stored.desktopSelection : null });
    if (autoRestore) return { toPlay: stored };
    // It can be stopped: the lock screen outlives the program.
    tellWallpaperStatus();
    return { toPlay: null };
  } catch (error) {
    log.warn('[desktop-wallpaper] last wallpaper not read', error);
    return null;
  }
}

interface LoadedRun {
  readonly desktop: ResolvedSelection | null;
  /** A pick for the lock screen, or why it can't be had. */
  readonly lockScreen: ResolvedSelection | Error | null;
}

async function load(stored: DesktopWallpaperState, signal: AbortSignal): Promise<LoadedRun> {
  const { selection, desktopSelection } = stored;
  if (!isLockScreenPick(selection)) return { desktop: await resolveSelection(selection, signal), lockScreen: null };
  const desktop = desktopSelection && (await resolveSelection(desktopSelection, signal));
  try {
    return { desktop, lockScreen: await resolveSelection(prepareSelection(selection), signal) };
  } catch (error) {
    return { desktop, lockScreen: error as Error };
  }
}

/** To be queued. */
async function play({ desktop, lockScreen }: LoadedRun): Promise<void> {
  if (wallpaperState().current) {
    // A new pick for the lock screen has left the desktop to this one.
    if (desktop) await playKeptDesktop(desktop, null);
    return;
  }
  try {
    if (lockScreen instanceof Error) throw lockScreen;
    const picked = lockScreen ?? desktop;
    if (picked) await applyWallpaperSelection(picked, { isNew: false, keptDesktop: desktop });
  } catch (error) {
    if (!lockScreen || !desktop) throw error;
    await playKeptDesktop(desktop, error as Error);
  }
}

/**
 * Plays the wallpaper of the last run again, as soon as its file can be read and its background be had; the file stays,
 * whatever becomes of that. Nobody waits in the queue for either. The signal, or another wallpaper, calls it off.
 */
export async function restoreWallpaper(inTurn: SerialQueue, signal: AbortSignal): Promise<void> {
  const { toPlay } = await untilKnown(() =>
    inTurn(() => (signal.aborted || wallpaperState().current ? { toPlay: null } : readLastRun())),
  );
  const isOver = () => signal.aborted || wallpaperState().desktop !== null;
  for (let pauseMs = RETRY_MS; toPlay && !isOver(); pauseMs = Math.min(2 * pauseMs, LONGEST_RETRY_MS)) {
    const loaded = load(toPlay, signal);
    // Its failure is told in its turn as well.
    await loaded.catch(() => {});
    await inTurn(async () => {
      if (!isOver()) await loaded.then(play).catch(setWallpaperError);
    });
    if (isOver() || !toPlay.desktopSelection) return;
    await new Promise<void>((resolve) => void setTimeout(resolve, pauseMs).unref());
  }
}
