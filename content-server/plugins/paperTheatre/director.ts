import { between, swell } from '../kit/act';
import { fill, line, paper } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { figure, type Show } from './play';

const LASTS = 6.2;
/** When he shouts, and when they have understood. */
const SHOUTS = [0.9, 1.8, 2.7] as const;
/** There is no higher than the awning. */
const BUMP = 3.15;

interface Rehearsal {
  readonly second: number;
  /** 0 at their places, 1 as high as it goes. */
  readonly high: number;
}

export function rehearsalAt({ now }: Show): Rehearsal | null {
  const second = sinceOf(now, 3161, LASTS, APART);
  if (second === 0) return null;
  const risen = SHOUTS.reduce((sum, shout) => sum + between(second, shout + 0.1, shout + 0.5) / 3, 0);
  return { second, high: risen - between(second, 3.7, LASTS) - swell(second, BUMP, BUMP + 0.5) * 0.12 };
}

/** How flat the big one is under the awning. */
export const bumpAt = (second: number): number => swell(second, BUMP - 0.08, BUMP + 0.5) * 0.12;

/** Higher, he says. His arm comes out of the wings with the megaphone. */
export function drawDirector(show: Show, { second }: Rehearsal): void {
  const { ctx } = show.stage;
  const out = between(second, 0.1, 0.6) - between(second, 3.3, 3.9);
  if (out <= 0) return;
  const shout = SHOUTS.reduce((sum, start) => sum + swell(second, start, start + 0.45), 0);
  at(
    ctx,
    14 + out * 96,
    268 - shout * 5,
    () => {
      figure(show, 'megaphone', 76, (still) => {
        paper(still, polygon([-70, -2], [-16, -8], [-16, 14], [-70, 26]), '#3b5196', 4);
        paper(still, polygon([-20, -9], [22, -28], [22, 26], [-20, 7]), '#f7b733', 5);
        paper(still, box(18, -31, 8, 60, 4), '#c93a33', 3);
        paper(still, disc(-12, 4, 13, 11), '#f3c79c', 3);
      });
      if (shout > 0)
        line(
          ctx,
          shape('M38 -18L54 -26M40 -2H60M38 14L54 22'),
          `rgba(226,80,63,${Math.min(1, shout * 1.4).toFixed(2)})`,
          6,
        );
    },
    -0.42 + shout * 0.06,
    1.05,
  );
}

/** One of the sandwiches has had enough. */
export function drawSandwich({ stage }: Show, { second }: Rehearsal): void {
  const age = second - BUMP;
  if (age < 0 || age > 0.9) return;
  const { ctx } = stage;
  at(
    ctx,
    262 + age * 30,
    266 - 60 * age + 230 * age * age,
    () => {
      fill(ctx, polygon([-13, 5], [13, 5], [0, -12]), '#f0c27a');
      line(ctx, shape('M-14 7H14'), '#6fb24a', 4);
      fill(ctx, polygon([-13, 14], [13, 14], [13, 9], [-13, 9]), '#f7d9a0');
    },
    age * 6,
    1.5,
  );
}
