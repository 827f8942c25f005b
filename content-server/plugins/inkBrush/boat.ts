import { brush, wash } from '../kit/brush';
import { clear } from '../kit/colour';
import { daylightAt } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, INK, minuteAngle, type Painting, pose, RED, stirAt } from './painting';

const handscroll = box(44, 92, 392, 296);
const PAPER = '#faf5e6';
/** Below it the sun is its own reflection. */
const WATER = 262;

function hull(ctx: Ctx): void {
  brush(
    ctx,
    [
      [-84, 22],
      [-40, 42],
      [28, 43],
      [84, 18],
    ],
    { width: 21, colour: INK, dry: 0.2 },
  );
  brush(
    ctx,
    [
      [-60, 30],
      [-50, 2],
      [-24, 2],
      [-16, 32],
    ],
    { width: 10, colour: '#5a4a3a', dry: 0.4, seed: 4 },
  );
  line(ctx, shape('M70 24Q78 -6 66 -12V-4'), INK, 3);
}

function boatman(ctx: Ctx): void {
  brush(
    ctx,
    [
      [2, 36],
      [3, 10],
      [0, -14],
    ],
    { width: 25, colour: '#39424e', dry: 0.1, seed: 9 },
  );
  fill(ctx, disc(0, -18, 8), '#e8c9a0');
  const hat = polygon([-25, -19], [0, -40], [25, -19]);
  line(ctx, hat, INK, 3);
  fill(ctx, hat, '#c39a5c');
}

function pole(ctx: Ctx): void {
  const cane = shape('M0 34Q3 -40 0 -124');
  line(ctx, shape('M2 -30Q2 -70 0 -124'), PAPER, 16);
  line(ctx, cane, INK, 9);
  for (const joint of [8, -24, -56, -88]) line(ctx, shape(`M-2 ${joint}h7`), '#a9b7a4', 2.4);
}

export const boat: Painting = {
  sheet: handscroll,
  tint: [PAPER, '#eaddc0'],
  dial: { x: 240, y: 240, radius: 134 },
  seal: [402, 350],
  moon: [306, 242, 0],
  mount(ctx) {
    paper(ctx, box(26, 80, 428, 320), '#5f7486', 9);
    for (const x of [10, 444]) {
      puffy(ctx, box(x, 62, 26, 356, 13), '#e9dcc0', 10, 0.35);
      puffy(ctx, box(x + 4, 44, 20, 26, 6), '#6b3f2c', 6);
      puffy(ctx, box(x + 4, 410, 20, 26, 6), '#6b3f2c', 6);
    }
  },
  paint(ctx) {
    wash(ctx, shape('M44 190C90 140 130 170 170 150C200 134 230 170 260 176L44 200Z'), '#4a5a6a', 0.5, 8);
    wash(ctx, shape('M290 170C330 130 370 150 436 120V186L290 186Z'), '#6f7f8c', 0.36, 10);
    brush(
      ctx,
      [
        [50, 176],
        [96, 136],
        [130, 154],
        [170, 138],
        [226, 174],
      ],
      { width: 13, colour: '#35414e', dry: 0.8 },
    );
    for (const [y, from, long] of [
      [330, 70, 120],
      [352, 200, 90],
      [364, 90, 70],
      [312, 330, 80],
    ] as const)
      brush(
        ctx,
        [
          [from, y],
          [from + long / 2, y - 3],
          [from + long, y],
        ],
        { width: 4, colour: '#5f7486', dry: 0.8, seed: y },
      );
  },
  live(stage, now) {
    const { ctx } = stage;
    const stir = stirAt(now);
    const [x, y] = [240 + Math.sin(now.hourHand) * 104, 240 - Math.cos(now.hourHand) * 104];
    const { dark } = daylightAt(now.time / 3600);
    fill(ctx, disc(x, y, 21), RED);
    if (y + 21 > WATER)
      for (let wave = 0; wave < 5; wave += 1) {
        const row = y - 15 + wave * 8;
        if (row > WATER)
          at(ctx, x + swing(now, 4, wave / 5) * 5, row, () =>
            line(ctx, shape('M-26 0q6 -3 13 0t13 0t13 0t13 0'), PAPER, 2.6),
          );
      }
    for (const phase of [0, 0.5]) {
      const spread = cycle(now, 4, phase);
      line(ctx, disc(240, 292, 60 + spread * 60, 4 + spread * 10), clear('#5f7486', 0.5 * (1 - spread)), 2.4);
    }
    at(
      ctx,
      240 + stir * swing(now, 2) * 6,
      240 + swing(now, 4) * 2.5,
      () => {
        pose(stage, now, 130, (into) => {
          stage.part('hull', '', 100, hull, into);
          stage.part('boatman', '', 50, boatman, into);
          at(into, 0, 0, () => stage.part('pole', '', 130, pole, into), minuteAngle(now, 0.22));
          fill(into, disc(0, 0, 8), '#e8c9a0');
        });
        fill(ctx, disc(66, 2, 7, 9), dark > 0.3 ? '#ffc24a' : '#b8543c');
        if (dark > 0.3) glow(ctx, 66, 2, 54, '#ffd27a', 0.75 * dark);
      },
      swing(now, 4, 0.2) * 0.02 + stir * swing(now, 1) * 0.04,
    );
  },
};
