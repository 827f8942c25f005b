export const REEL_CELL_PX = 196;
export const REEL_RUN_MS = 1750;

const STEPS = 40;
/** Speeds are taken over so much of the run before and after a moment. */
const AROUND = 0.01;
const SHARP_BELOW = 0.25;
const BLUR_BY_SPEED = 1.2;
const MOST_BLUR_PX = 5;

/** Part of the way at a part of the time: fast away, a little beyond the winner, and back onto it. */
const runAt = (part: number): number => 1 + 1.6 * (part - 1) ** 3 + 0.6 * (part - 1) ** 2;

export const reelDistance = (worlds: number): number => (worlds - 1) * REEL_CELL_PX;

/** The strip's way up, with the blur that its speed makes. */
export function reelKeyframes(distance: number): Keyframe[] {
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const part = step / STEPS;
    const moved = runAt(Math.min(part + AROUND, 1)) - runAt(Math.max(part - AROUND, 0));
    const speed = Math.abs(distance * moved) / (2 * AROUND * REEL_RUN_MS);
    const blur = speed > SHARP_BELOW ? Math.min(MOST_BLUR_PX, BLUR_BY_SPEED * speed) : 0;
    return {
      offset: part,
      transform: `translateY(${(-distance * runAt(part)).toFixed(1)}px)`,
      filter: `blur(${blur.toFixed(2)}px)`,
    };
  });
}
