import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { fill } from '../kit/materials';
import { at, box } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Sunlight } from '../kit/sunlight';
import type { Moment } from '../kit/time';
import type { Today } from '../kit/today';

type Ctx = CanvasRenderingContext2D;

/** What moves on a thing needs to know this. */
export interface View {
  readonly stage: Stage;
  readonly now: Moment;
  /** Seconds from the full minute, as `beatOf` counts them. */
  readonly beat: number;
  /** Whether the minute that the beat belongs to changes the date. */
  readonly isMidnight: boolean;
  readonly light: Sunlight;
  /** The hour that the light belongs to. */
  readonly hour: number;
  /** Day of the month. */
  readonly day: number;
}

export interface Thing {
  back(ctx: Ctx, light: Sunlight): void;
  date(ctx: Ctx, today: Today, light: Sunlight): void;
  /** What carries the date and goes with it at midnight. */
  readonly leaf: Path2D;
  /** Shows how far yesterday's leaf has gone, 0 to 1; `leaf` draws it in its place. */
  leave(ctx: Ctx, share: number, leaf: () => void): void;
  live(view: View): void;
  /** How far all of it leans to one side. */
  lean?(now: Moment): number;
}

/** Minutes of this hour, gliding on in the first second of each; on the hour they run back to nothing. */
export function minutesGone({ now: { minute }, beat }: View): number {
  const share = beat < 0 ? 1 : between(beat, 0, 1);
  return minute === 0 ? 59 * (1 - share) : minute - 1 + share;
}

/** A part that moves on the thing, in the light that falls there. */
export function prop({ stage, light, hour }: View, name: string, reach: number, paint: (ctx: Ctx) => void): void {
  stage.part(name, String(hour), reach, (pen) => {
    paint(pen);
    if (light.dark === 0) return;
    // Laid on top and not multiplied, so that the soft shadow stays dark.
    pen.globalCompositeOperation = 'source-atop';
    fill(pen, box(-reach, -reach, reach * 2, reach * 2), clear('#3a1d4a', light.dark * 0.24));
  });
}

/** Paints what stands on its foot and leans to one side. */
export function leaning(ctx: Ctx, angle: number, paint: () => void): void {
  at(
    ctx,
    ...FOOT,
    () => {
      ctx.translate(-FOOT[0], -FOOT[1]);
      paint();
    },
    angle,
  );
}

const FOOT = [240, 466] as const;
