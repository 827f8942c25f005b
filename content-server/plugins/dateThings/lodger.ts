import { between, swell } from '../kit/act';
import { fill, puffy, rod } from '../kit/materials';
import type { Occasion } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import { prop, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** The spoon that the drawer misses, heaped. */
function spoon(ctx: Ctx): void {
  rod(ctx, shape('M0 0L88 8'), '#c9d2de', 7, { shine: 0.8 });
  puffy(ctx, disc(-20, -1, 25, 13, 0.08), '#c9d2de', 6, 0.35);
  puffy(ctx, shape('M-40 -4C-36 -22 -8 -26 0 -5C-8 4 -32 4 -40 -4Z'), '#d42745', 7, 0.2);
  fill(ctx, disc(-24, -13, 6, 2.6, -0.3), 'rgba(255,255,255,.75)');
}

/** Somebody has moved in. He looks whether the air is clear, takes his spoon out, and sees you. */
export function lodger(view: View, { share }: Occasion, lift: number): void {
  const { ctx } = view.stage;
  at(ctx, 0, 112, () => fill(ctx, MOUTH, '#3b0a1b'), 0, 1, lift);
  if (lift < 0.5) return;
  const out = between(share, 0.42, 0.54) * (1 - between(share, 0.76, 0.82));
  at(ctx, 164 - out * 104, 122 - out * 4, () => prop(view, 'spoon', 92, spoon), 0.16 - out * 0.12);
  const aside = between(share, 0.2, 0.24) - 2 * between(share, 0.34, 0.38) + between(share, 0.62, 0.66);
  const open = between(share, 0.14, 0.18) * (1 - swell(share, 0.28, 0.33)) * (1 - swell(share, 0.68, 0.73));
  for (const x of [154, 186]) {
    fill(ctx, disc(x, 146, 14, 14 * open), '#ffffff');
    fill(ctx, disc(x + aside * 6, 147, 6.4, 7 * open), '#2b1a24');
  }
}

/** The air above the jam, from its upper edge. */
const MOUTH = shape('M80 28C80 12 96 0 130 0H350C384 0 400 12 400 28C384 68 96 68 80 28Z');

/** It rattles, opens a crack, and falls shut with a bounce. */
export const liftAt = (share: number): number =>
  swell(share, 0, 0.04) * 0.12 +
  swell(share, 0.05, 0.09) * 0.16 +
  between(share, 0.11, 0.2) * (1 - between(share, 0.8, 0.84)) +
  swell(share, 0.85, 0.91) * 0.2;
