/*
 * Checks fitChapterCopy on plain numbers, without a DOM; unless a case says otherwise, a tagline
 * line is 20 high and a body needs 18 + 4 = 22.
 */
import { expect, it } from 'vitest';
import { fitChapterCopy } from './fitChapterCopy';

// With 62 free, two lines leave exactly 22, enough for the body; with 41, one line leaves 21, just
// too little.
it.each([
  { copy: 'all of it', free: 82, taglineLines: 2, lines: 2, body: true },
  { copy: 'a long tagline, cut as planned', free: 62, taglineLines: 3, lines: 2, body: true },
  { copy: 'no body under a cut tagline', free: 39, taglineLines: 3, lines: 1, body: false },
  { copy: 'a short tagline without its body', free: 41, taglineLines: 1, lines: 1, body: false },
  { copy: 'nothing', free: -4, taglineLines: 1, lines: 0, body: false },
  { copy: 'only a body', free: 22, taglineLine: 0, taglineLines: 0, lines: 0, body: true },
  { copy: 'only a tagline', free: 82, taglineLines: 1, bodyLine: 0, lines: 1, body: false },
])('shows $copy', ({ free, taglineLine = 20, taglineLines, bodyLine = 18, lines, body }) => {
  expect(fitChapterCopy({ free, taglineLine, taglineLines, bodyLine, bodyMargin: 4 })).toEqual({ lines, body });
});
