import { chance } from './chance';
import { clear, darker, lighter } from './colour';

/** Far enough out that a shape drawn there never shows; only its shadow is brought back. */
const AWAY = 4000;
/** How far around a shape its outside is filled; the blur costs as much as this area is large. */
const EVERYWHERE = 700;

/** Pixels of one unit: shadows ignore the transform, so their sizes are multiplied by it. */
export function unit(ctx: CanvasRenderingContext2D): number {
  const { a, b } = ctx.getTransform();
  return Math.hypot(a, b);
}

export function fill(ctx: CanvasRenderingContext2D, path: Path2D, colour: string | CanvasGradient): void {
  ctx.fillStyle = colour;
  ctx.fill(path);
}

/** An ellipse for what moves in every frame: to make a path for it costs more than to draw it. */
export function dot(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  colour: string | CanvasGradient,
  wide: number,
  tall = wide,
): void {
  ctx.beginPath();
  ctx.ellipse(x, y, wide, tall, 0, 0, Math.PI * 2);
  ctx.fillStyle = colour;
  ctx.fill();
}

export function line(
  ctx: CanvasRenderingContext2D,
  path: Path2D,
  colour: string | CanvasGradient,
  width: number,
  cap: CanvasLineCap = 'round',
): void {
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.lineCap = cap;
  ctx.lineJoin = cap === 'round' ? 'round' : 'miter';
  ctx.stroke(path);
}

/** A soft shadow that falls into a shape from its own edge. */
export function inside(
  ctx: CanvasRenderingContext2D,
  path: Path2D,
  colour: string,
  blur: number,
  x: number,
  y: number,
): void {
  const k = unit(ctx);
  const outside = new Path2D();
  outside.rect(-EVERYWHERE, -EVERYWHERE, EVERYWHERE * 2, EVERYWHERE * 2);
  outside.addPath(path);
  ctx.save();
  ctx.clip(path);
  // Shadow offsets are pixels of the canvas and don't turn with the context, so the shape moves away in pixels too.
  const matrix = ctx.getTransform();
  ctx.setTransform(matrix.a, matrix.b, matrix.c, matrix.d, matrix.e - AWAY * k, matrix.f);
  ctx.shadowColor = colour;
  ctx.shadowBlur = blur * k;
  ctx.shadowOffsetX = AWAY * k + x * k;
  ctx.shadowOffsetY = y * k;
  ctx.fillStyle = '#000000';
  ctx.fill(outside, 'evenodd');
  ctx.restore();
}

/** Fills a shape that throws a shadow. */
export function lifted(
  ctx: CanvasRenderingContext2D,
  path: Path2D,
  colour: string | CanvasGradient,
  height: number,
  strength = 0.3,
): void {
  const k = unit(ctx);
  ctx.save();
  ctx.shadowColor = `rgba(28,16,48,${strength})`;
  ctx.shadowBlur = height * 1.3 * k;
  ctx.shadowOffsetY = height * 0.5 * k;
  ctx.fillStyle = colour;
  ctx.fill(path);
  ctx.restore();
}

/** A sheet of cut paper: a shadow below it, a bright edge where the light meets the cut. */
export function paper(ctx: CanvasRenderingContext2D, path: Path2D, colour: string, height = 7): void {
  lifted(ctx, path, colour, height, 0.34);
  inside(ctx, path, clear(lighter(colour, 0.7), 0.55), 1.2, 0, 1.3);
  inside(ctx, path, clear(darker(colour, 0.7), 0.16), 16, 0, -5);
}

/** Something soft and round: clay, icing, rubber. `depth` is how far the edges curve away. */
export function puffy(ctx: CanvasRenderingContext2D, path: Path2D, colour: string, depth = 12, shadow = 0.3): void {
  if (shadow) lifted(ctx, path, colour, depth * 0.7, shadow);
  else fill(ctx, path, colour);
  inside(ctx, path, clear(darker(colour, 0.55), 0.62), depth * 1.7, -depth * 0.35, -depth * 0.6);
  inside(ctx, path, clear(lighter(colour, 0.75), 0.75), depth * 1.1, depth * 0.22, depth * 0.38);
}

/** A round rod bent along a line: balloon, wire, hose. */
export function rod(
  ctx: CanvasRenderingContext2D,
  path: Path2D,
  colour: string,
  width: number,
  { shine = 0.6, shadow = 0.3 }: { readonly shine?: number; readonly shadow?: number } = {},
): void {
  const k = unit(ctx);
  ctx.save();
  ctx.shadowColor = `rgba(28,16,48,${shadow})`;
  ctx.shadowBlur = width * 0.4 * k;
  ctx.shadowOffsetY = width * 0.22 * k;
  line(ctx, path, darker(colour, 0.42), width);
  ctx.restore();
  const steps = 7;
  for (let step = 1; step <= steps; step += 1) {
    const share = step / steps;
    ctx.save();
    ctx.translate(-width * 0.1 * share, -width * 0.14 * share);
    const tone = share < 0.6 ? darker(colour, 0.42 * (1 - share / 0.6)) : lighter(colour, shine * (share - 0.6));
    line(ctx, path, tone, width * (1 - share * 0.72));
    ctx.restore();
  }
  ctx.save();
  ctx.translate(-width * 0.17, -width * 0.22);
  line(ctx, path, `rgba(255,255,255,${shine})`, width * 0.09);
  ctx.restore();
}

/** A glass tube full of light. `power` 0 is switched off. */
export function neon(ctx: CanvasRenderingContext2D, path: Path2D, colour: string, width: number, power = 1): void {
  const k = unit(ctx);
  if (power > 0.05) {
    ctx.save();
    ctx.globalAlpha *= power;
    ctx.shadowColor = colour;
    for (const blur of [width * 5, width * 1.8]) {
      ctx.shadowBlur = blur * k;
      line(ctx, path, colour, width);
    }
    ctx.restore();
  } else line(ctx, path, clear(darker(colour, 0.6), 0.9), width);
  if (power < 1) {
    ctx.save();
    ctx.globalAlpha *= 1 - power;
    line(ctx, path, darker(colour, 0.62), width);
    ctx.restore();
  }
  line(ctx, path, clear(lighter(colour, 0.82), 0.25 + 0.75 * power), width * 0.42);
}

/** Speckles over what is already drawn, so that flat colours look like a material. */
export function speckle(ctx: CanvasRenderingContext2D, amount: number, strength: number, seed = 1): void {
  const next = chance(seed);
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  for (let index = 0; index < amount; index += 1) {
    const light = next() > 0.5;
    ctx.fillStyle = light ? `rgba(255,255,255,${strength})` : `rgba(30,16,40,${strength})`;
    ctx.beginPath();
    ctx.arc(next() * 480, next() * 480, 0.5 + next() * 1.3, 0, Math.PI * 2);
    ctx.fill();
  }
  ctx.restore();
}

export function downward(
  ctx: CanvasRenderingContext2D,
  from: number,
  to: number,
  ...colours: string[]
): CanvasGradient {
  const gradient = ctx.createLinearGradient(0, from, 0, to);
  for (const [index, colour] of colours.entries())
    gradient.addColorStop(index / Math.max(1, colours.length - 1), colour);
  return gradient;
}

export function outward(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  radius: number,
  ...colours: string[]
): CanvasGradient {
  const gradient = ctx.createRadialGradient(x, y, 0, x, y, radius);
  for (const [index, colour] of colours.entries())
    gradient.addColorStop(index / Math.max(1, colours.length - 1), colour);
  return gradient;
}
