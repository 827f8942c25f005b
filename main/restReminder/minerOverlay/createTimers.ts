export interface Timers<Name extends string> {
  /** In place of the earlier one of that name. A time that has passed means soon. */
  set(name: Name, seconds: number, act: () => void): void;
  /** Without names: all of them. */
  stop(...names: readonly Name[]): void;
}

/** Timers that end together. */
export function createTimers<Name extends string>(): Timers<Name> {
  const running = new Map<Name, NodeJS.Timeout>();
  const stop = (...names: readonly Name[]) => {
    for (const name of names.length > 0 ? names : [...running.keys()]) {
      clearTimeout(running.get(name));
      running.delete(name);
    }
  };
  return {
    set(name, seconds, act) {
      stop(name);
      const run = () => {
        running.delete(name);
        act();
      };
      running.set(name, setTimeout(run, Math.max(0, 1000 * seconds)));
    },
    stop,
  };
}
