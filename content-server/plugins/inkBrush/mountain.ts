import { wash } from '../kit/brush';
import { chance } from '../kit/chance';
import { darker } from '../kit/colour';
import { fill, lifted, line, outward, puffy } from '../kit/materials';
import { at, blob, box, disc, shape } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import { type Ctx, INK, minuteAngle, type Painting, pose, RED } from './painting';

const torn = shape(
  'M30 46L92 34L160 42L238 32L322 40L392 30L454 44L448 120L458 200L446 284L456 362L444 446L370 454L300 444L226 456L150 446L92 454L26 442L34 362L24 282L36 196L26 118Z',
);
const PAPER = '#fbfaf5';

/** The bottle lies on its side, its mouth points up. */
function bottle(ctx: Ctx): void {
  line(ctx, box(-30, -22, 60, 58, 13), PAPER, 7);
  puffy(ctx, box(-15, -40, 30, 24, 4), '#151b24', 4, 0.3);
  puffy(ctx, box(-30, -22, 60, 58, 13), '#26303d', 9, 0.4);
  fill(ctx, box(-21, -8, 42, 28, 3), '#f3e9d2');
  fill(ctx, shape('M-15 14L-5 -2L2 8L7 2L15 14Z'), '#4f5c6c');
}

/** What has run out of it, from the mouth to the minute. */
function puddle(ctx: Ctx): void {
  const outline = shape(
    'M-12 -36C-9 -58 -5 -74 -6 -92C-7 -108 -10 -116 -10 -130A10 10 0 0 1 10 -130C10 -112 5 -106 5 -90C5 -72 10 -58 12 -36Z',
  );
  line(ctx, outline, PAPER, 7);
  fill(ctx, outline, INK);
  fill(ctx, disc(-4, -130, 2.2, 4.6, 0.2), 'rgba(255,255,255,.7)');
}

/** The bottle's lid has rolled away, as far as the hour. */
function lid(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 25), PAPER);
  const rim = blob(0, 0, 32, (index) => (index % 2 ? 22 : 19.5));
  puffy(ctx, rim, RED, 6, 0.3);
  line(ctx, disc(0, 0, 13), darker(RED, 0.25), 2);
  fill(ctx, disc(0, -8, 2.6), '#fff3e0');
}

function drops(ctx: Ctx, { turn, settle }: Moment, angle: number): void {
  if (turn < 1 || settle === 1) return;
  for (const [index, aside] of [-0.16, 0.1, 0.24].entries()) {
    const away = 138 + Math.min(1, settle * 5) * (8 + index * 6);
    const [x, y] = [Math.sin(angle + aside) * away, -Math.cos(angle + aside) * away];
    fill(ctx, disc(mountain.dial.x + x, mountain.dial.y + y, (5.6 - index) * (1 - settle ** 3)), INK);
  }
}

export const mountain: Painting = {
  sheet: torn,
  tint: [PAPER, '#e4e2da'],
  dial: { x: 250, y: 246, radius: 152 },
  seal: [404, 398],
  moon: [372, 104, 28],
  mount: (ctx) => lifted(ctx, torn, PAPER, 9, 0.4),
  paint(ctx) {
    const layers = [
      [196, '#c8d0d8', 0.9],
      [262, '#a9b5c1', 0.95],
      [330, '#8794a3', 1],
      [400, '#66748a', 1],
    ] as const;
    for (const [index, [y, colour, strength]] of layers.entries()) {
      const next = chance(index + 21);
      const path = new Path2D();
      path.moveTo(24, 460);
      for (let x = 24; x <= 470; x += 46)
        path.quadraticCurveTo(x + 14, y - 60 * next() - 30, x + 46, y + (next() - 0.5) * 44);
      path.lineTo(470, 460);
      path.closePath();
      wash(ctx, path, colour, strength, 1.6);
      wash(ctx, box(20, y + 34, 450, 34), PAPER, 0.62, 14);
    }
    for (const [x, y, size] of [
      [154, 84, 6],
      [56, 62, 8],
      [66, 118, 5],
      [92, 84, 3.4],
      [172, 62, 2.4],
    ] as const)
      fill(ctx, disc(x, y, size), INK);
  },
  live(stage, now) {
    const { ctx } = stage;
    for (const [index, y] of [232, 296, 360].entries()) {
      const x = 250 + swing(now, 4, index / 3) * 30;
      fill(ctx, disc(x, y, 150, 13), outward(ctx, x, y, 150, 'rgba(255,255,250,.55)', 'rgba(255,255,250,0)'));
    }
    const { x, y } = mountain.dial;
    const minute = minuteAngle(now, 0.24);
    // It holds its breath before the full minute, then the next gulp comes.
    const poured = now.turn < 1 ? 0.7 + 0.3 * Math.sin((now.turn * Math.PI) / 2) : 1 - now.notice * 0.3;
    at(ctx, x, y, () =>
      pose(stage, now, 146, (into) => {
        const [lidX, lidY] = [Math.sin(now.hourHand) * 94, -Math.cos(now.hourHand) * 94];
        at(into, lidX, lidY, () => stage.part('lid', '', 34, lid, into), now.hourHand * 4);
        at(into, 0, 0, () => stage.part('puddle', '', 146, puddle, into), minute, 1, poured);
        at(into, 0, 0, () => stage.part('bottle', '', 54, bottle, into), minute);
      }),
    );
    drops(ctx, now, minute);
  },
};
