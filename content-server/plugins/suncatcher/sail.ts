import { mix } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { at, box, disc, moved, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { around, type Light, leaded, type Piece, skyPane } from './glass';
import type { Pane } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#1e2c46', width: 5 };
const FREE = { ...LEAD, width: 4, isFree: true };
const frame = box(-190, -186, 380, 378, 60);
const SEA = 44;
const LAMP = -158;

/** By day the sun looks in from the corners, by night the moon. */
function panes(light: Light): readonly Piece[] {
  const blues = ['#3f92d0', '#4c9ed8', '#3a88c8', '#469ad4'];
  const pieces: Piece[] = [];
  for (let part = 0; part < 12; part += 1) {
    const [ax, ay] = around(300, (part - 0.5) / 12);
    const [bx, by] = around(300, (part + 0.5) / 12);
    pieces.push([
      polygon([0, 0], [ax, ay], [bx, by]),
      skyPane(part, blues[(part * 3) % 4] ?? '#3f92d0', '#8a3a9c', light),
    ]);
  }
  for (const [x, y] of [
    [-194, -190],
    [194, -190],
    [194, 196],
    [-194, 196],
  ] as const)
    pieces.push(
      [disc(x, y, 84), mix('#ff9f4a', '#7f92e6', light.dark)],
      [disc(x, y, 56), mix('#ffd04f', '#fdf6e0', light.dark)],
    );
  return pieces;
}

/** A boat that stands on the round sea: its broad sails point at the hour. */
function drawBoat(ctx: Ctx): void {
  const hull = shape('M-52 -50H52C46 -30 28 -22 0 -22C-28 -22 -46 -30 -52 -50Z');
  const main = shape('M3 -130C32 -108 48 -84 50 -56H3Z');
  const jib = shape('M-3 -124C-28 -102 -42 -80 -44 -56H-3Z');
  line(ctx, shape('M0 -50V-134'), LEAD.colour, 6);
  leaded(ctx, main, [[main, '#ffc92e']], FREE, 120);
  leaded(ctx, jib, [[jib, '#ffe584']], FREE, 120);
  leaded(ctx, hull, [[hull, '#d8384a']], FREE, 60);
}

/** And a lighthouse, tall and narrow, at the minute. */
function drawTower(ctx: Ctx): void {
  const tower = polygon([-17, -34], [-12, -140], [12, -140], [17, -34]);
  leaded(
    ctx,
    tower,
    [
      [tower, '#ffffff'],
      [box(-20, -74, 40, 17), '#f0424e'],
      [box(-20, -112, 40, 17), '#f0424e'],
    ],
    FREE,
    140,
  );
  const roof = polygon([-16, -164], [0, -181], [16, -164]);
  leaded(ctx, roof, [[roof, '#f0424e']], FREE, 180);
  const lamp = box(-12, -164, 24, 22, 3);
  leaded(ctx, lamp, [[lamp, '#ffd54a']], FREE, 170);
}

export const sail: Pane = {
  hooks: [
    [-112, -184],
    [112, -184],
  ],
  outline: frame,
  glass(ctx, light) {
    leaded(ctx, frame, panes(light), LEAD, 194);
  },
  marks: { radius: 168, quarter: '#ffd04f', hour: '#ffffff' },
  hands({ ctx, now, minute, figure }) {
    at(
      ctx,
      0,
      0,
      () => {
        // It lights up before the full minute, and sends its light once round with the new one.
        if (now.settle < 1) {
          ctx.globalAlpha = now.turn < 1 ? 1 : 1 - now.settle;
          ctx.globalCompositeOperation = 'source-atop';
          at(
            ctx,
            0,
            LAMP,
            () => fill(ctx, polygon([0, -4], [150, -34], [150, 34], [0, 4]), 'rgba(255,244,190,.6)'),
            now.turn * Math.PI + now.settle * Math.PI,
          );
          ctx.globalCompositeOperation = 'source-over';
          ctx.globalAlpha = 1;
        }
        figure('tower', 84, drawTower, -106);
        if (now.notice) fill(ctx, disc(0, LAMP + 3, 9 + now.notice * 8), `rgba(255,250,214,${now.notice * 0.8})`);
      },
      minute,
    );
  },
  live({ ctx, now, hour, figure }) {
    at(ctx, 0, 0, () => figure('boat', 66, drawBoat, -78), hour + swing(now, 4) * 0.02);
    at(
      ctx,
      0,
      0,
      () =>
        figure('sea', 60, (part) => {
          const half = (SEA * Math.SQRT1_2).toFixed(2);
          const swell = shape(`M0 0C15 -10 12 -32 0 ${-SEA}A${SEA} ${SEA} 0 0 1 ${half} -${half}C31 -14 18 3 0 0Z`);
          const swells = Array.from(
            { length: 8 },
            (_, index) => [moved(swell, 0, 0, (index * Math.PI) / 4), index % 2 ? '#1f5fb0' : '#5db8ea'] as const,
          );
          leaded(part, disc(0, 0, SEA), swells, { ...LEAD, width: 4 }, 60);
        }),
      (cycle(now, 4) * Math.PI) / 2,
    );
  },
};
