/*
 * Draws two folded paper ships that rise from the seats, weep for a while and sink again, and a
 * rose that one of them throws. All of it runs on one clock: drawStalls takes the seconds since
 * the occasion began and stops at once when they are 0. The rose is drawn after the ships, so it
 * passes in front of them.
 */
import { between } from '../kit/act';
import { dot, fill, line, paper } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, polygon, shape } from '../kit/shapes';
import { type Ctx, figure, type Show } from './play';

/** Seats in row three, each with its own time to be moved. */
const SEATS = [
  [126, 0, 1],
  [354, 0.3, -1],
] as const;

/** Folded from a programme. */
function ship(ctx: Ctx): void {
  paper(ctx, polygon([-20, 8], [0, -44], [20, 8]), '#fff6e6', 4);
  fill(ctx, polygon([0, -44], [20, 8], [0, 8]), 'rgba(60,80,150,.16)');
  paper(ctx, polygon([-50, -8], [0, 10], [50, -8], [30, 34], [-30, 34]), '#ffffff', 5);
  fill(ctx, polygon([0, 10], [50, -8], [30, 34], [0, 34]), 'rgba(60,80,150,.14)');
}

/** It is only a beam that goes round. But how it goes round! */
export function drawStalls(show: Show): void {
  const { stage, now } = show;
  const second = sinceOf(now, 1179, 6.2, APART);
  if (second === 0) return;
  const { ctx } = stage;
  for (const [index, [x, late, side]] of SEATS.entries()) {
    // The 0.3 of the second seat delays its rise from 0.2 to 0.5, but its way down by 0.18, so it
    // is gone at 5.98.
    const up = between(second, 0.2 + late, 0.9 + late) - between(second, 5.2 + late * 0.6, 5.8 + late * 0.6);
    if (up <= 0) continue;
    // The index shifts the sine so that the two don't sob in step.
    const sob = second > 1.5 + late && second < 4.6 ? Math.abs(Math.sin(second * 7 + index)) * 4 : 0;
    at(
      ctx,
      x,
      470 - up * 112 + sob,
      () => {
        figure(show, 'ship', 66, ship);
        for (const eye of [-12, 12]) line(ctx, shape(`M${eye - 5} 14q5 -6 10 0`), '#27366f', 3.4);
        dot(ctx, 0, 24, '#27366f', 4 + sob * 0.4, 3 + sob * 0.6);
        if (sob > 0)
          for (const eye of [-1, 1])
            for (const drop of [0, 0.33, 0.66]) {
              // The thirds in drop spread the tears over the cycle. At age 0.5 a tear is at 12 -
              // 22 + 6 = -4, and it ends at 24.
              const age = (second * 1.3 + drop + index * 0.2) % 1;
              dot(
                ctx,
                eye * (14 + age * 30),
                12 - Math.sin(age * Math.PI) * 22 + age * 12,
                '#8fd3ff',
                4.2 * (1 - age * 0.5),
                5 * (1 - age * 0.5),
              );
            }
      },
      side * 0.07 + Math.sin(second * 3 + index * 2) * 0.05,
    );
  }
  // One of them throws a rose.
  const rose = (second - 3.3) / 1.1;
  if (rose <= 0 || second > 5.9) return;
  const way = Math.min(1, rose);
  ctx.globalAlpha = 1 - between(second, 5.3, 5.9);
  at(
    ctx,
    354 - way * 84,
    344 + way * 14 - Math.sin(way * Math.PI) * 76,
    () => {
      line(ctx, shape('M0 4L0 26M0 16L8 10'), '#4f9d5c', 3.4);
      dot(ctx, 0, 0, '#e2344f', 9);
      line(ctx, shape('M-4 0q4 -6 8 0q-4 5 -6 1'), '#a81f3a', 2);
    },
    way * 8.2 + 0.4,
  );
  // The context is shared, so what is drawn next must not inherit the fade.
  ctx.globalAlpha = 1;
}
