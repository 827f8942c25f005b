import { createPlainScene } from '../plainScene';

export const createBlanket = (ctx: CanvasRenderingContext2D, primary: boolean, index: number) =>
  createPlainScene('blanket', '#1f2fa8', ctx, primary, index);
