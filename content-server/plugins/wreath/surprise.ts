import type { Ctx } from './ring';

/** Everything is drawn around the middle of whoever sits in the ring. */
export interface Scene {
  readonly ctx: Ctx;
  /** Seconds since it began. */
  readonly time: number;
  /** Between 0 and 1, another one each time. */
  readonly luck: number;
  /** Where the middle of the ring is from here. */
  readonly middle: readonly [x: number, y: number];
  /** Which way the hand of the hour points. */
  readonly hand: number;
  /** Draws whoever sits there, as it always looks. */
  readonly creature: (x?: number, y?: number, turn?: number, wide?: number, tall?: number) => void;
  /** A picture that is painted once. Nothing of it lies further out than `reach`. */
  readonly part: (name: string, reach: number, paint: (ctx: Ctx) => void) => void;
}

/** What the creature in the ring does when nobody expects it. */
export interface Surprise {
  /** Tells it from those of other worlds. With this one nothing happens while posters and clips are taken. */
  readonly seed: number;
  readonly seconds: number;
  readonly paint: (scene: Scene) => void;
}
