/*
 * Paints brush strokes and soft washes on a canvas. The points of a stroke first become a densely
 * sampled curve; each bristle then follows it at its own sideways distance, scaled by the
 * pressure, while length, opacity and thickness come from the seeded generator. Both painters save
 * and restore the context, so their settings don't leak to the caller.
 */
import { chance } from './chance';
import { clear } from './colour';

type Point = readonly [x: number, y: number];

/** A smooth curve through the points, as many samples as asked for. */
function curve(points: readonly Point[], samples: number): readonly Point[] {
  const at = (index: number): Point => points[Math.max(0, Math.min(points.length - 1, index))] ?? [0, 0];
  return Array.from({ length: samples + 1 }, (_, sample) => {
    const place = (sample / samples) * (points.length - 1);
    // Held one short of the last point, so that the final sample gets t = 1 and lands on it: with
    // 4 points, place 3 gives index 2.
    const index = Math.min(points.length - 2, Math.floor(place));
    const t = place - index;
    const part = (axis: 0 | 1): number => {
      const [a, b, c, d] = [at(index - 1)[axis], at(index)[axis], at(index + 1)[axis], at(index + 2)[axis]];
      return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    };
    return [part(0), part(1)];
  });
}

interface Stroke {
  readonly width: number;
  readonly colour: string;
  /** How hard the brush is pressed along the way, 0 to 1. */
  readonly pressure?: (share: number) => number;
  /** 0 is soaked, 1 leaves paper between the bristles. */
  readonly dry?: number;
  readonly seed?: number;
}

const swell = (share: number): number => 0.35 + 0.65 * Math.sin(Math.min(1, share * 1.15 + 0.12) * Math.PI * 0.92);

/** One stroke of a wet brush: many bristles that run dry towards the end. */
export function brush(ctx: CanvasRenderingContext2D, points: readonly Point[], stroke: Stroke): void {
  const { width, colour, pressure = swell, dry = 0.4, seed = 1 } = stroke;
  const samples = Math.max(14, points.length * 9);
  const spine = curve(points, samples);
  const next = chance(seed);
  const bristles = Math.max(5, Math.round(width * 1.1));
  ctx.save();
  ctx.lineCap = 'round';
  for (let bristle = 0; bristle < bristles; bristle += 1) {
    const side = bristles === 1 ? 0 : (bristle / (bristles - 1)) * 2 - 1;
    // With `dry` at 0.4 a bristle ends between 66% and 100% of the way. The draws per bristle keep
    // a fixed order; moving one changes the look of a seed.
    const ends = 1 - dry * next() * 0.85;
    const starts = next() * 0.04;
    ctx.strokeStyle = clear(colour, 0.62 + next() * 0.38);
    ctx.lineWidth = (width / bristles) * (1.5 + next());
    ctx.beginPath();
    for (const [index, [x, y]] of spine.entries()) {
      const share = index / samples;
      if (share < starts || share > ends) continue;
      const [ax, ay] = spine[Math.max(0, index - 1)] ?? [x, y];
      const [bx, by] = spine[Math.min(samples, index + 1)] ?? [x, y];
      const long = Math.hypot(bx - ax, by - ay) || 1;
      const away = (side * width * pressure(share)) / 2;
      // Moves the sample at right angles to the line between its neighbours; `long` falls back to
      // 1 where they coincide, so nothing is divided by zero.
      ctx.lineTo(x - ((by - ay) / long) * away, y + ((bx - ax) / long) * away);
    }
    ctx.stroke();
  }
  ctx.restore();
}

/** Diluted ink that bled into the paper. */
export function wash(
  ctx: CanvasRenderingContext2D,
  path: Path2D,
  colour: string,
  strength: number,
  soft: number,
): void {
  // Filter lengths ignore the transform, so the blur is multiplied by the horizontal scale: `soft`
  // 3 at scale 2 blurs by 6 pixels.
  const { a } = ctx.getTransform();
  ctx.save();
  ctx.filter = `blur(${(soft * a).toFixed(1)}px)`;
  ctx.fillStyle = clear(colour, strength);
  ctx.fill(path);
  ctx.restore();
}
