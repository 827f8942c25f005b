import { between, swell } from '../kit/act';
import { line, neon } from '../kit/materials';
import { shape } from '../kit/shapes';
import type { Sign } from './sign';

export const whale: Sign = {
  board: shape(
    'M40 238C40 130 130 92 232 92C330 92 392 140 404 206L418 150C396 140 380 122 378 96C400 96 418 102 430 116C440 100 456 92 474 94C474 124 458 146 440 154C452 214 448 284 420 326V440C420 452 412 460 400 460H80C68 460 60 452 60 440V330C46 306 40 276 40 238Z',
  ),
  boardColour: '#0b1b40',
  rim: '#2a58b8',
  behind(ctx) {
    line(ctx, shape('M170 100C170 60 130 52 126 76M170 100C170 60 210 52 214 76M170 96V40'), '#132a5e', 20);
  },
  digits: { x: 240, y: 332, size: 0.94, colour: '#fff0a0' },
  // Water runs down over the numeral and takes it along.
  change(ctx, beat, { old, fresh }) {
    const edge = -70 + 150 * between(beat, 0, 1);
    for (const [top, height, draw] of [
      [-80, edge + 80, fresh],
      [edge, 90 - edge, old],
    ] as const) {
      ctx.save();
      ctx.beginPath();
      ctx.rect(-60, top, 120, height);
      ctx.clip();
      draw();
      ctx.restore();
    }
    if (beat <= 0 || beat >= 1.1) return;
    const drops = new Path2D();
    for (let drop = 0; drop < 5; drop += 1) {
      const y = edge - 14 + ((drop * 17) % 23);
      drops.moveTo(-32 + drop * 16, y);
      drops.lineTo(-32 + drop * 16, y + 14);
    }
    neon(ctx, drops, '#6ff5ff', 5);
  },
  tubes: [
    {
      path: 'M66 238C66 154 140 116 232 116C326 116 384 166 394 238C398 284 364 308 320 308H130C90 308 66 280 66 238Z',
      colour: '#5b9dff',
      width: 9,
    },
    { path: 'M72 262C130 246 170 270 214 262C262 252 286 272 330 262', colour: '#bfe0ff', width: 5 },
    {
      path: 'M128 206C132 198 142 198 146 206',
      colour: '#ffffff',
      width: 6,
      act: (ctx, beat) => ctx.translate(0, -10 * swell(beat, -1.8, 0.4)),
    },
    { path: 'M210 246C230 214 262 222 268 246', colour: '#5b9dff', width: 6 },
    { path: 'M170 98C170 60 130 52 126 76M170 98C170 60 210 52 214 76', colour: '#6ff5ff', width: 6, beat: [0, 2] },
    { path: 'M170 98V40M154 52L146 34M186 52L194 34', colour: '#6ff5ff', width: 6, beat: [1, 2] },
  ],
};
