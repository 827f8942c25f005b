import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { disc, shape } from '../kit/shapes';
import { type Island, scatter } from './island';
import { ripples, sea } from './sea';
import { seal } from './seal';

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
    seal(show);
  },
};
