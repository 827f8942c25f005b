/*
 * Models the displays of a desktop and the cursor that the application gets to see. Settings are
 * filled up to full displays on construction and on each later replacement, and the lookups by
 * point or rectangle then score that list and take the best. A replacement compares the old list
 * with the new one by id and tells the listeners what went, came or changed. Cursor moves are kept
 * apart from this and may go unrecorded on Linux.
 */
import type { Display, Point, Rectangle, ScreenEvents, Screens, Unsubscribe } from '../../platform';
import { wholePixels } from '../../wholePixels';
import { EventHub, type EventObserver } from './eventHub';
import { barsOf } from './systemBars';

export type DisplaySettings = Partial<Display> & { readonly bounds: Rectangle };

const DEFAULT_BOUNDS: Rectangle = { x: 0, y: 0, width: 1600, height: 1000 };

const centre = ({ x, y, width, height }: Rectangle): Point => ({ x: x + width / 2, y: y + height / 2 });

/**
 * Zero inside the rectangle and on its edges. From (1700, 1100) to the default bounds it is 100
 * beside and 100 below, so about 141.4.
 */
function distance(point: Point, { x, y, width, height }: Rectangle): number {
  const beside = Math.max(x - point.x, 0, point.x - (x + width));
  const above = Math.max(y - point.y, 0, point.y - (y + height));
  return Math.hypot(beside, above);
}

function overlap(one: Rectangle, other: Rectangle): number {
  const width = Math.min(one.x + one.width, other.x + other.width) - Math.max(one.x, other.x);
  const height = Math.min(one.y + one.height, other.y + other.height) - Math.max(one.y, other.y);
  // Each side is cut off at zero by itself: for rectangles apart in both directions, two negative
  // sides would otherwise multiply to a positive area.
  return Math.max(width, 0) * Math.max(height, 0);
}

export class SimulatedScreens implements Screens {
  readonly #events: EventHub<ScreenEvents>;
  readonly #system: string;
  readonly #onChange: () => void;
  readonly #hasMouseAt: (point: Point) => boolean;
  #displays: readonly Display[];
  #cursor: Point = { x: 0, y: 0 };
  #isCursorTold = true;

  /** `hasMouseAt`: whether one of the application's windows gets the mouse there. */
  constructor(
    system: string,
    displays: readonly DisplaySettings[] | undefined,
    observe: EventObserver,
    onChange: () => void,
    hasMouseAt: (point: Point) => boolean,
  ) {
    this.#system = system;
    this.#hasMouseAt = hasMouseAt;
    this.#events = new EventHub(observe);
    this.#onChange = onChange;
    this.#displays = this.#complete(displays ?? [{ bounds: DEFAULT_BOUNDS }]);
  }

  on<Name extends keyof ScreenEvents>(name: Name, listener: ScreenEvents[Name]): Unsubscribe {
    return this.#events.on(name, listener);
  }

  all(): readonly Display[] {
    return this.#displays;
  }

  primary(): Display {
    const [first] = this.#displays;
    if (!first) throw new Error('The desktop has no display.');
    return first;
  }

  nearest(point: Point): Display {
    return this.#best((display) => -distance(point, display.bounds));
  }

  matching(bounds: Rectangle): Display {
    const best = this.#best((display) => overlap(bounds, display.bounds));
    // Without any overlap every score is 0 and the best is merely the primary display, so the
    // distance from the centre decides instead.
    return overlap(bounds, best.bounds) > 0 ? best : this.nearest(centre(bounds));
  }

  cursor(): Point {
    return this.#cursor;
  }

  /**
   * The position is scaled along with the size: on a display with factor 2, x 1600 and width 800
   * become 3200 and 1600.
   */
  toPhysical(bounds: Rectangle): Rectangle {
    const { scaleFactor } = this.matching(bounds);
    const { x, y, width, height } = wholePixels(bounds);
    return wholePixels({
      x: x * scaleFactor,
      y: y * scaleFactor,
      width: width * scaleFactor,
      height: height * scaleFactor,
    });
  }

  /**
   * On Linux the application learns of it only while one of its windows gets the mouse: the window below the cursor, or
   * the one on which the button went down that `isHeld`.
   */
  moveCursor(point: Point, isHeld = false): void {
    // While the button is held the verdict of the last free move stands, so a drag that began on a
    // window is followed beyond its edge.
    if (!isHeld) this.#isCursorTold = this.#system !== 'linux' || this.#hasMouseAt(point);
    if (this.#isCursorTold) this.#cursor = { x: Math.round(point.x), y: Math.round(point.y) };
  }

  /** The first is the primary one. Displays keep their identity by their id. */
  setDisplays(displays: readonly DisplaySettings[]): void {
    const before = new Map(this.#displays.map((display) => [display.id, display]));
    // Replaced before anyone is told, so callbacks and listeners already read the new list. An
    // empty list throws here and leaves the old one in place.
    this.#displays = this.#complete(displays);
    const present = new Set(this.#displays.map(({ id }) => id));
    this.#onChange();
    for (const display of before.values()) if (!present.has(display.id)) this.#events.emit('display-removed', display);
    for (const display of this.#displays) {
      const known = before.get(display.id);
      if (!known) this.#events.emit('display-added', display);
      else if (JSON.stringify(known) !== JSON.stringify(display)) this.#events.emit('display-changed', display);
    }
  }

  #best(score: (display: Display) => number): Display {
    // Only a strictly higher score wins, so on a tie the earlier display stays, beginning with the
    // primary one.
    return this.#displays.reduce((best, display) => (score(display) > score(best) ? display : best), this.primary());
  }

  #complete(displays: readonly DisplaySettings[]): readonly Display[] {
    if (displays.length === 0) throw new Error('A desktop has at least one display.');
    return displays.map((display, index) => {
      const { x, y, width, height } = display.bounds;
      const bars = barsOf(this.#system, index === 0);
      // The given settings come last and override these defaults. Ids follow the position unless
      // given, so dropping the first of two displays without ids is told as the removal of display
      // 2. On macOS, a primary display of height 1000 gets a work area of 1000 - 28 - 74 = 898.
      return {
        id: index + 1,
        label: index === 0 && this.#system === 'darwin' ? 'Built-in Display' : `Display ${index + 1}`,
        workArea: { x, y: y + bars.top, width, height: height - bars.top - bars.bottom },
        scaleFactor: 1,
        refreshRate: 60,
        isBuiltIn: index === 0,
        ...display,
      };
    });
  }
}
