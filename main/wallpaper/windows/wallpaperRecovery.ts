import { platform } from '../../platform/platform';

const DELAY_MS = 3000;
const MAX_IN_A_ROW = 3;
const MAX_RECOVERIES_PER_WINDOW = 5;
const RECOVERY_WINDOW_MS = 600_000;

export interface WallpaperRecovery {
  /** Calls off what is planned, and forgets how many failed in a row. */
  reset(): void;
  /**
   * False: there have been too many lately. True also when nothing new is planned: an attempt brings back all that is
   * missing. `done` hears of its outcome.
   */
  schedule(task: () => Promise<void>, done: (error?: Error) => void): boolean;
}

export function createWallpaperRecovery(): WallpaperRecovery {
  let token = 0;
  let timer: NodeJS.Timeout | null = null;
  let attemptsInARow = 0;
  /** Resets don't clear them: a wallpaper that keeps failing must not keep the machine busy. */
  let starts: readonly number[] = [];

  async function attempt(own: number, task: () => Promise<void>, done: (error?: Error) => void): Promise<void> {
    try {
      await task();
    } catch (error) {
      if (own === token) done(error as Error);
      return;
    }
    if (own !== token) return;
    attemptsInARow = 0;
    done();
  }

  return {
    reset() {
      token += 1;
      attemptsInARow = 0;
      if (timer) clearTimeout(timer);
      timer = null;
    },
    schedule(task, done) {
      const now = platform().clock.monotonic();
      starts = starts.filter((start) => now - start < RECOVERY_WINDOW_MS);
      if (starts.length >= MAX_RECOVERIES_PER_WINDOW) return false;
      if (timer || attemptsInARow >= MAX_IN_A_ROW) return true;
      attemptsInARow += 1;
      starts = [...starts, now];
      const own = token;
      timer = setTimeout(() => {
        timer = null;
        void attempt(own, task, done);
      }, DELAY_MS);
      return true;
    },
  };
}
