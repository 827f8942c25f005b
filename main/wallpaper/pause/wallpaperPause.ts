import { sendTo } from '../../core/messages';
import { type DesktopWindow, platform } from '../../platform/platform';
import { followMiner } from '../../restReminder/minerPresence';
import { hasFullscreenBounds, type WindowRectangle } from './fullscreenBounds';
import { startMacFullscreenMonitor } from './macFullscreenMonitor';

/** Spares the machine the wallpaper that nobody can see: behind a full-screen program, or a locked screen. */
export interface WallpaperPause {
  /** The screen is locked: all players keep their last pictures, since they are seen again at once. */
  readonly isHeld: boolean;
  refresh(): void;
  configure(isEnabled: boolean): void;
  setFullscreen(displayId: number, isCovered: boolean): void;
  remove(displayId: number): void;
  get(window: DesktopWindow | null): boolean;
  stop(): void;
}

/** In which the Windows helper sees that a window has gone. */
const HELPER_PACE_MS = 1000;

const isOn = (system: string): boolean => platform().identity.system === system;

/** `windows`: by the id of their display; the pause only reads them. */
export function createWallpaperPause(windows: ReadonlyMap<number, DesktopWindow>): WallpaperPause {
  const covered = new Map<number, boolean>();
  /** What each display's window was told last. */
  const told = new Map<number, boolean>();
  let isEnabled = true;
  let isStopped = false;
  let isHeld = false;
  /** The miner covers displays with a sheet through which the desktop below can be seen. */
  let isMinerThere = false;
  let minerLeaves: NodeJS.Timeout | undefined;
  let stopMonitor: (() => void) | null = null;
  let windowBounds: readonly WindowRectangle[] = [];

  const isCoveredFor = (displayId: number): boolean =>
    isEnabled && (isOn('darwin') || isOn('win32')) && (covered.get(displayId) ?? false);

  function evaluate(displayId: number): void {
    const window = windows.get(displayId);
    if (!window || window.isDestroyed) return;
    const isPaused = !isStopped && isCoveredFor(displayId);
    if (told.get(displayId) === isPaused || (isPaused && isMinerThere)) return;
    told.set(displayId, isPaused);
    sendTo(window.page, 'desktop-wallpaper-paused-changed', isPaused);
  }

  function evaluateAll(): void {
    for (const displayId of windows.keys()) evaluate(displayId);
  }

  /** macOS: there no helper tells what is covered. */
  function findCovered(): void {
    const displays = platform().screens.all();
    for (const displayId of windows.keys()) {
      const display = displays.find(({ id }) => id === displayId);
      covered.set(displayId, display !== undefined && hasFullscreenBounds(display.bounds, windowBounds));
      evaluate(displayId);
    }
  }

  function endMonitor(): void {
    stopMonitor?.();
    stopMonitor = null;
    windowBounds = [];
  }

  function refresh(): void {
    if (isOn('darwin')) {
      if (isStopped || !isEnabled || windows.size === 0) endMonitor();
      else {
        stopMonitor ??= startMacFullscreenMonitor((list) => {
          windowBounds = list;
          findCovered();
        });
      }
      findCovered();
    } else evaluateAll();
  }

  function hold(held: boolean): void {
    isHeld = held;
    for (const window of windows.values()) {
      if (!window.isDestroyed) sendTo(window.page, 'desktop-wallpaper-held-changed', held);
    }
  }
  const { power } = platform();
  const stopListening = [
    power.on('lock', () => hold(true)),
    power.on('unlock', () => hold(false)),
    followMiner((isThere) => {
      clearTimeout(minerLeaves);
      if (isThere) isMinerThere = true;
      else {
        minerLeaves = setTimeout(() => {
          isMinerThere = false;
          evaluateAll();
        }, HELPER_PACE_MS).unref();
      }
    }),
  ];

  return {
    get isHeld() {
      return isHeld;
    },
    refresh,
    configure(enabled) {
      isEnabled = enabled;
      refresh();
    },
    setFullscreen(displayId, isCovered) {
      if (!windows.has(displayId)) return;
      covered.set(displayId, isCovered);
      evaluate(displayId);
    },
    remove(displayId) {
      covered.delete(displayId);
      told.delete(displayId);
      refresh();
    },
    get(window) {
      const display = [...windows].find(([, shown]) => shown === window);
      return display !== undefined && (told.get(display[0]) ?? false);
    },
    stop() {
      isStopped = true;
      for (const stop of stopListening) stop();
      endMonitor();
      covered.clear();
      told.clear();
    },
  };
}
