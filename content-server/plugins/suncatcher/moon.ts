/*
 * Paints a moon of odd glass pieces with a round gap in it, and an hour hand whose disc is as
 * large as that gap. Moon and sky go into the glass; `settled` then brightens the moon and lays
 * twelve stars over the sky as hour marks. `hands` draws the hands and a passing shadow, while
 * `live` adds the twinkling and now and then a scene with eyes in the gap. That scene paints over
 * the gap, so it has to draw the hands once more on top.
 */
import { during } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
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
const PIECE = -90;

/** The eleven pieces that the glazier still had. */
const eleven = shards(
  [
    [-8, -112],
    [86, -88],
    [-96, -66],
    [-22, -40],
    [48, -20],
    [122, 8],
    [-118, 20],
    [-46, 34],
    [24, 56],
    [-24, 124],
    [84, 100],
  ],
  MOON + 8,
);
/** The gap that the twelfth has left. At half past seven it passes by and would fit. */
const GAP = around(-PIECE, 7.5 / 12);
/**
 * Shared by the gap and the hour hand's disc, which both lie 90 from the middle. 7.5 / 12 of a
 * circle puts the gap at about (-64, 64), to the lower left.
 */
const SIZE = 38;

/**
 * The half steps centre each sector on its hour: the first runs from -1/24 to 1/24 of the circle.
 * Steps of 3 through four blues keep neighbours different, also where the ring closes.
 */
function night(): readonly Piece[] {
  const blues = ['#2f3a9c', '#3a349c', '#26307f', '#4440ac'];
  return Array.from(
    { length: 12 },
    (_, part) => [sector(MOON, RIM, (part - 0.5) / 12, (part + 0.5) / 12), blues[(part * 3) % 4] ?? '#2f3a9c'] as const,
  );
}

function drawMoon(ctx: Ctx): void {
  const creams = ['#f6e6bc', '#efdcae', '#f9ecc8', '#ead6a6'];
  // The outer pieces are cut from a square that reaches to 166; the clip in `leaded` rounds them
  // off at 158.
  leaded(
    ctx,
    disc(0, 0, MOON),
    eleven.map((path, index) => [path, creams[(index * 3) % 4] ?? '#f6e6bc'] as const),
    { colour: '#a08c68', width: 3 },
    MOON,
  );
  for (const [x, y, size] of [
    [-62, -84, 24],
    [70, -98, 15],
    [104, -20, 22],
    [-122, -6, 13],
    [72, 84, 28],
    [2, 126, 15],
    [20, -52, 12],
  ] as const) {
    fill(ctx, disc(x, y, size), '#d3b983');
    fill(ctx, disc(x + size * 0.12, y + size * 0.16, size * 0.82), '#e0c997');
  }
  fill(ctx, disc(...GAP, SIZE), '#1d2468');
  line(ctx, disc(...GAP, SIZE), LEAD.colour, 7);
  ctx.setLineDash([9, 11]);
  line(ctx, disc(...GAP, SIZE - 10), '#8f9af0', 3.5);
  // Without this the moon's rim, drawn next, would be dashed as well.
  ctx.setLineDash([]);
  line(ctx, disc(0, 0, MOON), LEAD.colour, 9);
}

/** The twelfth piece, which fits the gap. */
function drawHour(ctx: Ctx): void {
  const arm = shape('M-13 0V-60H13V0Z');
  leaded(ctx, arm, [[arm, '#ffb400']], FREE, 60);
  // Comes after the arm to cover its end: the arm stops at -60, and the disc reaches in to -90 +
  // 38 = -52.
  leaded(ctx, disc(0, PIECE, SIZE), [[disc(0, PIECE, SIZE), '#ffb400']], FREE, 110);
  fill(ctx, together(disc(-12, PIECE - 10, 8), disc(13, PIECE + 3, 9), disc(-7, PIECE + 17, 5)), '#e58a00');
}

function drawMinute(ctx: Ctx): void {
  const lancet = shape('M-10 0L-12 -124L0 -157L12 -124L10 0Z');
  leaded(ctx, lancet, [[lancet, '#4a56e0']], FREE, 150);
}

function drawHands({ ctx, hour, minute, figure }: Scene): void {
  at(ctx, 0, 0, () => figure('minute', 104, drawMinute, -60), minute);
  at(ctx, 0, 0, () => figure('hour', 90, drawHour, -60), hour);
  figure('boss', 24, (part) => leaded(part, disc(0, 0, 15), [[disc(0, 0, 15), '#ffe9a0']], FREE, 20));
}

/** The glazier looks out through the gap, this way and that. */
function drawGlazier(ctx: Ctx, time: number): void {
  const up = during(time, 0.2, 4, 0.4);
  const open = time > 2 && time < 2.16 ? 0.1 : 1;
  ctx.save();
  ctx.clip(disc(...GAP, SIZE - 3));
  ctx.globalAlpha = Math.min(1, up * 4);
  fill(ctx, disc(...GAP, SIZE), '#1d2468');
  // The eyes start 60 too low. Their tops are then at 60 - 14 = 46, outside the clip of radius 35,
  // so they rise into view from behind the lead.
  ctx.translate(GAP[0], GAP[1] + (1 - up) * 60);
  for (const x of [-14, 14]) {
    fill(ctx, disc(x, 0, 12, 14 * open), '#ffffff');
    if (open === 1) fill(ctx, disc(x + Math.sin(time * 2.4) * 6, 1, 6), LEAD.colour);
  }
  ctx.restore();
}

/** The twelfth piece has a face, when nobody looks. */
function drawFace(ctx: Ctx, time: number): void {
  // Until the eyes in the gap have gone at 4, the pupils follow the same sine as theirs, and both
  // look the same way.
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
  },
  settled({ ctx, dark }) {
    // A moon is brightest by night.
    ctx.save();
    // Dodging with black changes nothing, so by day, with `dark` at 0, the moon stays as it is.
    // The mode must be undone before the stars are painted.
    ctx.globalCompositeOperation = 'color-dodge';
    fill(ctx, disc(0, 0, MOON - 4), mix('#000000', '#5c563c', dark));
    ctx.restore();
    // Stars shine by themselves, also where no candle stands behind them.
    for (let star = 0; star < 12; star += 1) fill(ctx, mark(star), '#ffe9a0');
  },
  hands(scene) {
    const { ctx, now, hour } = scene;
    drawHands(scene);
    // A shadow passes over the twelfth piece with every new minute; then it is full again.
    const shade = now.notice * 0.16 || (now.turn < 1 ? 0.16 + now.turn * 0.84 : 0);
    // The shadow's middle goes from -68 to 68 across the piece. At either end it is out of sight,
    // since 35 + 32 = 67; during the notice it creeps in to 0.16 * 136 - 68, about -46, and the
    // turn carries it on from there.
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
    const time = sinceOf(now, 206, 6);
    if (time > 0) {
      drawGlazier(ctx, time);
      drawHands(scene);
      const size = during(time, 0.5, 5.9, 0.25);
      // Whichever way it rides, it keeps its head up.
      if (size) at(ctx, ...around(-PIECE, hour / (Math.PI * 2)), () => drawFace(ctx, time), 0, 1, size);
    }
    // This `hour` counts the marks and hides the angle of the same name above.
    for (let hour = 0; hour < 12; hour += 1) {
      const bright = swing(now, 4, hour * 0.29);
      // The threshold also keeps the scale from going negative when the swing does.
      if (bright > 0.3) at(ctx, ...around(STARS, hour / 12), () => fill(ctx, star, '#ffffff'), 0, bright * 0.6);
    }
  },
};
