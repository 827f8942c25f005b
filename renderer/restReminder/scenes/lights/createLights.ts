import { createPlainScene } from '../plainScene';

export const createLights = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) =>
  createPlainScene('lights', '#0c0c1a', ctx, primary, index);
