import type { Moment } from '../kit/time';
import type { Light } from './glass';

type Ctx = CanvasRenderingContext2D;

/** A place measured from the middle of the dial. */
type Place = readonly [x: number, y: number];

/** How far the glass reaches from the middle; around it is room for the light that falls through. */
export const RIM = 192;

/** What a suncatcher shows. All of it is drawn around the middle of the dial. */
export interface Pane {
  /** Where the chain is hooked in. */
  readonly hooks: readonly [left: Place, right: Place];
  /** What light falls through. */
  readonly outline: Path2D;
  /** The glass that stands still. */
  readonly glass: (ctx: Ctx, light: Light) => void;
  /** Beads of glass for the hours, where the picture has no marks of its own. */
  readonly marks?: { readonly radius: number; readonly quarter: string; readonly hour: string };
  /** What a new minute changes at once; it lies over the glass. */
  readonly settled?: (scene: Scene) => void;
  /** What moves only around the full minute, and keeps its place for the rest of the time. */
  readonly hands: (scene: Scene) => void;
  /** What always moves, over all else. */
  readonly live: (scene: Scene) => void;
}

export interface Scene {
  readonly ctx: Ctx;
  readonly now: Moment;
  /** Where hour and minute stand, in radians. */
  readonly hour: number;
  readonly minute: number;
  /** 1 by night. */
  readonly dark: number;
  /** Draws a figure in the light of the hour. It lies within `reach` of a place `y` above or below the middle. */
  readonly figure: (name: string, reach: number, paint: (ctx: Ctx) => void, y?: number) => void;
}
