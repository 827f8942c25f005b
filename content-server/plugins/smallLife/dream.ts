import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot, fill, line, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { APART, type Light, litPart } from './life';

const LASTS = 5.6;

export interface Dream {
  readonly second: number;
  readonly prey: 'fish' | 'mouse';
}

/** She hunts best with her eyes shut. */
export function dreamAt(now: Moment): Dream | null {
  const dream = occasionOf(now, 144, LASTS, APART);
  return dream && { second: dream.share * LASTS, prey: dream.luck < 0.6 ? 'fish' : 'mouse' };
}

const PREY = {
  fish: shape('M-30 0C-18 -20 12 -20 22 -3L40 -15C36 -5 36 5 40 15L22 3C12 20 -18 20 -30 0Z'),
  mouse: shape(
    'M-30 6C-26 -10 -16 -12 -12 -12C-18 -24 -2 -28 -2 -14C14 -20 26 -8 26 8C44 10 44 -8 56 -6C46 2 44 16 24 14H-24C-30 14 -32 10 -30 6Z',
  ),
} as const;

/** How far she has left the Zs behind. */
export const dreaming = ({ second }: Dream): number => between(second, 0, 0.5) - between(second, LASTS - 0.5, LASTS);

/** When the paw strikes; the third time it almost has it. */
const STRIKES = [2.2, 2.85, 3.5] as const;

const struck = (second: number): number =>
  STRIKES.reduce((sum, strike) => sum + swell(second, strike - 0.16, strike + 0.3), 0);

/** What she dreams of rises from her head, and keeps out of her reach. */
export function drawPrey({ ctx }: Stage, { second, prey }: Dream, dark: number): void {
  const up = between(second, 0.3, 1.6);
  const gone = between(second, 3.9, 5);
  const dodge = struck(second);
  const shown = between(second, 0.3, 0.8) * (1 - between(second, 4.4, 5));
  const colour = dark > 0.5 ? '#b9aaf0' : '#8a76b8';
  const [x, y] = [196 + up * 62 + dodge * 16 + gone * 60, 222 - up * 84 - dodge * 30 - gone * 60];
  at(
    ctx,
    x,
    y + Math.sin(second * 5) * 4,
    () => {
      fill(ctx, PREY[prey], clear(colour, shown));
      dot(ctx, -17, prey === 'fish' ? -4 : -1, clear('#ffffff', shown), 3.6);
    },
    Math.sin(second * 9) * 0.14 - dodge * 0.3,
    0.6 + up * 0.7,
  );
}

/** From her shoulder, behind her head. */
export function drawPaw(stage: Stage, { second }: Dream, light: Light): void {
  const up = between(second, 1.5, 2) - between(second, 4.2, 5.2);
  if (up <= 0) return;
  const strike = struck(second);
  const paint = () =>
    litPart(stage, 'arm', light, 176, (ctx) => {
      rod(ctx, shape('M0 0C6 -44 -4 -84 0 -122'), '#f0a858', 42, { shine: 0.3 });
      fill(ctx, disc(0, -130, 27, 25), '#f9bd74');
      fill(
        ctx,
        together(disc(0, -124, 10, 8), disc(-14, -137, 4.6), disc(0, -143, 4.8), disc(14, -137, 4.6)),
        '#f08f8a',
      );
      line(ctx, shape('M-26 -104C-12 -98 12 -98 26 -104'), 'rgba(201,117,43,.5)', 4);
    });
  at(stage.ctx, 222, 330, paint, -1.5 + up * 1.35 + strike * 0.42, 1, 0.82 + strike * 0.16);
}
