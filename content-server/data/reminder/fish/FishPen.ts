import { type Point, pathThrough, points, readGroups, SMOOTH_STEPS, smoothLine } from './curve';

/** Draws what a fish wears. */
export class FishPen {
  readonly #context: OffscreenCanvasRenderingContext2D;

  constructor(context: OffscreenCanvasRenderingContext2D) {
    this.#context = context;
  }

  /**
   * Bars, stripes and rims: a line through groups of x, y and its width there. `softness` blurs its edges, `border`
   * makes it wider wherever there is any of it.
   */
  ribbon(color: string, knots: string, softness = 0.8, border = 0): void {
    const middle = smoothLine(points(knots));
    const widths = smoothLine(readGroups(knots).map(([, , width = 0], index): Point => [index, width]));
    const sides = [1, -1].map((side) =>
      middle.map(([x, y], index): Point => {
        const [before, after] = [middle[index - 1] ?? [x, y], middle[index + 1] ?? [x, y]];
        const length = Math.hypot(after[0] - before[0], after[1] - before[1]) || 1;
        const width = Math.max(0, widths[index]?.[1] ?? 0);
        const half = (side * (width + Math.min(width, border))) / 2;
        return [x - ((after[1] - before[1]) / length) * half, y + ((after[0] - before[0]) / length) * half];
      }),
    );
    this.#fill(color, pathThrough([...(sides[0] ?? []), ...(sides[1] ?? []).toReversed()]), softness);
  }

  /** A closed field with rounded corners. */
  field(color: string, corners: string, softness = 0.8): void {
    const around = points(corners);
    // The ends of a line are sharper than its middle: they are drawn past and left out.
    const line = smoothLine([...around, ...around.slice(0, 3)]).slice(SMOOTH_STEPS, -SMOOTH_STEPS);
    this.#fill(color, pathThrough(line), softness);
  }

  /** Groups of x, y and size. */
  spots(color: string, places: string): void {
    for (const [x = 0, y = 0, size = 0] of readGroups(places)) this.spot(color, x, y, size, size * 1.12, 0.2, 1);
  }

  spot(color: string, x: number, y: number, width: number, height = width, turn = 0, softness = 0.6): void {
    const path = new Path2D();
    path.ellipse(x, y, width / 2, height / 2, turn, 0, 2 * Math.PI);
    this.#fill(color, path, softness);
  }

  #fill(color: string, path: Path2D, softness: number): void {
    // A small blur costs as much as a large one, and the picture is made smaller anyway.
    this.#context.filter = softness > 1 ? `blur(${softness * this.#context.getTransform().a}px)` : 'none';
    this.#context.fillStyle = color;
    this.#context.fill(path);
    this.#context.filter = 'none';
  }
}
