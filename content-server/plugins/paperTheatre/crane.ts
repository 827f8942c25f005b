import { between } from '../kit/act';
import { fill, lifted, line } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, polygon, shape } from '../kit/shapes';
import { figure, type Numeral, type Show } from './play';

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

/** Its head is on the right. `spread` turns the wings away from each other. */
function paintCrane(show: Show, flap: number, open: number, spread = 0): void {
  const { ctx } = show.stage;
  at(ctx, 8, 2, () => wing(show, 'far wing', '#f3c0bb'), 0.16 * open + spread, 1, flap * 0.92);
  if (open > 0) at(ctx, 0, 0, () => body(show), 0, open);
  at(ctx, -2, 4, () => wing(show, 'near wing', '#fff2e4'), -0.1 * open - spread * 0.7, 1, flap);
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
  const paint = () => paintCrane(show, flap, open);
  at(ctx, x, y, paint, 0.08 * glide * facing, -facing * size || 0.01, size);
}

/** How far below the middle of a numeral it flies when it holds it, and when it looks to the left past the others. */
const [HOLDS, LOW] = [54, 46] as const;
const SIZE = 1.08;
/** From a numeral's place to where it is out of sight. */
const AFAR = [50, 75] as const;
/** When it is below the old numeral, out of sight with it, back with the new one, and gone. */
const [THERE, OUT, HUNG, GONE] = [-0.5, 0.55, 1.2, 2.5] as const;

/** It takes the old numeral off its thread and hangs up the new one. */
export function changes(show: Show, { old, fresh, show: card }: Numeral): void {
  const { beat, stage } = show;
  const { ctx } = stage;
  const away =
    beat < 0
      ? 1 - between(beat, -1.9, THERE)
      : between(beat, 0, OUT) - between(beat, OUT, HUNG) + between(beat, HUNG + 0.2, GONE);
  // It comes looking left and goes looking right.
  const left = 1 - between(beat, THERE, -0.15) + Number(beat > OUT) - between(beat, HUNG - 0.3, HUNG);
  const down = left * LOW;
  const hangs = beat < 0 || beat >= HUNG;
  const dips = between(beat, HUNG, HUNG + 0.3) * 24;
  // The frame would cut a numeral off: it leaves for the horizon, and comes from there.
  const far = (paint: () => void, turn = 0) => {
    if (away < 1) at(ctx, away * AFAR[0], away * AFAR[1], paint, turn, 1 - away);
  };
  far(() =>
    at(
      ctx,
      0,
      HOLDS + down + dips,
      () => paintCrane(show, 0.8 + Math.cos(beat * 14) * 0.2, 1, (1 - left) * 0.6),
      0,
      // Seen from the front, paper would be gone.
      (left < 0.5 ? 1 : -1) * Math.max(0.4, Math.abs(1 - left * 2)) * SIZE,
      SIZE,
    ),
  );
  if (hangs) {
    card(beat < 0 ? old : fresh);
    return;
  }
  // The thread has a hook, and waits.
  line(ctx, shape('M0 -344V-56C0 -48 9 -48 8 -56'), 'rgba(255,247,232,.8)', 2);
  far(() => at(ctx, 0, down, () => card(beat < OUT ? old : fresh, 0)), away * 0.12);
}
