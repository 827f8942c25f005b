import { type CrossingFish, createCrossingFish, stepCrossingFish } from '../fish/crossingFish';

export interface BackgroundMotion {
  readonly fish: CrossingFish;
  started: boolean;
}

/** Where the fish is when it is first seen, as a share of the width. */
const FIRST_PLACE = 0.3;

export const createBackgroundMotion = (
  random: () => number = Math.random,
  pool?: readonly string[],
): BackgroundMotion => ({
  fish: createCrossingFish(random, 0, pool),
  started: false,
});

/** Moves the fish on and returns its transform. */
export function stepBackgroundMotion(
  motion: BackgroundMotion,
  seconds: number,
  width: number,
  height: number,
  size: number,
  random: () => number = Math.random,
): string {
  const { fish } = motion;
  const transform = stepCrossingFish(fish, seconds, 0, width, height, size, random);
  if (motion.started) return transform;
  motion.started = true;
  // It has been here all along.
  fish.x = FIRST_PLACE * width;
  return stepCrossingFish(fish, 0, 0, width, height, size, random);
}
