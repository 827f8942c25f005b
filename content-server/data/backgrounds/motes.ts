/** One of many light things in the air. */
export interface Mote {
  /** From 0 to 1, over whatever space the picture gives it. */
  readonly x: number;
  readonly y: number;
  /** 0 far away, 1 right in front of the pane. */
  readonly near: number;
  readonly phase: number;
  readonly color: number;
}

/** Steps of these lengths fill a room evenly with no row showing; the farthest come first. */
export function scatter(count: number, colors: number): readonly Mote[] {
  return Array.from({ length: Math.min(400, count) }, (_, index) => ({
    x: (index * 0.8191725134) % 1,
    y: (index * 0.6710436067) % 1,
    near: ((index * 0.5497004779) % 1) ** 1.6,
    phase: (index * 2.399963) % 6.283,
    color: index % colors,
  })).sort((a, b) => a.near - b.near);
}

export const wrap = (value: number) => value - Math.floor(value);
