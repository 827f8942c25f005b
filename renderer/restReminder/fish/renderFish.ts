export interface SwimPose {
  /** 0 to 1: where the tail is in its beat. */
  readonly beat: number;
  /** 0 to 1: how hard the fish swims. */
  readonly effort: number;
  /** Seconds. */
  readonly time: number;
}

/** Draws a fish on a surface of 100 × 100 units. */
export function renderFish(context: CanvasRenderingContext2D, bitmap: ImageBitmap, _pose: SwimPose): void {
  context.clearRect(0, 0, 100, 100);
  context.drawImage(bitmap, 2, 2, 96, 96);
}
