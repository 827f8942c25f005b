/*
 * Stages the cat's dream: a fish or a mouse rises from her head and a paw strikes at it three
 * times. dreamAt decides whether there is a dream and how far it has got, and the other functions
 * work from its second. Paw and prey are drawn separately but share struck, so the prey dodges at
 * the very moment of the strike.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot, fill, puffy } from '../kit/materials';
import { APART, occasionOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type Light, litPart } from './life';

const LASTS = 5.6;

interface Dream {
  readonly second: number;
  readonly prey: 'fish' | 'mouse';
}

/** She hunts best with her eyes shut. */
export function dreamAt(now: Moment): Dream | null {
  // Without an occasion the null is passed on, and the callers skip paw and prey.
  const dream = occasionOf(now, 144, LASTS, APART);
  return dream && { second: dream.since, prey: dream.luck < 0.6 ? 'fish' : 'mouse' };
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

/**
 * The strikes last from 2.04 to 2.5, 2.69 to 3.15 and 3.34 to 3.8. They don't overlap, so the sum
 * never stacks two of them. Keep that gap when changing STRIKES.
 */
const struck = (second: number): number =>
  STRIKES.reduce((sum, strike) => sum + swell(second, strike - 0.16, strike + 0.3), 0);

/** What she dreams of rises from her head, and keeps out of her reach. */
export function drawPrey({ ctx }: Stage, { second, prey }: Dream, dark: number): void {
  const up = between(second, 0.3, 1.6);
  const gone = between(second, 3.9, 5);
  const dodge = struck(second);
  // The prey has faded by second 5, before the dream ends at 5.6, so it doesn't vanish abruptly.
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

const ARM = shape(
  'M-27 24C-31 -30 -14 -64 -21 -100C-38 -112 -38 -152 -4 -154C30 -154 34 -114 18 -100C18 -64 27 -30 29 24Z',
);
const PADS = together(disc(-3, -122, 10.5, 8), disc(-19, -134, 4.6), disc(-4, -142, 4.8), disc(12, -134, 4.6));

/** It comes up from behind her head, and reaches beyond her back. */
export function drawPaw(stage: Stage, { second }: Dream, light: Light): void {
  // The paw is fully up at second 2, just before the first strike, and starts to sink at 4.2,
  // after the last.
  const up = between(second, 1.5, 2) - between(second, 4.2, 5.2);
  if (up <= 0) return;
  const strike = struck(second);
  const paint = () =>
    litPart(stage, 'arm', light, 176, (ctx) => {
      puffy(ctx, ARM, '#f5b469', 15, 0.25);
      fill(ctx, PADS, '#f08f8a');
    });
  at(stage.ctx, 194, 352 - up * 52, paint, up * -0.06 + strike * 0.3, 1, 0.5 + up * 0.46 + strike * 0.08);
}
