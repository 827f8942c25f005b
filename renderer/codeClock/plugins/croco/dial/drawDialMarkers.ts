/*
 * Draws the ring of marks near the edge of a dial: optional minute ticks, optional rail circles,
 * then the twelve hour markers. Each marker is drawn as if at 12 o'clock and turned into place by
 * around. Hours count from 0, which is the top.
 */
import type { DialStyle } from './DialStyle';
import { around, bar, type Ctx, circle, FULL_TURN, line, polygon, star } from './pen';

/** Draws the marker of an hour at 12 o'clock; strokes and fills start out in the colour of its quarter. */
type Marker = (ctx: Ctx, hour: number, style: DialStyle) => void;

/**
 * True for 0, 3, 6 and 9, where 0 stands for 12 o'clock.
 */
const isQuarter = (hour: number): boolean => hour % 3 === 0;

const markers: Readonly<Record<string, Marker>> = {
  pebble(ctx, hour) {
    ctx.beginPath();
    // The tilt grows with the hour, from 0 at the top to 2.53 radians at 11, so the pebbles don't
    // all lie alike.
    ctx.ellipse(0, -91, 2.6, 3.8, hour * 0.23, 0, FULL_TURN);
    ctx.fill();
  },
  square(ctx) {
    bar(ctx, 4, -93, -89, 0.6);
    ctx.fill();
  },
  line(ctx, hour) {
    ctx.lineWidth = isQuarter(hour) ? 2.5 : 1.3;
    line(ctx, [0, -88], [0, -94]);
    ctx.stroke();
  },
  triangle(ctx) {
    polygon(ctx, [0, -87], [3, -94], [-3, -94]);
    ctx.fill();
  },
  leaf(ctx) {
    ctx.translate(0, -87);
    ctx.rotate(-0.3);
    ctx.beginPath();
    ctx.moveTo(0, 0);
    ctx.quadraticCurveTo(5.5, -4, 0, -8);
    ctx.quadraticCurveTo(-5.5, -4, 0, 0);
    ctx.fill();
    ctx.strokeStyle = '#ffffff70';
    ctx.lineWidth = 1.5;
    line(ctx, [0, 0], [0, -8]);
    ctx.stroke();
  },
  diamond(ctx) {
    ctx.translate(0, -91);
    ctx.rotate(Math.PI / 4);
    ctx.fillRect(-2.3, -2.3, 4.6, 4.6);
  },
  star(ctx) {
    star(ctx, 4, 0, -91);
    ctx.fill();
  },
  stitch(ctx) {
    ctx.lineWidth = 1.2;
    for (const side of [-2, 2]) {
      line(ctx, [side, -93], [-side, -89]);
      ctx.stroke();
    }
  },
  rail(ctx, _hour, { ink }) {
    // Sets aside the colour of the quarter; the short line bridges the two circles at 89 and 94
    // that drawDialMarkers strokes beforehand.
    ctx.strokeStyle = ink;
    ctx.lineWidth = 1.2;
    line(ctx, [0, -89], [0, -94]);
    ctx.stroke();
  },
  dot(ctx, hour) {
    circle(ctx, isQuarter(hour) ? 2.8 : 1.6, 0, -91);
    ctx.fill();
  },
};

export function drawDialMarkers(ctx: Ctx, style: DialStyle): void {
  ctx.save();
  if (style.minutes) {
    ctx.globalAlpha = 0.52;
    ctx.strokeStyle = style.ink;
    ctx.lineWidth = 0.7;
    around(ctx, 60, (minute) => {
      // Leaves out every fifth minute, where an hour marker goes, so 48 ticks remain.
      if (minute % 5 === 0) return;
      line(ctx, [0, -90], [0, -92]);
      ctx.stroke();
    });
    // The ticks are translucent, but the rail and the hour markers must be opaque.
    ctx.globalAlpha = 1;
  }
  if (style.markers === 'rail') {
    ctx.strokeStyle = style.edge;
    ctx.lineWidth = 0.65;
    for (const radius of [89, 94]) {
      circle(ctx, radius);
      ctx.stroke();
    }
  }
  around(ctx, 12, (hour) => {
    // Hours 0 to 2 take the first colour, 3 to 5 the second and so on: hour 4 gives index 1. A
    // quarter without a colour gets the accent.
    const color = style.colors?.[Math.floor(hour / 3)] ?? style.accent;
    ctx.fillStyle = color;
    ctx.strokeStyle = color;
    markers[style.markers]?.(ctx, hour, style);
  });
  ctx.restore();
}
