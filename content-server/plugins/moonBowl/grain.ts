/*
 * Supplies the smooth step and the repeating noise, interpolated from a fixed table of dots, that
 * shape edges and patterns elsewhere.
 */
import { chance } from '../kit/chance';

const EDGE = 256;

const dots = (() => {
  const next = chance(5);
  return Float32Array.from({ length: EDGE * EDGE }, next);
})();

/**
 * The masks wrap both coordinates, negative ones too: -1 reads column 255.
 */
const dotAt = (x: number, y: number): number => dots[(y & 255) * EDGE + (x & 255)] as number;

/**
 * Eases from 0 to 1 between the two ends and stays flat outside them. With `from` above `to` it
 * falls instead; equal ends would divide by zero.
 */
export const soft = (from: number, to: number, value: number): number => {
  const share = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return share * share * (3 - 2 * share);
};

/** Smooth noise from 0 to 1 that repeats every 256 steps. */
export function grain(x: number, y: number): number {
  const left = Math.floor(x);
  const top = Math.floor(y);
  const right = soft(0, 1, x - left);
  const a = dotAt(left, top);
  const c = dotAt(left, top + 1);
  const above = a + (dotAt(left + 1, top) - a) * right;
  const below = c + (dotAt(left + 1, top + 1) - c) * right;
  return above + (below - above) * soft(0, 1, y - top);
}
