import { brush } from '../kit/brush';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, lifted, line } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, minuteAngle, type Painting, pose, RED } from './painting';
import { passerBy } from './passerBy';

const diamond = polygon([240, 11], [469, 240], [240, 469], [11, 240]);
const BARK = '#241010';
const PETAL = '#fff4ee';
const GOLD = '#f2c24a';
const NEAR = ['#ffe3dc', PETAL];
/** Flowers that only stand around leave the eye to those that tell the time. */
const FAR = ['#e8776a', '#ec8679'];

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

/** Long and bare but for its tip, where the minute opens. */
function minuteTwig(ctx: Ctx): void {
  const way = [
    [0, 18],
    [4, -44],
    [-3, -78],
    [0, -112],
  ] as const;
  const pressure = (share: number) => 1 - share * 0.4;
  brush(ctx, way, { width: 17, colour: GOLD, dry: 0, pressure });
  brush(ctx, way, { width: 11, colour: BARK, dry: 0, pressure });
  line(ctx, shape('M3 -40L15 -56'), BARK, 4);
  at(ctx, 17, -59, () => blossom(ctx, 0.4, 0.2));
  line(ctx, shape('M-2 -74L-13 -88'), BARK, 4);
  at(ctx, -15, -91, () => blossom(ctx, 0.4, 0.2));
}

/** Short, with the one great flower. */
function hourBough(ctx: Ctx): void {
  const way = [
    [0, 12],
    [-4, -16],
    [0, -46],
  ] as const;
  const pressure = (share: number) => 1 - share * 0.3;
  brush(ctx, way, { width: 32, colour: GOLD, dry: 0, pressure });
  brush(ctx, way, { width: 25, colour: BARK, dry: 0, pressure });
  at(ctx, 0, -64, () => blossom(ctx, 1.7));
}

export const plum: Painting = {
  sheet: diamond,
  tint: ['#d8392f', '#b3241f'],
  ink: GOLD,
  dial: { x: 240, y: 240, radius: 134 },
  seal: [240, 418],
  moon: [236, 76, 17],
  mount: (ctx) => lifted(ctx, diamond, RED, 7, 0.4),
  paint(ctx) {
    const next = chance(8);
    for (let fleck = 0; fleck < 60; fleck += 1)
      at(
        ctx,
        next() * 480,
        next() * 480,
        () => fill(ctx, box(0, 0, 2 + next() * 5, 2 + next() * 4), 'rgba(247,207,98,.5)'),
        next() * 3,
      );
    line(ctx, polygon([240, 34], [446, 240], [240, 446], [34, 240]), GOLD, 4);
    // They fell into the corners, out of the way of those that tell the time.
    for (const [x, y, size] of [
      [58, 236, 0.66],
      [84, 266, 0.5],
      [88, 214, 0.42],
      [422, 244, 0.7],
      [396, 212, 0.5],
      [394, 270, 0.42],
    ] as const)
      at(ctx, x, y, () => blossom(ctx, size, 1, FAR), x);
  },
  live(stage, now) {
    const { ctx } = stage;
    passerBy(stage, now);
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
    at(ctx, tipX, tipY, () => stage.part('tip', String(open), 26, (still) => blossom(still, 0.8, open)));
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
