/*
 * Pins the tolerances of the full-screen check, and the texts that the parser refuses.
 */
import { expect, it } from 'vitest';
import { hasFullscreenBounds, parseFullscreenBounds } from './fullscreenBounds';

const DISPLAY = { x: 0, y: 0, width: 1600, height: 1000 };

it.each([
  ['the whole display', [0, 0, 1600, 1000], true],
  ['all below the menu bar', [-2, 40, 1602, 962], true],
  ['too little at the top', [0, 41, 1600, 959], false],
  ['too little at the bottom', [0, 0, 1600, 997], false],
  ['more than one display', [0, 0, 3520, 1000], false],
] as const)('a window over %s: %j covers it: %s', (_name, window, isCovering) => {
  // The small window comes first to show that one match anywhere suffices. In the second case -2 +
  // 1602 = 1600 and 40 + 962 = 1002, within 2 of the edges.
  expect(hasFullscreenBounds(DISPLAY, [[5, 5, 5, 5], window])).toBe(isCovering);
});

it.each(['{}', '[[1,2,3]]', '[[1,2,3,null]]', '[1,2,3,4]', 'null', ''])('takes "%s" for no list of windows', (line) => {
  expect(() => parseFullscreenBounds(line)).toThrow();
});
