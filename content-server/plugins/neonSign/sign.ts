import { between } from '../kit/act';
import { clear, lighter } from '../kit/colour';
import { line, neon } from '../kit/materials';
import { shape } from '../kit/shapes';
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
  /** It is the whim's while that lasts. */
  readonly whim?: true;
}

/** What a sign does when nobody expects it. */
export interface Whim {
  /** One with which none comes while posters and clips are taken. */
  readonly seed: number;
  readonly seconds: number;
  /** Its second, and a number between 0 and 1 that is another one each time. */
  readonly play: (stage: Stage, second: number, luck: number, now: Moment) => void;
  /** Whether its bulbs are switched off meanwhile. */
  readonly isDim?: (second: number) => boolean;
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
  /** What goes on between two whims and isn't a tube that takes turns. */
  readonly live?: (stage: Stage, now: Moment) => void;
  readonly whim: Whim;
}

/** A tube that moves. Its glow costs the most, so it is drawn once, around the context's zero. */
export function piece(stage: Stage, name: string, reach: number, { path, colour, width = 7 }: Tube, power = 1): void {
  if (power <= 0) return;
  const { ctx } = stage;
  ctx.save();
  ctx.globalAlpha *= power;
  stage.part(name, '', reach, (still) => neon(still, shape(path), colour, width));
  ctx.restore();
}

/** A tube that changes its shape. Its glow is laid on in coats: blur would cost too much in every frame. */
export function bent(ctx: Ctx, path: Path2D, colour: string, width: number, power = 1): void {
  for (const [coat, strength] of [
    [3.6, 0.13],
    [2.2, 0.24],
    [1, 1],
  ] as const)
    line(ctx, path, clear(colour, strength * power), width * coat);
  line(ctx, path, clear(lighter(colour, 0.82), power), width * 0.42);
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
