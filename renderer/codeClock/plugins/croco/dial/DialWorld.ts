import type { DialStyle } from './DialStyle';
import type { Ctx } from './pen';

/** Edge of the square that a world is designed in. */
export const EDGE = 1000;

/** Where the dial sits in the picture. */
export interface DialWorld {
  readonly id: string;
  readonly name: string;
  /** The face lies under the animation instead of over it. */
  readonly raster: boolean;
  readonly cx: number;
  readonly cy: number;
  readonly r: number;
}

/** `body` covers the whole square; the others belong to the animation. */
export type Pictures<Picture> = Readonly<Record<string, Picture>> & { readonly body: Picture };

export interface AnimationFrame {
  readonly images: Pictures<HTMLImageElement>;
  /** Differs from mount to mount, from 0 to 10000. */
  readonly seed: number;
  /** Seconds since something happened to a widget. */
  readonly widget?: { readonly event: number | undefined };
}

/** Draws at a phase in seconds. */
type DrawAnimation = (ctx: Ctx, phase: number, world: DialWorld, frame: AnimationFrame) => void;

/** What moves between the picture and the furniture of the dial. */
export interface DialAnimation {
  readonly draw: DrawAnimation;
  /** Drawn before the picture. */
  readonly behind?: DrawAnimation;
  readonly widget?: {
    readonly background: string;
    /** The phase at which the animation stands still. */
    readonly still: number;
    readonly motion: boolean;
  };
}

export interface DialClock {
  readonly world: DialWorld;
  readonly animation: DialAnimation;
  readonly style: DialStyle;
}
