import type { Area } from '../../../shared/rectangles';

/** The rim of a wheel that is far larger than its place; only its left edge can be seen. */
export interface ArcShape {
  readonly radius: number;
  /** Its leftmost point. */
  readonly x: number;
  readonly y: number;
  /** Between two cities, in degrees. */
  readonly step: number;
  /** From the middle to where the rim has faded away, in degrees. */
  readonly halfSpan: number;
  readonly majorTick: number;
  readonly minorTick: number;
  /** Between the rim and the names. */
  readonly gap: number;
  readonly selectedText: number;
  readonly text: number;
}

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

export function arcShape(desk: boolean, { width, height }: Pick<Area, 'width' | 'height'>): ArcShape {
  const y = height / 2;
  if (!desk) {
    return {
      radius: height * 0.71,
      x: width * 0.722,
      y,
      step: 5.6,
      halfSpan: 44,
      majorTick: 26,
      minorTick: 11,
      gap: 22,
      selectedText: 24,
      text: 16,
    };
  }
  const radius = height * 0.78;
  return {
    radius,
    x: width * 0.45,
    y,
    step: 7.2,
    halfSpan: (Math.asin((y - 24) / radius) * 180) / Math.PI,
    majorTick: 16,
    minorTick: 7,
    gap: 12,
    selectedText: 17,
    text: 13,
  };
}

/** Seen from the wheel's centre; larger angles lie lower. */
export const arcPoint = (shape: ArcShape, radius: number, angle: number) => ({
  x: shape.x + shape.radius - radius * Math.cos(radians(angle)),
  y: shape.y + radius * Math.sin(radians(angle)),
});

/** So far the hand moves for one city. */
export const arcPitch = ({ radius, step }: ArcShape): number => radius * radians(step);

/** Whole in the middle, nothing at the ends. */
function opacityAt({ halfSpan }: ArcShape, angle: number): number {
  const faded = Math.min(1, Math.max(0, (Math.abs(angle) / halfSpan - 0.62) / 0.38));
  return 1 - faded ** 2 * (3 - 2 * faded);
}

export interface ArcTick {
  /** In cities; quarters lie between two. */
  readonly position: number;
  readonly angle: number;
  readonly opacity: number;
  /** 1 under the hand, 0 from the next city on. */
  readonly nearness: number;
}

const TICKS_PER_CITY = 4;

/** What can be seen of the wheel. */
export function arcTicks(shape: ArcShape, position: number): readonly ArcTick[] {
  const reach = shape.halfSpan / shape.step;
  const first = Math.ceil((position - reach) * TICKS_PER_CITY);
  const last = Math.floor((position + reach) * TICKS_PER_CITY);
  return Array.from({ length: last - first + 1 }, (_, index) => {
    const tick = (first + index) / TICKS_PER_CITY;
    const angle = (tick - position) * shape.step;
    const nearness = Math.max(0, 1 - Math.abs(tick - position));
    return { position: tick, angle, opacity: opacityAt(shape, angle), nearness };
  });
}
