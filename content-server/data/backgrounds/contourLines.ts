import type { Paper } from './canvasPicture';

/** How high the ground lies at a place of the paper. */
export type Land = (x: number, y: number) => number;

/** The heights of the ground at evenly spaced places, one row past each edge of the paper. */
export interface Heights {
  readonly columns: number;
  readonly rows: number;
  readonly left: number;
  readonly values: Float32Array;
}

const STEP = 1 / 130;

export function measureLand({ half }: Paper, land: Land): Heights {
  const columns = Math.ceil((half * 2) / STEP) + 5;
  const rows = Math.ceil(1 / STEP) + 5;
  const left = -half - 2 * STEP;
  const values = new Float32Array(columns * rows).fill(-9);
  // The outermost places stay deep down, so every line comes back to where it began.
  for (let row = 1; row < rows - 1; row++)
    for (let column = 1; column < columns - 1; column++)
      values[row * columns + column] = land(left + column * STEP, (row - 2) * STEP);
  return { columns, rows, left, values };
}

type Line = readonly (readonly [number, number])[];

/** The closed lines around all ground above a level. */
export function linesAt({ columns, rows, left, values }: Heights, level: number): readonly Line[] {
  const heightAt = (index: number) => values[index] ?? -9;
  // A line enters a cell where its border rises above the level and leaves it where it falls below.
  const following = new Map<number, number>();
  for (let row = 0; row < rows - 1; row++) {
    for (let column = 0; column < columns - 1; column++) {
      const index = row * columns + column;
      const isAbove = heightAt(index) > level;
      const right = index + 1;
      const below = index + columns;
      const across = below + 1;
      // Most cells lie on one side, and there are half a million of them in a map: no list is made for those.
      if (
        heightAt(right) > level === isAbove &&
        heightAt(across) > level === isAbove &&
        heightAt(below) > level === isAbove
      )
        continue;
      const above = [isAbove, heightAt(right) > level, heightAt(across) > level, heightAt(below) > level];
      const sides = [index * 2, index * 2 + 3, (index + columns) * 2, index * 2 + 1];
      for (let from = 0; from < 4; from++) {
        if (!above[from] || above[(from + 1) % 4]) continue;
        let to = from + 1;
        while (above[to % 4] || !above[(to + 1) % 4]) to++;
        following.set(sides[from] ?? 0, sides[to % 4] ?? 0);
      }
    }
  }
  const crossing = (side: number): [number, number] => {
    const index = side >> 1;
    const isUpright = side % 2 === 1;
    const here = heightAt(index);
    const share = (level - here) / (heightAt(index + (isUpright ? columns : 1)) - here);
    const column = (index % columns) + (isUpright ? 0 : share);
    const row = Math.floor(index / columns) + (isUpright ? share : 0);
    return [left + column * STEP, (row - 2) * STEP];
  };
  const lines: Line[] = [];
  for (const start of following.keys()) {
    const line: [number, number][] = [];
    for (let side: number | undefined = start; side !== undefined; ) {
      const next = following.get(side);
      following.delete(side);
      if (next !== undefined) line.push(crossing(side));
      side = next;
    }
    if (line.length > 5) lines.push(line);
  }
  return lines;
}

/** Rounded from the middle of one piece to the middle of the next. */
export function pathOf(lines: readonly Line[]): Path2D {
  const path = new Path2D();
  for (const line of lines) {
    const [x0, y0] = line.at(-1) ?? [0, 0];
    const [x1, y1] = line[0] ?? [0, 0];
    path.moveTo((x0 + x1) / 2, (y0 + y1) / 2);
    for (const [index, [x, y]] of line.entries()) {
      const [nextX, nextY] = line[(index + 1) % line.length] ?? [x, y];
      path.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2);
    }
    path.closePath();
  }
  return path;
}

/** Rolling country from -0.5 to 0.5; `place` chooses a stretch of it. */
export function hills(place: number): Land {
  const corner = (x: number, y: number) => {
    let value = Math.imul(x, 374761393) ^ Math.imul(y, 668265263) ^ Math.imul(Math.round(place * 10) + 7, 974634777);
    value = Math.imul(value ^ (value >>> 13), 1274126177);
    return ((value ^ (value >>> 16)) >>> 0) / 4294967296;
  };
  const smooth = (part: number) => part * part * part * (part * (part * 6 - 15) + 10);
  const noise: Land = (x, y) => {
    const column = Math.floor(x);
    const row = Math.floor(y);
    const right = smooth(x - column);
    const top = corner(column, row) * (1 - right) + corner(column + 1, row) * right;
    const low = corner(column, row + 1) * (1 - right) + corner(column + 1, row + 1) * right;
    return top + (low - top) * smooth(y - row);
  };
  // Each layer is turned against the one before, or the squares of the noise would show.
  return (x, y) => {
    const bend = 0.9 * (noise(x * 0.9 + 9, y * 0.9) - 0.5);
    const along = 0.8 * x + 0.6 * y + bend;
    const across = 0.8 * y - 0.6 * x - bend;
    const fine = noise(1.7 * x - 1.2 * y + 31, 1.7 * y + 1.2 * x);
    return 0.66 * noise(along, across) + 0.25 * fine + 0.09 * noise(along * 4.3, across * 4.3 + 5) - 0.5;
  };
}

/** A single rise, 1 at its top and nothing at `radius`. */
export function rise(x: number, y: number, radius: number): number {
  const share = Math.max(0, 1 - (x * x + y * y) / (radius * radius));
  return share * share;
}

/** The top of whatever rises around a place. */
export function summitNear(land: Land, x: number, y: number): readonly [number, number] {
  let best: readonly [number, number] = [x, y];
  for (let column = -12; column <= 12; column++) {
    for (let row = -12; row <= 12; row++) {
      const here = [x + column * 0.01, y + row * 0.01] as const;
      if (land(...here) > land(...best)) best = here;
    }
  }
  return best;
}
