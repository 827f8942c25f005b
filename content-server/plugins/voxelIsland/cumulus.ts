import { wash } from '../kit/brush';
import { mix } from '../kit/colour';
import { lifted, puffy } from '../kit/materials';
import { disc, together } from '../kit/shapes';
import type { Ctx, IslandLight } from './ground';

/** From the back to the front. */
const HEAPS = [
  [160, 186, 92],
  [240, 190, 100],
  [320, 186, 92],
  [200, 92, 58],
  [290, 98, 56],
  [98, 136, 72],
  [382, 138, 72],
  [62, 196, 52],
  [418, 198, 52],
  [86, 236, 58],
  [394, 236, 58],
  [150, 258, 44],
  [212, 264, 44],
  [274, 264, 44],
  [334, 258, 44],
] as const;

/** What is dark in a cloud is the rain in it. */
export const RAIN = '#1f2a80';

/** White alone would be lost on a white desktop. */
const EDGING = '#bcd4fb';

const heaps = (less: number): Path2D => together(...HEAPS.map(([x, y, size]) => disc(x, y, size - less)));

/** One large heap of white. */
export function drawCloud(ctx: Ctx): void {
  lifted(ctx, heaps(0), EDGING, 12, 0.25);
  for (const [x, y, size] of HEAPS) puffy(ctx, disc(x, y, size), EDGING, 12, 0.12);
}

/** It is calm and bright where the numerals are, at every hour: in the evening somebody turns the light on inside. */
export function lightCloud(ctx: Ctx, { low, dark }: IslandLight): void {
  wash(ctx, heaps(13), mix(mix('#ffffff', '#fff0e2', low), '#ffedbd', dark), 0.97, 7);
}
