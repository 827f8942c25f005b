/*
 * Ties the miner to the quilt and builds the scene from both. RestActor moves and draws him as in
 * any scene, and the steps after it put their own place or frame on top. A miner who was carried
 * out takes another path: the cancel step stores a fling in the concept's state, and while the
 * scene leaves, update and render work from that alone.
 */
import { drawSprite } from '../../art/drawSprite';
import { instantiate } from '../../scene/instantiate';
import { isInPlace } from '../../scene/isInPlace';
import { isOutsideScene } from '../../scene/isOutsideScene';
import { RestActor } from '../../scene/RestActor';
import type { RestScene, ScenePhase, SceneView } from '../../scene/RestScene';
import { BlanketProps } from './BlanketProps';
import { type BlanketState, blanket } from './blanket';

type BlanketScene = RestScene<BlanketState>;

const isLeaving = (phase: ScenePhase): boolean => phase === 'fastUncover' || phase === 'bye';

/** While he works he is where the quilt needs him. */
function followQuilt({ actor, concept }: BlanketScene, phase: ScenePhase): void {
  const { home, progress, state, workFrame = 'front-sign' } = concept;
  // The first step has no `lastX` yet and measures from where he stands.
  const moved = home.x - (state.lastX ?? actor.x);
  Object.assign(actor, { x: home.x, y: 119, vy: 0 });
  state.lastX = home.x;
  if (Math.abs(moved) > 0.001) {
    actor.dir = moved > 0 ? 1 : -1;
    actor.frame = Math.floor(9 * actor.age) % 2 ? 'walk-a' : 'walk-b';
  } else {
    actor.frame = workFrame;
  }
  // These two come last, as they replace the walking frame: he holds his arms up while the quilt
  // rises, and stretches before he gets up.
  if (phase === 'cover' && progress >= 0.09 && progress < 0.2) actor.frame = 'dangle-1';
  if (phase === 'uncover' && progress < 0.09) actor.frame = `dangle-${Math.floor(4 * actor.age) % 2}`;
}

export function updateBlanket(scene: BlanketScene, dt: number, phase: ScenePhase, age: number): void {
  const { actor, concept } = scene;
  const { fling } = concept.state;
  if (fling && isLeaving(phase)) {
    // RestActor is passed over here, so the actor's age has to be advanced too.
    fling.age += dt;
    actor.age += dt;
    actor.x = fling.x + fling.vx * fling.age;
    // He rises about 14.5 rows in the first 0.36 seconds, and is back at his first height after
    // 0.73.
    actor.y = fling.y - 80 * fling.age + 110 * fling.age ** 2;
    actor.frame = 'dangle-1';
    return;
  }
  // Taken before RestActor's update, so a miner who was held or recovering as the step began is
  // not yet pulled to the quilt.
  const isFree = !actor.drag && !actor.recovery;
  // It has to run first, or it could undo the places and frames set below.
  RestActor.update(scene, dt, phase, age);
  if (phase === 'peek') actor.y = 119;
  else if ((phase === 'cover' || phase === 'uncover') && isFree) followQuilt(scene, phase);
  // He nods off, and comes up again.
  else if (phase === 'rest' && actor.frame === 'front-sign' && concept.state.time % 5 < 2) actor.frame = 'front-sleep';
  else if (phase === 'fastUncover' && !actor.recovery) actor.frame = 'dangle-1';
}

export function renderBlanket(scene: BlanketScene, view: SceneView): void {
  const { actor, concept, ctx } = scene;
  const { fling } = concept.state;
  if (fling && actor.visible && isLeaving(view.phase)) {
    drawSprite(ctx, 'dangle-1', Math.round(actor.x), Math.round(actor.y), 1, 15 * fling.age, true);
    return;
  }
  // In bed he has put his pickaxe away.
  RestActor.render(scene, view, view.phase === 'rest' && isInPlace(actor));
  BlanketProps.foreground(ctx, concept);
}

/** Throws the miner who is carried out of the scene. */
export function cancelBlanket({ actor, concept, w }: BlanketScene): void {
  // A miner who is not held, or is held within the scene, gets no fling and leaves with the
  // ordinary fast uncover.
  if (!actor.drag || !isOutsideScene(actor)) return;
  concept.state.fling = { x: actor.x, y: actor.y, vx: actor.x < w / 2 ? -150 : 150, age: 0 };
}

export const createBlanket = (ctx: CanvasRenderingContext2D, primary: boolean, index: number): BlanketScene =>
  instantiate(blanket, ctx, primary, index, updateBlanket, renderBlanket, cancelBlanket);
