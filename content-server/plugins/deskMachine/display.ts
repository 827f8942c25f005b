import { clear, lighter } from '../kit/colour';
import { fill, unit } from '../kit/materials';
import { segments } from '../kit/segments';
import { disc } from '../kit/shapes';
import type { Digits } from '../kit/time';
import type { Scene } from './scene';

interface Place {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly colour: string;
}

/** Where each numeral begins, and how wide it is, as shares of the whole width. */
const PLACES = [0, 0.25, 0.555, 0.805] as const;
const WIDE = 0.195;

/** Middle of one numeral. */
export const middleOf = ({ x, width }: Place, index: number): number => x + ((PLACES[index] ?? 0) + WIDE / 2) * width;

/** The lit bars that ovens and robots tell the time with. */
export function display({ stage }: Scene, digits: Digits, { x, y, width, height, colour }: Place): void {
  stage.still('time', digits.join(''), (ctx) => {
    const k = unit(ctx);
    for (const [index, place] of PLACES.entries()) {
      const bars = segments(digits[index] ?? 0, x + place * width, y, width * WIDE, height, height * 0.145);
      for (const [bar, isLit] of bars) {
        ctx.save();
        if (isLit) {
          ctx.shadowColor = colour;
          ctx.shadowBlur = height * 0.14 * k;
        }
        fill(ctx, bar, isLit ? lighter(colour, 0.25) : clear(colour, 0.07));
        ctx.restore();
      }
    }
    for (const share of [0.32, 0.68]) fill(ctx, disc(x + width / 2, y + height * share, height * 0.065), colour);
  });
}
