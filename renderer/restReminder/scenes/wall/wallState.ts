import type { ConceptCopy } from '../../scene/RestScene';
import { createRestDebris, type RestDebris } from '../../scene/restDebris';
import { type Brick, type BrickGroup, type Bricks, tiles } from './bricks';

export interface WallPose {
  readonly x: number;
  readonly y: number;
  readonly frame: string;
  readonly dir: -1 | 1;
}

/** The group that is being laid, and how far. */
interface LayingAction {
  readonly group: BrickGroup;
  /** 0 to 1. */
  readonly u: number;
  readonly index: number;
  /** It begins a course above the floor, with a climb. */
  readonly first: boolean;
  readonly lift: number;
  readonly walkStart: number;
}

/** A brick as it stood when the wall began to fall. */
export interface FallingBrick {
  readonly tile: Brick;
  readonly drop: number;
  readonly dx: number;
}

export interface WallState extends Bricks {
  /** How much of the wall stands, 0 to 1. */
  fill: number;
  /** The joints are closed. */
  sealed: boolean;
  /** Where the miner has to be; null before the first cover. */
  pose: WallPose | null;
  cart: { readonly x: number; readonly y: number; readonly moving: boolean } | null;
  action: LayingAction | null;
  falling: readonly FallingBrick[];
  /** How far the cracks have run, 0 to 1. */
  crack: number;
  fast: boolean;
  struck: boolean;
  /** Seconds of the collapse. */
  duration: number;
  /** Where the miner was when the fast uncover began. */
  skipPose: { readonly x: number; readonly y: number };
  readonly debris: RestDebris<{ readonly x: number; readonly y: number; readonly w: number }>;
  /** A miner who was thrown out of the scene. */
  flight: { readonly x: number; readonly y: number; readonly dir: -1 | 1; age: number } | null;
  /** The miner's age when the gem came out. */
  gemBorn?: number | undefined;
}

export type WallConcept = ConceptCopy<WallState>;

export const createWallState = (width: number, height: number): WallState => ({
  ...tiles(),
  fill: 0,
  sealed: false,
  pose: null,
  cart: null,
  action: null,
  falling: [],
  crack: 0,
  fast: false,
  struck: false,
  duration: 5,
  skipPose: { x: 0, y: 119 },
  debris: createRestDebris(
    width,
    height,
    () => 120,
    () => '#8b7359',
  ),
  flight: null,
  gemBorn: undefined,
});
