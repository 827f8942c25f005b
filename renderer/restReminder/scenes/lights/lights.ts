/*
 * Holds the state of the lights scene and the concept that drives it. The phase methods turn
 * progress into cover, dawn or quick and advance the time; LightsRoute, LightsMask and LightsNight
 * read these values and keep none of their own. reset has to run first, because it creates the
 * state and its canvases. render then layers the picture according to the phase.
 */
import { isOutsideScene } from '../../scene/isOutsideScene';
import { type ConceptCopy, SCENE_HEIGHT, SCENE_WIDTH, type SceneConcept } from '../../scene/RestScene';
import { LightsLamps } from './LightsLamps';
import { LightsMask } from './LightsMask';
import { LightsNight } from './LightsNight';
import { FIRESIDE, LightsRoute, type RoutePose } from './LightsRoute';
import { paintGlow, paintLand } from './nightLand';

export interface LightsState {
  /** Progress of the cover, the uncover and the fast uncover. */
  cover: number;
  dawn: number;
  quick: number;
  /** Seconds of the scene; everything that twinkles follows them. */
  time: number;
  /**
   * Null until the first cover step; support then falls back to the shelves and the ground.
   */
  pose: RoutePose | null;
  readonly sky: OffscreenCanvas;
  readonly skyContext: OffscreenCanvasRenderingContext2D;
  /** What never changes in the night, drawn once. */
  readonly land: OffscreenCanvas;
  readonly glow: OffscreenCanvas;
  /** Where the miner was thrown out of the scene. */
  fling: { readonly x: number; readonly y: number; readonly dir: -1 | 1 } | null;
  /**
   * Height of his feet when the fast uncover began; the slide down starts here.
   */
  quickFrom: number;
  quickSupport?: number;
}

export type LightsConcept = ConceptCopy<LightsState>;

/** The night is read back with every frame: all its layers stay in ordinary memory. */
function createLayer(): readonly [OffscreenCanvas, OffscreenCanvasRenderingContext2D] {
  const canvas = new OffscreenCanvas(SCENE_WIDTH, SCENE_HEIGHT);
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('This canvas draws nothing.');
  return [canvas, context];
}

export const lights: SceneConcept<LightsState> = {
  id: 'lights',
  reset() {
    const [sky, skyContext] = createLayer();
    const [land, landContext] = createLayer();
    const [glow, glowContext] = createLayer();
    paintLand(landContext);
    paintGlow(glowContext);
    // Time starts at 0 again, so twinkling and flames repeat exactly in the next break.
    const still = { cover: 0, dawn: 0, quick: 0, time: 0, pose: null, fling: null, quickFrom: 119 };
    this.state = { ...still, sky, skyContext, land, glow };
  },
  cover(dt, progress) {
    const pose = LightsRoute.pose(progress);
    Object.assign(this.state, { cover: progress, pose, time: this.state.time + dt });
    this.home.x = pose.x;
  },
  rest(dt) {
    this.state.time += dt;
    this.home.x = FIRESIDE;
  },
  uncover(dt, progress) {
    this.state.time += dt;
    this.state.dawn = progress;
    this.home.x = FIRESIDE;
    // He stretches first.
    this.workFrame = progress < 0.2 ? 'dangle-0' : 'wave-0';
  },
  fastUncover(dt, progress) {
    const { actor, state } = this;
    state.time += dt;
    state.quick = progress;
    // The start values are taken at progress 0 alone. Taken again later, they would follow the
    // moving miner, and the slide would start anew with each frame.
    if (progress > 0) return;
    state.quickSupport = actor.y;
    state.quickFrom = actor.y;
    // He flies towards the nearer side, judged by the middle of the scene.
    if (isOutsideScene(actor)) state.fling = { x: actor.x, y: actor.y, dir: actor.x < this.w / 2 ? -1 : 1 };
  },
  support(x, feetY) {
    return LightsRoute.support(this, x, feetY);
  },
  render(ctx) {
    const { phase, state } = this;
    if (phase === 'idle' || phase === 'peek' || phase === 'bye' || state.quick >= 1 || state.dawn >= 1) return;
    // Drawn before the mask, so that the night covers the structure as it spreads; the foothold
    // and the lamps come after it and stay visible in the dark.
    if (phase === 'cover') LightsLamps.structure(ctx, this);
    LightsMask.render(ctx, this);
    if (phase === 'uncover') LightsNight.sun(ctx, this);
    if (phase === 'cover') LightsLamps.foothold(ctx, this);
    LightsLamps.render(ctx, this);
    // A brief flash at about 13 percent opacity, left out if no cover had begun.
    if (phase === 'fastUncover' && state.quick < 0.08 && state.cover > 0) {
      LightsLamps.rect(ctx, '#ffcf3a20', 0, 0, this.w, this.h);
    }
  },
};
