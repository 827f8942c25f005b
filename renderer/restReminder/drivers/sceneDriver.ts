import type { ActorState, ScenePhase } from '../scene/RestScene';
import type { SceneSample } from '../scene/sceneSample';

export interface SceneInit {
  readonly apiVersion: number;
  readonly key: string;
  readonly primary: boolean;
  /** The display's number. */
  readonly index: number;
  readonly delay: number;
  readonly maxDelay: number;
  /** Seconds of the cover. */
  readonly duration: number;
  readonly maxFps: number;
}

/** What a driver says of its scene. */
export interface SceneSnapshot {
  readonly phase: ScenePhase;
  readonly age: number;
  readonly timer: number;
  readonly primary: boolean;
  readonly busy: boolean;
  readonly actor: Readonly<Pick<ActorState, 'x' | 'y' | 'visible' | 'drag' | 'recovery'>>;
}

export type SceneFailure = 'source-load' | 'ready-timeout' | 'incompatible-plugin' | 'plugin-error' | 'frame-timeout';

export interface SceneEvents {
  /** Samples of the stages that are over, oldest first. */
  completedStages(): readonly SceneSample[];
  /** Milliseconds from the start. */
  ready(ms: number): void;
  frame(moveId: number | undefined): void;
  /** The miner was carried out of his scene. */
  skip(): void;
  fail(reason: SceneFailure, detail?: string): void;
}
