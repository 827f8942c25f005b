/**
 * Turns short coordinate strings into points and points into lines and shapes. Text goes through
 * `readGroups` and `points`, `smoothLine` rounds the result, and `evenPoints` or `heightAt` then
 * measure along it. Functions here return new values and leave their input as it was.
 */
export type Point = readonly [x: number, y: number];

/** Groups of numbers, as in "0,18 6,0 24,-30". */
export const readGroups = (text: string): readonly (readonly number[])[] =>
  text.split(' ').map((group) => group.split(',').map(Number));

export const points = (text: string): readonly Point[] => readGroups(text).map(([x = 0, y = 0]): Point => [x, y]);

/** Short pieces between two points of a smooth line. */
export const SMOOTH_STEPS = 12;

/** A smooth line through all points, as many short pieces. */
export function smoothLine(points: readonly Point[]): readonly Point[] {
  // Past either end the outermost point is repeated, so the first and last pieces have the
  // neighbours that the blend needs.
  const at = (index: number): Point => points[Math.min(points.length - 1, Math.max(0, index))] ?? [0, 0];
  const line: Point[] = [at(0)];
  for (let index = 0; index < points.length - 1; index++) {
    const [before, from, to, after] = [at(index - 1), at(index), at(index + 1), at(index + 2)];
    for (let step = 1; step <= SMOOTH_STEPS; step++) {
      const t = step / SMOOTH_STEPS;
      // A Catmull-Rom curve: at `t` 1 it gives exactly `c`, so the line meets every given point.
      // Eleven points become 10 * 12 + 1 = 121.
      const blend = (a: number, b: number, c: number, d: number) =>
        b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
      line.push([blend(before[0], from[0], to[0], after[0]), blend(before[1], from[1], to[1], after[1])]);
    }
  }
  return line;
}

const distance = (a: Point, b: Point) => Math.hypot(b[0] - a[0], b[1] - a[1]);

/** `count` points at even distances on the line, its ends among them. */
export function evenPoints(line: readonly Point[], count: number): readonly Point[] {
  const lengths = line.map((point, index) => distance(line[index - 1] ?? point, point));
  const whole = lengths.reduce((sum, length) => sum + length, 0);
  const found: Point[] = [];
  let index = 1;
  let passed = 0;
  for (let wanted = 0; wanted < count; wanted++) {
    // `count` must be at least 2, as 1 would divide zero by zero.
    const goal = (whole * wanted) / (count - 1);
    // `index` and `passed` carry over between goals, which only grow, so the line is walked once.
    while (index < line.length - 1 && passed + (lengths[index] ?? 0) < goal) passed += lengths[index++] ?? 0;
    const [from, to] = [line[index - 1] ?? [0, 0], line[index] ?? [0, 0]];
    const share = Math.min(1, (goal - passed) / (lengths[index] || 1));
    found.push([from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share]);
  }
  return found;
}

/** Height of a line that runs from left to right. */
export function heightAt(line: readonly Point[], x: number): number {
  const next = line.findIndex(([at]) => at >= x);
  const to = line[next === -1 ? line.length - 1 : next] ?? [0, 0];
  const from = line[next - 1] ?? to;
  const span = to[0] - from[0];
  // Outside the line the nearest end's height is used. Between 0,0 and 10,20 an x of 5 gives 10.
  return next <= 0 || span === 0 ? to[1] : from[1] + ((to[1] - from[1]) * (x - from[0])) / span;
}

export function pathThrough(points: readonly Point[]): Path2D {
  const path = new Path2D();
  // On an empty path the first `lineTo` only sets the starting point.
  for (const [x, y] of points) path.lineTo(x, y);
  path.closePath();
  return path;
}
