import { createPlainScene } from '../plainScene';

export const createWall = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) =>
  createPlainScene('wall', '#2a2422', ctx, primary, index);
