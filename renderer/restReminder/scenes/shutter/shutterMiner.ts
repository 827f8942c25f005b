/*
 * Decides where the miner is and how he looks while the shutter moves. An update first runs his
 * ordinary behaviour and then lays the pose of the phase over it, unless he is dragged, recovering
 * or hidden. A throw is stored in `flung` and replaces both steps during the fast uncover and the
 * goodbye. Drawing works on a copy of the actor with the kicking frame put in.
 */
import { drawSprite } from '../../art/drawSprite';
import { isOutsideScene } from '../../scene/isOutsideScene';
import type { ActorState, MinerScene, ScenePhase } from '../../scene/RestScene';
import { FLOOR, ShutterMotion, TOOTH } from './ShutterMotion';
import type { ShutterConcept, ShutterState } from './shutter';

type Scene = MinerScene<ShutterState>;
type Pose = Partial<Pick<ActorState, 'x' | 'y' | 'frame' | 'dir'>>;

const { smooth } = ShutterMotion;

/**
 * A throw during another phase waits in the state until the fast uncover or the goodbye begins.
 */
const isThrown = (scene: Scene, phase: ScenePhase) =>
  scene.concept.state.flung !== null && (phase === 'fastUncover' || phase === 'bye');

function coverPose({ state, progress }: ShutterConcept): Pose {
  // He comes in from 200, beyond the right edge, and reaches 96 at progress 0.16. His feet follow
  // the lift throughout. While he walks no frame is given, so the one from his own update stays.
  const place: Pose = { x: progress < 0.16 ? 200 - 104 * smooth(progress / 0.16) : 96, y: state.lift, dir: -1 };
  if (state.mode === 'lift') return { ...place, frame: 'climb' };
  if (state.mode === 'hang') return { ...place, frame: 'dangle-0' };
  return state.mode === 'latch' ? { ...place, frame: 'DOWN-DIG', dir: 1 } : place;
}

function uncoverPose({ progress, actor }: ShutterConcept): Pose {
  if (progress < 0.24) return { x: 38, y: FLOOR, frame: 'front-sign' };
  if (progress < 0.34) {
    const x = 38 + 58 * smooth((progress - 0.24) / 0.1);
    // The step changes nine times a second, by his age and not by the progress.
    return { x, y: FLOOR, frame: Math.floor(9 * actor.age) % 2 ? 'walk-a' : 'walk-b', dir: 1 };
  }
  const frame = progress < 0.38 ? 'DOWN-DIG' : progress < 0.54 ? 'dangle-0' : 'front-sign';
  return { x: 96, y: FLOOR, frame, dir: 1 };
}

/** He dashes to the lock, or rides the lift down. */
function skipPose({ state, progress }: ShutterConcept): Pose {
  const { from, fastX, fastLift, lift } = state;
  // With the door nearly down he has to reach the middle in the first seventh of the skip.
  // Otherwise he stays where the skip found him.
  const x = from > 115 ? fastX + (96 - fastX) * smooth(7 * progress) : fastX;
  return { x, y: fastLift < FLOOR ? lift : FLOOR, frame: progress < 0.24 ? 'walk-b' : 'front-sign', dir: 1 };
}

/** Moves him: on his own with `update`, and then as the shutter wants him. */
export function moveShutterMiner(scene: Scene, dt: number, phase: ScenePhase, update: () => void): void {
  const { actor, concept, primary } = scene;
  const { flung } = concept.state;
  // The place is worked out from the start of the throw and its age, so the frame rate does not
  // bend the arc. He rises about 8 pixels in 0.27 s, and after 1 s he is 50 pixels below the
  // start.
  if (flung && isThrown(scene, phase)) {
    flung.age += dt;
    actor.age += dt;
    actor.x = flung.x + flung.vx * flung.age;
    actor.y = flung.y + flung.vy * flung.age + 110 * flung.age ** 2;
    actor.frame = 'dangle-0';
    return;
  }
  // Read before `update`, which may end a recovery. Asked afterwards, he would jump to the pose in
  // the same tick.
  const isOnHisOwn = actor.drag || actor.recovery !== null || !actor.visible;
  update();
  if (isOnHisOwn) return;
  // The pose sets his height, so speed from a fall must not carry over into the next tick.
  if (phase === 'cover') Object.assign(actor, coverPose(concept), { vy: 0 });
  else if (phase === 'uncover') Object.assign(actor, uncoverPose(concept), { vy: 0 });
  else if (phase === 'fastUncover') Object.assign(actor, skipPose(concept), { vy: 0 });
  else if (phase === 'rest' && Math.abs(actor.x - concept.home.x) < 1) {
    // In the rest he walks home by himself, and the waiting frame comes only when he is less than
    // a pixel away.
    actor.frame = primary ? 'front-sign' : 'front-sleep';
  }
}

/** He kicks the other way on every tooth. */
function shownFrame({ actor, concept }: Scene): string {
  const { mode, bottom } = concept.state;
  // Above row 8 the teeth alternate. Below it the count is -1, whose remainder is -1 and not 1, so
  // he keeps the first frame.
  const isOdd = Math.floor((bottom - 8) / TOOTH) % 2 === 1;
  return mode === 'hang' && isOdd && actor.frame === 'dangle-0' ? 'dangle-1' : actor.frame;
}

/** The miner as he is drawn. */
export const shownMiner = (scene: Scene): ActorState => ({ ...scene.actor, frame: shownFrame(scene) });

/** Draws him if he flies; returns whether he does. */
export function drawThrownMiner(scene: Scene, phase: ScenePhase): boolean {
  const { actor, concept, ctx } = scene;
  const { flung } = concept.state;
  if (!flung || !actor.visible || !isThrown(scene, phase)) return false;
  drawSprite(ctx, actor.frame, actor.x, actor.y, 1, 15 * flung.age, true);
  return true;
}

/** Throws a miner who is carried out of the scene. */
export function flingMiner({ actor, concept }: Pick<Scene, 'actor' | 'concept'>): void {
  // Needs both: a miner let go, or one still held inside the scene, is not thrown.
  if (!actor.drag || !isOutsideScene(actor)) return;
  const { x, y } = actor;
  // He flies away from the middle, so from 193 to the right and from -1 to the left.
  concept.state.flung = { x, y, vx: x < 96 ? -95 : 95, vy: -60, age: 0 };
}
