import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, polygon, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { actor, type Island, type Show, scatter } from './island';

/** Where a miner stands while he waits for the full minute. */
const REST = [414, 380] as const;

function miner(show: Show): void {
  const { stage, now, beat, light } = show;
  const { ctx } = stage;
  const near = between(beat, -1.6, -0.6) - between(beat, 1.6, 2.7);
  const step = Math.abs(Math.sin(near * Math.PI * 4)) * 5;
  const strike = beat > -0.2 && beat < 1.2 ? Math.sin(beat * Math.PI * 5) : -0.5 + swing(now, 4) * 0.08;
  at(ctx, REST[0] - near * 46, REST[1] + near * 8 - step, () => {
    const tail = swing(now, 2) * 6;
    line(ctx, new Path2D(`M22 24C44 30 40 ${4 + tail} 58 ${8 + tail}`), '#e79aa6', 4.5);
    actor(show, 'miner', 60, (pen) => {
      puffy(pen, shape('M-18 30C-26 4 -14 -12 4 -12C24 -12 32 12 26 30C16 38 -8 38 -18 30Z'), '#9095ad', 9);
      fill(pen, disc(-4, 16, 12, 14), 'rgba(240,235,245,.5)');
      puffy(pen, shape('M14 -14C16 -36 -2 -42 -12 -34C-24 -28 -34 -18 -38 -14C-34 -2 -2 2 14 -14Z'), '#a5a9bd', 7);
      puffy(pen, disc(15, -28, 11), '#a5a9bd', 4);
      fill(pen, disc(15, -27, 6.4), '#f0b3bd');
      fill(pen, disc(-14, -20, 3), '#2b1a20');
      fill(pen, disc(-37, -14, 4), '#e2748a');
      puffy(pen, shape('M-24 -30C-22 -52 8 -54 12 -32Z'), '#e8492f', 5);
      puffy(pen, disc(-19, -38, 5.5), '#fff3c4', 2);
      for (const foot of [-8, 12]) puffy(pen, disc(foot, 34, 9, 4.5), '#e79aa6', 3);
    });
    at(
      ctx,
      -10,
      8,
      () => {
        line(ctx, shape('M8 4L-34 -16'), '#8a5a3a', 5);
        line(ctx, shape('M-40 4C-36 -8 -34 -22 -24 -34'), '#6d7890', 6.5);
        fill(ctx, disc(2, 1, 6), '#b5b8c9');
      },
      strike * 0.55,
    );
    if (light.dark > 0) {
      const beam = ctx.createLinearGradient(-20, 0, -150, 0);
      beam.addColorStop(0, clear('#fff0b0', 0.38 * light.dark));
      beam.addColorStop(1, clear('#fff0b0', 0));
      fill(ctx, polygon([-20, -40], [-150, -86], [-150, 4], [-20, -34]), beam);
      glow(ctx, -19, -38, 22, '#fff0b0', light.dark);
    }
  });
}

export const cheese: Island = {
  brick: {
    colour: '#ffc42a',
    front(ctx, next) {
      for (let hole = 0; hole < 2; hole += 1) {
        const x = 0.2 + next() * 0.6;
        const y = 0.25 + next() * 0.55;
        const size = 0.07 + next() * 0.11;
        ctx.fillStyle = 'rgba(176,96,10,.5)';
        ctx.beginPath();
        ctx.ellipse(x, y, size, size, 0, 0, 7);
        ctx.fill();
        ctx.fillStyle = 'rgba(255,190,50,.5)';
        ctx.beginPath();
        ctx.ellipse(x + 0.01, y + size * 0.3, size * 0.8, size * 0.65, 0, 0, 7);
        ctx.fill();
      }
    },
  },
  ground: ['#b92f35', '#f7ecd4'],
  lamp: '#ffb45a',
  below(ctx) {
    puffy(ctx, disc(244, 392, 226, 78), '#b8743f', 12);
    line(ctx, disc(244, 386, 200, 64), '#9c5c2e', 3);
  },
  step(beat, { kind, height }) {
    const from = 0.05 + (4 - height) * 0.1;
    // What he breaks out falls; what is new has ripened from below.
    if (kind === 'goes') {
      const shake = beat > 0 && beat < from ? Math.sin(beat * 50) * 1.4 : 0;
      const fall = Math.max(0, beat - from);
      return fall > 0.5 ? null : { x: shake + fall * 60, y: fall * fall * 380, size: 1 - fall * 1.5, turn: fall * 2 };
    }
    const grown = between(beat, 0.1 + height * 0.11, 0.45 + height * 0.11);
    return kind === 'comes' ? { size: grown + swell(grown, 0, 1) * 0.16 } : null;
  },
  dust(ctx, beat, way) {
    if (way.kind === 'empty') return;
    const from = 0.05 + (4 - way.height) * 0.1;
    scatter(way, beat, [from, from + 0.9], 6, (age, next) => {
      const x = way.x + (next() - 0.4) * 120 * age;
      const y = way.y - next() * 80 * age + age * age * 150;
      fill(ctx, disc(x, y, (2 + next() * 4) * (1 - age * 0.5)), next() > 0.4 ? '#ffd95e' : '#e09a1c');
    });
  },
  live: miner,
};
