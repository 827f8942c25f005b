/*
 * Describes an island of cheese: the look of its blocks, the board beneath them, and how blocks
 * and crumbs move when the digits change. The movement of a block and its crumbs work out the same
 * starting beat from the block's height, so crumbs fly just as the block breaks loose; a change to
 * one has to be made in the other.
 */
import { between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { disc } from '../kit/shapes';
import { type Island, scatter } from './island';
import { miner } from './miner';

export const cheese: Island = {
  brick: {
    colour: '#ffc42a',
    front(ctx, next) {
      for (let hole = 0; hole < 2; hole += 1) {
        // With a size of at most 0.18 a hole stays between 0.02 and 0.98, inside the block's
        // front.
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
      // At height 2 the fall starts at beat 0.25; half a beat later the block is 95 lower and a
      // quarter of its size, and then it is dropped.
      return fall > 0.5 ? null : { x: shake + fall * 60, y: fall * fall * 380, size: 1 - fall * 1.5, turn: fall * 2 };
    }
    // Height 0 ripens from beat 0.1 to 0.45, height 4 from 0.54 to 0.89.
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
