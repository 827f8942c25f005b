import { between } from '../kit/act';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

export interface Tube {
  readonly path: string;
  readonly colour: string;
  readonly width?: number;
  /** Seconds of the round in which the tube takes part, and its turn in it: signs move by switching. */
  readonly beat?: readonly [turn: number, turns: number];
  /** How the tube moves while the minute changes. Its coordinates are those of the sign. */
  readonly act?: (ctx: Ctx, beat: number) => void;
}

/** A numeral during its change. The context stands in its middle; the numeral is 100 high. */
export interface Numeral {
  readonly old: (power?: number) => void;
  readonly fresh: (power?: number) => void;
}

export interface Bulbs {
  readonly path: string;
  readonly count: number;
  readonly colour: string;
}

export interface Sign {
  readonly board: Path2D;
  readonly boardColour: string;
  readonly rim: string;
  readonly digits: { readonly x: number; readonly y: number; readonly size: number; readonly colour: string };
  readonly tubes: readonly Tube[];
  readonly bulbs?: Bulbs;
  readonly behind?: (ctx: Ctx) => void;
  readonly change: (ctx: Ctx, beat: number, numeral: Numeral) => void;
  /** What goes on all the time and isn't a tube that takes turns. */
  readonly live?: (stage: Stage, now: Moment) => void;
}

/** Turns what is drawn next about a point. */
export function turnAbout(ctx: Ctx, x: number, y: number, angle: number): void {
  ctx.translate(x, y);
  ctx.rotate(angle);
  ctx.translate(-x, -y);
}

/** Gas catches with a stutter. */
export const stutter = (beat: number, from: number): number =>
  beat < from ? 0 : ([0.9, 0.15, 1, 0.3, 0.8][Math.floor((beat - from) * 14)] ?? 1);

/** Chopsticks and whiskers: down to the numeral, and back with it. */
export const pinch = (beat: number): number => between(beat, -1.2, 0) * (1 - between(beat, 0.15, 1));
