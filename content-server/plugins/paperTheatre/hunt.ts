import { between, swell } from '../kit/act';
import { fill, line, paper } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, disc, moved, polygon, shape, together } from '../kit/shapes';
import { figure, type Show } from './play';

const LASTS = 6;
/** It jumps, is head first in the book, and is out again. */
const [JUMP, IN, OUT] = [1.3, 2.1, 3.9] as const;
/** Where it stands, and the fold between the pages. */
const [PLACE, FOLD] = [
  [196, 400],
  [252, 412],
] as const;

export const huntAt = ({ now }: Show): number => sinceOf(now, 125, LASTS, APART);

/** There was a sound between the pages. */
export function drawHunt(show: Show, second: number, fox: () => void): void {
  const { ctx } = show.stage;
  const jump = Math.min(1, Math.max(0, (second - JUMP) / (IN - JUMP)));
  const back = between(second, OUT, OUT + 0.6);
  const stuck = second >= IN && second < OUT;
  const kick = stuck ? Math.sin(second * 17) * 0.09 : 0;
  const dive = jump * (1 - back);
  const crouch = swell(second, 0.7, JUMP + 0.1);
  const listens = between(second, 0.1, 0.35) * (1 - between(second, 0.7, 1));
  const high = Math.sin(jump * Math.PI) * 118 + Math.sin(back * Math.PI) * 26;
  const x = PLACE[0] + (FOLD[0] - PLACE[0]) * dive;
  const y = PLACE[1] + crouch * 7 - high - dive ** 4 * 44;
  // Nose up, then straight down.
  const turn = -0.55 * Math.sin(Math.min(1, jump * 1.6) * Math.PI) + 1.48 * dive ** 2 - listens * 0.08 + kick;
  ctx.save();
  if (jump > 0 && back < 1) {
    // Whatever is below the fold is inside the book.
    ctx.beginPath();
    ctx.rect(0, 0, 480, dive > 0.85 ? FOLD[1] : 480);
    ctx.clip();
  }
  at(ctx, x, y, fox, turn);
  ctx.restore();
  if (stuck) {
    const scraps = new Path2D();
    for (const [index, side] of [-2, -1, 1, 2].entries()) {
      const age = (second * 1.6 + index * 0.27) % 1;
      scraps.addPath(
        moved(
          polygon([0, 0], [8, 2], [3, 8]),
          FOLD[0] + side * age * 34,
          FOLD[1] - Math.sin(age * Math.PI) * 46,
          age * 5.236 * side,
        ),
      );
    }
    fill(ctx, scraps, '#fff8e6');
  }
  if (second < OUT + 0.4) return;
  // What it has caught is made of paper, and gets away.
  const away = between(second, 4.9, LASTS);
  const [mouseX, mouseY] = [
    x + 92 + away * 60,
    y - 16 + Math.min(1, away * 4) * 34 - Math.abs(Math.sin(away * 12)) * 6,
  ];
  ctx.globalAlpha = 1 - between(away, 0.8, 1);
  at(ctx, mouseX, mouseY, () =>
    figure(show, 'mouse', 34, (still) => {
      line(still, shape('M-12 4C-22 2 -22 -8 -30 -6'), '#8a7f8f', 2.4);
      paper(still, shape('M-14 7C-14 -8 2 -12 18 4C18 7 14 8 10 8H-10Z'), '#b9adb9', 3);
      paper(still, disc(2, -6, 5.5), '#d8c8d2', 1.5);
      fill(still, together(disc(11, 1, 1.8), disc(18, 4, 2)), '#3a1a24');
    }),
  );
  ctx.globalAlpha = 1;
}
