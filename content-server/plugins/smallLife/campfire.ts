/*
 * Paints a campfire with a bear, sparks and a ghost. back lays the ground and the far stones, live
 * draws what moves, and front holds the logs and the near stones. In live the drawing order is the
 * depth: rear flames, ghost, bear, front flames, sparks. beat drives the ghost, the crouch of the
 * fire and the burst of sparks, while now keeps flames and sparks moving in between.
 */
import { between, REST, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { dot, downward, fill, line, outward, paper, speckle, unit } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { drawBear } from './bear';
import { flame } from './flame';
import { firelit, type Life, spray } from './life';

const sheet = shape(
  'M-66 150C-84 40 -74 -96 0 -98C74 -96 84 40 66 150C52 128 40 128 28 150C16 172 4 172 -6 150C-18 128 -30 128 -40 150C-48 164 -58 164 -66 150Z',
);

/** The one ghost story: at the full minute it rises from the flames, says its word and is gone. */
function ghost(stage: Stage, now: Moment, beat: number): void {
  const { ctx } = stage;
  // One number drives height, size and opacity together. At up 0 the ghost is see-through at y
  // 306, at 1 it stands at y 158 in full size, and from 0.625 on it is already opaque.
  const up = between(beat, -0.5, 0.3) - between(beat, 1.9, REST);
  if (up <= 0) return;
  // The word is over at 1.8, just before the ghost starts to sink at 1.9. Meanwhile the arms turn
  // from 0.5 to -0.7, so they go from hanging to raised.
  const boo = between(beat, 0, 0.3) - between(beat, 1.3, 1.8);
  const arm = (side: number) => dot(ctx, side * 16, 0, '#fff3c4', 30, 17);
  const paint = () => {
    for (const side of [-1, 1]) at(ctx, side * 62, -6 - boo * 12, () => arm(side), side * (0.5 - boo * 1.2));
    stage.part('ghost', '', 164, (still) => {
      // Canvas shadows ignore the current transform, so the blur has to be scaled by hand. The
      // shadow is switched off again before the eyes, or they would glow too.
      still.shadowColor = 'rgba(226,92,24,.55)';
      still.shadowBlur = 14 * unit(still);
      fill(still, sheet, downward(still, -98, 160, '#fffdf0', '#ffe9a6', 'rgba(255,181,46,.1)'));
      still.shadowColor = 'transparent';
      for (const side of [-1, 1]) {
        dot(still, side * 24, -40, '#4a1a2a', 10, 14);
        dot(still, side * 24 - 3, -46, '#ffffff', 3.4);
        dot(still, side * 44, -16, 'rgba(255,120,90,.5)', 10, 6);
      }
    });
    // The mouth changes with boo, so it stays outside the painted part. It grows from 9 by 4 to 16
    // by 22.
    dot(ctx, 0, -4, '#4a1a2a', 9 + boo * 7, 4 + boo * 18);
  };
  ctx.save();
  ctx.globalAlpha = Math.min(1, up * 1.6);
  at(ctx, 240 + swing(now, 2) * 8, 306 - up * 148, paint, swing(now, 1) * 0.04, 0.6 + up * 0.4);
  ctx.restore();
}

export const campfire: Life = {
  back(ctx, light) {
    paper(ctx, disc(240, 418, 214, 46), '#4f7a4a', 8);
    fill(ctx, disc(240, 412, 158, 30), '#3a3a34');
    for (let stone = 0; stone < 13; stone += 1) {
      const angle = (stone / 13) * Math.PI * 2;
      // Stones 7 to 12 have a negative sine and so lie on the far rim, because y grows downwards.
      // front adds seven near ones.
      if (Math.sin(angle) < 0)
        paper(
          ctx,
          disc(240 + Math.cos(angle) * 150, 410 + Math.sin(angle) * 30, 21, 16),
          stone % 2 ? '#8a8f98' : '#a5aab2',
          4,
        );
    }
    speckle(ctx, 300, 0.06);
    firelit(ctx, light, 240, 380, 250);
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    const { key, dark } = light;
    ctx.globalAlpha = 0.95 + swing(now, 1) * 0.05;
    stage.still('glow', key, (still) => {
      const bright = 0.3 + dark * 0.4;
      const glow = [clear('#ff9632', bright), clear('#ff7828', bright * 0.34), clear('#ff7828', 0)];
      dot(still, 240, 290, outward(still, 240, 290, 192, ...glow), 192);
    });
    // The flicker was meant for the glow alone; without this reset everything after it would pulse
    // as well.
    ctx.globalAlpha = 1;
    // The fire crouches before it tells.
    const high = 1 - (between(beat, -1.9, -0.7) - between(beat, -0.6, 0)) * 0.42 - swell(beat, 0, REST) * 0.3;
    // high scales heights but not widths. Between beats -0.7 and -0.6 it is 0.58, so a tongue of
    // 300 stands only 174 tall.
    const burn = (tongues: typeof BACK | typeof FRONT) => {
      for (const [x, wide, tall, phase, colour] of tongues) {
        // The shadow of one sheet of paper on the next.
        flame(ctx, now, x, 417, wide * 1.08, tall * high * 1.03, phase, 'rgba(110,16,20,.16)');
        flame(ctx, now, x, 414, wide, tall * high, phase, colour);
      }
    };
    burn(BACK);
    if (beat < REST) ghost(stage, now, beat);
    drawBear(stage, now, light);
    burn(FRONT);
    // The seed is the same in each frame, so a spark keeps its phase and its column. The two calls
    // of next must keep their number and order, or the sparks would jump.
    const next = chance(19);
    for (let spark = 0; spark < 16; spark += 1) {
      const up = cycle(now, 2, next());
      const x = 180 + next() * 120 + Math.sin(up * 7 + spark) * 18;
      dot(ctx, x, 290 - up * 270, clear('#ffb52e', 1 - up * up), 3.4 * (1 - up) + 0.8);
    }
    if (beat > -0.3 && beat < 0.7) fill(ctx, spray(240, 300, beat + 0.3, 13, 7), '#ffc14a');
  },
  front(ctx, light) {
    for (const [turn, x] of [
      [0.32, 196],
      [-0.32, 284],
      [0.02, 240],
    ] as const) {
      at(
        ctx,
        x,
        410,
        () => {
          paper(ctx, box(-104, -15, 208, 30, 14), '#8a5230', 5);
          line(ctx, shape('M-80 -4H-10M10 5H70'), 'rgba(60,26,14,.45)', 3);
          paper(ctx, disc(100, 0, 11, 15), '#e0b07a', 2);
          line(ctx, disc(100, 0, 5, 7), '#a8703e', 2);
        },
        turn,
      );
    }
    for (const [x, y] of [
      [82, 420],
      [116, 444],
      [168, 456],
      [228, 460],
      [290, 458],
      [346, 448],
      [394, 426],
    ] as const)
      paper(ctx, disc(x, y - 4, 26, 18), x % 4 ? '#a5aab2' : '#8a8f98', 5);
    firelit(ctx, light, 240, 380, 250);
    line(ctx, shape('M150 396L210 412M330 396L270 412M214 404H262'), clear('#ff8a3a', 0.3 + light.dark * 0.6), 4);
  },
};

/**
 * Each entry holds x, width, height, phase and colour, and later ones cover earlier ones.
 * Declaring them below campfire works because live reads them only when it is called.
 */
const BACK = [
  [176, 44, 160, 0.2, '#d9402b'],
  [304, 44, 178, 0.6, '#d9402b'],
  [240, 76, 300, 0, '#e8532b'],
] as const;

/** They hide where the ghost comes from. */
const FRONT = [
  [206, 44, 190, 0.4, '#f58a2b'],
  [276, 46, 204, 0.8, '#f58a2b'],
  [240, 50, 214, 0.1, '#ffb52e'],
  [240, 32, 136, 0.5, '#ffe27a'],
  [240, 17, 74, 0.3, '#fffbe0'],
] as const;
