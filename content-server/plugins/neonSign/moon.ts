import { neon } from '../kit/materials';
import { shape } from '../kit/shapes';
import { type Sign, stutter } from './sign';

export const moon: Sign = {
  board: shape(
    'M34 150C34 60 110 10 196 14C270 18 312 66 318 128H420C438 128 448 138 448 154V300C448 316 438 326 420 326H330L330 372L378 372L264 470L150 372L198 372L198 326H90C58 326 34 260 34 150Z',
  ),
  boardColour: '#0e1a3d',
  rim: '#2a4a9a',
  digits: { x: 240, y: 188, size: 0.96, colour: '#ff5d8f' },
  // A star falls on the old numeral, which goes out in sparks.
  change(ctx, beat, { old, fresh }) {
    const hit = Math.max(0, beat - 0.25) / 0.7;
    const way = Math.min(1, (beat + 0.7) / 0.95);
    if (beat < 0.25) old();
    if (way > 0 && way < 1) {
      const [x, y] = [-150 * (1 - way), -170 * (1 - way)];
      neon(ctx, new Path2D(`M${x - 34} ${y - 38}L${x} ${y}`), '#fff2b0', 5, way);
    }
    if (hit > 0 && hit < 1) {
      const rays = new Path2D();
      for (let ray = 0; ray < 9; ray += 1) {
        const [dx, dy] = [Math.cos(ray * 0.7), Math.sin(ray * 0.7)];
        rays.moveTo(dx * 60 * hit, dy * 60 * hit);
        rays.lineTo(dx * (14 + 62 * hit), dy * (14 + 62 * hit));
      }
      neon(ctx, rays, '#fff2b0', 4, 1 - hit);
    }
    fresh(stutter(beat, 0.5));
  },
  tubes: [
    {
      path: 'M182 36C118 40 76 88 82 142C84 154 88 162 92 168H214C160 150 140 82 182 36Z',
      colour: '#ffd23d',
      width: 8,
    },
    { path: 'M236 60L242 76L258 82L242 88L236 104L230 88L214 82L230 76Z', colour: '#fff2b0', width: 4, beat: [0, 2] },
    {
      path: 'M284 122L288 132L298 136L288 140L284 150L280 140L270 136L280 132Z',
      colour: '#fff2b0',
      width: 4,
      beat: [1, 2],
    },
  ],
  bulbs: { path: 'M216 334V388H188L264 452L340 388H312V334', count: 17, colour: '#ffe08a' },
};
