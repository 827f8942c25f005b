import { between, during, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line, outward } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { leaded, type Piece } from './glass';
import { type Pane, RIM } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#3a1c30', width: 5 };
const FREE = { ...LEAD, width: 3.4, isFree: true };

const foreWing = shape('M4 -84C22 -112 62 -128 84 -116C98 -106 92 -72 74 -56C56 -44 26 -46 4 -52Z');
const hindWing = shape('M4 -62C30 -60 62 -52 66 -28C68 -4 46 12 30 6C16 2 8 -14 4 -34Z');

/** Evening air: few large panes, and quiet lead. */
function evening(low: number): readonly Piece[] {
  // A red sun makes grey of blue, unless it's a strong one.
  const air = (blue: string) => mix(blue, '#5a80ff', low * 0.7);
  return [
    [disc(0, 0, RIM), air('#7ba6f2')],
    [shape('M-210 -50C-110 -110 40 -20 210 -92V210H-210Z'), air('#6a8eee')],
    [shape('M-210 60C-80 -10 70 110 210 30V210H-210Z'), air('#5878e4')],
  ];
}

/** One side of nineteen panes with the body. */
function drawWing(ctx: Ctx): void {
  leaded(
    ctx,
    hindWing,
    [
      [hindWing, '#e8622a'],
      [disc(10, -40, 38), '#ffb03a'],
      [disc(42, -20, 11), '#7a2a48'],
      [disc(42, -20, 4.5), '#ffe9a8'],
    ],
    FREE,
    90,
  );
  leaded(
    ctx,
    foreWing,
    [
      [foreWing, '#e8622a'],
      [disc(6, -70, 76), '#ff9a2c'],
      [disc(6, -70, 38), '#ffc548'],
      [disc(58, -86, 14), '#7a2a48'],
      [disc(58, -86, 6), '#ffe9a8'],
    ],
    FREE,
    120,
  );
}

/** Seen from above, with its head towards the hour. */
function drawMoth(ctx: Ctx): void {
  ctx.scale(0.82, 0.82);
  const feeler = shape('M4 -102C2 -118 12 -134 32 -140C36 -122 24 -106 4 -102Z');
  const comb = shape('M6 -104L27 -134M12 -112L9 -120M18 -121L16 -130M12 -112L22 -110M18 -121L29 -120');
  for (const side of [-1, 1])
    at(
      ctx,
      0,
      0,
      () => {
        line(ctx, feeler, LEAD.colour, 7);
        fill(ctx, feeler, '#ffd98a');
        line(ctx, comb, LEAD.colour, 2.6);
        drawWing(ctx);
      },
      0,
      side,
      1,
    );
  const body = shape(
    'M0 -108C12 -108 15 -97 11 -88C17 -72 14 -20 0 14C-14 -20 -17 -72 -11 -88C-15 -97 -12 -108 0 -108Z',
  );
  leaded(ctx, body, [[body, '#fff0cc']], FREE, 110);
  line(ctx, shape('M-9 -46Q0 -40 9 -46M-8 -30Q0 -24 8 -30M-6 -14Q0 -9 6 -14'), '#b8602a', 4);
  fill(ctx, together(disc(-6, -98, 3.6), disc(6, -98, 3.6)), LEAD.colour);
}

const BULB = -138;

