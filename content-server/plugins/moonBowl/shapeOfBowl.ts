/** The camera looks down at the table at this angle; lengths are units of the face, heights count from the table. */
const ELEVATION = 0.83;
export const VIEW = { down: Math.sin(ELEVATION), flat: Math.cos(ELEVATION) };

/** Where the middle of the bowl's foot stands in the face. */
export const FOOT = { x: 240, y: 362 };

/** The middle of the dots on its lip. */
export const DIAL = { x: 240, y: 238 };

export const WATER_LEVEL = 164;
/** Of the water's edge. */
export const WATER_RADIUS = 187.5;

/** The wall from the middle of the floor to the lip: radius, height and half of its thickness. */
const KNOTS = [
  [0, 30, 9],
  [70, 30, 9],
  [108, 28, 10],
  [118, 8, 8],
  [126, 26, 10],
  [160, 52, 9],
  [190, 92, 8.5],
  [200, 132, 8],
  [196, 164, 8.5],
  [187, 186, 10.5],
] as const;

type Knot = readonly [radius: number, height: number, thick: number];

/** Short straight pieces along a smooth line through the knots. */
const WALL: readonly Knot[] = KNOTS.flatMap((knot, index) => {
  const next = KNOTS[index + 1];
  if (!next) return [knot];
  const [before, after] = [KNOTS[index - 1] ?? knot, KNOTS[index + 2] ?? next];
  return Array.from({ length: 7 }, (_, step): Knot => {
    const t = step / 7;
    const part = (axis: 0 | 1 | 2): number => {
      const [a, b, c, d] = [before[axis], knot[axis], next[axis], after[axis]];
      return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    };
    return [part(0), part(1), part(2)];
  });
});

const CELL = 2;
const COLUMNS = 116;
const ROWS = 112;

function createDistances(): Float32Array {
  const table = new Float32Array(COLUMNS * ROWS).fill(1000);
  for (let index = 1; index < WALL.length; index += 1) {
    const [ax, ay, from] = WALL[index - 1] as Knot;
    const [bx, by, to] = WALL[index] as Knot;
    const dx = bx - ax;
    const dy = by - ay;
    const long = dx * dx + dy * dy;
    for (let at = 0; at < table.length; at += 1) {
      const x = (at % COLUMNS) * CELL - ax;
      const y = Math.floor(at / COLUMNS) * CELL - ay;
      const share = Math.min(1, Math.max(0, (x * dx + y * dy) / long));
      const offX = x - dx * share;
      const offY = y - dy * share;
      const away = Math.sqrt(offX * offX + offY * offY) - from - (to - from) * share;
      if (away < (table[at] as number)) table[at] = away;
    }
  }
  return table;
}

let distances: Float32Array | undefined;

/** How far a point lies from the clay, by its distance from the bowl's axis and its height. */
export function distanceAt(radius: number, height: number): number {
  distances ??= createDistances();
  const x = Math.min(COLUMNS - 1.001, radius / CELL);
  const y = Math.min(ROWS - 1.001, Math.max(0, height / CELL));
  const left = x | 0;
  const at = (y | 0) * COLUMNS + left;
  const right = x - left;
  const a = distances[at] as number;
  const c = distances[at + COLUMNS] as number;
  const above = a + ((distances[at + 1] as number) - a) * right;
  const below = c + ((distances[at + COLUMNS + 1] as number) - c) * right;
  return above + (below - above) * (y - (y | 0));
}
