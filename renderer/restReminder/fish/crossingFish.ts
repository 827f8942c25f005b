import { clamp } from '../../../shared/rectangles';
import { flyStyles } from '../../../shared/restReminder/flyStyles';
import type { SwimPose } from './renderFish';
import { swimTransform } from './swimTransform';

/** Speeds in pixels a second, unless said otherwise. */
export const crossingProfile = {
  /** In fish sizes a second. */
  cruise: 1.1,
  /** Least and most of the area's width that a cruising fish swims in a second. */
  minCrossing: 1 / 30,
  maxCrossing: 1 / 12,
  paceMin: 0.75,
  paceSpan: 0.5,
  /** Seconds in which a leaving fish crosses the whole width. */
  leaveTime: 2.5,
  /** Seconds until a new speed is reached. */
  accelerationTime: 0.8,
  /** Longest wait before the first crossing, in seconds. */
  firstDelay: 2,
  gapMin: 1,
  gapSpan: 5,
  /** Largest change of the lane over a crossing, as a share of the height. */
  drift: 0.15,
  /** In fish sizes. */
  sway: 0.3,
  /** Radians a second. */
  swayRate: 0.9,
  /** Largest vertical speed, as a share of the whole. */
  climb: 0.35,
} as const;

/** One fish that swims across again and again; positions in pixels of the area, of its centre. */
export interface CrossingFish {
  mode: 'waiting' | 'swimming';
  pool: readonly string[];
  /** Seconds until the next crossing. */
  wait: number;
  /** The fish's id on this crossing. */
  species: string;
  x: number;
  y: number;
  /** Radians. */
  heading: number;
  /** 1 swims to the right. */
  facing: -1 | 1;
  /** Shares of the area's height. */
  lane: number;
  drift: number;
  /** Where the crossing began. */
  start: number;
  pace: number;
  sway: number;
  time: SwimPose['time'];
  speed: number;
  effort: SwimPose['effort'];
  beat: SwimPose['beat'];
  /** The user's restlessness, smoothed. */
  intensity: number;
  leaving: boolean;
  departed: boolean;
  /** 1 is the pace of most. */
  relativeSpeed?: number;
}

const MAX_SECONDS = 0.05;
const STEP_SECONDS = 1 / 120;
const everyFish = flyStyles.map(({ id }) => id);

const drawnFrom = (pool: readonly string[], random: () => number): string =>
  pool[Math.floor(random() * pool.length)] ?? 'fish-bannerfish';

/** How far outside a fish is out of sight, however it is turned. */
export const marginOf = (size: number): number => size / Math.SQRT2 + 4;

