import { SCENE_HEIGHT, SCENE_WIDTH } from './RestScene';

/** Whether the miner with his feet at (`x`, `y`) has left the scene. */
export const isOutsideScene = ({ x, y }: { readonly x: number; readonly y: number }): boolean =>
  x < 0 || x > SCENE_WIDTH || y - 7 < 0 || y - 7 > SCENE_HEIGHT;
