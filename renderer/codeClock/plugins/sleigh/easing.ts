export const clamp01 = (value: number): number => Math.min(1, Math.max(0, value));

export function smoothstep(value: number): number {
  const x = clamp01(value);
  return x * x * (3 - 2 * x);
}

/** A swing to both sides of zero, once in `period` milliseconds. */
export const swing = (time: number, reach: number, period: number, phase = 0): number =>
  reach * Math.sin((2 * Math.PI * time) / period + phase);

/** Out and back once while `share` goes from 0 to 1; at rest before and after. */
export const arc = (share: number): number => Math.sin(Math.PI * clamp01(share));
