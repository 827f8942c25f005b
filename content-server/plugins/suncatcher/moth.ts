import { fill, line, outward } from '../kit/materials';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { around, leaded } from './glass';
import type { Pane } from './pane';

const HOOP = 174;
const LEAD = { colour: '#3f2430', width: 5 };

const foreWing = shape('M15 -70C70 -82 128 -28 152 44C112 62 66 56 36 40L17 12Z');
const hindWing = shape('M14 0C54 18 104 52 100 92C84 122 40 112 13 46Z');
/** The middle of a wing. */
const WING = [79, 14] as const;

/** One side of nineteen panes with the body. The wings sweep back, so that the moth points where it flies. */
function drawWing(ctx: CanvasRenderingContext2D): void {
  ctx.translate(-WING[0], -WING[1]);
  leaded(
    ctx,
    hindWing,
    [
      [hindWing, '#d9582b'],
      [polygon([0, -10], [66, 30], [30, 110], [0, 80]), '#f7a63c'],
      [disc(70, 80, 15), '#5a2f7a'],
      [disc(70, 80, 6), '#ffe9a8'],
    ],
    LEAD,
    150,
  );
  leaded(
    ctx,
    foreWing,
    [
      [foreWing, '#e2722b'],
      [polygon([0, -90], [90, -90], [118, 70], [0, 70]), '#ffc14c'],
      [polygon([0, -90], [50, -90], [54, 70], [0, 70]), '#ffe08a'],
      [disc(86, -4, 20), '#5a2f7a'],
      [disc(86, -4, 9), '#ffe9a8'],
    ],
    LEAD,
    150,
  );
}

function drawBody(ctx: CanvasRenderingContext2D): void {
  const feelers = shape('M-5 -98C-14 -124 -26 -138 -44 -146M5 -98C14 -124 26 -138 44 -146');
  line(ctx, feelers, LEAD.colour, 10);
  line(ctx, feelers, '#ffd98a', 4);
  const body = shape('M0 -108C15 -106 18 -88 15 -72C22 -50 18 10 0 62C-18 10 -22 -50 -15 -72C-18 -88 -15 -106 0 -108Z');
  leaded(ctx, body, [[body, '#a8562c']], LEAD, 110);
  fill(ctx, together(disc(-7, -94, 4), disc(7, -94, 4)), '#fff3c8');
  line(ctx, shape('M-13 -52Q0 -44 13 -52M-13 -30Q0 -22 13 -30M-11 -8Q0 0 11 -8M-8 14Q0 21 8 14'), LEAD.colour, 3.5);
}

/** The lamp that it found. */
function drawLamp(ctx: CanvasRenderingContext2D): void {
  fill(
    ctx,
    disc(0, 0, 46),
    outward(ctx, 0, 0, 46, 'rgba(255,226,130,.95)', 'rgba(255,206,90,.3)', 'rgba(255,190,60,0)'),
  );
  for (let ray = 0; ray < 10; ray += 1)
    at(
      ctx,
      0,
      0,
      () => {
        const flame = polygon([-7, -19], [0, -34], [7, -19]);
        line(ctx, flame, LEAD.colour, 5);
        fill(ctx, flame, ray % 2 ? '#ff9a3d' : '#ffd04a');
      },
      (ray / 10) * Math.PI * 2,
    );
  leaded(ctx, disc(0, 0, 20), [[disc(0, 0, 20), '#fff0a8']], { ...LEAD, width: 3 }, 40);
}

export const moth: Pane = {
  hooks: [
    [-70, -160],
    [70, -160],
  ],
  glass(ctx) {
    line(ctx, shape(`M0 ${-HOOP}V${HOOP}`), '#5b4a50', 5);
    line(ctx, disc(0, 0, HOOP), LEAD.colour, 13);
    line(ctx, disc(0, 0, HOOP), '#c98a4a', 6);
  },
  marks: { radius: HOOP, size: 1.3, quarter: '#ffd76a', hour: '#e8843a' },
  settled({ ctx, hour, figure }) {
    at(
      ctx,
      0,
      0,
      () => {
        at(ctx, 0, -42, () =>
          figure('body', 114, (part) => {
            part.translate(0, 42);
            drawBody(part);
          }),
        );
      },
      hour,
    );
  },
  live({ ctx, now, hour, minute, figure }) {
    const flare = 1 + (now.turn < 1 ? now.turn : (1 - now.settle) ** 2) * 0.35;
    at(ctx, ...around(HOOP, minute / (Math.PI * 2)), () => figure('lamp', 48, drawLamp), swing(now, 4) * 0.3, flare);
    // A new minute's light makes it flutter.
    const stir = now.notice || 1 - now.settle;
    const spread = 0.97 + swing(now, 2) * 0.03 - stir * (0.16 + 0.14 * swing(now, 0.25));
    at(
      ctx,
      0,
      0,
      () => {
        for (const side of [-1, 1])
          at(ctx, 0, 0, () => at(ctx, ...WING, () => figure('wing', 106, drawWing)), 0, side * spread, 1);
      },
      hour,
    );
  },
};
