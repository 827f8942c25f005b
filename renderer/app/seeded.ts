/** Numbers in [0, 1). */
export type Random = () => number;

/** A stable number for any seed: 7 and "7" have the same one. */
export function hash(seed: unknown): number {
  let value = 2_166_136_261;
  for (const character of String(seed)) value = Math.imul(value ^ character.charCodeAt(0), 16_777_619);
  return value >>> 0;
}

/** The same seed, the same row of numbers. */
export function seeded(seed: number): Random {
  let state = seed | 0;
  return () => {
    state = (state + 1_831_565_813) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
