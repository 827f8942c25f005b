import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { around, type Light, leaded, type Piece, skyPane } from './glass';
import type { Pane } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#1e2c46', width: 5 };
const FREE = { ...LEAD, width: 4, isFree: true };
const frame = box(-190, -186, 380, 378, 60);
const SEA = 30;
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

/** A boat that stands on the round sea: its broad sails point at the hour. `full` is how much light is in them. */
function drawBoat(ctx: Ctx, full: number): void {
  ctx.translate(0, -14);
  const hull = shape('M-50 -52H50C45 -30 27 -20 0 -20C-27 -20 -45 -30 -50 -52Z');
  const [belly, hem] = [12 + full * 20, 20 + full * 30];
  const main = shape(`M3 -130C${belly} ${-78 - full * 30} ${hem - 2} ${-66 - full * 18} ${hem} -56H3Z`);
  const jib = shape(`M-3 -124C${-belly + 4} ${-74 - full * 28} ${2 - hem + 4} ${-62 - full * 18} ${6 - hem} -56H-3Z`);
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

const LULL = 5;

/** How far right of the middle the cloud is. */
const cloudAt = (time: number, side: number): number => (between(time, 0, 4.6) * 2 - 1) * 400 * side;

/** Its shadow on the glass. */
function drawCloud(ctx: Ctx, x: number): void {
  const cloud = together(
    ...(
      [
        [-112, 14, 66],
        [-62, -44, 70],
        [14, -66, 78],
        [88, -28, 70],
        [122, 24, 56],
        [-58, 48, 62],
        [18, 58, 68],
        [82, 50, 56],
        [0, 0, 80],
      ] as const
    ).map(([away, y, size]) => disc(x + away, y, size)),
  );
  ctx.save();
  ctx.clip(frame);
  ctx.globalCompositeOperation = 'multiply';
  fill(ctx, cloud, 'rgba(52,60,120,.26)');
  ctx.restore();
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
    // It sails on light: a cloud passes, and there it stands.
    const lull = occasionOf(now, 1228, LULL);
    const time = lull ? lull.share * LULL : 0;
    const side = lull && lull.luck < 0.5 ? 1 : -1;
    const shade = lull ? 1 - between(Math.abs(cloudAt(time, side) - Math.sin(hour) * 78), 130, 230) : 0;
    if (lull) drawCloud(ctx, cloudAt(time, side));
    const surge = lull ? swell(time, 3.7, 4.3) * (1 - shade) : 0;
    const full = Math.round((1 - shade * 0.3 + surge * 0.3) * 8) / 8;
    at(
      ctx,
      0,
      0,
      () => figure(`boat ${full}`, 68, (part) => drawBoat(part, full), -92),
      hour + swing(now, 4) * 0.02 * (1 - shade) + surge * 0.08,
    );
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
