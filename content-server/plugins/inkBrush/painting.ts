import { beatOf, between } from '../kit/act';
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
  /** How far the seal is from where it was pressed. */
  readonly sealStrays?: (now: Moment) => number;
  readonly ink?: string;
  /** Where the moon stands after dusk. */
  readonly moon: readonly [x: number, y: number, radius: number];
  /** What the light of the hour falls on, if that is more than the sheet. */
  readonly lies?: Path2D;
  readonly live: (stage: Stage, now: Moment) => void;
}

export const INK = '#1d222b';
export const RED = '#c4382c';
export const SERIF = '"Songti SC","STSong","SimSun","Noto Serif CJK SC",serif';

const MINUTE = Math.PI / 30;
/** Seconds after the full minute when the subject is furthest, and when it rests on its new one. */
const [FAR, HOME] = [0.5, 1.5];

/**
 * The subject draws back a little before the full minute, not so far that it would tell another one, darts too far and
 * swings home; in between it rests on its minute.
 */
export function minuteAngle(now: Moment, reach: number): number {
  const beat = beatOf(now);
  const rest = now.minute * MINUTE;
  const back = reach * 0.12;
  if (beat < 0) return rest - between(beat, -2, 0) * back;
  if (beat < FAR) return rest - MINUTE - back + (MINUTE + back + reach) * between(beat, 0, FAR);
  const share = Math.min(1, (beat - FAR) / (HOME - FAR));
  return rest + reach * (1 - share) ** 2 * Math.cos(share * 7);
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
