/*
 * Makes the shapes of digits: ropes of dough and the places of the cuts in their crust. Both
 * functions smooth the same strokes with `bend`, move the middle of the box, (26, 44), to (0, 0)
 * and stretch by the same factors, so equal sizes put the cuts on the dough. A digit without
 * strokes gives an empty list.
 */
import { bend, type Form, type Point, rope } from './forms';

/** The lines that dough is laid along, in a box 52 wide and 88 high. */
const LINES: readonly (readonly (readonly Point[])[])[] = [
  [
    [
      [26, 0],
      [45, 10],
      [52, 44],
      [45, 78],
      [26, 88],
      [7, 78],
      [0, 44],
      [7, 10],
      [26, 0],
      [45, 10],
    ],
  ],
  [
    [
      [9, 20],
      [24, 10],
      [33, 0],
    ],
    [
      [33, 0],
      [33, 44],
      [33, 88],
    ],
  ],
  [
    [
      [2, 22],
      [9, 5],
      [27, 0],
      [46, 8],
      [49, 26],
      [38, 46],
      [17, 66],
      [3, 87],
    ],
    [
      [3, 88],
      [28, 88],
      [52, 88],
    ],
  ],
  [
    [
      [3, 12],
      [22, 0],
      [42, 4],
      [48, 21],
      [40, 37],
      [21, 42],
    ],
    [
      [21, 42],
      [43, 46],
      [52, 64],
      [43, 82],
      [22, 88],
      [1, 78],
    ],
  ],
  [
    [
      [25, 0],
      [11, 31],
      [0, 61],
    ],
    [
      [0, 62],
      [26, 62],
      [54, 62],
    ],
    [
      [42, 26],
      [42, 58],
      [42, 88],
    ],
  ],
  [
    [
      [48, 0],
      [28, 0],
      [9, 0],
    ],
    [
      [9, 0],
      [6, 20],
      [4, 39],
    ],
    [
      [4, 40],
      [24, 33],
      [44, 41],
      [51, 60],
      [43, 80],
      [22, 88],
      [1, 79],
    ],
  ],
  [
    [
      [44, 4],
      [22, 10],
      [5, 36],
      [1, 62],
      [9, 81],
      [27, 88],
      [45, 79],
      [50, 60],
      [42, 43],
      [25, 38],
      [8, 46],
      [1, 62],
    ],
  ],
  [
    [
      [2, 0],
      [28, 0],
      [52, 0],
    ],
    [
      [52, 0],
      [36, 30],
      [24, 58],
      [19, 88],
    ],
  ],
  [
    [
      [26, 42],
      [43, 32],
      [45, 10],
      [26, 0],
      [7, 10],
      [9, 32],
      [26, 42],
      [47, 52],
      [50, 76],
      [26, 88],
      [2, 76],
      [5, 52],
      [26, 42],
    ],
  ],
  [
    [
      [8, 84],
      [30, 78],
      [47, 52],
      [51, 26],
      [43, 7],
      [25, 0],
      [7, 9],
      [2, 28],
      [10, 45],
      [27, 50],
      [44, 42],
      [51, 26],
    ],
  ],
];

/**
 * `x` and `y` stretch the strokes but not the rope: at `x` 2 the 52 wide box becomes 104, while
 * `radius` stays what it is.
 */
export interface Size {
  readonly radius: number;
  readonly x: number;
  readonly y: number;
}

/**
 * A numeral of rolled dough around the point (0, 0).
 * `share` is how much of it has been laid down.
 */
export function doughNumeral(digit: number, { radius, x, y }: Size, share = 1): readonly Form[] {
  const lines = (LINES[digit] ?? []).map((line) =>
    bend(line, line.length * 4).map(([px, py]) => [(px - 26) * x, (py - 44) * y] as const),
  );
  // Counts points over all strokes, which are laid in order: of strokes with 24 and 16 points, a
  // share of 0.75 lays 30, the first whole and 6 of the second.
  let left = Math.ceil(lines.reduce((sum, line) => sum + line.length, 0) * share);
  return lines.flatMap((line) => {
    // Once `left` is negative it must become 0, or `slice` would count from the end and lay dough
    // too early.
    const part = line.slice(0, Math.max(0, left));
    left -= line.length;
    // A single point has no direction to run in, so a rope starts with two.
    return part.length > 1 ? [rope(part, radius)] : [];
  });
}

/** Where the knife went into the crust: middles of the cuts, which all run the same way and keep apart. */
export function cuts(digit: number, { x, y }: Size): readonly Point[] {
  const found: Point[] = [];
  for (const line of LINES[digit] ?? []) {
    // Leaves out two points at either end, which keeps cuts off the tips.
    for (const [px, py] of bend(line, line.length * 4).slice(2, -2)) {
      const cut: Point = [(px - 26) * x, (py - 44) * y];
      // The first candidate is taken, later ones only if clear of all cuts so far, including those
      // on other strokes. The distance is measured after stretching, so a larger numeral has room
      // for more.
      if (found.every((other) => Math.hypot(cut[0] - other[0], cut[1] - other[1]) > 29)) found.push(cut);
    }
  }
  return found;
}
