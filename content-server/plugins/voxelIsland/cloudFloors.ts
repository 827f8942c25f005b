import { wash } from '../kit/brush';
import { mix } from '../kit/colour';
import { lifted, puffy } from '../kit/materials';
import { disc, together } from '../kit/shapes';
import type { Ctx, IslandLight } from './ground';

/** What rises from the bank: the upper floor for the hours, and in front of it the one for the minutes. */
const UPPER = [
  [142, 82, 62],
  [196, 56, 44],
  [248, 74, 48],
  [300, 92, 46],
  [340, 128, 42],
  [230, 128, 70],
  [346, 186, 46],
  [330, 240, 60],
  [240, 200, 100],
  [150, 160, 62],
  [134, 214, 60],
] as const;

const LOWER = [
  [104, 258, 48],
  [160, 238, 40],
  [214, 256, 40],
  [262, 266, 42],
  [308, 292, 42],
  [322, 350, 46],
  [306, 400, 50],
  [200, 340, 100],
  [104, 320, 50],
  [106, 380, 54],
] as const;

/** Both are cloud in its own shade, so that what is white on them can be read. */
export function drawFloors(ctx: Ctx, { low }: IslandLight): void {
  for (const [floor, colour] of [
    [UPPER, '#4f86d8'],
    [LOWER, '#3f74cb'],
  ] as const) {
    lifted(ctx, together(...floor.map(([x, y, size]) => disc(x, y, size))), '#ffffff', 12, 0.25);
    const shade = mix(colour, '#d9688f', low * 0.35);
    const puff = mix('#fbfdff', '#ffd9c8', low * 0.6);
    for (const [x, y, size] of floor) puffy(ctx, disc(x, y, size), puff, 9, 0.2);
    // White at its edges, where the light gets in.
    wash(ctx, together(...floor.map(([x, y, size]) => disc(x + 3, y + 7, size - 13))), shade, 1, 5);
    const [x, y] = floor[0];
    wash(ctx, disc(x + 50, y + 40, 70, 40), '#ffffff', 0.16, 18);
  }
}
