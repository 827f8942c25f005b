import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { glow } from '../kit/fairyLights';
import { heavens, stars } from '../kit/heavens';
import { dot, fill, line, puffy } from '../kit/materials';
import { at, blob, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { springBird } from './springBird';
import type { Vessel } from './vessel';

const bell = shape('M92 352V196C92 92 150 40 240 40C330 40 388 92 388 196V352Z');

const lanterns = [
  [160, 228, '#ff7d5c'],
  [246, 246, '#ffc14d'],
  [316, 226, '#ff7d5c'],
] as const;

export const blossom: Vessel = {
  glass: bell,
  shine: 'M116 300V200C116 150 132 112 158 90M116 330V322',
  time: { y: 450, size: 108, colour: '#6b2f20', carved: true },
  back: (ctx) => puffy(ctx, disc(240, 26, 17), '#b5824f', 7),
  sky(ctx, light) {
    fill(
      ctx,
      bell,
      heavens(ctx, light, [40, 340], ['#a9dcf3', '#d9ecf6', '#fff0ea'], ['#191c52', '#40397f', '#8a5f9c']),
    );
    stars(ctx, light.dark, 8, [100, 50, 280, 200]);
  },
  things(ctx) {
    puffy(ctx, shape('M80 318C150 296 320 296 400 318V380H80Z'), '#9fc96b', 9);
    line(
      ctx,
      shape(
        'M236 318C232 270 246 244 232 204C226 180 200 168 184 150M236 238C262 216 284 202 300 166M234 214C240 180 244 160 248 132',
      ),
      '#7a4a3a',
      13,
    );
    const next = chance(17);
    for (const [x, y, size] of [
      [180, 150, 46],
      [306, 156, 48],
      [246, 112, 52],
      [220, 176, 36],
      [282, 200, 30],
      [150, 186, 26],
    ] as const) {
      puffy(
        ctx,
        blob(x, y, 18, (index) => size * (index % 2 ? 0.86 : 1.14)),
        '#f7a8c4',
        12,
        0.2,
      );
      for (let flower = 0; flower < 9; flower += 1) {
        const fx = x + (next() - 0.5) * size * 1.6;
        const fy = y + (next() - 0.5) * size * 1.5;
        for (let petal = 0; petal < 5; petal += 1)
          fill(
            ctx,
            disc(fx + Math.cos(petal * 1.257) * 4.6, fy + Math.sin(petal * 1.257) * 4.6, 3.7),
            next() > 0.4 ? '#ffe3ec' : '#ffffff',
          );
        fill(ctx, disc(fx, fy, 2.2), '#e2577f');
      }
    }
  },
  lamps(ctx, dark) {
    // The lanterns shine up into the blossom.
    if (dark > 0) glow(ctx, 238, 184, 130, '#ff9dbb', dark * 0.62);
    for (const [x, y, colour] of lanterns) {
      line(ctx, shape(`M${x} ${y - 40}V${y - 14}`), '#6b3a3a', 1.6);
      if (dark > 0) glow(ctx, x, y, 74, colour, dark * 0.6);
      fill(ctx, disc(x, y, 12, 14), colour);
      if (dark > 0) fill(ctx, disc(x, y, 8, 10), `rgba(255,244,190,${(dark * 0.85).toFixed(2)})`);
      fill(ctx, box(x - 6, y - 16, 12, 4, 1), '#6b3a3a');
      fill(ctx, box(x - 6, y + 12, 12, 4, 1), '#6b3a3a');
    }
  },
  live({ ctx }, now, beat) {
    const next = chance(23);
    const gust = between(beat, -0.2, 0.6) * (1 - between(beat, 1, 3));
    for (let index = 0; index < 18; index += 1) {
      const fall = cycle(now, 4, next());
      const x = 110 + next() * 250 + swing(now, 2, next()) * (14 + gust * 40);
      at(ctx, x, 140 + fall * 190, () => dot(ctx, 0, 0, '#f58fb2', 6, 3.4), fall * 8 + next() * 3);
    }
  },
  front(ctx) {
    puffy(ctx, shape('M78 350H402L414 442C416 454 408 460 398 460H82C72 460 64 454 66 442Z'), '#ecc48c', 11);
    puffy(ctx, box(58, 334, 364, 22, 11), '#d9a86c', 7);
  },
  outside: springBird,
  // It pecks the numeral into the wood.
  change(ctx, beat, { old, fresh, write }) {
    const cut = between(beat, 0, 1);
    for (const [digit, from, to] of [
      [fresh, -60, cut * 120 - 60],
      [old, cut * 120 - 60, 60],
    ] as const) {
      if (from >= to) continue;
      ctx.save();
      ctx.clip(box(-36, from, 72, to - from));
      write(digit);
      ctx.restore();
    }
    // Chips fly while it is being cut.
    const next = chance(31);
    for (let chip = 0; chip < 14; chip += 1) {
      const flight = beat - next() * 0.9;
      if (flight <= 0 || flight > 0.7) continue;
      const x = 22 - flight * (30 + next() * 110);
      const y = cut * 80 - 40 - flight * (40 + next() * 70) + flight * flight * 260;
      at(ctx, x, y, () => fill(ctx, box(-4, -1.6, 8, 3.2, 1), '#8a4f2c'), flight * 9 + chip);
    }
  },
};
