export const SCENE_WIDTH = 192;
export const SCENE_HEIGHT = 120;

export type ScenePhase = 'idle' | 'peek' | 'cover' | 'rest' | 'uncover' | 'fastUncover' | 'bye';

/** The way back after a drag. */
export type Recovery = 'fall' | 'walk' | 'climb';

/** The miner. */
export interface ActorState {
  /** His middle column. */
  x: number;
  /** The row under his feet. */
  y: number;
  /** Rows a second, downwards. */
  vy: number;
  dir: -1 | 1;
  age: number;
  visible: boolean;
  frame: string;
  drag: boolean;
  recovery: Recovery | null;
  /** Radians, for scenes that throw him. */
  spin: number;
  /** Where he goes back to after a drag. */
  saved: { x: number; y: number };
}

/** What happens to the screen; the hooks run with the scene's own copy as `this`. `dt` in seconds, `progress` 0 to 1. */
export interface SceneConcept<State extends object = object> {
  readonly id: string;
  reset(this: ConceptCopy<State>): void;
  cover(this: ConceptCopy<State>, dt: number, progress: number): void;
  rest(this: ConceptCopy<State>, dt: number): void;
  uncover(this: ConceptCopy<State>, dt: number, progress: number): void;
  fastUncover(this: ConceptCopy<State>, dt: number, progress: number): void;
  /** The row on which feet at `feetY` rest in column `x`. */
  support(this: ConceptCopy<State>, x: number, feetY: number): number;
  render(this: ConceptCopy<State>, ctx: CanvasRenderingContext2D): void;
}

/** A concept in one scene, with all that belongs to this display and this break. */
export interface ConceptCopy<State extends object = object> extends SceneConcept<State> {
  readonly w: number;
  readonly h: number;
  readonly primary: boolean;
  /** The display's number, 0 for the primary. */
  readonly index: number;
  readonly actor: ActorState;
  state: State;
  /** Where the miner walks when he stands on his own. */
  home: { x: number };
  /** His pose at home outside the rest. */
  workFrame?: string;
  phase: ScenePhase;
  progress: number;
  /** This display's seconds in the phase. */
  elapsed: number;
  uncoverDuration: number;
}

export interface SceneView {
  readonly phase: ScenePhase;
  /** Seconds on the miner's signs. */
  readonly timer: number;
}

/** One concept on one canvas with one miner. */
export interface RestScene<State extends object = object> {
  readonly w: number;
  readonly h: number;
  readonly primary: boolean;
  readonly index: number;
  readonly ctx: CanvasRenderingContext2D;
  readonly actor: ActorState;
  readonly concept: ConceptCopy<State>;
  update(dt: number, phase: ScenePhase, age: number): void;
  render(phase: ScenePhase, timer: number): void;
  /** The break ends, or a drag leaves the scene: time to throw the miner who is outside. */
  cancel(): void;
}

/** What the miner needs of a scene. */
export type MinerScene<State extends object = object> = Pick<
  RestScene<State>,
  'w' | 'primary' | 'ctx' | 'actor' | 'concept'
>;
