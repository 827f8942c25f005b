/*
 * Draws the toy box and the studs of a brick, and holds the place of the box's mouth, which other
 * code uses as a start and a goal. The box is painted from the back to the front: dark mouth,
 * blocks, then walls.
 */
import { darker, lighter } from '../kit/colour';
import { fill, puffy } from '../kit/materials';
import { box, disc, polygon } from '../kit/shapes';
import type { Ctx } from './ground';

/** The mouth of the toy box, where spare blocks live. */
export const TOY_BOX = [420, 352] as const;

export function stud(ctx: Ctx, x: number, y: number, colour: string): void {
  fill(ctx, disc(x, y, 8, 4.6), darker(colour, 0.25));
  fill(ctx, disc(x, y - 3.4, 8, 4.6), lighter(colour, 0.3));
}

export function toyBox(ctx: Ctx): void {
  const [x, y] = TOY_BOX;
  fill(ctx, polygon([x - 44, y], [x + 4, y - 16], [x + 44, y - 2], [x - 4, y + 16]), '#5a3550');
  for (const [a, b, colour] of [
    [-18, -8, '#ffc928'],
    [6, -12, '#4cb86a'],
    [16, 0, '#3f93e0'],
    [-6, 2, '#ff7a5c'],
  ] as const)
    puffy(ctx, box(x + a - 11, y + b - 7, 22, 18, 3), colour, 4, 0.2);
  // The walls come after the blocks to hide what hangs below the rim.
  fill(ctx, polygon([x - 44, y], [x - 4, y + 16], [x - 4, y + 62], [x - 44, y + 44]), '#ffe2b8');
  fill(ctx, polygon([x - 4, y + 16], [x + 44, y - 2], [x + 44, y + 42], [x - 4, y + 62]), '#d9a877');
  fill(ctx, disc(x - 24, y + 30, 9, 11), '#f26d8f');
}
