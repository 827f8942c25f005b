import type { DesktopWallpaperSelection } from '../../../shared/channels';
import { isProgramEnding, onQuitCalledOff } from '../../core/quit';
import { createSerialQueue } from '../../core/serialQueue';
import { type DesktopWindow, type Display, platform } from '../../platform/platform';
import { selectDesktopWallpaperDisplays } from '../selection/displayScope';
import { readDesktopWallpaperSettings } from '../stored/desktopWallpaperSettings';
import { createWallpaperWindow, discardWallpaperWindow } from './createWallpaperWindow';
import { createWallpaperRecovery } from './wallpaperRecovery';
import {
  closeWallpaperWindow,
  letGoOfWallpaperWindows,
  placeWallpaperWindow,
  registerWallpaperWindow,
  wallpaperPause,
  wallpaperWindows,
} from './wallpaperWindows';

/** Hears of a window that was lost, and without an error of its recovery. */
export type WallpaperErrorListener = (error?: Error) => void;

const inTurn = createSerialQueue();
const recovery = createWallpaperRecovery();
/** What lost windows come back for. */
let shown: DesktopWallpaperSelection | null = null;
let onError: WallpaperErrorListener = () => {};
/** Each request makes those before it outdated. */
let generation = 0;

const isWanted = (own: number): boolean => own === generation && !isProgramEnding();

/** Something newer was asked for. */
export const CANCELLED = '壁纸操作已取消。';

async function openOn(display: Display, own: number): Promise<void> {
  const { id } = display;
  /** As the helper told it before the window was on the list. */
  let isCovered = false;
  const made = await createWallpaperWindow(display, {
    onLost: loseWindow,
    onFullscreen(covered) {
      isCovered = covered;
      wallpaperPause().setFullscreen(id, covered);
    },
  });
  if (!isWanted(own)) {
    discardWallpaperWindow(made);
    throw new Error(CANCELLED);
  }
  registerWallpaperWindow(id, made, isCovered);
  made.window.on('closed', () => {
    if (wallpaperWindows.get(id) === made.window) {
      loseWindow(made.window, new Error('桌面壁纸窗口已关闭，正在尝试恢复。'));
    }
  });
}

const displaysFor = (selection: DesktopWallpaperSelection): readonly Display[] =>
  selectDesktopWallpaperDisplays(platform().screens.all(), selection);

/** A display that the selection is for stays bare. */
export const lacksWallpaperWindow = (selection: DesktopWallpaperSelection): boolean =>
  displaysFor(selection).some(({ id }) => !wallpaperWindows.has(id));

function placeAll(displays: readonly Display[], failures: Map<number, Error>): void {
  for (const { id, bounds } of displays) {
    if (failures.has(id)) continue;
    try {
      placeWallpaperWindow(id, bounds);
    } catch (error) {
      failures.set(id, error as Error);
    }
  }
}

/**
 * Brings the windows in line with the selection, and fails with the first that can't be had. Then those that it opened
 * stay only where a part is better than nothing; those that were there before stay anyway.
 */
async function syncPass(
  selection: DesktopWallpaperSelection,
  own: number,
  { isPartWelcome }: { readonly isPartWelcome: boolean },
): Promise<void> {
  wallpaperPause().configure(readDesktopWallpaperSettings().pauseOnFullscreen);
  const known = displaysFor(selection);
  const missing = known.filter(({ id }) => !wallpaperWindows.has(id));
  const failures = new Map<number, Error>();
  // Each takes its time to load: together they take no longer than one.
  await Promise.all(
    missing.map((display) => openOn(display, own).catch((error) => void failures.set(display.id, error))),
  );
  const closeOpened = () => {
    for (const { id } of missing) closeWallpaperWindow(id);
  };
  if (!isWanted(own)) {
    closeOpened();
    throw new Error(CANCELLED);
  }

  // Displays come and go meanwhile: a new one has its own pass ahead, and on one that is gone nothing can fail.
  const present = displaysFor(selection).filter(({ id }) => known.some((display) => display.id === id));
  placeAll(present, failures);
  const [failure] = present.flatMap(({ id }) => failures.get(id) ?? []);
  if (failure && !isPartWelcome) {
    closeOpened();
    throw failure;
  }
  for (const id of [...wallpaperWindows.keys()]) {
    if (!present.some((display) => display.id === id)) closeWallpaperWindow(id);
  }
  wallpaperPause().refresh();
  if (failure) throw failure;
}

function loseWindow(window: DesktopWindow, error: Error): void {
  const displayId = [...wallpaperWindows].find(([, known]) => known === window)?.[0];
  if (displayId === undefined) {
    // Whoever is making it hears of that.
    if (!window.isDestroyed) window.destroy();
    return;
  }
  closeWallpaperWindow(displayId);
  if (!isProgramEnding()) reportAndRecover(error);
}

/** On macOS a lost window comes back with the next change of displays or wallpaper. */
function reportAndRecover(error?: Error): void {
  onError(error);
  if (!error || !shown || isProgramEnding() || platform().identity.system !== 'win32') return;
  const own = generation;
  const recover = () =>
    inTurn(async () => {
      if (own === generation && shown) await syncPass(shown, own, { isPartWelcome: true });
    });
  if (recovery.schedule(recover, reportAndRecover)) return;
  onError(new Error('桌面壁纸频繁异常，已停止自动恢复，请重新应用壁纸。'));
}

/** From the moment of the call, whatever was asked for before is called off. */
function beginRequest(): number {
  recovery.reset();
  generation += 1;
  return generation;
}

/** For a new wallpaper: a window on every display, or none that wasn't there before. */
export function syncWallpaperWindows(
  selection: DesktopWallpaperSelection,
  listener: WallpaperErrorListener,
): Promise<void> {
  onError = listener;
  const own = beginRequest();
  return inTurn(async () => {
    await syncPass(selection, own, { isPartWelcome: false });
    shown = selection;
  });
}

/**
 * For a wallpaper that has its place on the desktop already: a window wherever one can be had. Before it fails, the
 * listener hears of what is missing, and its recovery is under way.
 */
export function restoreWallpaperWindows(
  selection: DesktopWallpaperSelection,
  listener: WallpaperErrorListener,
): Promise<void> {
  onError = listener;
  const own = beginRequest();
  shown = selection;
  return inTurn(async () => {
    try {
      await syncPass(selection, own, { isPartWelcome: true });
    } catch (error) {
      if (isWanted(own)) reportAndRecover(error as Error);
      throw error;
    }
  });
}

export function closeAllWallpaperWindows(): Promise<void> {
  beginRequest();
  shown = null;
  return inTurn(async () => {
    for (const id of [...wallpaperWindows.keys()]) closeWallpaperWindow(id);
  });
}

/** Before the program's other windows close, so that the helpers still hear of it. A quit that is called off ends nothing. */
export function endWallpaperWindowsWithProgram(): void {
  const { application } = platform();
  const end = () => {
    recovery.reset();
    letGoOfWallpaperWindows();
  };
  application.on('before-quit-for-update', end);
  application.on('before-quit', end);
  onQuitCalledOff(() => {
    // The listener hears of what fails.
    if (shown) restoreWallpaperWindows(shown, onError).catch(() => {});
  });
}
