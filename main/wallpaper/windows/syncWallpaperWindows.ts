import type { DesktopWallpaperSelection } from '../../../shared/channels';
import { createSerialQueue } from '../../core/serialQueue';
import { type DesktopWindow, type Display, platform } from '../../platform/platform';
import { isUpdateQuit } from '../../quit';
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
/** What the windows were last brought in line with. */
let shown: DesktopWallpaperSelection | null = null;
let onError: WallpaperErrorListener = () => {};
/** Each request makes those before it outdated. */
let generation = 0;
let hasBegunToQuit = false;

/** macOS closes the windows first when the program quits for an update. */
const isProgramEnding = (): boolean => hasBegunToQuit || isUpdateQuit();

const isWanted = (own: number): boolean => own === generation && !isProgramEnding();

const CANCELLED = '壁纸操作已取消。';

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

/** Brings the windows in line with the selection. Those that were there before outlive a failure. */
async function syncPass(selection: DesktopWallpaperSelection, own: number): Promise<void> {
  wallpaperPause().configure(readDesktopWallpaperSettings().pauseOnFullscreen);
  const displays = selectDesktopWallpaperDisplays(platform().screens.all(), selection);
  const opened: number[] = [];
  try {
    for (const display of displays) {
      if (wallpaperWindows.has(display.id)) continue;
      await openOn(display, own);
      opened.push(display.id);
    }
    if (!isWanted(own)) throw new Error(CANCELLED);
    for (const { id, bounds } of displays) placeWallpaperWindow(id, bounds);
  } catch (error) {
    for (const id of opened) closeWallpaperWindow(id);
    throw error;
  }
  for (const id of [...wallpaperWindows.keys()]) {
    if (!displays.some((display) => display.id === id)) closeWallpaperWindow(id);
  }
  wallpaperPause().refresh();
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
      if (own === generation && shown) await syncPass(shown, own);
    });
  if (recovery.schedule(recover, reportAndRecover)) return;
  onError(new Error('桌面壁纸频繁异常，已停止自动恢复，请重新应用壁纸。'));
}

/** From the moment of the call, whatever was asked for before is called off. */
export function syncWallpaperWindows(
  selection: DesktopWallpaperSelection,
  listener: WallpaperErrorListener,
): Promise<void> {
  onError = listener;
  recovery.reset();
  generation += 1;
  const own = generation;
  return inTurn(async () => {
    await syncPass(selection, own);
    shown = selection;
  });
}

export function closeAllWallpaperWindows(): Promise<void> {
  recovery.reset();
  generation += 1;
  shown = null;
  return inTurn(async () => {
    for (const id of [...wallpaperWindows.keys()]) closeWallpaperWindow(id);
  });
}

export function endWallpaperWindowsWithProgram(): void {
  platform().application.on('before-quit', () => {
    hasBegunToQuit = true;
    recovery.reset();
    letGoOfWallpaperWindows();
  });
}
