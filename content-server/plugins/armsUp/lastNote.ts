/*
 * Draws a face that fills its cheeks, reddens, trembles with strain, then lets go and pants.
 * `holdNote` turns the seconds since the start into a few shares, such as fullness, redness and
 * strain, and each part of the face is drawn from these. Nothing is remembered between calls, so
 * the same second gives the same picture. The order of drawing matters: the red lies under the
 * cheeks, the muzzle covers their inner edges, and the mouth comes on top.
 */
import { between, swell } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { CENTRE, type Ctx } from './performer';

/** He holds the last note for the orchestra, as long as his breath lasts. */
const HOLD = 6.4;
/** Seconds from its start: he has drawn breath, it gets hard, and he lets go. */
const [FULL, HARD, OUT] = [0.8, 2.2, 3.7];

export const holdAt = (now: Moment): number => sinceOf(now, 139, HOLD);

/** The muzzle lies between two cheeks as full as they get. */
function cheeks(stage: Stage, full: number, red: number, fur: string): void {
  // Redness is rounded to quarters, so there are five shades at most, and the part's name tells
  // them apart: 0.6 becomes 0.5.
  const step = Math.round(red * 4) / 4;
  for (const side of [-1, 1]) {
    const paint = () =>
      stage.part('cheek', String(step), 46, (still) =>
        puffy(still, disc(0, 0, 38, 35), mix(fur, '#e0453a', step * 0.75), 12, 0.2),
      );
    // Fuller cheeks are larger and also lie further out, from 50 to 64 beside the centre.
    at(stage.ctx, CENTRE + side * (50 + full * 14), 236, paint, 0, full, full);
  }
}

export function holdNote(stage: Stage, since: number, fur: string): void {
  const { ctx } = stage;
  const full = between(since, 0.2, FULL) - between(since, OUT, OUT + 0.2);
  const red = between(since, HARD - 0.8, OUT - 0.3) - between(since, OUT, OUT + 1.2);
  // The factor ends the strain at once when he lets go; the ramp alone would not come down again.
  const strain = between(since, HARD, OUT) * (since < OUT ? 1 : 0);
  // It rises to his brow.
  if (red > 0) fill(ctx, disc(CENTRE, 190, 94, 90), clear('#e8322a', red * 0.42));
  // The tremble is at most 4 percent of the fullness, and grows with the strain.
  if (full > 0) cheeks(stage, full * (1 + Math.sin(since * 40) * 0.04 * strain), red, fur);
  const muzzle = (still: Ctx) => {
    puffy(still, disc(0, 0, 44, 34), '#e0b48a', 11, 0.1);
    puffy(still, shape('M-18 -18C-18 -26 18 -26 18 -18C18 -6 6 0 0 0C-6 0 -18 -6 -18 -18Z'), '#2b1a20', 5);
  };
  at(ctx, CENTRE, 226, () => stage.part('muzzle', '', 50, muzzle));
  // The panting dies away over the last 0.7 seconds, so the mouth doesn't snap shut at the end.
  const pants = since > OUT + 0.5 ? (0.5 + 0.5 * Math.sin(since * 9)) * (1 - between(since, HOLD - 0.7, HOLD)) : 0;
  const gasp = swell(since, OUT - 0.05, OUT + 0.9);
  const open = 6 + Math.sin(since * 40) * strain * 1.5 + gasp * 17 + pants * 6;
  fill(ctx, disc(CENTRE, 244 + open * 0.2, 9 + gasp * 7, open), '#7a2a2a');
  squeezedEyes(ctx, since, strain);
  const puff = (since - OUT) / 0.9;
  if (puff > 0 && puff < 1)
    fill(
      ctx,
      together(
        ...[-1, 0, 1].map((aside) =>
          disc(CENTRE + aside * (16 + puff * 30), 268 + puff * 34 - Math.abs(aside) * 8, 10 + puff * 15),
        ),
      ),
      `rgba(255,255,255,${(0.85 * (1 - puff)).toFixed(2)})`,
    );
  // The drop runs from second 4 to 5.6. It grows during the first fifth of its way and shrinks
  // during the last: at 0.1 it has half its size.
  const sweat = (since - OUT - 0.3) / 1.6;
  if (sweat > 0 && sweat < 1)
    at(
      ctx,
      CENTRE + 78,
      118 + sweat * 70,
      () => fill(ctx, shape('M0 -15C9 -3 10 9 0 9C-10 9 -9 -3 0 -15Z'), '#8fd0f2'),
      0,
      Math.min(1, sweat * 5, (1 - sweat) * 5),
    );
}

function squeezedEyes(ctx: Ctx, since: number, strain: number): void {
  const [x, y] = [36, 178];
  // Strain falls to nought at the release, so these tight eyes give way to the closed, curved ones
  // in the same instant.
  if (strain > 0.5) {
    line(ctx, shape('M190 166L214 178L190 190M290 166L266 178L290 190'), '#22151f', 7);
    return;
  }
  for (const side of [-1, 1]) {
    const wide = 12 + swell(since, FULL, HARD + 0.6) * 4;
    if (since > OUT && since < HOLD - 0.6)
      line(
        ctx,
        shape(`M${CENTRE + side * x - 12} ${y}Q${CENTRE + side * x} ${y + 10} ${CENTRE + side * x + 12} ${y}`),
        '#22151f',
        6,
      );
    else {
      fill(ctx, disc(CENTRE + side * x, y, wide), '#ffffff');
      fill(ctx, disc(CENTRE + side * x, y - 2, 7.4), '#22151f');
    }
  }
}
