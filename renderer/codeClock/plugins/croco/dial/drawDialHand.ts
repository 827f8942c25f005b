/*
 * Draws the hour and minute hands in the shape that the style names, and the second hand and the
 * cap in one fixed form. Shapes are outlined upright, with the pivot at the origin and the tip at
 * minus the length; drawDialHand turns the context first and sets ink and shadow. Shapes with a
 * lining get it through the inlay callback, which changes the colours only for as long as it runs.
 */
import type { DialStyle } from './DialStyle';
import { bar, type Ctx, circle, line, polygon } from './pen';

interface HandSize {
  readonly length: number;
  readonly width: number;
}

/**
 * Lengths from the pivot to the tip, in hundredths of the dial's radius.
 */
const SIZES = { hour: { length: 41, width: 7.5 }, minute: { length: 61, width: 4.4 } } as const;

/** Draws a hand that points to 12; strokes and fills start out in ink. */
type Hand = (ctx: Ctx, size: HandSize, inlay: (draw: () => void) => void, style: DialStyle) => void;

const hands: Readonly<Record<string, Hand>> = {
  baton(ctx, { length, width }) {
    bar(ctx, width, -length, 8, width / 2);
    ctx.fill();
  },
  block(ctx, { length, width }, inlay) {
    bar(ctx, 1.4 * width, -length, 7, 0.6);
    ctx.fill();
    inlay(() => {
      // The lining covers 0.36 of the length and begins 7 below the tip: on the minute hand it
      // runs from -54 to about -32.
      bar(ctx, 0.5 * width, -length + 7, -0.64 * length + 7, 0.4);
      ctx.fill();
    });
  },
  needle(ctx, { length, width }) {
    const [shoulder, foot] = [0.65 * width, 0.35 * width];
    polygon(ctx, [0, -length], [shoulder, -0.2 * length], [foot, 8], [-foot, 8], [-shoulder, -0.2 * length]);
    ctx.fill();
  },
  sword(ctx, { length, width }, inlay) {
    const foot = 0.45 * width;
    polygon(ctx, [0, -length], [width, -length + 11], [foot, 8], [-foot, 8], [-width, -length + 11]);
    ctx.fill();
    inlay(() => {
      ctx.lineWidth = 0.3 * width;
      line(ctx, [0, -length + 13], [0, -9]);
      ctx.stroke();
    });
  },
  leaf(ctx, { length, width }, inlay) {
    ctx.beginPath();
    ctx.moveTo(0, -length);
    ctx.bezierCurveTo(1.8 * width, -0.57 * length, 1.3 * width, -0.17 * length, 0, 9);
    ctx.bezierCurveTo(-1.3 * width, -0.17 * length, -1.8 * width, -0.57 * length, 0, -length);
    ctx.fill();
    inlay(() => {
      ctx.lineWidth = 1;
      line(ctx, [0, -length + 8], [0, -4]);
      ctx.stroke();
    });
  },
  spade(ctx, { length, width }) {
    ctx.beginPath();
    // The stem ends 8 below the pivot for any length: on the hour hand it starts at -25 and is 33
    // long. The head joins the same path, so one fill casts one shadow for both.
    ctx.rect(-0.275 * width, -length + 16, 0.55 * width, length - 8);
    ctx.moveTo(0, -length);
    ctx.bezierCurveTo(0.8 * width, -length + 7, 2 * width, -length + 18, 0, -length + 16);
    ctx.bezierCurveTo(-2 * width, -length + 18, -0.8 * width, -length + 7, 0, -length);
    ctx.fill();
  },
  compass(ctx, { length, width }, _inlay, { accent }) {
    polygon(ctx, [0, -length], [width, 5], [0, 12], [-width, 5]);
    ctx.fill();
    // The tail is painted over the finished hand in the accent colour. The change of fillStyle
    // ends with the restore in drawDialHand.
    ctx.fillStyle = accent;
    polygon(ctx, [0, 0], [width, 5], [0, 12], [-width, 5]);
    ctx.fill();
  },
  breguet(ctx, { length, width }) {
    ctx.lineWidth = 0.55 * width;
    // Stem and tip stay outside the ring so that its middle is open. On the minute hand the stem
    // ends at -42, the ring is centred on -49 and the tip runs from -55 to -61.
    line(ctx, [0, 9], [0, -length + 19]);
    ctx.stroke();
    ctx.lineWidth = 0.42 * width;
    circle(ctx, 5.4, 0, -length + 12);
    ctx.stroke();
    ctx.lineWidth = 0.4 * width;
    line(ctx, [0, -length + 6], [0, -length]);
    ctx.stroke();
    circle(ctx, 2.4, 0, 8);
    ctx.fill();
  },
};

/** The hour or minute hand, turned by the angle from 12 in degrees. */
export function drawDialHand(ctx: Ctx, style: DialStyle, kind: keyof typeof SIZES, angle: number): void {
  const [lining] = style.face;
  const inlay = (draw: () => void) => {
    ctx.save();
    // Without this the lining would cast a shadow of its own onto the hand.
    ctx.shadowColor = 'transparent';
    ctx.fillStyle = lining;
    ctx.strokeStyle = lining;
    draw();
    ctx.restore();
  };
  ctx.save();
  // Shadows keep to pixels, whatever the scale of the canvas.
  ctx.shadowBlur = 0.7 * Math.hypot(ctx.getTransform().a, ctx.getTransform().b);
  ctx.shadowColor = lining;
  ctx.rotate((angle * Math.PI) / 180);
  ctx.fillStyle = style.ink;
  ctx.strokeStyle = style.ink;
  hands[style.hand]?.(ctx, SIZES[kind], inlay, style);
  ctx.restore();
}

export function drawSecondHand(ctx: Ctx, { accent }: DialStyle, angle: number): void {
  ctx.save();
  ctx.rotate((angle * Math.PI) / 180);
  ctx.strokeStyle = accent;
  ctx.lineWidth = 1.15;
  // The tip at 83 is repeated as 0.83 in widgetPackOf; the two must change together. The other end
  // is the centre of the small ring behind the pivot.
  line(ctx, [0, 15], [0, -83]);
  ctx.stroke();
  ctx.lineWidth = 1.1;
  circle(ctx, 3.5, 0, 15);
  ctx.stroke();
  ctx.restore();
}

/**
 * Smaller discs go over larger ones, so the order of the list matters. The last is a small spot,
 * shifted up and to the left.
 */
export function drawCap(ctx: Ctx, { edge, accent, face }: DialStyle): void {
  ctx.save();
  for (const [color, radius, x, y] of [
    [edge, 5.1, 0, 0],
    [accent, 3.1, 0, 0],
    [face[0], 1, -0.6, -0.9],
  ] as const) {
    ctx.fillStyle = color;
    circle(ctx, radius, x, y);
    ctx.fill();
  }
  ctx.restore();
}
