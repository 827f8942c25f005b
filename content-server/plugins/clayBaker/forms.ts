/**
 * A body of clay seen from the front. Its field is the square of its thickness at a point and falls below zero
 * outside: for a ball that is `r² - d²`, so that outline and curvature come from one number.
 */
export interface Form {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  /** Writes the field along a line of points that lie `step` apart. */
  readonly measure: (row: Float32Array, count: number, x: number, step: number, y: number) => void;
  /** The same form in pieces that are quicker to measure one by one. */
  readonly pieces?: readonly Form[];
}

export type Point = readonly [x: number, y: number];

export function ball(x: number, y: number, radius: number): Form {
  return egg(x, y, radius, radius);
}

/** A ball pressed or drawn out: as thick as its smaller radius, or as told. */
export function egg(
  x: number,
  y: number,
  radiusX: number,
  radiusY: number,
  turn = 0,
  thick = Math.min(radiusX, radiusY),
): Form {
  const reach = Math.max(radiusX, radiusY);
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  return {
    left: x - reach,
    top: y - reach,
    right: x + reach,
    bottom: y + reach,
    measure(row, count, start, step, py) {
      const dy = py - y;
      for (let index = 0; index < count; index += 1) {
        const dx = start + index * step - x;
        const across = (dx * cos + dy * sin) / radiusX;
        const along = (dy * cos - dx * sin) / radiusY;
        row[index] = thick * thick * (1 - across * across - along * along);
      }
    },
  };
}

/** A rolled sausage along a line, from one thickness to another. */
export function rope(points: readonly Point[], from: number, to = from): Form {
  const steps = points.length - 1;
  const pieces = Array.from({ length: steps }, (_, step) =>
    sausage(
      points[step] ?? [0, 0],
      points[step + 1] ?? [0, 0],
      from + ((to - from) * step) / steps,
      from + ((to - from) * (step + 1)) / steps,
    ),
  );
  let other = new Float32Array(0);
  return {
    left: Math.min(...pieces.map(({ left }) => left)),
    top: Math.min(...pieces.map(({ top }) => top)),
    right: Math.max(...pieces.map(({ right }) => right)),
    bottom: Math.max(...pieces.map(({ bottom }) => bottom)),
    measure(row, count, start, step, y) {
      if (other.length < count) other = new Float32Array(count);
      row.fill(Number.NEGATIVE_INFINITY, 0, count);
      for (const piece of pieces) {
        piece.measure(other, count, start, step, y);
        for (let index = 0; index < count; index += 1)
          row[index] = Math.max(row[index] as number, other[index] as number);
      }
    },
    pieces,
  };
}

function sausage([ax, ay]: Point, [bx, by]: Point, from: number, to: number): Form {
  const reach = Math.max(from, to);
  const vx = bx - ax;
  const vy = by - ay;
  const long = Math.max(1e-6, vx * vx + vy * vy);
  return {
    left: Math.min(ax, bx) - reach,
    top: Math.min(ay, by) - reach,
    right: Math.max(ax, bx) + reach,
    bottom: Math.max(ay, by) + reach,
    measure(row, count, start, step, y) {
      for (let index = 0; index < count; index += 1) {
        const x = start + index * step;
        const share = Math.min(1, Math.max(0, ((x - ax) * vx + (y - ay) * vy) / long));
        const radius = from + (to - from) * share;
        const dx = x - ax - vx * share;
        const dy = y - ay - vy * share;
        row[index] = radius * radius - dx * dx - dy * dy;
      }
    },
  };
}

/** A rolled-out piece with soft edges; `edge` is how far they curve. */
export function slab(x: number, y: number, width: number, height: number, corner: number, edge: number): Form {
  const middleX = x + width / 2;
  const middleY = y + height / 2;
  return {
    left: x,
    top: y,
    right: x + width,
    bottom: y + height,
    measure(row, count, start, step, py) {
      const dy = Math.abs(py - middleY) - height / 2 + corner;
      const outY = Math.max(0, dy);
      for (let index = 0; index < count; index += 1) {
        const dx = Math.abs(start + index * step - middleX) - width / 2 + corner;
        const outX = Math.max(0, dx);
        const out = Math.sqrt(outX * outX + outY * outY) + Math.min(0, Math.max(dx, dy)) - corner;
        const left = Math.max(0, edge + out);
        row[index] = edge * edge - left * left;
      }
    },
  };
}

/** A smooth line through a few points, for ropes. */
export function bend(points: readonly Point[], samples = 10): readonly Point[] {
  const last = points.length - 1;
  const at = (index: number): Point => points[Math.min(last, Math.max(0, index))] ?? [0, 0];
  return Array.from({ length: samples + 1 }, (_, sample) => {
    const place = (sample / samples) * last;
    const index = Math.min(last - 1, Math.floor(place));
    const t = place - index;
    const part = (axis: 0 | 1): number => {
      const [a, b, c, d] = [at(index - 1)[axis], at(index)[axis], at(index + 1)[axis], at(index + 2)[axis]];
      return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    };
    return [part(0), part(1)];
  });
}
