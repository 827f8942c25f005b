import { createPlainScene } from '../plainScene';

export const createShutter = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) =>
  createPlainScene('shutter', '#252424', ctx, primary, index);
