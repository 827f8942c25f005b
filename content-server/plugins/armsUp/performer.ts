import type { Daylight } from '../kit/daylight';
import { fill, line, puffy, unit } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

type Arm = (ctx: Ctx, long: number, wide: number) => void;

export interface Performer {
  /** Height of the shoulders in the drawing of the body, and the size that it is shown in. */
  readonly shoulder: number;
  readonly size: number;
  /** Where the light stands after dusk, and what colour the hours then glow in. */
  readonly lamp: readonly [x: number, y: number];
  readonly glow: string;
  /** For quarters of another colour. */
  readonly quarterGlow?: string;
  /** How high it jumps at the full minute. */
  readonly jump: number;
  readonly scenery?: (ctx: Ctx, day: Daylight, hour: number) => void;
  /** Lamps in the scenery, which no dusk dims. */
  readonly lamps?: (ctx: Ctx, dark: number) => void;
  readonly body: (ctx: Ctx, dark: number) => void;
  /** What moves behind the head while the minute changes, in the coordinates of the head. */
  readonly hat?: (stage: Stage, beat: number) => void;
  readonly head: (ctx: Ctx) => void;
  /** The head's size beside the body's, measured from the shoulders. */
  readonly headSize?: number;
  readonly mark: (ctx: Ctx, hour: number) => void;
  /** The short, broad arm, in front of all: it points up from the shoulder at 0, and ends at its length. */
  readonly hour: Arm;
  /** The long, thin one. */
  readonly minute: Arm;
  /** What shines by itself on an arm. */
  readonly shine?: (ctx: Ctx, long: number, wide: number, arm: 'hour' | 'minute', dark: number) => void;
  /** What both are fastened with, around 0. */
  readonly pin: (ctx: Ctx) => void;
  /** What lives in it; `lean` tells how far the head leans, -1 to 1. */
  readonly face: (stage: Stage, now: Moment, lean: number) => void;
  /** What happens around it, in the coordinates of the dial. */
  readonly around?: (stage: Stage, now: Moment) => void;
}

export const CENTRE = 240;

/** The place that a minute points to. */
export function placeOf(minute: number, radius: number): readonly [x: number, y: number] {
  const angle = (minute * Math.PI) / 30;
  return [CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius];
}

/** Lids close for a moment in every round of four seconds. */
const isBlinking = (now: Moment): boolean => {
  const moment = cycle(now, 4);
  return moment > 0.62 && moment < 0.66;
};

export function eyes(
  stage: Stage,
  now: Moment,
  x: number,
  y: number,
  apart: number,
  normal: number,
  colour = '#22151f',
): void {
  const { ctx } = stage;
  const isResting = now.settle === 1 && now.notice === 0;
  // They open wide when the next minute comes.
  const size = normal * (1 + 0.16 * (now.notice > 0 ? Math.min(1, now.notice * 3) : 1 - now.settle));
  const lids = (still: Ctx) => {
    for (const side of [-1, 1])
      line(still, shape(`M${side * apart - size * 0.8} 0h${size * 1.6}`), colour, size * 0.36);
  };
  const open = (still: Ctx) => drawEyes(still, now.minute, apart, size, colour);
  at(ctx, x, y, () => {
    if (!isResting) open(ctx);
    else if (isBlinking(now)) lids(ctx);
    else stage.part('eyes', String(now.minute), apart + size + 1, open);
  });
}

/** They follow the minute. */
function drawEyes(ctx: Ctx, minute: number, apart: number, size: number, colour: string): void {
  const [lookX, lookY] = placeOf(minute, size * 0.28).map((place) => place - CENTRE);
  for (const side of [-1, 1])
    at(ctx, side * apart, 0, () => {
      fill(ctx, disc(0, 0, size), '#ffffff');
      ctx.translate(lookX ?? 0, lookY ?? 0);
      fill(ctx, disc(0, 0, size * 0.62), colour);
      fill(ctx, disc(size * -0.2, size * -0.26, size * 0.2), '#ffffff');
    });
}

/** The rim that keeps an arm apart from all that it passes. */
export function rim(ctx: Ctx, path: Path2D, colour: string, width = 8): void {
  const k = unit(ctx);
  ctx.save();
  ctx.shadowColor = 'rgba(28,16,48,.45)';
  ctx.shadowBlur = 7 * k;
  ctx.shadowOffsetY = 2.5 * k;
  line(ctx, path, colour, width);
  ctx.restore();
}

/** A short sleeve with a big mitten. */
export function mitten(ctx: Ctx, long: number, wide: number, cloth: string, hand: string, edge: string): void {
  const palm = long - wide * 0.84;
  const arm = box(-wide / 2, -palm, wide, palm + wide / 2, wide / 2);
  const fist = disc(0, -palm, wide * 0.66, wide * 0.84);
  const thumb = disc(wide * 0.68, -palm + wide * 0.26, wide * 0.26, wide * 0.42, 0.5);
  rim(ctx, together(arm, fist, thumb), edge);
  puffy(ctx, arm, cloth, wide * 0.36, 0);
  puffy(ctx, thumb, hand, wide * 0.2, 0);
  puffy(ctx, fist, hand, wide * 0.32, 0.25);
}

/** A long sleeve whose hand points with one finger. */
export function pointer(ctx: Ctx, long: number, wide: number, cloth: string, hand: string, edge: string): void {
  const wrist = long - wide * 2.3;
  const arm = box(-wide / 2, -wrist, wide, wrist + wide / 2, wide / 2);
  const finger = box(-wide * 0.3, -long, wide * 0.6, wide * 2, wide * 0.3);
  const fist = disc(0, -wrist - wide * 0.3, wide * 0.78, wide * 0.74);
  rim(ctx, together(arm, fist, finger), edge);
  puffy(ctx, arm, cloth, wide * 0.36, 0);
  puffy(ctx, finger, hand, wide * 0.2, 0);
  puffy(ctx, fist, hand, wide * 0.3, 0.2);
}
