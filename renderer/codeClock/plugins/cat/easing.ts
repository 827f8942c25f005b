export const clamp01 = (value: number): number => Math.min(1, Math.max(0, value));

/** How far `value` has come from `from` to `to`: 0 to 1. */
export const progress = (value: number, from: number, to: number): number => clamp01((value - from) / (to - from));

export const smoothstep = (x: number): number => x * x * (3 - 2 * x);

export const easeIn = (x: number): number => x * x;

export const easeOut = (x: number): number => 1 - (1 - x) ** 2;

/** Shoots past the end by an amount that grows with `c`, and comes back. */
export const backOut = (x: number, c: number): number => 1 + (c + 1) * (x - 1) ** 3 + c * (x - 1) ** 2;

export const mix = (from: number, to: number, share: number): number => from + (to - from) * share;
