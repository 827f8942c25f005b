export const MINER_BYE_SECONDS = 3;
export const MINER_FAST_SECONDS = 0.7;
/** Between the starts of two displays' covers. */
export const MINER_STAGGER_SECONDS = 0.3;
/** What is left of a preview when its cover begins. */
export const MINER_PREVIEW_COVER_SECONDS = 27;

/** How long it takes to uncover a display that was covered in `duration` seconds. */
export const minerRestoreSeconds = (duration: number): number => Math.min(6, 0.5 * duration);

/** From the start of an exit until the goodbye has ended on the last display. */
export const minerExitSeconds = (duration: number, maxDelay = 0, fast = false): number =>
  (fast ? MINER_FAST_SECONDS : minerRestoreSeconds(duration) + maxDelay) + MINER_BYE_SECONDS;

const PILOT_MODES = ['off', 'local', 'sandbox'] as const;

/** For developers: measures frames, and lets a built-in scene run like one from outside. */
export type PilotMode = (typeof PILOT_MODES)[number];

export const isPilotMode = (value: unknown): value is PilotMode => PILOT_MODES.some((mode) => mode === value);
