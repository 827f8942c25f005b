import type { ScenePointer } from '../scene/grab';
import type { SceneSample } from '../scene/sceneSample';
import type { SceneEvents, SceneInit, SceneSnapshot } from './sceneDriver';

/** Plays a scene from outside in a frame right after `anchor`. */
export class SandboxDriver {
  readonly snapshot: SceneSnapshot | null = null;

  constructor(
    readonly anchor: Element,
    readonly init: SceneInit,
    readonly source: Promise<string>,
    readonly events: SceneEvents,
  ) {}

  sync(_sample: SceneSample, _now: number): void {}
  pointer(_pointer: ScenePointer): void {}
  release(): void {}
  dispose(): void {}
}
