import type { Daylight } from '../kit/daylight';
import { fill, line, puffy } from '../kit/materials';
import { box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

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
  /** What moves behind the arms while the minute changes. */
  readonly hat?: (stage: Stage, ctx: Ctx, beat: number) => void;
  /** Arms that point up go behind the head, and their hands show above it. */
  readonly head: (ctx: Ctx) => void;
  /** The head's size beside the body's, measured from the shoulders. */
  readonly headSize?: number;
  readonly mark: (ctx: Ctx, hour: number) => void;
  /** An arm that points up from the shoulder at 0, with what it holds. */
  readonly arm: (ctx: Ctx, long: number, wide: number, isHour: boolean) => void;
  /** What shines by itself on an arm. */
  readonly shine?: (ctx: Ctx, long: number, wide: number, isHour: boolean, dark: number) => void;
  readonly face: (stage: Stage, now: Moment) => void;
  /** What happens around it, in the coordinates of the dial. */
  readonly around?: (stage: Stage, now: Moment) => void;
}

export const CENTRE = 240;

/** The place that a minute points to. */
export function placeOf(minute: number, radius: number): readonly [x: number, y: number] {
  const angle = (minute * Math.PI) / 30;
  return [CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius];
}

/** Lids close for a moment in every round of four seconds, but not while the minute changes. */
const isBlinking = (now: Moment): boolean => {
  const moment = cycle(now, 4);
  return moment > 0.62 && moment < 0.66 && now.settle === 1 && now.notice === 0;
};

export function eyes(
  ctx: Ctx,
  now: Moment,
  x: number,
  y: number,
  apart: number,
  normal: number,
  colour = '#22151f',
): void {
  // They follow the minute hand, and open wide when the next minute comes.
  const size = normal * (1 + 0.16 * (now.notice > 0 ? Math.min(1, now.notice * 3) : 1 - now.settle));
  const lookX = Math.sin(now.minuteHand) * size * 0.28;
  const lookY = -Math.cos(now.minuteHand) * size * 0.28;
  for (const side of [-1, 1]) {
    const left = x + side * apart;
    if (isBlinking(now)) {
      line(ctx, shape(`M${left - size * 0.8} ${y}H${left + size * 0.8}`), colour, size * 0.36);
      continue;
    }
    fill(ctx, disc(left, y, size), '#ffffff');
    fill(ctx, disc(left + lookX, y + lookY, size * 0.62), colour);
    fill(ctx, disc(left + lookX - size * 0.2, y + lookY - size * 0.26, size * 0.2), '#ffffff');
  }
}

export function sleeve(ctx: Ctx, long: number, wide: number, cloth: string, hand: string): void {
  puffy(ctx, box(-wide / 2, -long, wide, long + wide / 2, wide / 2), cloth, wide * 0.42, 0.4);
  puffy(ctx, disc(0, -long - wide * 0.1, wide * 0.72), hand, wide * 0.36, 0.35);
  puffy(ctx, disc(wide * 0.6, -long + wide * 0.12, wide * 0.28, wide * 0.42, 0.5), hand, wide * 0.2, 0.2);
}
