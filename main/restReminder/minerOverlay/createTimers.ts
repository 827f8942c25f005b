import type { Unsubscribe } from '../../platform/platform';

export interface Timers {
  /** Returns what calls it off. A time that has passed means soon. */
  after(seconds: number, act: () => void): Unsubscribe;
  clear(): void;
}

/** Timers that end together. */
export function createTimers(): Timers {
  const running = new Set<NodeJS.Timeout>();
  const stop = (timer: NodeJS.Timeout) => {
    clearTimeout(timer);
    running.delete(timer);
  };
  return {
    after(seconds, act) {
      const run = () => {
        running.delete(timer);
        act();
      };
      const timer = setTimeout(run, Math.max(0, 1000 * seconds));
      running.add(timer);
      return () => stop(timer);
    },
    clear: () => running.forEach(stop),
  };
}
