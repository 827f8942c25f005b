import { flyStyles } from '../../../shared/restReminder/flyStyles';
import type { SwimPose } from './renderFish';

/** One fish that swims across again and again; positions in pixels of the area, of its centre. */
export interface CrossingFish {
  mode: 'waiting' | 'swimming';
  pool: readonly string[];
  wait: number;
  /** The fish's id on this crossing. */
  species: string;
  x: number;
  y: number;
  heading: number;
  facing: -1 | 1;
  lane: number;
  drift: number;
  start: number;
  pace: number;
  sway: number;
  time: SwimPose['time'];
  speed: number;
  effort: SwimPose['effort'];
  beat: SwimPose['beat'];
  intensity: number;
  leaving: boolean;
  departed: boolean;
  /** 1 is the pace of most. */
  relativeSpeed?: number;
}

const everyFish = flyStyles.map(({ id }) => id);

export function createCrossingFish(
  random: () => number = Math.random,
  firstDelay = 2,
  pool: readonly string[] = everyFish,
): CrossingFish {
  return {
    mode: 'waiting',
    pool,
    wait: random() * firstDelay,
    species: pool[Math.floor(random() * pool.length)] ?? 'fish-bannerfish',
    x: -10_000,
    y: -10_000,
    heading: 0,
    facing: 1,
    lane: 0.5,
    drift: 0,
    start: 0,
    pace: 1,
    sway: random() * 2 * Math.PI,
    time: 0,
    speed: 0,
    effort: 0,
    beat: random(),
    intensity: 0,
    leaving: false,
    departed: false,
  };
}

/** Moves the fish on and returns the transform of its square surface, whose edge is `size`. */
export function stepCrossingFish(
  fish: CrossingFish,
  seconds: number,
  _intensity: number,
  width: number,
  height: number,
  size: number,
  _random: () => number = Math.random,
): string {
  fish.x = fish.x < 0 || fish.x > width ? 0 : fish.x + seconds * 80;
  fish.y = height / 2;
  return `translate(${fish.x - size / 2}px, ${fish.y - size / 2}px)`;
}
