/*
 * Moves the miner by one time step and draws him with his signs. `update` picks one behaviour by
 * priority: being dragged, then peek and goodbye, then the way back, then ordinary standing and
 * walking. After a drag, `recovery` goes from `fall` to `walk` and, if his old place lies at
 * another height, to `climb`; null means he is back. All of it is kept in the scene's `actor`,
 * which `render` only reads.
 */
import { drawFace } from '../art/drawFace';
import { drawSign } from '../art/drawSign';
import { drawSprite } from '../art/drawSprite';
import { pixelClock, pixelText } from '../art/pixelText';
import { isInPlace } from './isInPlace';
import type { ActorState, MinerScene, ScenePhase, SceneView } from './RestScene';

const GRAVITY = 220;
/** Walking and climbing, in pixels a second. */
const PACE = 70;
/** How close he has to be to stand where he wants to. */
const NEAR = 0.5;

/** He leans in until both of his eyes are in the scene. */
const LEAN = 3;

/**
 * Switches `rate` times per unit of age: at rate 9, age 0.1 gives 0 and age 0.12 gives 1.
 */
const alternate = (age: number, rate: number): 0 | 1 => (Math.floor(age * rate) % 2 ? 1 : 0);

/** Moves `from` towards `to` by at most `step`. */
const approach = (from: number, to: number, step: number): number => from + Math.max(-step, Math.min(step, to - from));

/**
 * A NaN would make both comparisons in `floor` false and leave him hanging in the air, so it is
 * reported here.
 */
const supportOf = ({ concept, actor }: MinerScene): number => {
  const support = concept.support(actor.x, actor.y);
  if (!Number.isFinite(support)) throw new Error('support(x, feetY) must return a finite y.');
  return support;
};

function walk(scene: MinerScene, dt: number, phase: ScenePhase): void {
  const { actor, concept, primary } = scene;
  const target = actor.recovery ? actor.saved.x : concept.home.x;
  const distance = target - actor.x;
  // At distance 0 he keeps the direction he last faced.
  if (distance !== 0) actor.dir = distance > 0 ? 1 : -1;
  actor.x = approach(actor.x, target, PACE * dt);
  // The column has changed, so the support is asked again. With zero seconds this adds no fall; it
  // only lifts him onto higher ground.
  RestActor.floor(scene, 0);

  if (actor.vy !== 0) actor.frame = 'climb';
  else if (Math.abs(distance) > NEAR) actor.frame = alternate(actor.age, 9) ? 'walk-a' : 'walk-b';
  else if (phase === 'rest') actor.frame = primary ? 'front-sign' : 'front-sleep';
  else actor.frame = concept.workFrame ?? 'front-sign';

  // He has to stand as well as be near; over an edge he first finishes falling.
  if (actor.recovery === 'walk' && Math.abs(distance) <= NEAR && actor.vy === 0) {
    actor.recovery = Math.abs(actor.saved.y - actor.y) > NEAR ? 'climb' : null;
  }
}

/** How the miner moves and looks in every scene. */
export const RestActor = {
  create: (): ActorState => ({
    x: 0,
    y: 120,
    vy: 0,
    dir: -1,
    age: 0,
    visible: false,
    frame: 'walk-a',
    drag: false,
    recovery: null,
    spin: 0,
    saved: { x: 0, y: 119 },
  }),

  /** Lets him fall, and lifts his feet onto a support that has risen. */
  floor(scene: MinerScene, dt: number): void {
    const { actor } = scene;
    // Read before he moves: a step that carries his feet past a ledge still ends on it, where a
    // later question might return the floor below.
    const support = supportOf(scene);
    if (actor.y < support) {
      // The half `GRAVITY * dt * dt` makes the fall independent of the step size: from rest, 0.5
      // seconds give 27.5 rows in one step or in two.
      actor.y += actor.vy * dt + (GRAVITY * dt * dt) / 2;
      actor.vy += GRAVITY * dt;
    }
    if (actor.y >= support) {
      actor.y = support;
      actor.vy = 0;
    }
  },

  update(scene: MinerScene, dt: number, phase: ScenePhase, age: number): void {
    const { actor, w } = scene;
    actor.age += dt;
    if (actor.drag) {
      actor.frame = `dangle-${alternate(actor.age, 8)}`;
    } else if (!actor.visible) {
      return;
    } else if (phase === 'peek') {
      // Closes a share of the remaining way that depends only on the time passed. From 202 towards
      // 191, 0.1 seconds leave about 4 of the 11 pixels at any frame rate.
      actor.x += (w - 1 - actor.x) * (1 - Math.exp(-10 * dt));
      actor.frame = 'front-sign';
    } else if (phase === 'bye') {
      actor.frame = `wave-${alternate(actor.age, 6)}`;
      // He waves on the spot for 1.15 seconds, then slides out to the right while still waving.
      if (age > 1.15) actor.x += 105 * dt;
    } else if (actor.recovery === 'climb') {
      // `floor` is left out here, since it would pull him back down while he climbs.
      actor.y = approach(actor.y, actor.saved.y, PACE * dt);
      actor.frame = 'climb';
      if (Math.abs(actor.saved.y - actor.y) <= NEAR) {
        actor.y = actor.saved.y;
        actor.recovery = null;
      }
    } else {
      RestActor.floor(scene, dt);
      if (actor.recovery === 'fall') {
        actor.frame = 'climb';
        // Falling makes `vy` positive and landing sets it to 0, so 0 means his feet are down.
        if (actor.vy === 0) actor.recovery = 'walk';
      } else {
        walk(scene, dt, phase);
      }
    }
  },

  render({ actor, ctx, primary }: MinerScene, { phase, timer }: SceneView, hidePick = phase === 'peek'): void {
    if (!actor.visible) return;
    const { y, age, frame, dir } = actor;
    const isPeeking = phase === 'peek';
    const risen = (5 * age) % 14;
    const x = isPeeking ? actor.x - LEAN : actor.x;
    if (isPeeking) {
      // Rounded up and at least 1: 2.3 seconds show 3, and 0 still shows 1.
      drawSign(ctx, x - 13, y - 26, String(Math.max(1, Math.ceil(timer))));
    } else if (phase === 'rest' && isInPlace(actor)) {
      if (primary) drawSign(ctx, x, y - 48, pixelClock(timer), 32);
      else pixelText(ctx, 'Z', x + 10, y - 21 - risen);
    }
    // Only frames seen from the side are mirrored by `dir`; the others are drawn one way round.
    const isSideways = /^(UP|DOWN|walk|climb)/.test(frame);
    drawSprite(ctx, frame, x, y, isSideways ? dir : 1, 0, hidePick);
    drawFace(ctx, frame, x, y, age, risen);
  },
};
