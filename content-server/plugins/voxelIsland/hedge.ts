/*
 * Describes a garden island whose numerals are clipped hedge in front of a pale wall. Blocks
 * shrink away from the top down and grow from the bottom up, and the loose leaves start on the
 * same beat as the block they come from. By day a butterfly crosses the lawn, in the dark
 * glow-worms replace it, and the gardener is painted after either of them. His ladder needs the
 * extra piece of lawn at the right end.
 */
import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { cycle, type Moment, swing } from '../kit/time';
import { gardener } from './gardener';
import { type Ctx, drawBackWall, drawGround, LENGTH, slab, spot, TERRACE } from './ground';
import { type Island, scatter } from './island';

/**
 * The upper edge runs about 8 above the lower front edge of the lawn, 388 against 396 at the left,
 * so the two overlap without a gap.
 */
const rock = shape(
  'M66 388L302 452L336 432L392 446L434 416C432 438 412 454 386 460C354 470 312 476 284 470C246 476 220 462 190 456C154 452 134 438 116 428C88 420 74 408 66 388Z',
);

function flower(ctx: Ctx, along: number, colour: string): void {
  const [x, y] = spot(along, 0.2, 0);
  line(ctx, shape(`M${x} ${y}v-6`), '#2f7a3a', 2.5);
  // 1.257 is a fifth of a full turn in radians, which spaces the five petals evenly.
  for (let petal = 0; petal < 5; petal += 1)
    fill(ctx, disc(x + Math.cos(petal * 1.257) * 4.2, y - 8 + Math.sin(petal * 1.257) * 4.2, 3.3), colour);
  fill(ctx, disc(x, y - 8, 2.7), '#ffd94d');
}

function butterfly(ctx: Ctx, now: Moment): void {
  const x = 170 + swing(now, 20) * 120;
  // Height follows the same slow swing as x, 34 down for 120 across, which is close to the slope
  // of a row. The quick swing adds hops, upward because of the absolute value.
  const y = 416 + swing(now, 20) * 34 - Math.abs(swing(now, 4)) * 24;
  const wing = shape('M0 0C3 -15 18 -20 19 -8C20 0 8 2 0 0C8 3 14 10 8 13C3 14 0 6 0 0Z');
  // Keeps the wings at least 0.35 open, so they do not vanish when folded.
  const open = 0.35 + 0.65 * Math.abs(swing(now, 0.5));
  for (const side of [-1, 1]) at(ctx, x, y, () => fill(ctx, wing, '#ff9a3d'), 0.2, side * open, 1);
  at(ctx, x, y, () => line(ctx, shape('M0 -6V8'), '#4a2a3a', 3), 0.2);
}

/** Glow-worms take over from the butterfly, on both sides of the numerals. */
function glowWorms(ctx: Ctx, now: Moment): void {
  for (let worm = 0; worm < 6; worm += 1) {
    // Half a sine wave is 0 at both ends of the cycle, so a worm fades in and out without a jump.
    const power = Math.sin(cycle(now, 4, worm * 0.37) * Math.PI);
    const x = (worm % 2 ? 34 : 410) + swing(now, 8, worm * 0.3) * 16;
    const y = 300 + worm * 24 + swing(now, 4, worm * 0.2) * 10;
    glow(ctx, x, y, 15, '#d8f75a', power * 0.9);
    fill(ctx, disc(x, y, 2.4), clear('#fbffd0', power));
  }
}

const [WALL, LAWN] = ['#f6ecd9', '#b9da7a'] as const;

export const hedge: Island = {
  brick: {
    colour: '#37913f',
    front(ctx, next) {
      for (let leaf = 0; leaf < 13; leaf += 1) {
        ctx.fillStyle = next() > 0.5 ? 'rgba(190,232,120,.42)' : 'rgba(20,80,40,.34)';
        ctx.beginPath();
        ctx.ellipse(next(), next(), 0.11, 0.07, next() * 3, 0, 7);
        ctx.fill();
      }
    },
  },
  ground(ctx, light) {
    drawGround(ctx, [WALL, LAWN], light);
    // Room for a ladder.
    slab(ctx, { along: LENGTH, into: 2.4, up: -0.8, long: 2.2, deep: 3, tall: 0.8 }, LAWN, light);
    // Five rows of blocks reach 5 above the terrace, so this wall stands 0.7 higher than the
    // numerals.
    drawBackWall(ctx, WALL, 5.7, light);
  },
  lamp: '#ffca6e',
  below: (ctx) => puffy(ctx, rock, '#9a6a45', 14),
  props(ctx) {
    for (const [index, along] of [0.5, 1.7, 3.1, 4.5, 6, 7.4, 8.5].entries())
      flower(ctx, along, ['#ff6f91', '#ffffff', '#ffb03d'][index % 3] ?? '#ffffff');
  },
  lamps(ctx, dark) {
    ctx.save();
    // Paints just where something is already drawn, so the wide pools of light do not spill past
    // the island. It has to be undone before the bulbs, whose glow may reach beyond the edge.
    ctx.globalCompositeOperation = 'source-atop';
    for (const along of [2, 6.8])
      for (const [into, up] of [
        [2.7, 2.4],
        [4.6, TERRACE + 2.6],
      ] as const)
        glow(ctx, ...spot(along, into, up), 130, '#ffe2a6', 0.62 * dark);
    ctx.restore();
    for (let bulb = 0; bulb < 9; bulb += 1) {
      const [x, y] = spot(0.5 + bulb * 1.02, 2.7, TERRACE - 0.2 - (bulb % 2) * 0.12);
      glow(ctx, x, y, 13, bulbOf(bulb), 0.7 * dark);
      fill(ctx, disc(x, y, 3), clear('#fff6d8', dark));
    }
  },
  step(beat, { kind, height }) {
    // Height 4 shrinks from beat 0 to 0.3, height 0 from 0.48 to 0.78. The leaves below repeat
    // this formula and must keep to it.
    const from = (4 - height) * 0.12;
    if (kind === 'goes') return { size: 1 - between(beat, from, from + 0.3) };
    if (kind === 'comes') return { size: between(beat, 0.1 + height * 0.12, 0.5 + height * 0.12) };
    return null;
  },
  dust(ctx, beat, way) {
    if (way.kind === 'empty') return;
    const from = (4 - way.height) * 0.12;
    // The wind takes every leaf before it can touch the lawn.
    scatter(way, beat, [from, from + 1.5], 7, (age, next) => {
      const x = way.x + (next() - 0.5) * 26 - age * (50 + next() * 50);
      const y = way.y + (next() - 0.5) * 26 - Math.sin(age * 5 + next() * 3) * 16 - age * 40;
      // The cube keeps a leaf nearly solid for long: at age 0.5 it still has 0.875. The alpha is
      // set back afterwards, or later drawing would be faded too.
      ctx.globalAlpha = 1 - age ** 3;
      fill(ctx, disc(x, y, 6, 3.2, age * 9 + next() * 6), next() > 0.5 ? '#7cc04a' : '#3f9440');
      ctx.globalAlpha = 1;
    });
  },
  live(show) {
    const { stage, now, light } = show;
    if (light.dark > 0.5) glowWorms(stage.ctx, now);
    else butterfly(stage.ctx, now);
    gardener(show);
  },
};