export function createCrossingFish(
  random: () => number = Math.random,
  firstDelay: number = crossingProfile.firstDelay,
  pool: readonly string[] = everyFish,
): CrossingFish {
  return {
    mode: 'waiting',
    pool,
    wait: random() * firstDelay,
    species: drawnFrom(pool, random),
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

interface Area {
  readonly width: number;
  readonly height: number;
  /** Edge of the fish's surface. */
  readonly size: number;
}

function cruiseSpeed(fish: CrossingFish, { width, size }: Area): number {
  const { cruise, minCrossing, maxCrossing } = crossingProfile;
  const usual = clamp(cruise * size, width * minCrossing, width * maxCrossing);
  return usual * fish.pace * (fish.relativeSpeed ?? 1) * (1 + 0.25 * fish.intensity);
}

function targetHeight(fish: CrossingFish, { width, height, size }: Area): number {
  const edge = Math.min(marginOf(size), height / 2);
  const progress = clamp(Math.abs(fish.x - fish.start) / (width + 2 * marginOf(size)), 0, 1);
  const sway = Math.sin(fish.time * crossingProfile.swayRate + fish.sway) * size * crossingProfile.sway;
  return clamp((fish.lane + fish.drift * progress) * height + sway, edge, height - edge);
}

function launch(fish: CrossingFish, area: Area, random: () => number): void {
  fish.species = drawnFrom(fish.pool, random);
  fish.facing = random() < 0.5 ? 1 : -1;
  fish.lane = 0.12 + 0.76 * random();
  fish.drift = (2 * random() - 1) * crossingProfile.drift;
  fish.pace = crossingProfile.paceMin + random() * crossingProfile.paceSpan;
  fish.mode = 'swimming';
  fish.heading = fish.facing === 1 ? 0 : Math.PI;
  placeAtStart(fish, area);
  fish.speed = cruiseSpeed(fish, area);
}

/** Puts the fish out of sight on the side that it comes from. */
export function placeAtStart(fish: CrossingFish, area: Area): void {
  fish.x = fish.facing === 1 ? -marginOf(area.size) : area.width + marginOf(area.size);
  fish.start = fish.x;
  fish.y = targetHeight(fish, area);
}

/** Lets a fish that hasn't come yet be on its way already. */
export function letAppear(fish: CrossingFish, x: number, area: Area, random: () => number = Math.random): void {
  if (fish.mode !== 'waiting' || fish.time > 0) return;
  launch(fish, area, random);
  fish.x = x;
  fish.y = targetHeight(fish, area);
}

function swim(fish: CrossingFish, seconds: number, area: Area): void {
  const { leaveTime, accelerationTime, climb } = crossingProfile;
  const cruise = cruiseSpeed(fish, area);
  const wayOut = area.width + 2 * marginOf(area.size);
  const target = fish.leaving ? Math.max(2 * cruise, wayOut / leaveTime) : cruise;
  const change = (Math.max(target, fish.speed) / accelerationTime) * seconds;
  fish.speed += clamp(target - fish.speed, -change, change);

  const steepest = fish.speed * climb;
  const across = fish.facing * fish.speed;
  const up = clamp(1.5 * (targetHeight(fish, area) - fish.y), -steepest, steepest);
  fish.x += across * seconds;
  fish.y += up * seconds;
  fish.heading = Math.atan2(up, across);
  fish.effort = Math.min(1, fish.speed / (3.4 * area.size));
}

const isAcross = ({ facing, x }: CrossingFish, { width, size }: Area): boolean =>
  facing === 1 ? x > width + marginOf(size) : x < -marginOf(size);

function live(fish: CrossingFish, seconds: number, area: Area, random: () => number): void {
  if (fish.departed || (seconds <= 0 && fish.mode === 'swimming')) return;
  fish.time += seconds;
  fish.beat = (fish.beat + seconds * (0.9 + 2.6 * fish.effort)) % 1;
  if (fish.mode === 'waiting') {
    if (fish.leaving) {
      fish.departed = true;
      return;
    }
    fish.wait -= seconds;
    if (fish.wait > 0) return;
    launch(fish, area, random);
  }
  swim(fish, seconds, area);
  if (!isAcross(fish, area)) return;
  fish.mode = 'waiting';
  fish.effort = 0;
  fish.wait = crossingProfile.gapMin + random() * crossingProfile.gapSpan;
  fish.departed = fish.leaving;
}

/** Moves the fish on and returns the transform of its square surface, whose edge is `size`. */
export function stepCrossingFish(
  fish: CrossingFish,
  seconds: number,
  intensity: number,
  width: number,
  height: number,
  size: number,
  random: () => number = Math.random,
): string {
  const area = { width, height, size };
  // After a stall the fish go on where they were.
  let left = clamp(seconds, 0, MAX_SECONDS);
  do {
    const step = Math.min(left, STEP_SECONDS);
    fish.intensity += (clamp(intensity, 0, 1) - fish.intensity) * (1 - Math.exp(-3 * step));
    live(fish, step, area, random);
    left -= step;
  } while (left > 0.000001);
  return swimTransform(fish.x, fish.y, size, fish.heading, fish.facing);
}
