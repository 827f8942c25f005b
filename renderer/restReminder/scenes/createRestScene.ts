/*
 * Picks a scene's factory by its key and builds the scene at once with the given context, display
 * role and index.
 */
import { isSceneKey, type SceneKey } from '../../../shared/restReminder/restScenes';
import type { RestScene } from '../scene/RestScene';
import { createBlanket } from './blanket/createBlanket';
import { createLights } from './lights/createLights';
import { createShutter } from './shutter/createShutter';
import { createWall } from './wall/createWall';

type SceneFactory = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) => RestScene;

/**
 * The record type asks for a factory for every `SceneKey`, so a new key without one fails the type
 * check.
 */
const FACTORIES: Readonly<Record<SceneKey, SceneFactory>> = {
  wall: createWall,
  shutter: createShutter,
  lights: createLights,
  blanket: createBlanket,
};

/** One of the application's own scenes; any other key builds the wall. */
export const createRestScene = (
  key: string,
  ctx: CanvasRenderingContext2D,
  primary: boolean,
  index: number,
): RestScene => FACTORIES[isSceneKey(key) ? key : 'wall'](ctx, primary, index);
