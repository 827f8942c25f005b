import { clear } from '../kit/colour';
import { fill, line, outward } from '../kit/materials';
import { at, disc, moved, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { around, leaded, type Piece, sector } from './glass';
import type { Pane } from './pane';

const RIM = 204;
const MOON = 146;
const LEAD = { colour: '#2a2146', width: 5 };
const star = shape('M0 -20L5.5 -5.5L20 0L5.5 5.5L0 20L-5.5 5.5L-20 0L-5.5 -5.5Z');
const STARS = 177;

function night(): readonly Piece[] {
  const blues = ['#2f3a9c', '#3d38a4', '#26307f', '#4a46b4', '#2b48a4'];
  const pieces: Piece[] = [[disc(0, 0, RIM), '#1c2260']];
  for (let part = 0; part < 12; part += 1)
    pieces.push([sector(MOON, RIM, (part - 0.5) / 12, (part + 0.5) / 12), blues[(part * 3) % 5] ?? '#2f3a9c']);
  for (let hour = 0; hour < 12; hour += 1)
    pieces.push([moved(star, ...around(STARS, hour / 12), 0, hour % 3 ? 0.72 : 1.1), '#ffe9a0']);
  return pieces;
}

/** Eleven of its twelve pieces; the gap lies at the top. */
function drawMoon(ctx: CanvasRenderingContext2D): void {
  const silver = ['#e8e6ee', '#fbf7ea', '#d6d8ea', '#f2eee4'];
  const pieces: Piece[] = [];
  for (let part = 1; part < 12; part += 1)
    pieces.push([sector(0, MOON, (part - 0.5) / 12, (part + 0.5) / 12), silver[(part * 3) % 4] ?? '#fbf7ea']);
  leaded(ctx, sector(0, MOON, 0.5 / 12, 11.5 / 12), pieces, LEAD, MOON);
  for (const [radius, share, size] of [
    [96, 0.3, 19],
    [104, 0.62, 24],
    [70, 0.45, 11],
    [108, 0.82, 14],
  ] as const) {
    const crater = disc(...around(radius, share), size);
    fill(ctx, crater, 'rgba(120,124,170,.42)');
    line(ctx, crater, 'rgba(60,56,110,.45)', 2.5);
  }
}

/** The twelfth piece, out for a walk. */
const slice = shape('M0 70L-34 -56Q0 -74 34 -56Z');

function drawSlice(ctx: CanvasRenderingContext2D): void {
  ctx.shadowColor = '#fff0b8';
  ctx.shadowBlur = 14;
  fill(ctx, slice, '#ffe08a');
  ctx.shadowBlur = 0;
  leaded(ctx, slice, [[slice, '#ffd350']], LEAD, 100);
}

export const moon: Pane = {
  hooks: [
    [-90, -186],
    [90, -186],
  ],
  outline: disc(0, 0, RIM + 5),
  glass: (ctx) => leaded(ctx, disc(0, 0, RIM), night(), LEAD, RIM),
  settled({ ctx, hour, figure }) {
    at(ctx, 0, 0, () => figure('moon', 162, drawMoon), hour);
  },
  live({ ctx, now, minute, dark, figure }) {
    for (let star = 0; star < 12; star += 1) {
      const bright = swing(now, 4, star * 0.29);
      if (bright < 0.2) continue;
      ctx.globalAlpha = bright * (0.35 + dark * 0.4);
      at(ctx, ...around(STARS, star / 12), () =>
        figure('glow', 24, (part) =>
          fill(part, disc(0, 0, 24), outward(part, 0, 0, 24, '#fff6cf', clear('#fff6cf', 0))),
        ),
      );
    }
    ctx.globalAlpha = 1;
    // It nearly slips back into its place, then thinks better of it.
    const home = now.notice || (1 - now.turn) ** 2;
    at(ctx, 0, 0, () => at(ctx, 0, -124 - swing(now, 4) * 2 + home * 46, () => figure('slice', 90, drawSlice)), minute);
  },
};
