import type { RestScene } from './RestScene';

export type TimedPhase = 'cover' | 'uncover' | 'fastUncover';

export const isTimed = (phase: string): phase is TimedPhase =>
  phase === 'cover' || phase === 'uncover' || phase === 'fastUncover';

/** The seconds between two ages of a phase that fall to a display which starts `delay` seconds late. */
export const shareOf = (previousAge: number, age: number, delay: number): number =>
  Math.max(0, age - delay) - Math.max(0, previousAge - delay);

/** Plays `share` seconds of a phase that takes `length`; returns how far this display has come. */
export function playTimed(
  { actor, concept }: Pick<RestScene, 'actor' | 'concept'>,
  phase: TimedPhase,
  progress: number,
  share: number,
  length: number,
): number {
  if (share <= 0 || progress >= 1) return progress;
  // Elsewhere he comes only when his own cover begins.
  if (phase === 'cover') actor.visible = true;
  concept.progress = Math.min(1, progress + share / length);
  concept.elapsed += share;
  concept[phase](share, concept.progress);
  return concept.progress;
}

/** The same fall and the same walk at any frame rate. */
const LONGEST_STEP = 1 / 120;
const NOTHING = 1e-9;

export function playInSteps(seconds: number, step: (dt: number) => void): void {
  for (let left = seconds; left > NOTHING; left -= LONGEST_STEP) step(Math.min(left, LONGEST_STEP));
}