/** The lamp that it found. */
function drawLamp(ctx: Ctx): void {
  fill(ctx, disc(0, BULB, 58), outward(ctx, 0, BULB, 58, '#fff6c4', 'rgba(255,240,160,.7)', 'rgba(255,240,160,0)'));
  const rod = polygon([-6, 0], [-6, -100], [6, -100], [6, 0]);
  leaded(ctx, rod, [[rod, '#4a3a86']], FREE, 120);
  leaded(ctx, disc(0, 0, 11), [[disc(0, 0, 11), '#ffd23c']], FREE, 20);
  const bulb = shape(`M-11 -100C-11 -112 -27 -118 -27 ${BULB - 4}A27 27 0 0 1 27 ${BULB - 4}C27 -118 11 -112 11 -100Z`);
  leaded(ctx, bulb, [[bulb, '#ffe65a']], FREE, 160);
  fill(ctx, disc(0, BULB - 4, 17), '#fffdf0');
  line(ctx, shape('M-5 -108L-8 -136L0 -128L8 -136L5 -108'), '#f08a1c', 3.4);
  const cap = box(-13, -104, 26, 20, 4);
  leaded(ctx, cap, [[cap, '#cfd4f4']], FREE, 110);
  line(ctx, shape('M-12 -97H12M-12 -90H12'), LEAD.colour, 2.6);
}

const DASHES = 4.6;
/** When it hits the glass, in seconds. */
const BUMPS = [1, 2.3] as const;
/** From where it rests to the rim, and to the lamp, should that hang in its way. */
const [TO_RIM, TO_LAMP] = [60, 14];

/** How far out it is by the seconds from the bump: first it draws back, then it flies, and bounces off. */
function runAt(time: number, reach: number): number {
  if (time < 0) return during(time, -0.9, -0.02, 0.35) * 16 - between(time, -0.25, 0) * reach;
  return -reach * (1 - between(time, 0, 0.6));
}

/** Where its head hits, for as long as a knock can be seen. */
function drawKnock(ctx: Ctx, y: number, power: number): void {
  const rays = new Path2D();
  for (const angle of [-1.15, -0.6, 0.6, 1.15]) {
    const [x, up] = [Math.sin(angle), Math.cos(angle)];
    rays.moveTo(x * 22, y - up * 22);
    rays.lineTo(x * (26 + power * 22), y - up * (26 + power * 22));
  }
  line(ctx, rays, LEAD.colour, 11);
  line(ctx, rays, '#fff6b0', 6);
}

export const moth: Pane = {
  hooks: [
    [-84, -174],
    [84, -174],
  ],
  outline: disc(0, 0, RIM + 5),
  glass(ctx, { low }) {
    leaded(ctx, disc(0, 0, RIM), evening(low), { colour: '#3f55b0', width: 4 }, RIM);
    line(ctx, disc(0, 0, RIM), LEAD.colour, 10);
  },
  marks: { radius: 174, quarter: '#ffd23c', hour: '#fff6dc' },
  hands({ ctx, minute, figure }) {
    at(ctx, 0, 0, () => figure('lamp', 116, drawLamp, -80), minute);
  },
  live({ ctx, now, hour, minute, figure }) {
    // A new minute's light makes it flutter.
    const stir = now.notice || 1 - now.settle;
    const dash = occasionOf(now, 141, DASHES);
    const time = dash?.since ?? 0;
    // It takes a run at the light, bumps into the glass, and tries again.
    const bumps = dash ? BUMPS.slice(dash.luck < 0.4 ? 1 : 0) : [];
    const reach = Math.cos(hour - minute) > 0.5 ? TO_LAMP : TO_RIM;
    const way = bumps.reduce((sum, bump) => sum + runAt(time - bump, reach), 0);
    const knock = bumps.reduce((sum, bump) => sum + swell(time, bump - 0.05, bump + 0.5), 0);
    const dizzy = during(time, BUMPS[1], DASHES, 0.3) * Math.sin(time * 15) * 0.2;
    const eager = Math.max(stir, during(time, 0, DASHES, 0.3));
    const spread = 0.97 + swing(now, 2) * 0.03 - eager * (0.14 + 0.14 * swing(now, 0.25));
    at(
      ctx,
      0,
      0,
      () => {
        at(ctx, 0, way, () => figure('moth', 104, drawMoth, -62), dizzy, spread, 1 - knock * 0.1);
        if (knock) drawKnock(ctx, -88 - reach, knock);
      },
      hour,
    );
  },
};
