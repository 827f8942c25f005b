/**
 * Picks values by their rank in a sorted copy, leaving the caller's array untouched; without
 * values the result is NaN.
 */
const sorted = (values: readonly number[]): readonly number[] => [...values].sort((a, b) => a - b);

export const medianOf = (values: readonly number[]): number =>
  sorted(values)[Math.floor(values.length / 2)] ?? Number.NaN;

/** What 95 % of the values stay under. */
export const mostOf = (values: readonly number[]): number =>
  sorted(values)[Math.floor(values.length * 0.95)] ?? Number.NaN;
