/** A clock of the first-run story, drawn to be filmed: nothing in it depends on anything but the second. */
export interface StoryClock {
  readonly id: string;
  /** Edge of the film in pixels, an even number. */
  readonly size: number;
  /** Seconds after which the film begins again; nobody may see where. */
  readonly length: number;
  /**
   * Draws on a clear canvas of 1000 × 1000 units. At second 0 the clock reads 10:08:56, and at second 4 the minute turns,
   * with all that the clock makes of it.
   */
  draw(context: CanvasRenderingContext2D, second: number): void;
  /** How the clock comes in; its last picture is the first of the film above. */
  readonly intro?: {
    readonly length: number;
    draw(context: CanvasRenderingContext2D, second: number): void;
  };
}
