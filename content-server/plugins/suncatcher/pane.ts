import type { Moment } from '../kit/time';
import type { Light } from './glass';

/** A place measured from the middle of the dial. */
type Place = readonly [x: number, y: number];

/** What a suncatcher shows. All of it is drawn around the middle of the dial. */
export interface Pane {
  /** Where the chain is hooked in. */
  readonly hooks: readonly [left: Place, right: Place];
  /** What daylight falls through; a pane without it hangs free in the room. */
  readonly outline?: Path2D;
  /** The glass that stands still. */
  readonly glass: (ctx: CanvasRenderingContext2D, light: Light) => void;
  /** Beads of glass for the hours, where the picture has no marks of its own. */
  readonly marks?: { readonly radius: number; readonly size?: number; readonly quarter: string; readonly hour: string };
  /** What keeps its place until the next minute, and lies over the glass. */
  readonly settled?: (scene: Scene) => void;
  /** What moves, over all else. */
  readonly live: (scene: Scene) => void;
}

export interface Scene {
  readonly ctx: CanvasRenderingContext2D;
  readonly now: Moment;
  /** Where hour and minute stand, in radians. */
  readonly hour: number;
  readonly minute: number;
  /** 1 by night. */
  readonly dark: number;
  /** Draws a figure around its own middle, in the light of the hour. */
  readonly figure: (name: string, reach: number, paint: (ctx: CanvasRenderingContext2D) => void) => void;
}
