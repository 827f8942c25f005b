/*
 * Paints a fishbowl in which two fish are the hands of the clock. The water goes into the glass,
 * `hands` draws both fish, and `live` adds what moves in every frame: bubbles, the hour fish's
 * tail and now and then a fish of light that circles the bowl. The hands are drawn pointing up
 * from the origin and then turned to their angle, so their shapes must keep the pivot at 0, 0.
 * `live` paints after `hands`, which lays the hour fish's tail over its body.
 */
import { beatOf, between, during } from '../kit/act';
import { fill, line, unit } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, moved, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { leaded, type Piece } from './glass';
import type { Pane, Scene } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#122438', width: 5 };
const FREE = { ...LEAD, width: 4.5, isFree: true };

const bowl = shape(
  'M-106 -186H106C116 -186 116 -170 106 -168C158 -138 194 -78 194 -8C194 104 110 194 0 194C-110 194 -194 104 -194 -8C-194 -78 -158 -138 -106 -168C-116 -170 -116 -186 -106 -186Z',
);

/** Long quiet waves, so that the fish stand out. */
function water(): readonly Piece[] {
  // Each depth reaches down to 220 and the next covers its lower part, so the order from top to
  // bottom matters. The waves start at -160 and end at -160 + 5 * 58 = 130; above the first, the
  // pale bowl shows.
  const depths = ['#2392a4', '#1c829c', '#187194', '#155f88', '#124f7a', '#10446e'];
  const pieces: Piece[] = [[bowl, '#74c8c4']];
  for (const [row, colour] of depths.entries()) {
    const y = -160 + row * 58;
    const sway = row % 2 ? 26 : -26;
    pieces.push([
      shape(`M-210 ${y}C-110 ${y - sway} -70 ${y - sway} 0 ${y}S110 ${y + sway} 210 ${y}V220H-210Z`),
      colour,
    ]);
  }
  return pieces;
}

/** Seen from above and swimming outwards: the short one is the hour, the quick one the minute. */
function drawShort(ctx: Ctx): void {
  const fins = shape('M32 -70L70 -26L30 -34ZM-32 -70L-70 -26L-30 -34Z');
  leaded(ctx, fins, [[fins, '#ffb648']], FREE, 90);
  const body = shape(
    'M0 -122C32 -114 48 -84 44 -56C40 -28 18 -12 8 8H-8C-18 -12 -40 -28 -44 -56C-48 -84 -32 -114 0 -122Z',
  );
  leaded(
    ctx,
    body,
    [
      [body, '#ff9a2e'],
      [disc(0, -132, 58), '#ff6a24'],
      [disc(0, 10, 36), '#ff6a24'],
    ],
    FREE,
    120,
  );
  fill(ctx, together(disc(-19, -92, 6), disc(19, -92, 6)), LEAD.colour);
}

function drawQuick(ctx: Ctx): void {
  const body = shape(
    'M0 -180C15 -170 21 -140 19 -108C17 -66 10 -26 6 8H-6C-10 -26 -17 -66 -19 -108C-21 -140 -15 -170 0 -180Z',
  );
  leaded(
    ctx,
    body,
    [
      [body, '#fffbe6'],
      [polygon([-30, -190], [30, -190], [30, -136], [0, -124], [-30, -136]), '#ffffff'],
    ],
    FREE,
    180,
  );
  fill(ctx, together(disc(-8, -150, 4.5), disc(8, -150, 4.5)), LEAD.colour);
}

const tail = shape('M0 -6C12 6 28 22 32 46C16 46 6 40 0 32C-6 40 -16 46 -32 46C-28 22 -12 6 0 -6Z');

function drawTail(ctx: Ctx, name: string, colour: string, wag: number, figure: Scene['figure']): void {
  // The turn is made outside the picture, so a single drawing under one name does for every wag.
  at(ctx, 0, 0, () => figure(name, 40, (part) => leaded(part, tail, [[tail, colour]], FREE, 50), 20), wag);
}

const THROWN = 4.2;
/** The wall around the bowl, where the light falls that comes through the glass. */
const WALL = 203;

