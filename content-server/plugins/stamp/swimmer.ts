import { fill, line } from '../kit/materials';
import { at, box, disc, moved, shape } from '../kit/shapes';
import { EDGE, type Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { type Issue, rectangle } from './issue';

type Ctx = CanvasRenderingContext2D;

const picture = box(40, 80, 400, 320);

const deep = shape('M40 276C100 264 160 288 240 276C320 264 380 288 440 276V400H40Z');
const swell = shape('M-30 0q15 -9 30 0t30 0');

/** Where ropes and ripples lie, from their upper edge. Each is a row of this height. */
const ROPES = [101, 223] as const;
const RIPPLES = [128, 198] as const;
const ROW = 24;

/** All that drifts, drawn once: so many outlines in every frame would cost more than the swimmer. */
function drawFloats(ctx: Ctx): void {
  for (const y of ROPES)
    for (let buoy = 0; buoy < 16; buoy += 1)
      fill(ctx, box(42 + buoy * 25, y + 7, 21, 10, 5), buoy % 2 ? '#ffffff' : '#f2543d');
  for (let ripple = 0; ripple < 5; ripple += 1)
    line(ctx, moved(swell, 92 + ripple * 74, (RIPPLES[ripple % 2] ?? 0) + 12), 'rgba(255,255,255,.5)', 4);
}

function drawBody(ctx: Ctx): void {
  fill(ctx, shape('M-116 8C-70 -12 -10 -20 44 -12C54 -4 52 10 40 14C-10 24 -70 20 -116 8Z'), '#f7c29a');
  fill(ctx, shape('M-70 -5C-40 -14 -10 -17 10 -16L8 18C-20 21 -50 19 -74 14Z'), '#22376e');
  fill(ctx, disc(66, -2, 23), '#f7c29a');
  fill(ctx, shape('M48 -16C52 -30 84 -30 90 -6C76 -10 60 -8 44 2Z'), '#e2333f');
  line(ctx, shape('M70 -4H90'), '#22376e', 7);
}

function drawSwimmer(stage: Stage, now: Moment): void {
  const { ctx } = stage;
  const stroke = cycle(now, 2) * Math.PI * 2;
  const [reach, lift] = [Math.cos(stroke), Math.sin(stroke)];
  const arm = new Path2D();
  arm.moveTo(30, -4);
  arm.quadraticCurveTo(60 + reach * 16, -44 * Math.max(0, lift), 74 + reach * 44, 8 - lift * 24);
  line(ctx, arm, '#f2b48a', 15);
  at(ctx, -13, 0, () =>
    stage.part('body', '', 108, (part) => {
      part.translate(13, 0);
      drawBody(part);
    }),
  );
  for (const kick of [0, 1])
    fill(ctx, disc(-126 - kick * 13, 2 + swing(now, 0.5, kick / 2) * 7, 8 - kick * 2), '#ffffff');
}

export const swimmer: Issue = {
  corners: rectangle(18, 58, 444, 364),
  tilt: 0.02,
  ground: '#f2faf8',
  picture,
  price: { x: 240, y: 384, size: 112, colour: '#ffffff' },
  postmark: [408, 88],
  paint(ctx, { sky, dark }) {
    fill(ctx, picture, sky('#23a6bd', '#2f94a8', '#17588c'));
    // By night the pool is lit from its walls.
    if (dark > 0.4)
      for (const x of [40, 440]) {
        const glow = ctx.createRadialGradient(x, 176, 0, x, 176, 190);
        glow.addColorStop(0, 'rgba(150,244,236,.85)');
        glow.addColorStop(1, 'rgba(150,244,236,0)');
        fill(ctx, picture, glow);
      }
    fill(ctx, deep, sky('#137a96', '#1d6a84', '#0f3a68'));
  },
  live(stage, now) {
    const { ctx } = stage;
    const floats = stage.picture('floats', '', drawFloats);
    const k = floats.width / EDGE;
    const drift = (x: number, y: number, wide: number, byX: number, byY: number) =>
      ctx.drawImage(floats, x * k, y * k, wide * k, ROW * k, x + byX, y + byY, wide, ROW);
    for (const [row, y] of ROPES.entries()) drift(40, y, 400, 0, swing(now, 2, row / 2) * 2.4);
    for (const [row, y] of RIPPLES.entries()) drift(54, y, 372, swing(now, 4, row / 3) * 12, 0);
    // A length takes him a minute; at the wall he rolls over and swims back.
    const way = now.minute % 2 ? -1 : 1;
    const roll = (1 - now.turn) ** 2;
    const tucked = 1 - Math.sin(roll * Math.PI) * 0.45;
    const x = 240 + way * (((now.time % 60) / 60) * 132 - 52 - roll * 28);
    at(
      ctx,
      x,
      180 + swing(now, 2) * 3 + Math.sin(roll * Math.PI) * 8,
      () => drawSwimmer(stage, now),
      way * roll * Math.PI,
      way * tucked,
      tucked,
    );
    if (now.settle < 1) {
      const splash = new Path2D();
      const flight = (now.turn + now.settle) / 2;
      for (let drop = 0; drop < 7; drop += 1)
        splash.addPath(
          disc(
            240 - way * (186 - (20 + drop * 13) * flight),
            172 - Math.sin(flight * Math.PI) * (24 + (drop % 3) * 18),
            8 * (1 - flight),
          ),
        );
      fill(ctx, splash, '#ffffff');
    }
  },
};
