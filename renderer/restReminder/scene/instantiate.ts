import { RestActor } from './RestActor';
import {
  type ConceptCopy,
  type RestScene,
  SCENE_HEIGHT,
  SCENE_WIDTH,
  type SceneConcept,
  type ScenePhase,
  type SceneView,
} from './RestScene';

/** Binds a concept to a canvas and a new miner. */
export function instantiate<State extends object>(
  concept: SceneConcept<State>,
  ctx: CanvasRenderingContext2D,
  primary: boolean,
  index: number,
  update: (scene: RestScene<State>, dt: number, phase: ScenePhase, age: number) => void,
  render: (scene: RestScene<State>, view: SceneView) => void,
  cancel: (scene: RestScene<State>) => void = () => {},
): RestScene<State> {
  const actor = RestActor.create();
  const size = { w: SCENE_WIDTH, h: SCENE_HEIGHT };
  const copy: ConceptCopy<State> = {
    ...concept,
    ...size,
    primary,
    index,
    actor,
    // `reset` fills it before anybody looks.
    state: {} as State,
    home: { x: SCENE_WIDTH / 2 },
    phase: 'idle',
    progress: 0,
    elapsed: 0,
    uncoverDuration: 5,
  };
  copy.reset();
  const scene: RestScene<State> = {
    ...size,
    primary,
    index,
    ctx,
    actor,
    concept: copy,
    update: (dt, phase, age) => update(scene, dt, phase, age),
    render: (phase, timer) => render(scene, { phase, timer }),
    cancel: () => cancel(scene),
  };
  return scene;
}
