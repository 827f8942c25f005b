import { smoothstep } from './easing';

export interface Hop {
  /** Downwards, so negative in the air. */
  readonly lift: number;
  readonly width: number;
  readonly height: number;
}

const LANDING = 150;
export const GROUNDED: Hop = { lift: 0, width: 1, height: 1 };

/** A jump `elapsed` milliseconds after its start: up, down, and squashed for a moment by the landing. */
export function hopPose(elapsed: number | null, duration: number, height: number, squash = 0.07): Hop {
  if (elapsed === null || elapsed < 0 || elapsed >= duration + LANDING) return GROUNDED;
  if (elapsed < duration) return { ...GROUNDED, lift: -height * Math.sin((Math.PI * elapsed) / duration) };
  const impact = 1 - smoothstep((elapsed - duration) / LANDING);
  return { lift: 0, width: 1 + squash * impact, height: 1 - 0.1 * impact };
}
