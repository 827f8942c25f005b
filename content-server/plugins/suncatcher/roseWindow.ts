import { mix } from '../kit/colour';
import { fill, line, outward } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';
import { around, leaded, type Piece, sector } from './glass';
import type { Pane, Scene } from './pane';

const RIM = 204;
const INNER_RIM = 166;
const LEAD = '#20243a';
const BEAD = 132;

/** One of sixty panes, from the minute before to its own. */
const minutePane = (minute: number) => sector(INNER_RIM, RIM, (minute - 1) / 60, minute / 60);

function pieces(): readonly Piece[] {
  const blues = ['#2b49c9', '#3a3fb4', '#5a36b0', '#2840b8', '#2f6fc4', '#6a34a4'];
  const all: Piece[] = [];
  for (let minute = 1; minute <= 60; minute += 1)
    all.push([minutePane(minute), Math.ceil(minute / 5) % 2 ? '#7c2350' : '#2a2f86']);
  for (let hour = 0; hour < 12; hour += 1) {
    all.push([sector(58, INNER_RIM, (hour - 0.5) / 12, (hour + 0.5) / 12), blues[hour % 6] ?? '#2b49c9']);
    all.push([disc(...around(BEAD, hour / 12), 23), hour % 3 ? '#a83a6a' : '#d8503f']);
  }
  for (let hour = 0; hour < 12; hour += 1)
    all.push([sector(0, 58, (hour - 0.5) / 12, (hour + 0.5) / 12), hour % 2 ? '#c8487a' : '#e0705a']);
  return all;
}

/** The petal that the sun stands behind: it points at the hour. */
function drawPetal(ctx: CanvasRenderingContext2D): void {
  const petal = shape('M0 6L-34 -108C-36 -140 -20 -156 0 -164C20 -156 36 -140 34 -108Z');
  ctx.shadowColor = 'rgba(255,214,120,.9)';
  ctx.shadowBlur = 20;
  fill(ctx, petal, '#ffe08a');
  ctx.shadowBlur = 0;
  fill(ctx, petal, outward(ctx, 0, -112, 120, '#ffffff', '#ffe9a0', '#ffc247'));
  line(ctx, petal, LEAD, 7);
  line(ctx, shape('M0 4V-88'), LEAD, 4);
  fill(ctx, disc(0, -118, 21), '#fffdf0');
  line(ctx, disc(0, -118, 21), LEAD, 5);
}

const isFreshHour = ({ minute, turn }: Moment): boolean => minute === 0 && turn < 1;

function drawLitPane(ctx: CanvasRenderingContext2D, minute: number, colour: string, strength = 1): void {
  ctx.globalAlpha = strength;
  fill(ctx, minutePane(minute), colour);
  ctx.globalAlpha = 1;
  line(ctx, minutePane(minute), LEAD, 4);
}

function drawHour(ctx: CanvasRenderingContext2D, hour: number, strength: number, figure: Scene['figure']): void {
  ctx.globalAlpha = strength;
  at(ctx, 0, 0, () => figure('petal', 190, drawPetal), (hour * Math.PI) / 6);
  ctx.globalAlpha = 1;
  fill(ctx, disc(0, 0, 17), '#fff6d6');
  line(ctx, disc(0, 0, 17), LEAD, 6);
}

export const roseWindow: Pane = {
  hooks: [
    [-90, -186],
    [90, -186],
  ],
  outline: disc(0, 0, RIM + 5),
  glass(ctx) {
    leaded(ctx, disc(0, 0, RIM), pieces(), { colour: LEAD, width: 5 }, RIM);
    line(ctx, disc(0, 0, INNER_RIM), LEAD, 8);
  },
  settled({ ctx, now, figure }) {
    for (let pane = 1; pane < now.minute; pane += 1) drawLitPane(ctx, pane, pane % 5 ? '#ffc93f' : '#fff0ae');
    if (!isFreshHour(now)) drawHour(ctx, now.hour, 1, figure);
  },
  live({ ctx, now, figure }) {
    const { hour, minute, turn, notice, settle } = now;
    // On the hour the ring goes dark again, pane by pane, and the light moves on to the next petal.
    if (isFreshHour(now)) {
      for (let pane = Math.ceil(turn * 60) + 1; pane <= 60; pane += 1) drawLitPane(ctx, pane, '#ffc93f');
      drawHour(ctx, hour - 1, 1 - turn, figure);
      drawHour(ctx, hour, turn, figure);
    }
    if (minute > 0) {
      const fresh = mix('#ffffff', '#ffdf8c', settle);
      drawLitPane(ctx, minute, fresh, turn);
    }
    if (notice) drawLitPane(ctx, minute + 1, '#ffffff', notice * 0.4);
    if (settle < 1) {
      const [x, y] = around(RIM - 20, (minute - 0.5) / 60);
      ctx.globalAlpha = turn * (1 - settle);
      ctx.globalCompositeOperation = 'source-atop';
      fill(ctx, disc(x, y, 70), outward(ctx, x, y, 70, 'rgba(255,246,200,.9)', 'rgba(255,220,120,0)'));
      ctx.globalCompositeOperation = 'source-over';
    }
    // Light wanders from bead to bead.
    const lit = cycle(now, 4) * 12;
    for (const step of [0, 1]) {
      const bead = (Math.floor(lit) + step) % 12;
      ctx.globalAlpha = 0.5 * (step ? lit % 1 : 1 - (lit % 1));
      if (bead !== hour % 12) fill(ctx, disc(...around(BEAD, bead / 12), 20), '#ffe9c0');
    }
    ctx.globalAlpha = 1;
  },
};
