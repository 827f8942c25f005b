type Ctx = CanvasRenderingContext2D;

/** A sky that only one planet has. */
export interface Heaven {
  /** From the farthest to the nearest, on a picture of its own. */
  readonly paint: (ctx: Ctx, hour: number) => void;
  /** What stands out from it where white doesn't: for the dots of the minutes, and behind the home by day. */
  readonly ink?: (hour: number) => string;
}
