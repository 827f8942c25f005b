import { fill, line } from '../kit/materials';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { leaded, type Piece } from './glass';
import type { Pane, Scene } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#16283c', width: 5 };

const bowl = shape(
  'M-112 -196H112C122 -196 122 -180 112 -178C168 -146 206 -82 206 -8C206 110 116 206 0 206C-116 206 -206 110 -206 -8C-206 -82 -168 -146 -112 -178C-122 -180 -122 -196 -112 -196Z',
);

function water(): readonly Piece[] {
  const greens = ['#12707e', '#1c8a90', '#155f86', '#26999a', '#1a6f98'];
  const pieces: Piece[] = [[bowl, '#12707e']];
  for (let row = 0; row < 9; row += 1)
    for (let column = 0; column < 8; column += 1)
      pieces.push([
        disc(-196 + column * 56 + (row % 2) * 28, 196 - row * 46, 36),
        greens[(row * 2 + column * 3) % 5] ?? '#12707e',
      ]);
  pieces.push([polygon([-220, -210], [220, -210], [220, -172], [-220, -172]), '#8fd8d0']);
  return pieces;
}

interface Look {
  readonly body: Path2D;
  readonly fins: Path2D;
  readonly tail: Path2D;
  readonly colours: readonly [head: string, back: string, fin: string];
  readonly nose: number;
  readonly eyes: number;
}

/** Seen from above and swimming outwards: the short one is the hour, the quick one the minute. */
const short: Look = {
  body: shape('M0 -118C30 -112 46 -82 42 -54C38 -28 18 -10 9 4H-9C-18 -10 -38 -28 -42 -54C-46 -82 -30 -112 0 -118Z'),
  fins: shape('M36 -70L76 -34L34 -36ZM-36 -70L-76 -34L-34 -36Z'),
  tail: shape('M0 -6C16 8 34 26 40 52C20 52 8 44 0 34C-8 44 -20 52 -40 52C-34 26 -16 8 0 -6Z'),
  colours: ['#ff7a2f', '#ff9a3f', '#ffb85c'],
  nose: -118,
  eyes: 21,
};
const quick: Look = {
  body: shape(
    'M0 -176C17 -168 27 -136 25 -102C23 -62 12 -26 7 4H-7C-12 -26 -23 -62 -25 -102C-27 -136 -17 -168 0 -176Z',
  ),
  fins: shape('M22 -118L52 -78L22 -88ZM-22 -118L-52 -78L-22 -88Z'),
  tail: shape('M0 -6C10 8 24 26 28 48C14 48 6 42 0 34C-6 42 -14 48 -28 48C-24 26 -10 8 0 -6Z'),
  colours: ['#fff8dc', '#ffe38a', '#ffffff'],
  nose: -176,
  eyes: 13,
};

function drawBody(ctx: Ctx, { body, fins, colours, nose, eyes }: Look): void {
  const [head, back, fin] = colours;
  leaded(ctx, fins, [[fins, fin]], LEAD, 90);
  const pieces: Piece[] = [[body, back]];
  for (let row = 0; row < 5; row += 1)
    for (const side of row % 2 ? [-0.5, 0.5] : [-1, 0, 1])
      pieces.push([disc(side * 30, -row * 22, 17), row % 2 ? head : back]);
  pieces.push([disc(0, nose + 8, 44), head]);
  leaded(ctx, body, pieces, { ...LEAD, width: 3.5 }, 140);
  line(ctx, body, LEAD.colour, 7);
  fill(ctx, together(disc(-eyes, nose + 34, 5.5), disc(eyes, nose + 34, 5.5)), LEAD.colour);
}

function drawFish(ctx: Ctx, name: string, look: Look, wag: number, figure: Scene['figure']): void {
  const { tail, colours, nose } = look;
  at(
    ctx,
    0,
    0,
    () =>
      at(ctx, 0, 22, () =>
        figure(`${name} tail`, 46, (part) => {
          part.translate(0, -22);
          leaded(part, tail, [[tail, colours[2]]], LEAD, 60);
        }),
      ),
    wag,
  );
  at(ctx, 0, nose / 2, () =>
    figure(name, 102, (part) => {
      part.translate(0, -nose / 2);
      drawBody(part, look);
    }),
  );
}

export const fish: Pane = {
  hooks: [
    [-100, -190],
    [100, -190],
  ],
  outline: bowl,
  glass(ctx) {
    leaded(ctx, bowl, water(), LEAD, 206);
  },
  marks: { radius: 181, quarter: '#f2fff2', hour: '#a8ecdc' },
  settled({ ctx, hour, figure }) {
    at(ctx, 0, 0, () => drawFish(ctx, 'short', short, 0.12, figure), hour);
  },
  live({ ctx, now, minute, figure }) {
    for (const [index, x] of [-92, 44, 118].entries()) {
      const way = cycle(now, 4, index * 0.37);
      ctx.globalAlpha = Math.sin(way * Math.PI) * 0.8;
      line(ctx, disc(x + swing(now, 2, index / 3) * 5, 120 - way * 230, 5 + index * 2), '#e6fffa', 3);
    }
    ctx.globalAlpha = 1;
    // Every new minute is worth a whole lap to it.
    const left = 1 - (now.turn + now.settle * 2) / 3;
    const lap = left ** 2 * (3 - 2 * left) * Math.PI * 2;
    const hurry = now.notice || 1 - now.settle;
    const wag = swing(now, 1) * 0.16 + swing(now, 0.25) * 0.3 * hurry;
    at(ctx, 0, 0, () => drawFish(ctx, 'quick', quick, wag, figure), minute - lap);
  },
};
