import type { Moment } from '../kit/time';

type Ctx = CanvasRenderingContext2D;

/** What a surprise makes of the walker; at its start and its end all of it is 0. */
export interface Bearing {
  /** Away from where it stands at this minute. */
  readonly x?: number;
  readonly y?: number;
  /** Away from where it usually looks, in radians. */
  readonly turn?: number;
  /** 1 while it's wide awake. */
  readonly stir?: number;
  /** How far it does what only it can do, 0 to 1. */
  readonly act?: number;
}

/** Draws a figure in the light of the hour; nothing of it lies further out than `reach`. */
export type Figure = (name: string, reach: number, paint: (ctx: Ctx) => void) => void;

export interface Life {
  readonly ctx: Ctx;
  readonly now: Moment;
  /** Where the walker stands, in radians. */
  readonly place: number;
  /** How much a surprise keeps it busy, 0 to 1. */
  readonly busy: number;
  readonly figure: Figure;
}

export interface Scene {
  readonly ctx: Ctx;
  /** Seconds since it began. */
  readonly time: number;
  /** Between 0 and 1, another one each time. */
  readonly luck: number;
  /** Where the minute and the hour stand, in radians. */
  readonly place: number;
  readonly hour: number;
  readonly figure: Figure;
}

/** What happens on a plate when nobody expects it. */
export interface Surprise {
  /** Tells it from those of other worlds. With this one nothing happens while posters and clips are taken. */
  readonly seed: number;
  readonly seconds: number;
  readonly bearing: (scene: Pick<Scene, 'time' | 'luck' | 'place' | 'hour'>) => Bearing;
  /** What lies under the walker, and what over it. */
  readonly under?: (scene: Scene) => void;
  readonly over?: (scene: Scene) => void;
}
