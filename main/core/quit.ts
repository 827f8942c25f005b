import { platform, type Unsubscribe } from '../platform/platform';
import { log } from './log';

export interface WindowlessLife {
  readonly isMessageOpen: boolean;
  readonly isReminderRunning: boolean;
  readonly hasWallpaper: boolean;
  readonly isKeptInTray: boolean;
}

/** What keeps the application alive after its last window has closed. */
export function reasonToStay(life: WindowlessLife): 'message' | 'reminder' | 'wallpaper' | 'tray' | 'none' {
  if (life.isMessageOpen) return 'message';
  if (life.isReminderRunning) return 'reminder';
  if (life.hasWallpaper) return 'wallpaper';
  return life.isKeptInTray ? 'tray' : 'none';
}

const WATCHDOG_MS = 8000;

/** No quit that goes through takes so long. */
const LONGEST_QUIT_MS = 10_000;

let hasBegun = false;
let isForUpdate = false;
let watchdog: NodeJS.Timeout | null = null;

function disarmWatchdog(): void {
  if (watchdog) clearTimeout(watchdog);
  watchdog = null;
}

/** Ends a quit for an update that hangs: the installer waits for this process. */
function armWatchdog(): void {
  if (!isForUpdate || watchdog) return;
  watchdog = setTimeout(() => {
    log.warn('[quit] update exit watchdog triggered');
    platform().application.exit(0);
  }, WATCHDOG_MS);
  watchdog.unref();
}

/** Set just before the application quits to install an update, and cleared when that fails. */
export function setUpdateQuit(on: boolean): void {
  isForUpdate = on;
  // The application goes on: the watchdog must not end it in the middle of somebody's work.
  if (!on) disarmWatchdog();
}

export const isUpdateQuit = (): boolean => isForUpdate;

/**
 * Windows that close now are wanted again after the next start. macOS closes them first when the program quits for an
 * update, and then the program may yet go on.
 */
export const isProgramEnding = (): boolean => hasBegun || isForUpdate;

/** `comeBack` is called when a quit has begun and the program still runs: somebody has called it off. */
export function onQuitCalledOff(comeBack: () => void): Unsubscribe {
  const { application } = platform();
  let timer: NodeJS.Timeout | undefined;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(comeBack, LONGEST_QUIT_MS);
    timer.unref();
  };
  const stop = () => {
    clearTimeout(timer);
    for (const stopListening of listeners) stopListening();
  };
  const listeners = [
    application.on('before-quit-for-update', wait),
    application.on('before-quit', wait),
    application.on('will-quit', stop),
  ];
  return stop;
}

export function initializeQuitDiagnostics(): void {
  const { application } = platform();
  onQuitCalledOff(() => {
    hasBegun = false;
  });
  application.on('before-quit-for-update', () => {
    log.info('[quit] before-quit-for-update');
    armWatchdog();
  });
  application.on('before-quit', () => {
    hasBegun = true;
    log.info('[quit] before-quit', { update: isForUpdate });
    armWatchdog();
  });
  application.on('will-quit', () => log.info('[quit] will-quit'));
  application.on('quit', () => {
    disarmWatchdog();
    log.info('[quit] quit');
  });
}
