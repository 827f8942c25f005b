import { between, swell } from '../kit/act';
import { fill, line, paper } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, box, polygon, shape } from '../kit/shapes';
import { figure, type Show } from './play';

const LASTS = 6.2;

/** How the camel stands while it reads. */
interface Reading {
  readonly second: number;
  /** How far the desert has carried it off, and how fast it runs after its place. */
  readonly aside: number;
  readonly hurry: number;
  readonly isStanding: boolean;
}

export function readingAt({ now }: Show): Reading | null {
  const second = sinceOf(now, 1198, LASTS, APART);
  if (second === 0) return null;
  const back = between(second, 4, 5.6);
  // The dunes don't wait: thirty units a second.
  const carried = Math.min(3.6, Math.max(0, second - 0.4)) * 30;
  return {
    second,
    aside: -carried * (1 - back) + swell(second, 5.2, LASTS) * 10,
    hurry: swell(second, 3.9, 5.8),
    isStanding: second > 0.4 && second < 3.9,
  };
}

/** It hangs from his mouth. The dot is where he is, the cross where he isn't. */
export function drawMap(show: Show, { second }: Reading): void {
  const open = between(second, 0.7, 1.2) - between(second, 3.5, 3.8);
  if (open <= 0) return;
  const { ctx } = show.stage;
  const turned = between(second, 2.1, 2.5);
  const paint = () =>
    figure(show, 'map', 62, (still) => {
      paper(
        still,
        polygon([-42, -34], [-14, -38], [14, -34], [42, -38], [42, 34], [14, 38], [-14, 34], [-42, 38]),
        '#fff6e0',
        5,
      );
      fill(still, polygon([-14, -38], [14, -34], [14, 38], [-14, 34]), 'rgba(190,140,80,.16)');
      still.setLineDash([5, 6]);
      line(still, shape('M-30 18C-14 -8 -4 24 10 2C18 -10 22 -12 26 -14'), '#8f2c4b', 3.4, 'butt');
      still.setLineDash([]);
      line(still, shape('M22 -22L34 -10M34 -22L22 -10'), '#d8303f', 5);
      fill(still, box(-35, 14, 9, 9, 4.5), '#3fa3b0');
    });
  at(ctx, 118, -42, () => at(ctx, 0, 0, paint, turned * Math.PI + Math.sin(second * 5) * 0.05), 0, 1, open);
}
