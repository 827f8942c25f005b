import { during, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Light, leaded, moonlit, type Piece } from './glass';
import type { Pane, Scene } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#1e2c46', width: 5 };
const FREE = { ...LEAD, width: 4, isFree: true };
const frame = box(-190, -186, 380, 378, 60);
const cloud = together(disc(-44, 10, 30), disc(-14, -14, 36), disc(26, -2, 32), disc(52, 16, 22), disc(4, 18, 28));
const LAMP = -158;
const SUN = [-190, -186] as const;

/** Long waves from the bright sky down to the deep, and a corner for the sun or the moon. */
function panes({ dark }: Light): readonly Piece[] {
  const blues = ['#9ad8f2', '#7ccaee', '#5eb8e6', '#46a2d8', '#348cc8', '#2876b4'];
  return [
    ...blues.map((blue, row) => {
      const y = -186 + row * 64;
      const [crest, side] = [row ? 22 : 0, row % 2 ? 1 : -1];
      const wave = shape(`M-212 ${y}q53 ${-crest * side} 106 0t106 0t106 0t106 0V220H-212Z`);
      return [wave, mix(blue, '#4a62c0', dark * 0.7)] as const;
    }),
    [disc(...SUN, 88), mix('#ffb13d', '#8fa0ee', dark)],
    [disc(...SUN, 62), mix('#ffe04f', '#fdf6e0', dark)],
  ];
}

/** A boat that stands on the round sea: its broad sails point at the hour. `full` is how much light is in them. */
function drawBoat(ctx: Ctx, full: number): void {
  ctx.scale(0.86, 0.86);
  ctx.translate(0, 12);
  const hull = shape('M-50 -52H50C45 -30 27 -20 0 -20C-27 -20 -45 -30 -50 -52Z');
  const [belly, hem] = [12 + full * 20, 20 + full * 30];
  const main = shape(`M3 -130C${belly} ${-78 - full * 30} ${hem - 2} ${-66 - full * 18} ${hem} -56H3Z`);
  const jib = shape(`M-3 -124C${-belly + 4} ${-74 - full * 28} ${2 - hem + 4} ${-62 - full * 18} ${6 - hem} -56H-3Z`);
  line(ctx, shape('M0 -50V-134'), LEAD.colour, 6);
  leaded(ctx, main, [[main, '#ffc92e']], FREE, 120);
  leaded(ctx, jib, [[jib, '#ffe584']], FREE, 120);
  leaded(ctx, hull, [[hull, '#c4602c']], FREE, 60);
}

/** And a lighthouse, tall and narrow, at the minute. */
function drawTower(ctx: Ctx): void {
  const tower = polygon([-22, -8], [-12, -140], [12, -140], [22, -8]);
  leaded(
    ctx,
    tower,
    [[tower, '#ffffff'], ...[-134, -95, -56].map((y) => [box(-24, y, 48, 20), '#e8283c'] as const)],
    FREE,
    140,
  );
  const roof = polygon([-18, -162], [0, -184], [18, -162]);
  leaded(ctx, roof, [[roof, '#f0424e']], FREE, 180);
  const lamp = box(-13, -163, 26, 24, 3);
  leaded(ctx, lamp, [[lamp, '#ffe04a']], FREE, 170);
  line(ctx, shape('M-17 -138H17'), LEAD.colour, 8);
}

/** It comes in from the left and leaves the same way. */
function drawCloud(ctx: Ctx, there: number): void {
  ctx.save();
  ctx.clip(frame);
  ctx.translate(-146 - (1 - there) * 130, -142);
  line(ctx, cloud, LEAD.colour, 8);
  fill(ctx, cloud, '#eef4fc');
  ctx.restore();
}

/** It lights up before the full minute, and sends its light once round with the new one. */
function drawBeam(ctx: Ctx, { turn, settle }: Scene['now']): void {
  ctx.save();
  ctx.globalAlpha = turn < 1 ? 1 : 1 - settle;
  ctx.globalCompositeOperation = 'source-atop';
  ctx.translate(0, LAMP);
  ctx.rotate((turn + settle) * Math.PI);
  fill(ctx, polygon([0, -4], [150, -34], [150, 34], [0, 4]), 'rgba(255,244,190,.6)');
  ctx.restore();
}

function drawMinute({ ctx, now, minute, figure }: Scene): void {
  at(
    ctx,
    0,
    0,
    () => {
      if (now.settle < 1) drawBeam(ctx, now);
      figure('tower', 90, drawTower, -100);
      if (now.notice) fill(ctx, disc(0, LAMP + 3, 9 + now.notice * 8), `rgba(255,250,214,${now.notice * 0.8})`);
    },
    minute,
  );
}

export const sail: Pane = {
  hooks: [
    [-112, -184],
    [112, -184],
  ],
  outline: frame,
  glass(ctx, light) {
    leaded(ctx, frame, panes(light), { colour: '#2f6ca4', width: 4 }, 194);
    line(ctx, frame, LEAD.colour, 10);
  },
  marks: { radius: 168, quarter: '#ffd04f', hour: '#ffffff' },
  settled({ ctx, dark }) {
    ctx.save();
    ctx.clip(frame);
    for (const size of [88, 58]) moonlit(ctx, disc(...SUN, size), dark);
    ctx.restore();
  },
  hands: drawMinute,
  live(scene) {
    const { ctx, now, hour, figure } = scene;
    // It sails on light: a cloud covers the sun, and there it stands.
    const time = sinceOf(now, 1228, 5);
    const shade = during(time, 0, 3.8, 1);
    if (shade) {
      drawCloud(ctx, shade);
      // The lighthouse stands before it.
      drawMinute(scene);
    }
    const surge = swell(time, 3.4, 4.8);
    const full = Math.round((1 - shade * 0.6 + surge * 0.3) * 8) / 8;
    at(
      ctx,
      0,
      0,
      () => figure(`boat ${full}`, 72, (part) => drawBoat(part, full), -76),
      hour + swing(now, 4) * 0.02 * (1 - shade) + surge * 0.08,
    );
    figure('boss', 22, (part) => leaded(part, disc(0, 0, 13), [[disc(0, 0, 13), '#ffd04f']], FREE, 20));
  },
};
