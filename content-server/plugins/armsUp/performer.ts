import type { Daylight } from '../kit/daylight';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

type Arm = (ctx: Ctx, long: number, wide: number) => void;

/** How far the head leans, -1 to 1, and how dark it is. */
export interface Pose {
  readonly lean: number;
  readonly dark: number;
}

/** How far something is from where it belongs. */
export interface Lift {
  readonly y: number;
  readonly turn: number;
}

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
  /** A hat that comes off at times, and what is below it; in the coordinates of the head. */
  readonly cap?: {
    readonly paint: (ctx: Ctx) => void;
    readonly liftAt: (now: Moment) => Lift | null;
    readonly below: (stage: Stage, now: Moment) => void;
  };
  /** A hat that would hide even the long arm. */
  readonly isHatted?: boolean;
  /** The head's size beside the body's, measured from the shoulders. */
  readonly headSize?: number;
  readonly mark: (ctx: Ctx, hour: number) => void;
  /** How far from the middle the marks lie, where large ones would leave the picture. */
  readonly dial?: number;
  /** The short, broad arm, before the body and behind the head: it points up from 0, and ends at its length. */
  readonly hour: Arm;
  /** The long, thin one, before the other. */
  readonly minute: Arm;
  /** What both come out of, in the coordinates of the body; without clothes they grow out of the skin. */
  readonly collar?: (ctx: Ctx) => void;
  /** What an arm throws on the body. */
  readonly shade: string;
  /** What shines by itself on an arm. */
  readonly shine?: (ctx: Ctx, long: number, wide: number, arm: 'hour' | 'minute', dark: number) => void;
  /** What lives in it; `lean` tells how far the head leans, -1 to 1. */
  readonly face: (stage: Stage, now: Moment, lean: number) => void;
  /** What happens behind it and all that it stands on, and what around it; in the coordinates of the dial. */
  readonly behind?: (stage: Stage, now: Moment, pose: Pose) => void;
  readonly around?: (stage: Stage, now: Moment) => void;
}

export const CENTRE = 240;

/** How far a head moves aside and tilts when it leans as far as it can. */
export const [ASIDE, TILT] = [46, 0.46];

/** What is this far above the shoulders on the axis of a leaning head. */
export function aboveHead(lean: number, high: number): readonly [x: number, y: number] {
  return [CENTRE + lean * ASIDE + Math.sin(lean * TILT) * high, CENTRE - Math.cos(lean * TILT) * high];
}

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
  toward = now.minute,
): void {
  const { ctx } = stage;
  const isResting = now.settle === 1 && now.notice === 0;
  // They open wide when the next minute comes.
  const size = normal * (1 + 0.16 * (now.notice > 0 ? Math.min(1, now.notice * 3) : 1 - now.settle));
  const lids = (still: Ctx) => {
    for (const side of [-1, 1])
      line(still, shape(`M${side * apart - size * 0.8} 0h${size * 1.6}`), colour, size * 0.36);
  };
  const open = (still: Ctx) => drawEyes(still, toward, apart, size, colour);
  at(ctx, x, y, () => {
    if (!isResting) open(ctx);
    else if (isBlinking(now)) lids(ctx);
    else stage.part('eyes', `${toward}/${normal}`, apart + size + 1, open);
  });
}

/** They follow the minute, or whatever else they look at. */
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

/** A sleeve that comes out of the shoulder broad and soft, and narrows to the wrist. */
export function sleeve(ctx: Ctx, wrist: number, wide: number, cloth: string): void {
  const [shoulder, cuff] = [wide * 0.62, wide * 0.42];
  const path = shape(
    `M${-shoulder} 4C${-shoulder} ${-wrist * 0.4} ${-cuff} ${-wrist * 0.6} ${-cuff} ${-wrist}H${cuff}C${cuff} ${-wrist * 0.6} ${shoulder} ${-wrist * 0.4} ${shoulder} 4C${shoulder} ${wide * 0.5} ${-shoulder} ${wide * 0.5} ${-shoulder} 4Z`,
  );
  puffy(ctx, path, cloth, wide * 0.4, 0);
}

/** A big open mitten, whose tip is at `long`. */
export function mitten(ctx: Ctx, long: number, wide: number, colour: string): void {
  const palm = wide * 0.74;
  puffy(ctx, disc(wide * 0.7, -long + palm * 1.25, wide * 0.24, wide * 0.42, 0.6), colour, wide * 0.2, 0);
  puffy(ctx, disc(0, -long + palm, wide * 0.68, palm), colour, wide * 0.34, 0.2);
}

/** A small fist that points with one finger. */
export function pointer(ctx: Ctx, long: number, wide: number, colour: string): void {
  puffy(ctx, box(-wide * 0.28, -long, wide * 0.56, wide * 1.6, wide * 0.28), colour, wide * 0.2, 0);
  puffy(ctx, disc(0, -long + wide * 1.75, wide * 0.74, wide * 0.78), colour, wide * 0.3, 0.2);
}
