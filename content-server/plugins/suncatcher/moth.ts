import { between, during, swell } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { leaded, shards } from './glass';
import { type Pane, RIM } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#2e1a2c', width: 5 };
const FREE = { ...LEAD, width: 3.6, isFree: true };

const foreWing = shape('M8 -96C32 -94 82 -44 96 18C70 22 38 14 12 -8Z');
const hindWing = shape('M8 -30C28 -14 60 10 58 40C38 50 18 38 8 18Z');

const dusk = shards(
  [
    [-30, -150],
    [60, -120],
    [150, -90],
    [-130, -90],
    [-50, -50],
    [40, -20],
    [140, 10],
    [-150, 20],
    [-60, 50],
    [20, 90],
    [110, 110],
    [-110, 130],
    [-10, 170],
  ],
  RIM + 10,
);

/** How far out the light is that it flies to. */
const NOON = -110;

/** One side of nineteen panes with the body. The wings sweep back, so that the moth points where it flies. */
function drawWing(ctx: Ctx): void {
  leaded(
    ctx,
    hindWing,
    [
      [hindWing, '#f07030'],
      [polygon([0, -40], [38, 2], [16, 50], [0, 40]), '#ff9a38'],
      [disc(42, 26, 9), '#8a3450'],
      [disc(42, 26, 4), '#ffe9a8'],
    ],
    FREE,
    90,
  );
  leaded(
    ctx,
    foreWing,
    [
      [foreWing, '#ff9430'],
      [polygon([0, -110], [70, -110], [70, 40], [0, 40]), '#ffb83c'],
      [polygon([0, -110], [36, -110], [38, 40], [0, 40]), '#ffd25c'],
      [disc(56, -14, 12), '#8a3450'],
      [disc(56, -14, 5), '#ffe9a8'],
    ],
    FREE,
    90,
  );
}

/** Its feelers end at the light. */
function drawMoth(ctx: Ctx): void {
  ctx.translate(0, -8);
  ctx.scale(0.56, 0.68);
  const feelers = shape('M-4 -106C-8 -118 -14 -124 -22 -130M4 -106C8 -118 14 -124 22 -130');
  line(ctx, feelers, LEAD.colour, 9);
  line(ctx, feelers, '#ffd98a', 4);
  for (const side of [-1, 1]) at(ctx, 0, 0, () => drawWing(ctx), 0, side, 1);
  const body = shape('M0 -118C13 -114 15 -98 13 -84C17 -56 14 4 0 44C-14 4 -17 -56 -13 -84C-15 -98 -13 -114 0 -118Z');
  leaded(ctx, body, [[body, '#b8502a']], FREE, 110);
  fill(ctx, together(disc(-5.5, -104, 3.5), disc(5.5, -104, 3.5)), '#fff3c8');
  line(ctx, shape('M-10 -58Q0 -50 10 -58M-10 -36Q0 -28 10 -36M-9 -14Q0 -6 9 -14M-7 6Q0 13 7 6'), LEAD.colour, 3);
}

/** Noon, wherever it is just now: the brightest piece of all, at the end of the way there. */
function drawNoon(ctx: Ctx): void {
  const way = polygon([-10, 12], [-8, NOON], [8, NOON], [10, 12]);
  leaded(ctx, way, [[way, '#ff9a30']], FREE, 120);
  const noon = shape('M0 -30L8 -8L28 0L8 8L0 30L-8 8L-28 0L-8 -8Z');
  ctx.translate(0, NOON);
  line(ctx, noon, LEAD.colour, 9);
  line(ctx, noon, '#ffb13d', 4);
  fill(ctx, noon, '#fffbe2');
}

/** The lamp that it found, on the long ray that falls from it. */
function drawLamp(ctx: Ctx): void {
  const ray = polygon([-11, 34], [-10, -140], [10, -140], [11, 34]);
  leaded(ctx, ray, [[ray, '#fff3c0']], FREE, 150);
  const flames = Array.from({ length: 10 }, (_, index) => {
    const angle = (index / 10) * Math.PI * 2;
    const place = (radius: number, turn: number) =>
      [Math.sin(angle + turn) * radius, -152 - Math.cos(angle + turn) * radius] as const;
    return polygon(place(17, -0.3), place(31, 0), place(17, 0.3));
  });
  line(ctx, together(...flames), LEAD.colour, 6);
  fill(ctx, together(...flames), '#ffb13d');
  leaded(ctx, disc(0, -152, 18), [[disc(0, -152, 18), '#fff4c0']], FREE, 160);
}

const DASHES = 4.6;
/** When it hits the glass, in seconds. */
const BUMPS = [1, 2.3] as const;

/** How far it is on its way out and back, by the seconds from the bump: first it draws back. */
function runAt(time: number): number {
  if (time < 0) return during(time, -0.9, -0.02, 0.35) * 14 - between(time, -0.25, 0) * 26;
  return -26 * (1 - between(time, 0, 0.5));
}

export const moth: Pane = {
  hooks: [
    [-84, -174],
    [84, -174],
  ],
  outline: disc(0, 0, RIM + 5),
  glass(ctx) {
    const plums = ['#4a2f7c', '#51307c', '#452f80', '#553078', '#4b2d74'];
    leaded(
      ctx,
      disc(0, 0, RIM),
      dusk.map((path, index) => [path, plums[(index * 3) % 5] ?? '#4a2a66'] as const),
      LEAD,
      RIM,
    );
  },
  marks: { radius: 174, quarter: '#ffd76a', hour: '#e8843a' },
  hands({ ctx, minute, figure }) {
    at(ctx, 0, 0, () => figure('lamp', 112, drawLamp, -76), minute);
  },
  live({ ctx, now, hour, figure }) {
    // A new minute's light makes it flutter.
    const stir = now.notice || 1 - now.settle;
    const dash = occasionOf(now, 141, DASHES);
    const time = dash ? dash.share * DASHES : 0;
    // It takes a run at the light, bumps into the glass, and tries again.
    const bumps = dash ? BUMPS.slice(dash.luck < 0.4 ? 1 : 0) : [];
    const way = bumps.reduce((sum, bump) => sum + runAt(time - bump), 0);
    const flash = bumps.reduce((sum, bump) => sum + swell(time, bump, bump + 0.5), 0);
    const dizzy = during(time, BUMPS[1], DASHES, 0.3) * Math.sin(time * 15) * 0.16;
    const eager = Math.max(stir, dash ? during(time, 0, DASHES, 0.3) : 0);
    const spread = 0.97 + swing(now, 2) * 0.03 - eager * (0.12 + 0.12 * swing(now, 0.25));
    at(
      ctx,
      0,
      0,
      () => {
        at(ctx, 0, 0, () => figure('noon', 84, drawNoon, -70));
        if (flash) line(ctx, disc(0, NOON, 16 + flash * 16), `rgba(255,240,190,${(flash * 0.8).toFixed(2)})`, 5);
        at(ctx, 0, way, () => figure('moth', 84, drawMoth, -38), dizzy, spread, 1);
      },
      hour,
    );
  },
};
