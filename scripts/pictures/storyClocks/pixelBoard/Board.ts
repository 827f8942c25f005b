import { Pixels } from '../../../../content-server/plugins/kit/pixels';

export type Point = readonly [x: number, y: number];

/** Thresholds of an ordered dither, 4 × 4. */
const DITHER = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

const UNITS = 1000;

/** A picture of whole pixels for a story clock: with shaded bodies, limbs and light on top of the plain shapes. */
export class Board extends Pixels {
  readonly context: CanvasRenderingContext2D;

  constructor(readonly size: number) {
    super(size);
    const context = this.canvas.getContext('2d');
    if (!context) throw new Error('This canvas draws nothing.');
    this.context = context;
  }

  /** A box with round corners. */
  slab(x: number, y: number, width: number, height: number, radius: number, colour: string): void {
    for (let row = 0; row < height; row += 1) {
      const depth = Math.max(0, radius - row - 0.5, radius - (height - row) + 0.5);
      const inset = Math.round(radius - Math.sqrt(Math.max(0, radius ** 2 - depth ** 2)));
      this.box(x + inset, y + row, width - 2 * inset, 1, colour);
    }
  }

  /** An egg that is lit from the upper left; `ramp` goes from its shadow to its light. */
  ball(x: number, y: number, radiusX: number, radiusY: number, ramp: readonly string[], softness = 0.5): void {
    const [middleX, middleY] = [Math.round(x), Math.round(y)];
    for (let row = -Math.ceil(radiusY); row <= radiusY; row += 1) {
      for (let column = -Math.ceil(radiusX); column <= radiusX; column += 1) {
        const [across, down] = [column / (radiusX + 0.4), row / (radiusY + 0.4)];
        const distance = across ** 2 + down ** 2;
        if (distance > 1) continue;
        const light = 0.42 - 0.34 * across - 0.46 * down + 0.3 * Math.sqrt(1 - distance);
        this.box(middleX + column, middleY + row, 1, 1, shade(ramp, light, middleX + column, middleY + row, softness));
      }
    }
  }

  /** A line of round ends through some points. */
  limb(points: readonly Point[], thickness: number, colour: string): void {
    for (const [index, [toX, toY]] of points.entries()) {
      const [fromX, fromY] = points[index - 1] ?? [toX, toY];
      const steps = Math.max(1, Math.ceil(Math.hypot(toX - fromX, toY - fromY)));
      for (let step = 0; step <= steps; step += 1) {
        const x = fromX + ((toX - fromX) * step) / steps;
        const y = fromY + ((toY - fromY) * step) / steps;
        this.slab(x - thickness / 2, y - thickness / 2, thickness, thickness, thickness / 2.6, colour);
      }
    }
  }

  /** A filled shape with hard edges. */
  polygon(points: readonly Point[], colour: string): void {
    const heights = points.map(([, y]) => y);
    for (let row = Math.floor(Math.min(...heights)); row <= Math.max(...heights); row += 1) {
      const crossings = points
        .flatMap(([x, y], index) => {
          const [nextX, nextY] = points[(index + 1) % points.length] ?? [x, y];
          const middle = row + 0.5;
          return y <= middle !== nextY <= middle ? [x + ((middle - y) * (nextX - x)) / (nextY - y)] : [];
        })
        .sort((one, other) => one - other);
      for (let pair = 0; pair + 1 < crossings.length; pair += 2) {
        const left = Math.round(crossings[pair] ?? 0);
        this.box(left, row, Math.round(crossings[pair + 1] ?? 0) - left, 1, colour);
      }
    }
  }

  /** What `draw` paints, let through in part, or added as light. */
  veil(alpha: number, draw: () => void, mode: GlobalCompositeOperation = 'source-over'): void {
    if (alpha <= 0) return;
    this.context.globalAlpha = Math.min(1, alpha);
    this.context.globalCompositeOperation = mode;
    draw();
    this.context.globalAlpha = 1;
    this.context.globalCompositeOperation = 'source-over';
  }

  /** Fills a story clock's canvas with this picture. */
  show(target: CanvasRenderingContext2D): void {
    const scale = (target.getTransform().a * UNITS) / this.size;
    // The canvas keeps its scale less exactly than a number.
    target.imageSmoothingEnabled = Math.abs(scale - Math.round(scale)) > 0.001;
    target.imageSmoothingQuality = 'high';
    target.drawImage(this.canvas, 0, 0, UNITS, UNITS);
  }
}

/** The colour of a ramp at `light` (0 to 1), dithered between neighbours as far as `softness` says. */
export function shade(ramp: readonly string[], light: number, x: number, y: number, softness = 1): string {
  const threshold = ((DITHER[(x & 3) + 4 * (y & 3)] ?? 0) + 0.5) / 16 - 0.5;
  const index = Math.floor(light * ramp.length + threshold * softness);
  return ramp[Math.min(ramp.length - 1, Math.max(0, index))] ?? '#000000';
}
