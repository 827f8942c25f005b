import { brush } from '../kit/brush';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, lifted, line } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, minuteAngle, type Painting, pose, RED } from './painting';

const diamond = polygon([240, 11], [469, 240], [240, 469], [11, 240]);
const BARK = '#241010';
const OLD = '#a3221a';
const PETAL = '#fff4ee';
const GOLD = '#f2c24a';
const NEAR = ['#ffe3dc', PETAL];
/** Flowers that only stand around leave the eye to those that tell the time. */
const FAR = ['#ef9f93', '#f5b1a5'];

/** `open` 0 is a bud, 1 the whole flower. */
function blossom(ctx: Ctx, size: number, open = 1, colours: readonly string[] = NEAR): void {
  at(
    ctx,
    0,
    0,
    () => {
      const wide = 0.5 + open * 0.5;
      for (let petal = 0; petal < 5; petal += 1)
        at(
          ctx,
          0,
          0,
          () => fill(ctx, disc(0, -12 * wide, 9.4 * wide, 10.4 * wide), colours[petal % 2] ?? PETAL),
          petal * 1.257,
        );
      if (open > 0.4)
        for (let hair = 0; hair < 7; hair += 1)
          at(ctx, 0, 0, () => line(ctx, shape('M0 0V-10'), '#d8392f', 1.5), hair * 0.9);
      fill(ctx, disc(0, 0, 3), GOLD);
    },
    0,
    size,
  );
}

function minuteTwig(ctx: Ctx): void {
  brush(
    ctx,
    [
      [0, 4],
      [4, -44],
      [-3, -78],
      [0, -116],
    ],
    { width: 15, colour: BARK, dry: 0, pressure: (share) => 1 - share * 0.5 },
  );
  line(ctx, shape('M3 -46L18 -66'), BARK, 4);
  at(ctx, 20, -69, () => blossom(ctx, 0.62));
  line(ctx, shape('M-2 -74L-15 -90'), BARK, 4);
  at(ctx, -16, -92, () => blossom(ctx, 0.5, 0.2));
}

function hourBough(ctx: Ctx): void {
  brush(
    ctx,
    [
      [0, 5],
      [-5, -26],
      [0, -66],
    ],
    { width: 27, colour: BARK, dry: 0, seed: 4, pressure: (share) => 1 - share * 0.45 },
  );
  line(ctx, shape('M-3 -34L-18 -46'), BARK, 5);
  at(ctx, -20, -48, () => blossom(ctx, 0.6));
  at(ctx, 0, -78, () => blossom(ctx, 1.25));
}

export const plum: Painting = {
  sheet: diamond,
  tint: ['#d8392f', '#b3241f'],
  ink: GOLD,
  dial: { x: 240, y: 240, radius: 134 },
  seal: [240, 424],
  moon: [184, 178, 27],
  mount: (ctx) => lifted(ctx, diamond, RED, 7, 0.4),
  paint(ctx) {
    const next = chance(8);
    for (let fleck = 0; fleck < 90; fleck += 1)
      at(
        ctx,
        next() * 480,
        next() * 480,
        () => fill(ctx, box(0, 0, 2 + next() * 5, 2 + next() * 4), 'rgba(247,207,98,.6)'),
        next() * 3,
      );
    line(ctx, polygon([240, 34], [446, 240], [240, 446], [34, 240]), GOLD, 4);
    brush(
      ctx,
      [
        [106, 340],
        [150, 318],
        [176, 262],
        [240, 240],
        [290, 190],
        [352, 196],
      ],
      { width: 30, colour: OLD, dry: 0.4, pressure: (share) => 1 - share * 0.7 },
    );
    brush(
      ctx,
      [
        [170, 276],
        [214, 312],
        [262, 318],
        [320, 304],
      ],
      { width: 14, colour: OLD, dry: 0.5, pressure: (share) => 1 - share * 0.72, seed: 3 },
    );
    for (const [x, y, size] of [
      [350, 194, 0.8],
      [322, 302, 0.85],
      [262, 318, 0.65],
      [122, 330, 0.8],
      [150, 212, 0.7],
      [292, 188, 0.6],
    ] as const)
      at(ctx, x, y, () => blossom(ctx, size, 1, FAR), x);
  },
  live(stage, now) {
    const { ctx } = stage;
    const next = chance(3);
    for (let petal = 0; petal < 5; petal += 1) {
      const fall = cycle(now, 4, next());
      at(
        ctx,
        170 + next() * 150 + swing(now, 2, next()) * 12,
        130 + fall * 220,
        () => fill(ctx, disc(0, 0, 7, 4.4), clear('#ffe3dc', Math.sin(fall * Math.PI))),
        fall * 7,
      );
    }
    const { x, y } = plum.dial;
    const minute = minuteAngle(now, 0.14);
    at(ctx, x, y, () =>
      pose(stage, now, 134, (into) => {
        fill(into, disc(0, 0, 13), BARK);
        at(into, 0, 0, () => stage.part('hour', '', 112, hourBough, into), now.hourHand);
        at(into, 0, 0, () => stage.part('minute', '', 134, minuteTwig, into), minute);
      }),
    );
    const [tipX, tipY] = [x + Math.sin(minute) * 117, y - Math.cos(minute) * 117];
    // The flower at the tip takes the whole minute to open.
    const open = now.turn < 1 ? 0 : Math.floor(now.second / 5) / 11;
    at(ctx, tipX, tipY, () => stage.part('tip', String(open), 26, (still) => blossom(still, 0.92, open)));
    if (now.settle === 1) return;
    // Then the wind takes its petals, and the next bud is there.
    const flown = (now.turn + now.settle * 2) / 3;
    for (let petal = 0; petal < 5; petal += 1) {
      const way = petal * 1.257;
      at(
        ctx,
        tipX + Math.sin(way) * (10 + flown * 46) - flown * 30,
        tipY - Math.cos(way) * (10 + flown * 40) + flown * flown * 90,
        () => fill(ctx, disc(0, 0, 9, 8 - flown * 3), clear(PETAL, 1 - flown ** 3)),
        way + flown * 6,
      );
    }
  },
};
