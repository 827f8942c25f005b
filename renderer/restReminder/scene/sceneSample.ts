import type { MinerOverlayState } from '../../../shared/channels';

/** What the main process says of the break, as far as a scene follows it. */
export interface SceneState
  extends Readonly<Pick<MinerOverlayState, 'stage' | 'elapsed' | 'fast' | 'started' | 'paused' | 'preview'>> {
  /** Seconds for the countdowns. */
  readonly timer: number;
}

export interface SceneSample {
  /** When it was taken, in seconds of the page's clock. */
  readonly at: number;
  readonly state: SceneState;
}

/** The state as it is by `now`, when nothing has happened since. */
export function project({ at, state }: SceneSample, now: number): SceneState {
  const passed = Math.max(0, now - at);
  const { started, paused, preview, elapsed, timer } = state;
  return {
    ...state,
    elapsed: started && !paused ? elapsed + passed : elapsed,
    // A preview ends on time, whoever holds the miner.
    timer: !paused || preview ? Math.max(0, timer - passed) : timer,
  };
}
