import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { heavens } from '../kit/heavens';
import { dot, fill, line, outward, paper, puffy } from '../kit/materials';
import { isCellLit } from '../kit/numerals';
import { at, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { outing } from './outing';
import type { Vessel } from './vessel';

const jar = shape(
  'M98 88C98 72 106 62 120 62H360C374 62 382 72 382 88C406 104 418 122 418 148V406C418 440 396 458 366 458H114C84 458 62 440 62 406V148C62 122 74 104 98 88Z',
);

const INK = '#43331c';

export const fireflies: Vessel = {
  glass: jar,
  shine: 'M84 376V160C84 140 92 128 104 118M84 412V398',
  time: { y: 262, size: 112, colour: INK, turn: -0.03 },
  sky(ctx, light) {
    fill(
      ctx,
      jar,
      heavens(ctx, light, [64, 450], ['#235848', '#3d7445', '#76923f'], ['#0c211f', '#173629', '#2f5030']),
    );
  },
  things(ctx) {
    puffy(ctx, shape('M50 410C120 380 200 402 262 392C330 382 390 396 430 408V480H50Z'), '#4f7a35', 10);
    for (const [x, y, turn, size] of [
      [122, 412, -0.3, 0.95],
      [150, 416, 0.15, 1.1],
      [344, 412, 0.25, 1.05],
      [316, 416, -0.2, 0.85],
    ] as const) {
      at(
        ctx,
        x,
        y,
        () => {
          line(ctx, shape('M0 0C-4 -40 0 -70 8 -104'), '#8fc15a', 4);
          for (let leaf = 0; leaf < 7; leaf += 1) {
            const up = -14 - leaf * 13;
            const long = 30 - leaf * 3.4;
            line(ctx, shape(`M${leaf * 0.7} ${up}l${-long} -10M${leaf * 0.7} ${up}l${long} -10`), '#8fc15a', 6);
          }
        },
        turn,
        size,
      );
    }
    puffy(ctx, shape('M226 414C226 392 230 378 228 366H252C250 378 254 392 254 414Z'), '#fff0dc', 5);
    puffy(ctx, shape('M190 374C192 336 288 336 290 374C264 384 216 384 190 374Z'), '#e2574c', 8);
    fill(ctx, together(disc(218, 360, 6), disc(244, 352, 7), disc(266, 364, 4.5)), '#fff6ea');
  },
  lamps(ctx, dark) {
    if (dark > 0) glow(ctx, 240, 384, 150, '#c4ee62', dark * 0.6);
  },
  live(stage, now) {
    const { ctx } = stage;
    const next = chance(41);
    for (let index = 0; index < 22; index += 1) {
      // A few have found the opening, and think about it.
      const [top, height] = index < 5 ? [92, 30] : [280, 130];
      const x = 92 + next() * 296 + swing(now, 4, next()) * 22;
      const y = top + next() * height + swing(now, 2, next()) * 12;
      at(ctx, x, y, () => {
        ctx.globalAlpha = 0.35 + 0.65 * Math.max(0, swing(now, 2, next()));
        stage.part('firefly', '', 18, (still) => {
          fill(still, disc(0, 0, 18), outward(still, 0, 0, 18, '#eeff88', 'rgba(220,255,100,0)'));
          fill(still, disc(0, 0, 3.4), '#ffffd6');
        });
      });
    }
  },
  front(ctx) {
    line(ctx, shape('M104 80H376M96 96H384'), 'rgba(255,255,255,.5)', 4);
    line(ctx, shape('M70 140C180 156 300 156 410 140'), '#c99a63', 5);
    at(
      ctx,
      240,
      214,
      () => {
        paper(ctx, shape('M-154 -60H148L172 0L148 58H-154Z'), '#f7e6c0', 6);
        fill(ctx, disc(154, 0, 5.5), '#8a6a3a');
      },
      -0.03,
    );
  },
  outside: outing,
  // They come from everywhere and wait below the label; then they sit down as the new numeral, and leave it written.
  change(ctx, beat, { old, fresh, write }) {
    const written = between(beat, 0.3, 0.8);
    ctx.globalAlpha = 1 - between(beat, 0, 0.4);
    if (ctx.globalAlpha > 0) write(old);
    ctx.globalAlpha = written;
    if (written > 0) write(fresh);
    ctx.globalAlpha = 1;
    const next = chance(53);
    for (let cell = 0; cell < 15; cell += 1) {
      const [column, row] = [cell % 3, Math.floor(cell / 3)];
      const [fromX, fromY, start] = [(next() - 0.5) * 200, (next() - 0.25) * 260, next() * 0.7];
      if (!isCellLit(fresh, column, row)) continue;
      const away = 1 - between(beat, -2 + start, -0.7 + start * 0.5) + between(beat, 0.7 + start * 0.3, 1.5 + start);
      const waits = 1 - between(beat, start * 0.2, 0.35 + start * 0.2);
      const x = (column - 1) * 19 + (fromX + Math.sin(beat * 3 + cell) * 24) * away;
      const y = (row - 2) * 21 + (fromY + Math.cos(beat * 4 + cell) * 18) * away + waits * (110 - row * 14);
      const power = Math.min(1, (1 - away) * 1.5 + 0.2) * (1 - between(beat, 1, 2.2)) * between(beat, -2, -1.6);
      const glow = [clear('#a3c400', power), clear('#d2e838', power * 0.5), clear('#e6f060', 0)];
      dot(ctx, x, y, outward(ctx, x, y, 17, ...glow), 17);
      dot(ctx, x, y, clear('#fdffd0', power), 5);
    }
  },
};
