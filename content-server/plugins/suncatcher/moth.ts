import { between, during, swell } from '../kit/act';
import { fill, line, outward, unit } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { leaded, type Piece, sector } from './glass';
import { type Pane, RIM } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#3a1c30', width: 5 };
/** Where the window's frame begins. */
const FRAME = 156;
const FREE = { ...LEAD, width: 3.4, isFree: true };

const foreWing = shape('M4 -84C22 -112 62 -128 84 -116C98 -106 92 -72 74 -56C56 -44 26 -46 4 -52Z');
const hindWing = shape('M4 -62C30 -60 62 -52 66 -28C68 -4 46 12 30 6C16 2 8 -14 4 -34Z');

/** How wide and how high the small panes of an old window are. */
const [WIDE, HIGH] = [68, 92];

/** A window by night, in its wooden frame. */
function night(): readonly Piece[] {
  const pieces: Piece[] = [];
  const blues = ['#2c4390', '#3a56a8', '#263a80', '#445fb4', '#30499a'];
  for (let row = -5; row <= 5; row += 1)
    for (let column = -3; column <= 3; column += 1) {
      const [x, y] = [(column + (row % 2 ? 0.5 : 0)) * WIDE, (row * HIGH) / 2];
      const pane = polygon([x, y - HIGH / 2], [x + WIDE / 2, y], [x, y + HIGH / 2], [x - WIDE / 2, y]);
      pieces.push([pane, blues[(row * 3 + column * 2 + 50) % blues.length] ?? '#30499a']);
    }
  for (let part = 0; part < 12; part += 1)
    pieces.push([sector(FRAME, RIM, (part - 0.5) / 12, (part + 0.5) / 12), part % 2 ? '#8a5434' : '#9c6440']);
  return pieces;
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

const DASHES = 6;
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

/** The dust of its wings stays on the glass for a while. */
function drawSmudge(ctx: Ctx): void {
  ctx.scale(0.76, 0.76);
  const wings = [-1, 1].flatMap((side) => [foreWing, hindWing].map((wing) => moved(wing, 0, 0, 0, side, 1)));
  ctx.shadowColor = '#fff2cc';
  ctx.shadowBlur = 7 * unit(ctx);
  fill(ctx, together(...wings), 'rgba(255,242,204,.62)');
  ctx.shadowColor = 'transparent';
  ctx.globalCompositeOperation = 'destination-out';
  for (const side of [-1, 1])
    for (const [x, y, size] of [
      [58, -86, 9],
      [42, -20, 8],
      [26, -64, 5],
    ] as const)
      fill(ctx, disc(side * x, y, size), 'rgba(0,0,0,.7)');
}

export const moth: Pane = {
  hooks: [
    [-84, -174],
    [84, -174],
  ],
  outline: disc(0, 0, RIM + 5),
  glass(ctx) {
    leaded(ctx, disc(0, 0, RIM), night(), { colour: '#1c1a3c', width: 5 }, RIM);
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
    const smudge = during(time, BUMPS[1] - 0.02, DASHES, 0.6);
    const backs = reach === TO_RIM ? 34 : 0;
    const dizzy = during(time, BUMPS[1], DASHES, 0.3) * Math.sin(time * 15) * 0.2;
    const eager = Math.max(stir, during(time, 0, DASHES, 0.3));
    const spread = 0.97 + swing(now, 2) * 0.03 - eager * (0.14 + 0.14 * swing(now, 0.25));
    at(
      ctx,
      0,
      0,
      () => {
        // It's still dizzy, and sees what it has done.
        if (smudge) {
          ctx.globalAlpha = smudge;
          at(ctx, 0, -reach * 0.85, () => figure('smudge', 108, drawSmudge, -62));
          ctx.globalAlpha = 1;
        }
        at(ctx, 0, way + smudge * backs, () => figure('moth', 104, drawMoth, -62), dizzy, spread, 1 - knock * 0.1);
        if (knock) drawKnock(ctx, -88 - reach, knock);
      },
      hour,
    );
  },
};
