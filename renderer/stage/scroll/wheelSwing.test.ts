/*
 * Feeds series of deltas to a swing at a fixed spacing and compares the indexes at which it does
 * its work. As in the scroll hook, isRest sees each turn first, and pull only gets those that are
 * no rest.
 */
import { expect, it } from 'vitest';
import { createWheelSwing } from './wheelSwing';

const FRAME = 16;
/**
 * The second turn does the work, as 2 + 9 passes 10. Run again at once, only its 24 exceeds 2 * 1
 * + 10 and opens a new swing.
 */
const FLICK = [2, 9, 24, 45, 60, 52, 41, 30, 31, 22, 15, 9, 10, 6, 3, 2, 1, 2, 1];

/** Times at which the swings do their work, when the turns come so far apart. */
function works(turns: readonly number[], gap: number): number[] {
  const swing = createWheelSwing();
  return turns.flatMap((delta, index) => {
    const time = 1000 + index * gap;
    return !swing.isRest(delta, time) && swing.pull(delta) ? [index] : [];
  });
}

it.each<[string, readonly number[], number, readonly number[]]>([
  ['a notch of a mouse wheel', [100], FRAME, [0]],
  ['notches in one go', [100, 100, 100, 100], 40, [0]],
  ['notches one by one', [100, 100, 100], 200, [0, 1, 2]],
  ['fingers that rest on a trackpad', [1, -1, 2, 1, -2], FRAME, []],
  ['a flick that runs out', FLICK, FRAME, [1]],
  ['a flick while the last one runs out', [...FLICK, ...FLICK], FRAME, [1, FLICK.length + 2]],
  ['a turn back', [40, 40, -40, -40], FRAME, [0, 2]],
])('%s', (_name, turns, gap, expected) => {
  expect(works(turns, gap)).toEqual(expected);
});
