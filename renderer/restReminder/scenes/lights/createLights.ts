/*
 * Moves and draws the miner for the lights scene, and binds both functions to the concept through
 * instantiate. While the night falls he follows the pose that the concept's cover has stored, and
 * during a fast uncover he slides or flies from the values saved at its start. In the other
 * phases, or while he is dragged or recovering in the cover, RestActor moves him and updateLights
 * corrects the result. The concept has to be updated before the actor, or he would lag a frame
 * behind.
 */
import { drawSprite } from '../../art/drawSprite';
import { instantiate } from '../../scene/instantiate';
import { isOutsideScene } from '../../scene/isOutsideScene';
import { RestActor } from '../../scene/RestActor';
import type { ActorState, RestScene, ScenePhase, SceneView } from '../../scene/RestScene';
import { LightsLamps } from './LightsLamps';
import { LightsRoute } from './LightsRoute';
import { type LightsState, lights } from './lights';

type LightsScene = RestScene<LightsState>;

const wave = ({ age }: ActorState): string => `wave-${Math.floor(6 * age) % 2}`;

/** On his way he follows the route and nothing else. */
function followRoute({ actor, concept }: LightsScene, dt: number): void {
  const { pose } = concept.state;
  if (!pose) return;
  // Compared before the new place is assigned below; afterwards x would always be equal and he
  // would glide along without steps.
  const isWalking = pose.frame === 'walk-a' && pose.x !== actor.x;
  actor.age += dt;
  Object.assign(actor, { x: pose.x, y: pose.y, vy: 0, dir: pose.dir });
  if (isWalking) actor.frame = Math.floor(9 * actor.age) % 2 ? 'walk-a' : 'walk-b';
  // Otherwise the snuffer does the work.
  else actor.frame = pose.frame === 'climb' ? 'climb' : 'front-sign';
}

/** He slides down with the fading night, or flies off. */
function leaveQuickly({ actor, concept }: LightsScene, dt: number): void {
  const { elapsed, state } = concept;
  const { fling, quick, quickFrom } = state;
  actor.age += dt;
  if (fling) {
    const { x, y, dir } = fling;
    // Computed from the start point, not step by step, so the path doesn't depend on the frame
    // rate. After 0.5 seconds he is 50 pixels out and 5 higher.
    actor.x = x + 100 * dir * elapsed;
    actor.y = y - 65 * elapsed + 110 * elapsed ** 2;
    actor.frame = 'dangle-0';
    actor.spin = 18 * dir * elapsed;
  } else {
    // Reaches the lower edge at quick 0.86, just when LightsMask has taken away the last of the
    // night. The concept's support returns the same value.
    state.quickSupport = LightsRoute.mix(quickFrom, 119, quick / 0.86);
    actor.y = state.quickSupport;
    actor.frame = wave(actor);
  }
}

export function updateLights(scene: LightsScene, dt: number, phase: ScenePhase, age: number): void {
  const { actor, concept, primary } = scene;
  const isFree = !actor.drag && !actor.recovery;
  if (phase === 'fastUncover') {
    leaveQuickly(scene, dt);
    return;
  }
  if (phase === 'cover' && isFree) {
    followRoute(scene, dt);
    return;
  }
  const isRiding = phase === 'uncover' && isFree;
  // The ground sinks under him; he mustn't seem to fall.
  if (isRiding) Object.assign(actor, { y: concept.support(actor.x, actor.y), vy: 0 });
  RestActor.update(scene, dt, phase, age);
  if (phase === 'peek') actor.y = 66;
  else if (isRiding && actor.frame === 'wave-0') actor.frame = wave(actor);
  else if (phase === 'rest' && isFree && actor.vy === 0) actor.frame = primary ? 'front-sign' : 'front-sleep';
  else if (phase === 'bye' && concept.state.fling) actor.visible = false;
}

export function renderLights(scene: LightsScene, view: SceneView): void {
  const { actor, concept, ctx, h } = scene;
  const { fling, quick } = concept.state;
  const { phase } = view;
  if (!actor.visible) return;
  if (phase === 'peek') LightsLamps.rect(ctx, '#71543d', 178, 66, 14, 2);
  // In the air nothing carries him, so the pillar under his feet is left out.
  const isInTheAir = fling !== null || actor.drag || actor.recovery === 'fall' || isOutsideScene(actor);
  if ((phase === 'uncover' || (phase === 'fastUncover' && quick < 0.86)) && !isInTheAir) {
    LightsLamps.rect(ctx, '#141414', actor.x - 8, actor.y, 17, h - actor.y);
    LightsLamps.rect(ctx, '#71543d', actor.x - 8, actor.y, 17, 1);
  }
  if (phase === 'fastUncover' && fling) {
    drawSprite(ctx, actor.frame, actor.x, actor.y, 1, actor.spin, true);
  } else {
    RestActor.render(scene, view, true);
    LightsLamps.tool(ctx, concept);
  }
}

export const createLights = (ctx: CanvasRenderingContext2D, primary: boolean, index: number): LightsScene =>
  instantiate(lights, ctx, primary, index, updateLights, renderLights);
