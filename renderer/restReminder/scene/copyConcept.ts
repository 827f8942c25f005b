import { type ActorState, type ConceptCopy, SCENE_HEIGHT, SCENE_WIDTH, type SceneConcept } from './RestScene';

/** A concept for one display and one miner, ready to begin. */
export function copyConcept<State extends object>(
  concept: SceneConcept<State>,
  actor: ActorState,
  primary: boolean,
  index: number,
): ConceptCopy<State> {
  const copy: ConceptCopy<State> = {
    ...concept,
    w: SCENE_WIDTH,
    h: SCENE_HEIGHT,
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
  return copy;
}
