/*
 * Paints a red paper blossom whose dial carries two twigs, a short bough for the hour and a long
 * one for the minute. `paint` draws ice cracks, gold flecks and eight still flowers; `live` draws
 * falling petals, the hands and the flower that opens at the minute's tip. Both take chance from a
 * fixed seed in a fixed order, so one more draw in between would shift what is drawn after it.
 */
import { brush } from '../kit/brush';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill, lifted, line } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, minuteAngle, type Painting, pose, RED } from './painting';
import { passerBy } from './passerBy';

const FIFTH = (Math.PI * 2) / 5;

/** A plum blossom of red paper: five round petals, and room for the whole dial between their notches. */
function petals(away: number, radius: number): Path2D {
  const path = new Path2D();
  // How far from the middle two neighbouring petals meet. With 108 and 130 it is about 201, so a
  // dial of 173 fits inside. The radius must be at least `away` times the sine of 36 degrees, here
  // about 63.5, or the root gives NaN.
  const notch = away * Math.cos(FIFTH / 2) + Math.sqrt(radius ** 2 - (away * Math.sin(FIFTH / 2)) ** 2);
  // Half of a petal's arc, seen from that petal's own middle, about 65 degrees here. Each arc ends
  // where the next begins, so no straight joins show in the outline.
  const half = Math.atan2(notch * Math.sin(FIFTH / 2), notch * Math.cos(FIFTH / 2) - away);
  for (let petal = 0; petal < 5; petal += 1) {
    const way = petal * FIFTH - Math.PI / 2;
    path.arc(240 + Math.cos(way) * away, 250 + Math.sin(way) * away, radius, way - half, way + half);
  }
  path.closePath();
  return path;
}

const flower = petals(108, 130);
type Point = readonly [x: number, y: number];

const BARK = '#241010';
const PETAL = '#fff4ee';
const GOLD = '#f2c24a';
const NEAR = ['#ffe3dc', PETAL];
const FAR = ['#f3a79b', '#f6b5aa'];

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
      // Buds have no stamens. The flower at the minute's tip gets them at second 25, when it is
      // 5/11 open.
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
    [0, 4],
    [6, -58],
    [-5, -104],
    [0, -150],
  ] as const;
  const pressure = (share: number) => 1 - share * 0.35;
  // Pale 25 wide under bark 13 wide leaves a light rim of about 6 on each side at full pressure.
  brush(ctx, way, { width: 25, colour: PETAL, dry: 0, pressure });
  brush(ctx, way, { width: 13, colour: BARK, dry: 0, pressure });
  at(ctx, 17, -72, () => blossom(ctx, 0.5, 0.2));
  at(ctx, -18, -112, () => blossom(ctx, 0.5, 0.2));
}

/** Short, with the one great flower. */
function hourBough(ctx: Ctx): void {
  const way = [
    [0, 4],
    [-5, -22],
    [0, -62],
  ] as const;
  const pressure = (share: number) => 1 - share * 0.25;
  brush(ctx, way, { width: 46, colour: PETAL, dry: 0, pressure });
  brush(ctx, way, { width: 30, colour: BARK, dry: 0, pressure });
  at(ctx, 0, -84, () => blossom(ctx, 2.1));
}

/** Lines where a sheet of ice has cracked: each piece breaks into two, across its longest side. */
function cracks(piece: readonly Point[], next: () => number, lines: Path2D): void {
  const lengths = piece.map(([x, y], index) => {
    const [toX, toY] = piece[(index + 1) % piece.length] ?? [x, y];
    return Math.hypot(toX - x, toY - y);
  });
  const longest = lengths.indexOf(Math.max(...lengths));
  // Ends the splitting: a piece with no side of 96 or more stays whole.
  if ((lengths[longest] ?? 0) < 96) return;
  const cut = (side: number): Point => {
    const [from = [0, 0], to = [0, 0]] = [piece[side], piece[(side + 1) % piece.length]];
    // Between 0.16 and 0.84 of the side, so a crack keeps off the corners.
    const share = 0.16 + next() * 0.68;
    return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
  };
  // The side across: in a square, 2 for 0. The two are then put in order because the slices below
  // count on it.
  const far = (longest + Math.floor(piece.length / 2)) % piece.length;
  const [first, last] = [Math.min(longest, far), Math.max(longest, far)];
  const [a, b] = [cut(first), cut(last)];
  lines.moveTo(...a);
  lines.lineTo(...b);
  // For a square p0 to p3 cut on sides 0 and 2, this half is a, p1, p2, b and the other is p0, a,
  // b, p3. Both keep their corners in order round the piece, which the next cut needs.
  cracks([a, ...piece.slice(first + 1, last + 1), b], next, lines);
  cracks([...piece.slice(0, first + 1), a, b, ...piece.slice(last + 1)], next, lines);
}

export const plum: Painting = {
  sheet: flower,
  tint: ['#d8392f', '#b3241f'],
  ink: GOLD,
  dial: { x: 240, y: 250, radius: 173 },
  seal: [359, 413],
  moon: [46, 188, 18],
  mount: (ctx) => lifted(ctx, flower, RED, 7, 0.4),
  paint(ctx) {
    const next = chance(8);
    const ice = new Path2D();
    const corners = [
      [0, 0],
      [480, 0],
      [480, 480],
      [0, 480],
    ] as const;
    cracks(corners, next, ice);
    line(ctx, ice, 'rgba(122,14,22,.34)', 3.4);
    for (let fleck = 0; fleck < 60; fleck += 1)
      at(
        ctx,
        next() * 480,
        next() * 480,
        () => fill(ctx, box(0, 0, 2 + next() * 5, 2 + next() * 4), 'rgba(247,207,98,.5)'),
        next() * 3,
      );
    line(ctx, petals(108, 121), GOLD, 4);
    // Eight have settled out of the way of the two that tell the time.
    for (const place of [-13, 13, 59, 85, 203, 229, 271, 305]) {
      const way = (place / 180) * Math.PI;
      at(ctx, 240 + Math.sin(way) * 205, 250 - Math.cos(way) * 205, () => blossom(ctx, 0.56, 1, FAR), way);
    }
  },
  live(stage, now) {
    const { ctx } = stage;
    passerBy(stage, now);
    // Made anew for each picture, so a petal draws the same phase, place and sway every time and
    // only `now` moves it.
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
      pose(stage, now, 176, (into) => {
        at(into, 0, 0, () => stage.part('hour', '', 136, hourBough, into), now.hourHand);
        at(into, 0, 0, () => stage.part('minute', '', 176, minuteTwig, into), minute);
        fill(into, disc(0, 0, 21), PETAL);
        fill(into, disc(0, 0, 14), BARK);
      }),
    );
    const [tipX, tipY] = [x + Math.sin(minute) * 150, y - Math.cos(minute) * 150];
    // The flower at the tip takes the whole minute to open.
    const open = now.turn < 1 ? 0 : Math.floor(now.second / 5) / 11;
    // Kept out of `pose`, whose still lasts for the minute, while this flower changes every five
    // seconds: 6/11 at second 34, fully open from 55. The key is the openness, so there are at
    // most twelve pictures.
    at(ctx, tipX, tipY, () => stage.part('tip', String(open), 30, (still) => blossom(still, 1.1, open)));
    if (now.settle === 1) return;
    // Then the wind takes its petals, and the next bud is there.
    const flown = (now.turn + now.settle * 2) / 3;
    // `flown` is 0 as the minute turns, 1/3 when the turn is done and 1 when all has settled. At
    // 0.5 the first petal is 15 left of the tip and 7.5 above it, already sinking after its rise.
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
