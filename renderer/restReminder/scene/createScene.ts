import { SCENE_HEIGHT, SCENE_WIDTH } from './RestScene';

/** Prepares a canvas for pixels and builds a scene on it. */
export function createScene<Scene>(
  canvas: HTMLCanvasElement,
  { primary, index }: { readonly primary: boolean; readonly index: number },
  factory: (ctx: CanvasRenderingContext2D, primary: boolean, index: number) => Scene,
): Scene {
  canvas.width = SCENE_WIDTH;
  canvas.height = SCENE_HEIGHT;
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('This canvas draws nothing.');
  ctx.imageSmoothingEnabled = false;
  return factory(ctx, primary, index);
}
