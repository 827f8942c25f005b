import { during } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line, outward } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, moved, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { around, leaded, type Piece, sector, shards } from './glass';
import { type Pane, RIM, type Scene } from './pane';

type Ctx = CanvasRenderingContext2D;

const MOON = 158;
const STARS = 175;
const LEAD = { colour: '#221c40', width: 5 };
const FREE = { ...LEAD, isFree: true };
const star = shape('M0 -18L5 -5L18 0L5 5L0 18L-5 5L-18 0L-5 -5Z');
const mark = (hour: number) => moved(star, ...around(STARS, hour / 12), 0, hour % 3 ? 0.6 : 0.92);
/** Where the twelfth piece rides on the hour. */
const PIECE = -80;

/** The eleven pieces that the glazier still had, and the gap that the twelfth has left. */
const [gap, ...eleven] = shards(
  [
    [-78, 92],
    [-8, -104],
    [78, -88],
    [-92, -70],
    [-30, -34],
    [44, -22],
    [116, 6],
    [-112, 14],
    [-30, 44],
    [46, 54],
    [-2, 126],
    [78, 112],
  ],
  MOON + 8,
);

function night(): readonly Piece[] {
  const blues = ['#2f3a9c', '#3a349c', '#26307f', '#4440ac'];
  return Array.from(
    { length: 12 },
    (_, part) => [sector(MOON, RIM, (part - 0.5) / 12, (part + 0.5) / 12), blues[(part * 3) % 4] ?? '#2f3a9c'] as const,
  );
}

function drawMoon(ctx: Ctx): void {
  const silver = ['#ffedb8', '#c4d4ff', '#f2c6de', '#ffd89c', '#bfe6da'];
  leaded(
    ctx,
    disc(0, 0, MOON),
    [
      ...eleven.map((path, index) => [path, silver[(index * 3) % 5] ?? '#fdf8e8'] as const),
      ...(gap ? [[gap, '#2c3490'] as const] : []),
    ],
    { colour: '#6b668e', width: 3.6 },
    MOON,
  );
  for (const [radius, share, size] of [
    [112, 0.3, 17],
    [112, 0.41, 20],
    [58, 0.6, 11],
    [118, 0.85, 13],
  ] as const) {
    const crater = disc(...around(radius, share), size);
    fill(ctx, crater, 'rgba(140,146,190,.3)');
    line(ctx, crater, 'rgba(110,108,160,.4)', 2.5);
  }
  line(ctx, disc(0, 0, MOON), LEAD.colour, 9);
}

function drawHour(ctx: Ctx): void {
  const arm = shape('M0 18L-15 0V-56H15V0Z');
  leaded(ctx, arm, [[arm, '#3f5cf0']], FREE, 60);
  leaded(ctx, disc(0, PIECE, 37), [[disc(0, PIECE, 37), '#ffc52e']], FREE, 110);
  fill(ctx, together(disc(-11, PIECE - 9, 7), disc(12, PIECE + 3, 9), disc(-7, PIECE + 16, 5)), 'rgba(214,122,20,.4)');
}

function drawMinute(ctx: Ctx): void {
  const lancet = shape('M0 36L-12 8L-13 -124L0 -157L13 -124L12 8Z');
  leaded(ctx, lancet, [[lancet, '#3f5cf0']], FREE, 150);
}

function drawHands({ ctx, hour, minute, figure }: Scene): void {
  at(ctx, 0, 0, () => figure('minute', 104, drawMinute, -60), minute);
  at(ctx, 0, 0, () => figure('hour', 80, drawHour, -52), hour);
  figure('boss', 20, (part) => leaded(part, disc(0, 0, 12), [[disc(0, 0, 12), '#ffe9a0']], FREE, 20));
}

const SEARCH = 6;

/** Somebody goes through the eleven pieces with a lantern. */
function drawSearch(ctx: Ctx, time: number, hour: number, luck: number): void {
  const way = time * 0.95 + luck * 6;
  const [x, y] = [Math.sin(way * 1.3) * 96, Math.cos(way) * 88];
  // It passes the twelfth one by.
  const [hereX, hereY] = around(-PIECE, hour / (Math.PI * 2));
  const power = during(time, 0, 4.2, 0.5) * Math.min(1, Math.max(0.2, Math.hypot(x - hereX, y - hereY) / 70 - 0.3));
  ctx.save();
  ctx.clip(disc(0, 0, MOON - 4));
  // Its light colours the glass and darkens nothing.
  ctx.globalCompositeOperation = 'multiply';
  const light = ['#ffa928', '#ffc765', '#ffffff'].map((colour) => mix('#ffffff', colour, power));
  fill(ctx, disc(x, y, 66), outward(ctx, x, y, 66, ...light));
  ctx.restore();
}

/** The twelfth piece has a face, when nobody looks. */
function drawFace(ctx: Ctx, time: number): void {
  const isHiding = time < 4;
  const wink = during(time, 4.7, 5.5, 0.12) > 0.5;
  const look = isHiding ? Math.sin(time * 2.4) * 4 : 0;
  for (const x of [-12, 12]) {
    if (wink && x > 0) line(ctx, shape('M6 -7Q12 -12 18 -7'), LEAD.colour, 3.6);
    else {
      fill(ctx, disc(x, -7, 7.4), '#fff8e0');
      fill(ctx, disc(x + look, -7, 3.8), LEAD.colour);
    }
  }
  line(ctx, isHiding ? shape('M-5 13H5') : shape('M-11 8Q0 21 11 8'), LEAD.colour, 3.6);
}

export const moon: Pane = {
  hooks: [
    [-84, -174],
    [84, -174],
  ],
  outline: disc(0, 0, RIM + 5),
  glass(ctx) {
    leaded(ctx, disc(0, 0, RIM), night(), LEAD, RIM);
    drawMoon(ctx);
    for (let hour = 0; hour < 12; hour += 1) {
      line(ctx, mark(hour), LEAD.colour, 4);
      fill(ctx, mark(hour), '#ffe9a0');
    }
  },
  settled({ ctx }) {
    // Stars shine by themselves, also where no candle stands behind them.
    for (let star = 0; star < 12; star += 1) fill(ctx, mark(star), '#ffe9a0');
  },
  hands(scene) {
    const { ctx, now, hour } = scene;
    drawHands(scene);
    // A shadow passes over the twelfth piece with every new minute; then it is full again.
    const shade = now.notice * 0.16 || (now.turn < 1 ? 0.16 + now.turn * 0.84 : 0);
    if (shade)
      at(
        ctx,
        0,
        0,
        () => {
          ctx.clip(disc(0, PIECE, 32));
          fill(ctx, disc(shade * 136 - 68, PIECE, 35), '#8a5a3a');
        },
        hour,
      );
  },
  live(scene) {
    const { ctx, now, hour } = scene;
    const search = occasionOf(now, 206, SEARCH);
    if (search) {
      const time = search.share * SEARCH;
      drawSearch(ctx, time, hour, search.luck);
      drawHands(scene);
      const size = during(time, 0.5, 5.9, 0.25);
      // Whichever way it rides, it keeps its head up.
      if (size) at(ctx, ...around(-PIECE, hour / (Math.PI * 2)), () => drawFace(ctx, time), 0, 1, size);
    }
    for (let hour = 0; hour < 12; hour += 1) {
      const bright = swing(now, 4, hour * 0.29);
      if (bright > 0.3) at(ctx, ...around(STARS, hour / 12), () => fill(ctx, star, '#ffffff'), 0, bright * 0.6);
    }
  },
};
