/*
 * Pins titleSize to exact whole sizes for a 493 wide column and a largest size of 92.
 */
import { expect, it } from 'vitest';
import { titleSize } from './titleSize';

// Lemon August is 5.75 ems wide, so 493 / (5.75 * 1.03) gives 83.
it.each([
  ['a short title is as large as may be', 'Owl', 92],
  ['one that nearly fits on a line stays there', 'Lemon August', 83],
  ['a longer one breaks where its lines are even', 'The Lighthouse Forgets Its Lines', 68],
  ['one without a space has a single line', 'Weltraumschmetterlinge', 44],
  ['Chinese breaks anywhere', '海拔三千米的邮局还开着', 72],
  ['what would get too small is cut', 'a'.repeat(99), 32],
])('%s', (_case, title, expected) => {
  expect(titleSize(title, 493, 92)).toBe(expected);
});
