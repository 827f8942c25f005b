import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot, fill, line } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { shape } from '../kit/shapes';
import type { Ctx, Show } from './play';

/** Which footlight gets it, and when. */
const [LAMP, HIT, ON_AGAIN] = [[347, 438] as const, 1.8, 4.9] as const;

/** Seconds since she insisted again, or 0. */
export const insistenceAt = ({ now }: Show): number => sinceOf(now, 2106, 6.2, APART);

/** She rises to it, and sinks when she sees what she has done. */
export const riseAt = (second: number): number =>
  swell(second, 0.2, 2.2) * 22 - (between(second, 2.3, 2.8) - between(second, 4.6, 5.6)) * 62;

/** Card can do a lot, but it can't do this: over the sea, over the edge of the stage and into the footlights. */
export function drawWater(ctx: Ctx, second: number, blowhole: readonly [x: number, y: number]): void {
  const [x, y] = blowhole;
  const [wide, tall] = [LAMP[0] - x, LAMP[1] - y];
  for (let drop = 0; drop < 52; drop += 1) {
    const start = 0.8 + drop * 0.024;
    const way = (second - start) / 0.95;
    if (way <= 0 || way >= 1) continue;
    const aside = ((drop * 7) % 5) - 2;
    const left = x + wide * way + aside * way * 4;
    const top = y + tall * way ** 2 - 4 * way * (1 - way) * (46 + aside * 5);
    const size = 8.5 - way - (drop % 3);
    dot(ctx, left, top, 'rgba(70,170,235,.9)', size, size * 1.25);
    dot(ctx, left - size * 0.3, top - size * 0.4, 'rgba(255,255,255,.95)', size * 0.34);
  }
  const isOut = second > HIT && second < ON_AGAIN;
  const stutters = second > ON_AGAIN && second < ON_AGAIN + 0.5 && Math.floor(second * 16) % 2 === 0;
  if (isOut || stutters) {
    dot(ctx, ...LAMP, '#4a4658', 7.5);
    fill(ctx, shape('M335 437A12 12 0 0 1 359 437Z'), 'rgba(40,32,60,.55)');
  }
  const fizz = swell(second, HIT, HIT + 0.5);
  if (fizz > 0 && Math.floor(second * 18) % 2 === 0)
    line(
      ctx,
      shape('M347 424L343 410L351 404M359 430L373 422L375 412M335 430L321 424L317 412'),
      clear('#fff08a', fizz),
      4,
    );
  for (const late of [0, 0.45, 0.9]) {
    const age = (second - HIT - 0.25 - late) / 1.7;
    if (age <= 0 || age >= 1) continue;
    dot(
      ctx,
      LAMP[0] + Math.sin(age * 5 + late * 4) * 8,
      LAMP[1] - 14 - age * 70,
      clear('#dfe4ee', 0.85 * (1 - age)),
      6 + age * 12,
    );
  }
}
