/*
 * Joins the shutter concept to its miner. Each update lets the shutter place him around his
 * ordinary `RestActor` update. Each render draws him flying or in his usual way, and then the
 * padlock in front of him.
 */
import { instantiate } from '../../scene/instantiate';
import { RestActor } from '../../scene/RestActor';
import type { RestScene, ScenePhase, SceneView } from '../../scene/RestScene';
import { ShutterPaint } from './ShutterPaint';
import { type ShutterState, shutter } from './shutter';
import { drawThrownMiner, flingMiner, moveShutterMiner, shownMiner } from './shutterMiner';

type Scene = RestScene<ShutterState>;

export const updateShutter = (scene: Scene, dt: number, phase: ScenePhase, age: number): void =>
  moveShutterMiner(scene, dt, phase, () => RestActor.update(scene, dt, phase, age));

export function renderShutter(scene: Scene, view: SceneView): void {
  // The actor goes in as a copy, so the kicking frame is seen but never written back to him.
  if (!drawThrownMiner(scene, view.phase)) RestActor.render({ ...scene, actor: shownMiner(scene) }, view, true);
  ShutterPaint.foreground(scene.ctx, scene.concept);
}

export const createShutter = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) =>
  instantiate(shutter, ctx, primary, index, updateShutter, renderShutter, flingMiner);
