/** Into 0 to 1. */
export const clamp = (value: number): number => Math.min(1, Math.max(0, value));

/** From 0 to 1 with a soft start and a soft end. */
export function smooth(value: number): number {
  const share = clamp(value);
  return share * share * (3 - 2 * share);
}
