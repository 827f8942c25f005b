/*
 * Checks the look of one segment at chosen moments of a morph.
 */
import { expect, test } from 'vitest';
import { morphSegment } from './digits';

// Segment g comes last and waits 6 * 40 = 240 ms, so its pop of 420 ms ends at 660.
test.each([
  ['stays', 'b', 1, 4, 50, 1, 1],
  ['never there', 'a', 1, 4, 50, 0, 0],
  ['half gone', 'a', 0, 1, 100, 0.6, 0.5],
  ['gone', 'a', 0, 1, 200, 0.2, 0],
  ['waits for its turn', 'g', 0, 8, 240, 0, 0],
  ['pops past its size', 'g', 0, 8, 240 + 0.45 * 420, 1.15, 1],
  ['falls short of it', 'g', 0, 8, 240 + 0.75 * 420, 0.95, 1],
  ['settled', 'g', 0, 8, 660, 1, 1],
] as const)('a segment that %s', (_, segment, from, to, elapsed, scale, alpha) => {
  const state = morphSegment(segment, from, to, elapsed);
  expect([state.scale, state.alpha]).toEqual([expect.closeTo(scale), expect.closeTo(alpha)]);
});