/** Nothing but light, in the shape of a fish that swims to the right. */
function drawThrown(ctx: Ctx, wag: number): void {
  const fish = together(
    shape('M34 0C22 -17 -6 -18 -24 -3V3C-6 18 22 17 34 0Z'),
    shape(`M-20 0L-44 ${-14 + wag * 8}Q-36 ${wag * 6} -44 ${14 + wag * 8}Z`),
  );
  // Canvas filters take no notice of the transform, so the blur has to be multiplied by `unit`.
  ctx.filter = `blur(${(1.6 * unit(ctx)).toFixed(1)}px)`;
  fill(ctx, fish, 'rgba(255,140,40,.9)');
  ctx.filter = 'none';
  fill(ctx, moved(fish, 1, -1, 0, 0.7), 'rgba(255,214,120,.85)');
  fill(ctx, disc(20, -4, 3), 'rgba(150,60,10,.8)');
}

export const fish: Pane = {
  hooks: [
    [-94, -182],
    [94, -182],
  ],
  outline: bowl,
  glass(ctx) {
    leaded(ctx, bowl, water(), LEAD, 194);
  },
  marks: { radius: 172, quarter: '#f2fff2', hour: '#8fdccc' },
  hands({ ctx, now, hour, minute, figure }) {
    // Every new minute is worth a whole lap to it.
    const beat = beatOf(now);
    // Counts down from a full circle: the fish sets out from an angle that looks the same as its
    // goal, so nothing jumps when the minute changes.
    const lap = beat < 0 ? 0 : (1 - between(beat, 0, 1.4)) * Math.PI * 2;
    // At rest this is 0 and the tail hangs straight, which is why the hands can then be painted
    // into the still picture.
    const hurry = now.notice || 1 - now.settle;
    at(
      ctx,
      0,
      0,
      () => {
        drawTail(ctx, 'quick tail', '#ffffff', swing(now, 0.25) * 0.3 * hurry, figure);
        figure('quick', 100, drawQuick, -86);
      },
      minute - lap,
    );
    at(ctx, 0, 0, () => figure('short', 78, drawShort, -56), hour);
  },
  live({ ctx, now, hour, figure }) {
    const bubbles = new Path2D();
    for (const [index, x] of [-142, 60, 132].entries()) {
      const way = cycle(now, 4, index * 0.37);
      // The sine makes the radius 0 at both ends of the way, which hides the leap from -80 back to
      // 100. The last bubble is widest halfway up, at 4 + 2 * 2 = 8.
      bubbles.addPath(
        disc(x + swing(now, 2, index / 3) * 5, 100 - way * 180, (4 + index * 2) * Math.sin(way * Math.PI)),
      );
    }
    line(ctx, bubbles, 'rgba(214,255,250,.6)', 3);
    // The second, faster fish: it leaves the first one and is once round the wall before that has wagged its tail.
    const thrown = occasionOf(now, 162, THROWN);
    const time = thrown?.since ?? 0;
    if (thrown) {
      const [dives, comes] = [between(time, 0.2, 0.9), between(time, 3.3, 4)];
      // From 66, on the hour fish, out to 203 by 0.9, and from 3.3 back to 66 at 4.
      const out = 66 + (WALL - 66) * (dives - comes);
      const { side } = thrown;
      const way = hour + side * (between(time, 0.4, 3.8) * Math.PI * 2);
      // Rounding leaves only -1, 0 and 1. The wag is part of the shape, so the picture's name must
      // carry it.
      const wag = Math.round(Math.sin(time * 22));
      ctx.globalAlpha = during(time, 0, THROWN, 0.4);
      // The fish is drawn swimming right, which at angle `way` is clockwise along the wall. For
      // side 1 it starts a quarter turn back, heading outwards, and ends a quarter turn on,
      // heading inwards. For side -1 half a turn reverses it, and the flip keeps it from swimming
      // on its back.
      at(
        ctx,
        Math.sin(way) * out,
        -Math.cos(way) * out,
        () => figure(`thrown ${wag}`, 50, (part) => drawThrown(part, wag)),
        way + (side < 0 ? Math.PI : 0) - side * (Math.PI / 2) * (1 - dives) + (side * comes * Math.PI) / 2,
        1,
        side,
      );
      ctx.globalAlpha = 1;
    }
    const envy = swing(now, 0.25) * 0.3 * during(time, 0.8, 3.6, 0.4);
    at(ctx, 0, 0, () => drawTail(ctx, 'short tail', '#ffb648', swing(now, 2) * 0.22 + envy, figure), hour);
  },
};
