import { disc } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Sunlight } from '../kit/sunlight';
import type { Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

/** A window whose lamp goes on or off with the coming minute. */
export interface Switch {
  readonly x: number;
  readonly y: number;
  /** Seconds after the full minute. */
  readonly at: number;
  readonly isOn: boolean;
  /** When the old numeral leaves it dark; 0 if it was. */
  readonly out: number;
}

export interface Scene {
  readonly stage: Stage;
  readonly now: Moment;
  /** Seconds from the full minute while the act goes on, see `beatOf`. */
  readonly beat: number;
  readonly light: Sunlight;
  /** Names the light for what is drawn once for each of its steps. */
  readonly hour: string;
  /** Empty when nothing changes. */
  readonly switches: readonly Switch[];
}

export interface Building {
  /** Middle of the upper left window of each numeral, which is three windows wide and five high. */
  readonly numerals: readonly (readonly [x: number, y: number])[];
  /** From one window to the next, and the size of a pane. */
  readonly step: readonly [x: number, y: number];
  readonly size: readonly [width: number, height: number];
  readonly pane: (x: number, y: number, width: number, height: number) => Path2D;
  readonly lamp: string;
  /** The wall between lit windows, where it is to be seen; elsewhere light runs from one to the next. */
  readonly between?: string;
  /** Panes without light hardly differ from the wall, so that only the numerals stand out. */
  readonly dark: string;
  /** What stands still, as it looks at noon. */
  readonly back: (ctx: Ctx) => void;
  /** What shines at night besides the windows; the context is as opaque as it's dark. */
  readonly lamps?: (ctx: Ctx, dark: number) => void;
  readonly behind?: (ctx: Ctx, scene: Scene) => void;
  /** Between the walls and the light of the windows. */
  readonly shade?: (ctx: Ctx, scene: Scene) => void;
  readonly front?: (ctx: Ctx, scene: Scene) => void;
  /** How the whole house moves, most of all during the change. */
  readonly sway?: (ctx: Ctx, scene: Scene) => void;
  /** When somebody comes past a window to switch its lamp: seconds after the full minute. `order` is 0 to 1. */
  readonly visit: (x: number, y: number, order: number) => number;
}

/** Numerals two above two around the middle of the wall, a little apart. */
export function stacked(x: number, y: number, stepX: number, stepY: number): Pick<Building, 'numerals' | 'step'> {
  const [left, right] = [x - stepX * 3.2, x + stepX * 1.2];
  const [top, bottom] = [y - stepY * 5.3, y + stepY * 1.3];
  return {
    numerals: [
      [left, top],
      [right, top],
      [left, bottom],
      [right, bottom],
    ],
    step: [stepX, stepY],
  };
}

/** Where the changing windows lie: their middle and their edges. */
export function areaOf(switches: readonly Switch[]) {
  const [xs, ys] = [switches.map(({ x }) => x), switches.map(({ y }) => y)];
  return { left: Math.min(...xs), right: Math.max(...xs), top: Math.min(...ys), bottom: Math.max(...ys) };
}

/** A heap of round lumps side by side, for snow, smoke and foam. */
export function lumps(x: number, y: number, width: number, count: number, radius: number): Path2D {
  const heap = new Path2D();
  for (let index = 0; index < count; index += 1) {
    const share = count > 1 ? index / (count - 1) : 0.5;
    heap.addPath(disc(x + (share - 0.5) * width, y + (index % 2) * radius * 0.35, radius * (index % 3 ? 1 : 0.8)));
  }
  return heap;
}
