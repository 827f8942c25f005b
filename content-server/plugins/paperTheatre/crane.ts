import { between } from '../kit/act';
import { fill, lifted } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, polygon } from '../kit/shapes';
import { figure, type Show } from './play';

const LASTS = 6.4;

/** The summit that it folds itself out of, and back into. */
const SUMMIT = [334, 330] as const;

/** A wing on its root, drawn around its middle. */
function wing(show: Show, name: string, colour: string): void {
  show.stage.ctx.translate(0, -38);
  figure(show, name, 48, (still) => {
    lifted(still, polygon([-27, 38], [25, 38], [-15, -40]), colour, 4, 0.4);
    fill(still, polygon([3, 38], [25, 38], [-15, -40]), 'rgba(190,70,110,.24)');
  });
}

function body(show: Show): void {
  figure(show, 'crane', 88, (still) => {
    lifted(still, polygon([-22, 2], [-74, -42], [-8, 18]), '#f0a8a6', 3, 0.4);
    lifted(still, polygon([18, 2], [54, -50], [61, -46], [10, 20]), '#fff2e4', 3, 0.4);
    lifted(still, polygon([54, -51], [62, -49], [80, -32], [59, -40]), '#d8433b', 2, 0.3);
    lifted(still, polygon([-32, 0], [30, 0], [2, 27]), '#ffe9dc', 3, 0.4);
    fill(still, polygon([2, 0], [30, 0], [2, 27]), 'rgba(190,70,110,.24)');
  });
}

/** Folded along the right lines, a mountain has its altitude where it likes. */
export function drawCrane(show: Show): void {
  const second = sinceOf(show.now, 143, LASTS, APART);
  if (second === 0) return;
  const { ctx } = show.stage;
  const up = between(second, 0.1, 1) - between(second, 5.5, LASTS);
  const out = between(second, 1.2, 3.3) - between(second, 3.4, 5.4);
  // A summit has neither head nor tail yet.
  const open = between(second, 0.8, 1.2) - between(second, 5.2, 5.6);
  const glide = Math.sin(out * Math.PI);
  // It turns before the pagoda.
  const x = SUMMIT[0] - out * 66;
  const y = SUMMIT[1] - up * 52 - glide * 14 + Math.sin(second * 3) * 4 * up + open * 16;
  const flap = open > 0 ? 1 - open * (0.3 - 0.3 * Math.cos((second - 0.8) * 8)) : 1;
  const facing = 1 - 2 * between(second, 3.15, 3.5);
  const size = 0.82 + open * 0.14;
  const paint = () => {
    at(ctx, 8, 2, () => wing(show, 'far wing', '#f3c0bb'), 0.16 * open, 1, flap * 0.92);
    if (open > 0) at(ctx, 0, 0, () => body(show), 0, open);
    at(ctx, -2, 4, () => wing(show, 'near wing', '#fff2e4'), -0.1 * open, 1, flap);
  };
  at(ctx, x, y, paint, 0.08 * glide * facing, -facing * size || 0.01, size);
}
