/*
 * Joins the wall to its miner. An update runs his ordinary behaviour, then lays the scripted pose
 * over it, and last of all the flight if there is one. The render draws a flying miner directly
 * and leaves any other to `RestActor`, with a small heave while he pushes the cart in.
 */
import { drawSprite } from '../../art/drawSprite';
import { instantiate } from '../../scene/instantiate';
import { RestActor } from '../../scene/RestActor';
import type { RestScene, ScenePhase, SceneView } from '../../scene/RestScene';
import { wall } from './wall';
import type { WallState } from './wallState';

/** Phases in which the scene says where the miner is. */
const isScripted = (phase: ScenePhase): boolean =>
  phase === 'cover' || phase === 'rest' || phase === 'uncover' || phase === 'fastUncover';

export function updateWall(scene: RestScene<WallState>, dt: number, phase: ScenePhase, age: number): void {
  const { actor, concept } = scene;
  const { pose, flight } = concept.state;
  // Settled before the update, so a miner whose recovery ends in this tick takes up the pose only
  // in the next.
  const follows = !actor.drag && !actor.recovery && actor.visible && isScripted(phase);
  RestActor.update(scene, dt, phase, age);
  if (follows && pose) Object.assign(actor, pose, { vy: 0 });
  if (!flight || (phase !== 'fastUncover' && phase !== 'bye')) return;
  // Written last, so the flight wins over the pose. He moves 180 pixels a second sideways and
  // rises about 10 pixels in 0.3 s before he falls.
  flight.age += dt;
  actor.x = flight.x + flight.dir * 180 * flight.age;
  actor.y = flight.y - 65 * flight.age + 110 * flight.age ** 2;
  actor.frame = 'dangle-0';
}

/** The cart is heavy: he heaves it in step by step. */
function stagger({ concept, actor }: RestScene<WallState>): number {
  const { cart, action } = concept.state;
  // Only on the way in: once he lays bricks, `action` is set and the cart rolls evenly.
  const isHeaving = concept.phase === 'cover' && cart?.moving && !action && !actor.drag && !actor.recovery;
  // Lifts him one pixel in every other twelfth of a second.
  return isHeaving && Math.floor(12 * concept.elapsed) % 2 ? 1 : 0;
}

export function renderWall(scene: RestScene<WallState>, view: SceneView): void {
  const { actor, concept, ctx } = scene;
  const { flight } = concept.state;
  if (flight && actor.visible) drawSprite(ctx, 'dangle-0', actor.x, actor.y, 1, 16 * flight.age * flight.dir);
  else RestActor.render({ ...scene, actor: { ...actor, y: actor.y - stagger(scene) } }, view);
}

export const createWall = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) =>
  instantiate(wall, ctx, primary, index, updateWall, renderWall);
