import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

/** A picture whose subject points at the time: red at the hour, ink at the minute. */
export interface Painting {
  readonly mount: (ctx: Ctx) => void;
  readonly sheet: Path2D;
  readonly tint: readonly [light: string, dark: string];
  readonly paint: (ctx: Ctx) => void;
  readonly dial: { readonly x: number; readonly y: number; readonly radius: number };
  readonly seal: readonly [x: number, y: number];
  readonly ink?: string;
  /** Where the moon stands after dusk; one without a radius is a lamp that the subject brings along. */
  readonly moon?: readonly [x: number, y: number, radius: number];
  readonly live: (stage: Stage, now: Moment) => void;
}

export const INK = '#1d222b';
export const RED = '#c4382c';

const smooth = (share: number): number => share * share * (3 - 2 * share);
const MINUTE = Math.PI / 30;

/** The subject draws back before the full minute, darts too far and swings home; in between it rests on its minute. */
export function minuteAngle({ minute, notice, turn, settle }: Moment, reach: number): number {
  const rest = minute * MINUTE;
  if (notice > 0) return rest - smooth(notice) * reach * 0.6;
  if (turn < 1) {
    const from = -MINUTE - reach * 0.6;
    return rest + from + (reach - from) * smooth(Math.min(1, turn * 1.6));
  }
  return rest + reach * (1 - settle) ** 2 * Math.cos(settle * 8);
}

/** How much the full minute stirs what stands around, 0 to 1. */
export const stirAt = ({ notice, turn, settle }: Moment): number => Math.max(notice, turn < 1 ? 1 : 1 - settle);

/**
 * What moves in the act of the full minute alone: in between it lies still as one picture, since turned pictures are
 * dear. `paint` draws around the middle that `reach` counts from.
 */
export function pose(stage: Stage, now: Moment, reach: number, paint: (ctx: Ctx) => void): void {
  if (stirAt(now) > 0) paint(stage.ctx);
  else stage.part('pose', `${now.hour}:${now.minute}`, reach, paint);
}
