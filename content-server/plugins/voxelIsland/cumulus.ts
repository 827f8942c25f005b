import { wash } from '../kit/brush';
import { mix } from '../kit/colour';
import { lifted, puffy } from '../kit/materials';
import { box, disc, together } from '../kit/shapes';
import type { Ctx, IslandLight } from './ground';

/** From the back to the front. */
const HEAPS = [
  [160, 196, 90],
  [240, 200, 100],
  [320, 196, 90],
  [206, 92, 62],
  [288, 100, 60],
  [116, 140, 68],
  [366, 142, 68],
  [66, 212, 50],
  [416, 214, 48],
  [92, 264, 46],
  [388, 264, 46],
  [150, 280, 42],
  [212, 286, 42],
  [274, 286, 42],
  [334, 280, 42],
] as const;

export const rainColour = ({ dark, low }: IslandLight): string =>
  mix(mix('#3c4cab', '#4a2470', low * 0.8), '#1d1c62', dark);

function within(ctx: Ctx, paint: () => void): void {
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  paint();
  ctx.restore();
}

/** One large heap of white, calm in the middle, where the numerals are. */
export function drawCloud(ctx: Ctx, { low, dark }: IslandLight): void {
  const white = mix(mix('#ffffff', '#ffe3d6', low * 0.7), '#e2e6ff', dark);
  lifted(ctx, together(...HEAPS.map(([x, y, size]) => disc(x, y, size))), white, 12, 0.25);
  for (const [x, y, size] of HEAPS) puffy(ctx, disc(x, y, size), white, 12, 0.12);
  within(ctx, () => wash(ctx, box(50, 122, 380, 168, 40), white, 1, 9));
}

/** In the evening somebody turns the light on inside. */
export function lightCloud(ctx: Ctx, dark: number): void {
  within(ctx, () => wash(ctx, disc(240, 204, 216, 112), '#ffeab8', 0.94 * dark, 13));
}
