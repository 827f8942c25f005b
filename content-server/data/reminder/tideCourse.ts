/** What the host says of the break, in the messages of its rest scenes. */
export interface TideInit {
  readonly key: string;
  readonly primary: boolean;
  readonly delay: number;
  readonly maxDelay: number;
  readonly duration: number;
  readonly maxFps: number;
}

export interface TideState {
  readonly stage: 'peek' | 'active' | 'exit' | 'hidden';
  readonly elapsed: number;
  readonly timer: number;
  readonly fast: boolean;
  readonly started: boolean;
  readonly paused: boolean;
  readonly preview?: boolean;
  readonly epoch: number;
}

/** Where the scene stands; `level` is the share of the desk under water. */
export interface Standing {
  readonly phase: 'idle' | 'peek' | 'cover' | 'rest' | 'uncover' | 'fastUncover' | 'bye';
  readonly age: number;
  readonly level: number;
  /** Seconds for the signs. */
  readonly timer: number;
}

const BYE = 3;
const FAST = 0.7;

const clamp = (value: number): number => Math.min(1, Math.max(0, value));

/** `passed` seconds after the state was sent. `reached`: how high the water stood when it was told to go. */
export function standingOf(
  { delay, maxDelay, duration }: TideInit,
  { stage, elapsed, started, paused, preview, fast, timer: sent }: TideState,
  passed: number,
  reached: number,
): Standing {
  const timer = Math.max(0, sent - (paused && !preview ? 0 : passed));
  const age = elapsed + ((started || stage === 'peek') && !paused ? passed : 0);
  if (stage === 'hidden') return { phase: 'idle', age: 0, level: 0, timer };
  if (stage === 'peek') return { phase: 'peek', age, level: 0, timer };
  if (stage === 'active') {
    const restAge = age - duration - maxDelay;
    if (restAge >= 0) return { phase: 'rest', age: restAge, level: 1, timer };
    return { phase: 'cover', age, level: started ? clamp((age - delay) / duration) : 0, timer };
  }
  const isFast = fast || reached < 1;
  const length = isFast ? FAST : Math.min(6, duration / 2);
  const byeAge = age - length - (isFast ? 0 : maxDelay);
  if (byeAge >= BYE) return { phase: 'idle', age: byeAge - BYE, level: 0, timer };
  if (byeAge >= 0) return { phase: 'bye', age: byeAge, level: 0, timer };
  const left = 1 - clamp((age - (isFast ? 0 : delay)) / length);
  return { phase: isFast ? 'fastUncover' : 'uncover', age, level: reached * left, timer };
}
