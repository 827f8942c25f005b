import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Ctx } from './ground';
import { actor, type Island, type Show, scatter } from './island';
import { ripples, sea } from './sea';

const FUR = '#71829c';
const DARK = '#1d2a42';

/** From the side, facing the ice, with a pick between his teeth. */
function sealAtWork(ctx: Ctx): void {
  puffy(ctx, shape('M40 26C56 16 66 18 62 30C68 40 54 42 42 34Z'), FUR, 5);
  puffy(
    ctx,
    shape(
      'M44 34C24 44 -14 42 -22 28C-28 14 -20 4 -22 -10C-38 -16 -38 -46 -12 -46C10 -46 14 -26 22 -8C30 6 44 14 44 34Z',
    ),
    FUR,
    11,
  );
  fill(ctx, disc(-12, 14, 12, 18, -0.2), 'rgba(230,240,250,.5)');
  puffy(ctx, shape('M0 24C-14 28 -26 38 -32 36C-34 26 -18 14 -4 14Z'), '#5f7089', 5);
  fill(ctx, disc(-18, -30, 3.6), DARK);
  fill(ctx, disc(-33, -26, 4.6, 3.8), DARK);
  line(ctx, shape('M-26 -19l12 4M-26 -17l10 8'), '#e6f5fc', 1.8);
  line(ctx, shape('M-24 -14L-48 -20'), '#8a5a3a', 5);
  fill(ctx, shape('M-46 -30L-54 -28L-62 -8L-48 -14Z'), '#c9d6e6');
}

/** Seen from the screen that he warms his flippers on. */
function sealAtScreen(ctx: Ctx): void {
  puffy(ctx, shape('M-30 44C-40 4 -30 -46 0 -46C30 -46 40 4 30 44C20 52 -20 52 -30 44Z'), FUR, 12);
  fill(ctx, disc(0, 22, 19, 24), 'rgba(230,240,250,.55)');
  for (const side of [-1, 1]) {
    fill(ctx, disc(side * 12, -24, 4.4, 5), DARK);
    fill(ctx, disc(side * 12 - 1.4, -26, 1.5), '#ffffff');
    puffy(ctx, disc(side * 6.5, -11, 8, 6.5), '#aebccf', 3, 0);
    line(ctx, shape(`M${side * 11} -11l${side * 14} -3M${side * 11} -8l${side * 13} 4`), '#eaf5fc', 1.6);
    // The glass mists over around them.
    fill(ctx, disc(side * 49, 14, 19, 22), 'rgba(255,255,255,.42)');
    const flipper = `M${side * 24} 30C${side * 30} 14 ${side * 36} 6 ${side * 40} -2Q${side * 44} -8 ${side * 47} -1Q${side * 53} -6 ${side * 55} 2Q${side * 62} 0 ${side * 61} 9C${side * 58} 26 ${side * 42} 38 ${side * 28} 42Z`;
    puffy(ctx, shape(flipper), '#53637c', 5);
    line(ctx, shape(`M${side * 46} 5l${side * -4} 12M${side * 54} 8l${side * -8} 11`), '#8d9db5', 2);
  }
  fill(ctx, disc(0, -16, 5, 3.8), DARK);
}

function seal(show: Show): void {
  const { stage, now, beat } = show;
  const { ctx } = stage;
  const near = between(beat, -1.7, -0.7) - between(beat, 1.1, 1.5);
  const isWarming = beat > 1.3 && beat < 2.8;
  const hop = Math.abs(Math.sin(near * Math.PI * 2)) * 10;
  if (isWarming) {
    const size = 0.6 + 0.6 * (between(beat, 1.3, 1.7) - between(beat, 2.5, 2.8) * 0.6);
    at(ctx, 398, 366, () => actor(show, 'seal at the screen', 74, sealAtScreen), 0, size);
    return;
  }
  const strike = beat > 0 && beat < 1.1 ? Math.abs(Math.sin(beat * Math.PI * 4)) : 0;
  at(
    ctx,
    402 - near * 42,
    376 - hop + near * 4,
    () => actor(show, 'seal at work', 74, sealAtWork),
    0.08 - strike * 0.3 + swing(now, 4) * 0.025,
  );
}

/** When he strikes a block off, from the top down. */
const cutAt = (column: number, height: number): number => 0.34 + (4 - height) * 0.13 + column * 0.04;

export const ice: Island = {
  brick: {
    colour: '#2f9df0',
    night: '#4fc3ff',
    front(ctx, next) {
      ctx.fillStyle = 'rgba(255,255,255,.2)';
      ctx.beginPath();
      const from = 0.15 + next() * 0.4;
      ctx.moveTo(from, 0.12);
      ctx.lineTo(from + 0.2, 0.12);
      ctx.lineTo(from, 0.8);
      ctx.lineTo(from - 0.1, 0.8);
      ctx.fill();
    },
  },
  ground: ['#173f7d', '#ffffff'],
  lamp: '#2f74c8',
  below(ctx) {
    sea(ctx, '#2f7fbd');
    puffy(ctx, disc(402, 410, 58, 17), '#f4fbff', 7);
  },
  lamps(ctx, dark) {
    line(ctx, shape('M448 408V358'), clear('#6b4a3a', dark), 4);
    glow(ctx, 448, 352, 31, '#ffc861', dark);
    fill(ctx, disc(448, 352, 7, 9), clear('#fff3c4', dark));
  },
  // All freezes to one block first; then he takes away what is no numeral.
  step(beat, { kind, column, height }) {
    const frozen = between(beat, height * 0.03, 0.16 + height * 0.03);
    if (kind === 'comes') return { size: frozen };
    const cut = cutAt(column, height);
    const fall = Math.max(0, beat - cut);
    if (fall > 0.5) return null;
    const size = (kind === 'empty' ? frozen : 1) * (1 - fall * 1.6);
    return { size, x: fall * 50, y: fall * fall * 420, turn: fall * 3 };
  },
  dust(ctx, beat, way) {
    if (way.kind === 'comes') return;
    const cut = cutAt(way.column, way.height);
    scatter(way, beat, [cut, cut + 0.7], 5, (age, next) => {
      const x = way.x + (next() - 0.4) * 110 * age;
      const y = way.y - next() * 70 * age + age * age * 130;
      fill(ctx, disc(x, y, 4.6 * (1 - age * 0.6), 3, next() * 3), next() > 0.5 ? '#ffffff' : '#9fd6f7');
    });
  },
  live(show) {
    ripples(show.stage.ctx, show.now, '#cfeaf7');
    // His breath stands in the cold.
    const puff = swell((show.now.time % 4) / 4, 0.1, 0.7);
    if (show.beat >= 3 && puff > 0)
      fill(show.stage.ctx, disc(352 - puff * 8, 338, 7 + puff * 5, 5), `rgba(255,255,255,${puff * 0.6})`);
    seal(show);
  },
};
