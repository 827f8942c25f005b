import type { Change } from '../kit/act';
import { tinted } from '../kit/daylight';
import { roomLight, type SceneLight } from '../kit/heavens';
import { line } from '../kit/materials';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Pen, Writing } from './writing';

export type Ctx = CanvasRenderingContext2D;
export type Place = readonly [x: number, y: number];

export interface Scene {
  readonly stage: Stage;
  readonly now: Moment;
  readonly light: SceneLight;
  /** Seconds from the full minute, as `beatOf` counts them. */
  readonly beat: number;
  readonly writings: readonly Writing[];
  /** Where the changing numeral is being taken back or laid; null while nothing changes. */
  readonly pen: Pen | null;
}

export interface Exchange extends Change {
  readonly index: number;
  /** Both draw around the middle of the numeral's place. */
  readonly drawOld: () => void;
  readonly drawFresh: (share?: number) => void;
}

export interface Line {
  /** Middle of each numeral and its size. */
  readonly places: readonly Place[];
  readonly size: number;
  /** How far a numeral and its shadow go from their middle, where that is further than usual. */
  readonly reach?: number;
  /** Draws a numeral in its box of 60 by 100. */
  readonly draw: (ctx: Ctx, path: Path2D, digit: number) => void;
  readonly back?: (ctx: Ctx, light: SceneLight) => void;
  readonly front?: (ctx: Ctx, light: SceneLight) => void;
  /** What lies right under and over the numerals and depends on them. */
  readonly under?: (ctx: Ctx, light: SceneLight, writings: readonly Writing[]) => void;
  readonly over?: (ctx: Ctx, light: SceneLight, writings: readonly Writing[]) => void;
  /** Moves behind the numerals; unless they float, only while one of them changes. */
  readonly behind?: (scene: Scene) => void;
  readonly live?: (scene: Scene) => void;
  /** The numerals never come to rest. */
  readonly floats?: boolean;
  /** Whether somebody is at them just now, although the time doesn't change. */
  readonly isTouched?: (now: Moment) => boolean;
  /** How a numeral floats or shakes. */
  readonly stir?: (scene: Scene, index: number) => { readonly y?: number; readonly turn?: number };
  /** Changes a numeral in a way of its own; without it the line is taken back and laid anew. */
  readonly exchange?: (scene: Scene, exchange: Exchange) => void;
}

export const row = (y: number, step: number, gap = step * 0.16): readonly Place[] =>
  [-1.5, -0.5, 0.5, 1.5].map((place) => [240 + place * step + Math.sign(place) * gap, y] as const);

export const square = (top: number, bottom: number, apart: number): readonly Place[] => [
  [240 - apart, top],
  [240 + apart, top],
  [240 - apart, bottom],
  [240 + apart, bottom],
];

/** A still part of the stage, in the light of the room. */
export function part(
  { stage, light }: Scene,
  name: string,
  reach: number,
  paint: (still: Ctx) => void,
  key = light.tint,
): void {
  stage.part(name, key, reach, (still) => {
    paint(still);
    tinted(still, roomLight(light));
  });
}

/** Draws a line again in pieces: stripes, stitches, links. */
export function dashes(
  ctx: Ctx,
  path: Path2D,
  colour: string,
  width: number,
  pattern: number[],
  cap: CanvasLineCap = 'butt',
  from = 0,
): void {
  ctx.save();
  ctx.setLineDash(pattern);
  // A piece that lies on a sharp corner would grow a spike.
  ctx.miterLimit = 1.2;
  ctx.lineDashOffset = from;
  line(ctx, path, colour, width, cap);
  ctx.restore();
}
