import { log } from '../core/log';
import { isUpdateQuit } from '../core/quit';
import { platform } from '../platform/platform';

const PATIENCE_MS = 2000;
/** When the system is still there after so long, somebody has called its end off. It tells nobody of that. */
const SYSTEM_END_MS = 300_000;

const hooks: (() => void)[] = [];
let isHeld = false;
let nextStart: readonly string[] | null = null;

/** Runs once when the application starts to quit, while events can still be recorded. */
export function onAnalyticsShutdown(hook: () => void): void {
  hooks.push(hook);
}

function runHooks(): void {
  for (const hook of hooks) {
    try {
      hook();
    } catch (error) {
      log.warn('[analytics] shutdown hook failed', error);
    }
  }
}

/** True when the work took longer than anybody should wait for a program to close. */
async function outlastsPatience(work: Promise<void>): Promise<boolean> {
  let timer: NodeJS.Timeout | undefined;
  const patience = new Promise<boolean>((resolve) => {
    timer = setTimeout(() => resolve(true), PATIENCE_MS);
    timer.unref();
  });
  const end = () => false;
  return Promise.race([work.then(end, end), patience]).finally(() => clearTimeout(timer));
}

/**
 * For a launch that comes while a quit is held: true when the program starts again after that quit, with these
 * arguments. What it opened now would vanish with it.
 */
export function startAfterHeldQuit(args: readonly string[]): boolean {
  if (isHeld) nextStart = args;
  return isHeld;
}

/** Lets the application quit only when `flush` has ended, or after two seconds. */
export function installQuitHold(flush: () => Promise<void>): void {
  const { application, clock, power } = platform();
  let state: 'running' | 'flushing' | 'flushed' = 'running';
  let systemEndsUntil = Number.NEGATIVE_INFINITY;

  async function finish(): Promise<void> {
    const start = clock.monotonic();
    runHooks();
    const timedOut = await outlastsPatience(flush());
    const durationMs = Math.round(clock.monotonic() - start);
    log.info('[analytics] shutdown finished', { durationMs, timedOut, update: isUpdateQuit() });
    state = 'flushed';
    if (!isHeld) return;
    isHeld = false;
    if (nextStart) application.startAfterEnd(nextStart);
    application.quit();
  }

  power.on('shutdown', () => {
    systemEndsUntil = clock.monotonic() + SYSTEM_END_MS;
  });
  application.on('before-quit', (event) => {
    if (state === 'flushed') return;
    // An installer waits for an update's quit, and a held one would call off the whole system's log-out.
    if (!isUpdateQuit() && clock.monotonic() > systemEndsUntil) {
      event.preventDefault();
      isHeld = true;
    }
    if (state === 'flushing') return;
    state = 'flushing';
    void finish();
  });
}
