/*
 * Counts the seconds of a phase, adding the time since the last sample whenever it is read, and
 * only while started and not paused.
 */
import { platform } from '../../platform/platform';

export interface ClockSample {
  readonly started: boolean;
  readonly paused: boolean;
  /** Seconds. */
  readonly elapsed: number;
}

export interface MinerClock {
  sample(): ClockSample;
  reset(isStarted: boolean): void;
  start(): void;
  pause(on: boolean): void;
}

/** The one time that all windows of a break go by. */
export function createMinerClock(): MinerClock {
  let current: ClockSample = { started: false, paused: false, elapsed: 0 };
  let sampledAt = platform().clock.monotonic();

  function sample(): ClockSample {
    const now = platform().clock.monotonic();
    if (current.started && !current.paused) {
      current = { ...current, elapsed: current.elapsed + (now - sampledAt) / 1000 };
    }
    // Moves on even while nothing counts, so a pause isn't added afterwards.
    sampledAt = now;
    return current;
  }

  return {
    sample,
    reset(started) {
      sample();
      current = { started, paused: false, elapsed: 0 };
    },
    start() {
      // Sampling first keeps the wait before the start out of `elapsed`.
      current = { ...sample(), started: true };
    },
    pause(paused) {
      current = { ...sample(), paused };
    },
  };
}
