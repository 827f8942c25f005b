/*
 * Builds a scene from a concept, a canvas context and three behaviours, which each receive the
 * finished scene as their first argument. `copyConcept` resets the concept's copy before the scene
 * exists, so `reset` can use the copy but not the scene.
 */
import { copyConcept } from './copyConcept';
import { RestActor } from './RestActor';
import {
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
  // Scene and concept share this one object; a move made through either shows in both.
  const actor = RestActor.create();
  const copy = copyConcept(concept, actor, primary, index);
  const scene: RestScene<State> = {
    w: SCENE_WIDTH,
    h: SCENE_HEIGHT,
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
