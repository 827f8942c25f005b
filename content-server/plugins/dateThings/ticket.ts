/*
 * Paints a date sheet as a red paper ticket with a second one askew behind it, bulbs round its
 * edge and a popcorn bucket at its top. The ticket with its perforation and bars is drawn in
 * back(), the words of the day in date(), and all that moves in live(). Those three shift their
 * drawing down by LOW, while the leaf outline already contains that shift. Popcorn has one
 * painter, used for the flying pieces as well as for the heap in the bucket.
 */
import { swell } from '../kit/act';
import { chance } from '../kit/chance';
import { fill, inside, lifted, line, outward, paper, puffy, speckle } from '../kit/materials';
import { at, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import { cycle } from '../kit/time';
import { words } from '../kit/today';
import { latecomer } from './latecomer';
import { prop, type Thing } from './thing';

type Ctx = CanvasRenderingContext2D;

/** How far the ticket hangs below the middle, so that all that it hides has room above it. */
const LOW = 46;
/**
 * Each arc spans 52 units, twice its radius of 26, so it is an exact half circle, and its sweep
 * flag 0 makes it bite into the ticket.
 */
const TICKET = 'M30 108H450V192A26 26 0 0 0 450 244V390H30V306A26 26 0 0 0 30 254V108Z';

export const ticket: Thing = {
  back(ctx) {
    const ticket = shape(TICKET);
    ctx.translate(0, LOW);
    at(
      ctx,
      240,
      240,
      () => {
        ctx.translate(-240, -240);
        paper(ctx, box(46, 120, 392, 268, 6), '#a83226', 9);
      },
      0.09,
    );
    paper(ctx, ticket, '#ee5f45', 9);
    speckle(ctx, 600, 0.06);
    // The dash pattern stays on the context until it is reset, so without the empty list below
    // later strokes would be dashed too.
    ctx.setLineDash([2, 11]);
    line(ctx, shape('M330 112V388'), '#8a241c', 5);
    ctx.setLineDash([]);
    const next = chance(9);
    // The step depends on the bar just drawn, so y advances in the body: with next() at 0.5 a bar
    // is 5.5 tall, the gap 4.5, and the next bar starts at 156.
    for (let y = 146; y < 352; ) {
      const tall = 2 + next() * 7;
      fill(ctx, box(388, y, 28, tall), '#5a1a16');
      y += tall + 2 + next() * 5;
    }
    for (const x of [82, 296]) {
      const star = shape('M0 -12L3.4 -4L12 -4L5 2L8 11L0 6L-8 11L-5 2L-12 -4L-3.4 -4Z');
      at(ctx, x, 154, () => fill(ctx, star, '#ffe3b0'));
      at(ctx, x, 342, () => fill(ctx, star, '#ffe3b0'));
    }
  },
  date(ctx, today) {
    ctx.save();
    ctx.translate(0, LOW);
    words(ctx, today.weekday, 190, 170, 36, '#ffe3b0', 180, 2);
    words(ctx, today.day, 190, 310, 144, '#fffaf0');
    words(ctx, today.month, 190, 354, 34, '#ffe3b0', 180, 2);
    // Turned a quarter to the left, this reads upwards between the perforation at 330 and the bars
    // at 388.
    at(ctx, 366, 249, () => words(ctx, `${today.shortMonth} ${today.day}`, 0, 0, 33, '#ffe3b0', 190, 2), -Math.PI / 2);
    ctx.restore();
  },
  leaf: moved(shape(TICKET), 0, LOW),
  leave(ctx, share, leaf) {
    // It's small before it fades: two dates would show through each other.
    ctx.globalAlpha = 1 - share ** 6;
    // Away from its lower left corner nothing of it leaves the picture.
    const paint = () => {
      ctx.translate(-30, -390 - LOW);
      leaf();
    };
    // Turns and shrinks about the lower left corner, which paint() moves to the origin. At a share
    // of 0.5 the leaf has 0.6 of its size and is still 98 percent opaque.
    at(ctx, 30, 390 + LOW, paint, share * 0.12, 1 - share * 0.8);
  },
  live(view) {
    const { stage, now, beat } = view;
    const { ctx } = stage;
    // One bulb for each minute of the hour; the newest takes a moment to warm up.
    const lit = now.minute;
    ctx.save();
    ctx.translate(0, LOW);
    stage.still('bulbs', `${lit}/${view.hour}`, (pen) => {
      for (let bulb = 0; bulb < 60; bulb += 1) {
        const [x, y] = bulbAt(bulb);
        if (bulb < lit)
          fill(pen, disc(x, y, 11), outward(pen, x, y, 11, 'rgba(255,226,140,.75)', 'rgba(255,200,90,0)'));
        fill(pen, disc(x, y, 5), bulb < lit ? '#fff4c4' : '#a92f22');
      }
    });
    const warm = swell(beat, 0, 2.6);
    if (warm > 0) {
      // At minute 17 bulbs 0 to 16 are lit and this gives 16; on the hour it gives 59, which glows
      // although the count has gone back to none.
      const [x, y] = bulbAt((lit + 59) % 60);
      const size = 12 + warm * 26;
      fill(ctx, disc(x, y, size), outward(ctx, x, y, size, 'rgba(255,246,200,.95)', 'rgba(255,214,110,0)'));
    }
    // Behind all that is there already.
    ctx.globalCompositeOperation = 'destination-over';
    const [x, y] = BUCKET;
    // From here on, what is painted earlier lies in front, so the bucket has to come before the
    // popcorn that rises out of it.
    at(ctx, x, y, () => prop(view, 'bucket', 90, bucket));
    latecomer(view, [x, y - 56], () => prop(view, 'popcorn', 26, popcorn));
    // It pops on, and falls back to the rest; the new minute pops higher.
    for (let pop = 0; pop < 5; pop += 1) {
      const fly = cycle(now, 2, pop / 5);
      // The middle term differs for all five: they reach 34, 48, 62, 41 and 55 before the extra
      // height of a new minute.
      const high = Math.sin(fly * Math.PI) * (34 + ((pop * 2) % 5) * 7 + warm * 10);
      const aside = (pop - 2) * 13 + (fly - 0.5) * ((pop % 3) - 1) * 26;
      at(ctx, x + aside, y - 50 - high, () => prop(view, 'popcorn', 26, popcorn), fly * 5);
    }
    ctx.restore();
  },
};

/** Half of it is hidden by the ticket. */
const BUCKET = [112, 96] as const;

function bucket(ctx: Ctx): void {
  const body = shape('M-52 -44H52L38 60H-38Z');
  lifted(ctx, body, '#fff6e4', 7, 0.35);
  for (const side of [-1, 1])
    for (const stripe of [0.12, 0.6]) {
      const [from, to] = [stripe * side, (stripe + 0.24) * side];
      fill(ctx, polygon([from * 52, -44], [to * 52, -44], [to * 38, 60], [from * 38, 60]), '#2f9fa8');
    }
  inside(ctx, body, 'rgba(60,20,40,.4)', 14, -6, 0);
  puffy(ctx, box(-56, -50, 112, 11, 5), '#fffaf0', 4, 0.25);
  // Heaped above the rim.
  ctx.globalCompositeOperation = 'destination-over';
  for (const [x, y] of [
    [-14, -66],
    [12, -68],
    [-36, -56],
    [-2, -54],
    [22, -55],
    [40, -54],
  ] as const)
    at(ctx, x, y, () => popcorn(ctx), x);
}

/** Bulbs run round the edge from the middle of the top. */
function bulbAt(bulb: number): readonly [x: number, y: number] {
  const [left, top, width, height] = [48, 126, 384, 246];
  // The way round is 1260, so bulbs stand 21 apart, and half a step keeps them off the exact
  // middle: bulb 0 is at x 250.5, bulb 59 at 229.5.
  let way = (((bulb + 0.5) / 60) * 2 * (width + height) + width / 2) % (2 * (width + height));
  if (way < width) return [left + way, top];
  way -= width;
  if (way < height) return [left + width, top + way];
  way -= height;
  return way < width ? [left + width - way, top + height] : [left, top + height - (way - width)];
}

function popcorn(ctx: Ctx): void {
  const puffs = [
    [-7, -4, 10.5],
    [6, -10, 8],
    [8, 2, 9],
    [-2, -13, 6.5],
  ] as const;
  fill(ctx, disc(-1, 7, 7, 5, 0.3), '#d9902f');
  lifted(ctx, together(...puffs.map(([x, y, size]) => disc(x, y, size))), '#fff1c2', 5, 0.3);
  for (const [x, y, size] of puffs)
    fill(ctx, disc(x, y, size), outward(ctx, x - 2, y - 3, size * 1.2, '#fffdf4', '#fff3cb', '#f2d489'));
}
