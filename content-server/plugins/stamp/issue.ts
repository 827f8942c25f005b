import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { PrintLight } from './printLight';

type Ctx = CanvasRenderingContext2D;

/** One stamp: a sheet with a picture, and the time as its price. */
export interface Issue {
  /** Corners of the sheet; the perforation follows its edges. */
  readonly corners: readonly (readonly [number, number])[] | 'round';
  readonly tilt: number;
  readonly ground: string;
  readonly picture: Path2D;
  /** What stands still in the light of an hour. */
  readonly paint: (ctx: Ctx, light: PrintLight) => void;
  /** What moves. It keeps within the picture by itself: a clip over all of it would cost more than what it holds. */
  readonly live: (stage: Stage, now: Moment, light: PrintLight) => void;
  readonly price: { readonly x: number; readonly y: number; readonly size: number; readonly colour: string };
  readonly postmark: readonly [x: number, y: number];
}

export const rectangle = (x: number, y: number, width: number, height: number) =>
  [
    [x, y],
    [x + width, y],
    [x + width, y + height],
    [x, y + height],
  ] as const;
