/*
 * Draws a daisy around the origin, and the same daisy with a face for those that listen to the
 * hose. drawListener puts eyes and mouth over the finished flower, so both kinds close alike in
 * the dark.
 */
import type { SceneLight } from '../kit/heavens';
import { fill, lifted, line, puffy } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import type { Ctx } from './line';

export function drawDaisy(ctx: Ctx, light: SceneLight): void {
  // Daisies close for the night.
  const open = 1 - light.dark * 0.35;
  // Nine turns of 0.698 make a full circle. At a dark of 1 the petals shrink to 0.65 in length and
  // move inwards with it.
  for (let petal = 0; petal < 9; petal += 1)
    at(ctx, 0, 0, () => lifted(ctx, disc(0, -11 * open, 4.4, 8 * open), '#ffffff', 2, 0.2), petal * 0.698);
  puffy(ctx, disc(0, 0, 7.4), '#ffcf33', 4, 0.1);
}

/** With a face: nobody is as glad of a hose that can count. */
export function drawListener(ctx: Ctx, light: SceneLight, isGlad: boolean): void {
  // Gladness goes before sleep: even in deep night a glad daisy has smiling eyes, not closed ones.
  drawDaisy(ctx, light);
  if (light.dark > 0.8 && !isGlad) line(ctx, shape('M-4.4 -1Q-3 .4 -1.6 -1M1.6 -1Q3 .4 4.4 -1'), '#6b3a10', 1.1);
  else if (isGlad) line(ctx, shape('M-4.4 -1Q-3 -2.8 -1.6 -1M1.6 -1Q3 -2.8 4.4 -1'), '#6b3a10', 1.2);
  else fill(ctx, together(disc(-2.8, -1.4, 1.1, 1.4), disc(2.8, -1.4, 1.1, 1.4)), '#6b3a10');
  if (isGlad) fill(ctx, shape('M-3 1.400H3Q2.4 5 0 5Q-2.4 5 -3 1.400Z'), '#c0392b');
  else line(ctx, shape('M-2.4 2.200Q0 4.4 2.4 2.2'), '#6b3a10', 1.1);
}
