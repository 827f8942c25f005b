/*
 * Paints a round leaded window that works as a dial: an outer ring fills with light as the minutes
 * pass, while a petal and a lancet turn over the glass as hour and minute. Nothing is remembered
 * between frames; all of it follows from the scene. Two layers share the ring: settled fills it
 * up, and hands empties it on the hour. When shadows visit, the live layer lies over the hands and
 * has to paint them once more.
 */
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, moved, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { around, leaded, type Piece, sector } from './glass';
import { type Pane, RIM, type Scene } from './pane';
import { drawSill, SILL_SECONDS } from './sill';

type Ctx = CanvasRenderingContext2D;

const RING = 166;
const BEAD = 146;
const LEAD = { colour: '#1c2036', width: 5 };
const FREE = { ...LEAD, width: 4.5, isFree: true };

const petal = shape('M0 -40C-30 -66 -34 -112 0 -160C34 -112 30 -66 0 -40Z');

function pieces(): readonly Piece[] {
  const blues = ['#2f55e0', '#4a3fd0', '#2b6ae0', '#6a3cc4'];
  const all: Piece[] = [];
  for (let hour = 0; hour < 12; hour += 1) {
    all.push([sector(RING, RIM, hour / 12, (hour + 1) / 12), hour % 2 ? '#8a2458' : '#46308c']);
    all.push([sector(40, RING, hour / 12, (hour + 1) / 12), '#26349c']);
  }
  // Petals are centred on the hours, while the small discs after them sit half an hour further on,
  // in the gaps.
  for (let hour = 0; hour < 12; hour += 1)
    all.push([moved(petal, 0, 0, (hour * Math.PI) / 6), blues[hour % 4] ?? '#2540b4']);
  for (let hour = 0; hour < 12; hour += 1) all.push([disc(...around(BEAD, (hour + 0.5) / 12), 13), '#d83a66']);
  all.push([disc(0, 0, 42), '#c83a62']);
  return all;
}

/** The petal that the sun stands behind. */
function drawHour(ctx: Ctx): void {
  const lit = shape('M0 14C-20 -8 -54 -46 -48 -78C-44 -102 -18 -108 0 -128C18 -108 44 -102 48 -78C54 -46 20 -8 0 14Z');
  leaded(
    ctx,
    lit,
    [
      [lit, '#ffb52e'],
      [shape('M0 -4C-12 -26 -24 -48 -20 -70C-16 -86 -8 -92 0 -104C8 -92 16 -86 20 -70C24 -48 12 -26 0 -4Z'), '#ffe27a'],
    ],
    FREE,
    130,
  );
}

/** And the lancet that it stands behind for a minute. */
function drawMinute(ctx: Ctx): void {
  const lancet = shape('M0 34L-11 8L-13 -140L0 -180L13 -140L11 8Z');
  leaded(ctx, lancet, [[lancet, '#ffffff']], FREE, 180);
}

function drawHands({ ctx, hour, minute, figure }: Scene): void {
  at(ctx, 0, 0, () => figure('hour', 82, drawHour, -58), hour);
  at(ctx, 0, 0, () => figure('minute', 114, drawMinute, -73), minute);
  figure('boss', 20, (part) => leaded(part, disc(0, 0, 13), [[disc(0, 0, 13), '#ffd25a']], FREE, 20));
}

/** Light fills the ring behind the lancet. */
function drawLitRing(ctx: Ctx, from: number, to: number): void {
  fill(ctx, sector(RING + 4, RIM - 4, from, to), '#ffb02c');
  fill(ctx, sector(RING + 9, RIM - 9, from, to), '#ffdc74');
  for (let five = Math.ceil(from * 12); five < to * 12; five += 1)
    line(ctx, sector(RING, RIM, five / 12, five / 12), LEAD.colour, LEAD.width);
}

export const roseWindow: Pane = {
  hooks: [
    [-84, -174],
    [84, -174],
  ],
  outline: disc(0, 0, RIM + 5),
  glass(ctx) {
    leaded(ctx, disc(0, 0, RIM), pieces(), LEAD, RIM);
    line(ctx, disc(0, 0, RING), LEAD.colour, 8);
  },
  settled({ ctx, now }) {
    if (now.minute > 0) drawLitRing(ctx, 0, now.minute / 60);
  },
  hands(scene) {
    const { ctx, now } = scene;
    // On the hour the light runs out of the ring.
    if (now.minute === 0 && now.turn < 1) drawLitRing(ctx, now.turn, 1);
    drawHands(scene);
  },
  live(scene) {
    const { ctx, now } = scene;
    // Light wanders from bead to bead, and is everywhere when the minute is full.
    const lit = cycle(now, 4) * 12;
    const all = now.turn < 1 ? now.turn : 1 - now.settle;
    for (let bead = 0; bead < 12; bead += 1) {
      // Adding 12 keeps the remainder from going negative. A bead shines while the light is less
      // than 3 beads past it, brightest at 1.5: with lit at 5, beads 3 and 4 both get 0.67 and
      // bead 5 still gets 0.
      const away = (lit - bead + 12) % 12;
      const strength = Math.max(all, away < 3 ? 1 - Math.abs(away - 1.5) / 1.5 : 0);
      // The bead in the minute's own field is left out, or this layer would shine on top of the
      // lancet: at 17 minutes that is bead 3.
      if (strength < 0.05 || bead === Math.floor(now.minute / 5)) continue;
      ctx.globalAlpha = strength * 0.8;
      fill(ctx, disc(...around(BEAD, (bead + 0.5) / 12), 10), '#ffd9a0');
    }
    ctx.globalAlpha = 1;
    const visit = occasionOf(now, 1119, SILL_SECONDS);
    if (visit) {
      // drawSill leaves its alpha behind, so restore has to take back that as well as the clip
      // before the hands are drawn.
      ctx.save();
      ctx.clip(disc(0, 0, RING - 4));
      drawSill(scene, visit.since, visit.side);
      ctx.restore();
      // What tells the time hangs on this side of the glass.
      drawHands(scene);
    }
  },
};
