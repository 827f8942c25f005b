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
  /** What stands still in the light of an hour; bare, it's without what else moves just now. */
  readonly paint: (ctx: Ctx, light: PrintLight, isBare: boolean) => void;
  /** Whether some of that moves for a moment, and `live` draws it. */
  readonly isAstir?: (now: Moment) => boolean;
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
