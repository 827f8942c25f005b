/*
 * Checks how blocks are shared out when a numeral changes, both with blocks that move within it
 * and with a full rebuild.
 */
import { expect, test } from 'vitest';
import { piecesOf, rebuiltPiecesOf } from './pieces';

test.each([
  // One block of a nine is all that a zero needs elsewhere.
  { old: 9, fresh: 0, moves: ['1,2>0,1'], comes: 1, goes: 1 },
  { old: 8, fresh: 9, moves: [], comes: 0, goes: 1 },
  { old: 5, fresh: 6, moves: [], comes: 1, goes: 0 },
])('$old becomes $fresh with as few blocks as possible', ({ old, fresh, moves, comes, goes }) => {
  const pieces = piecesOf({ old, fresh });
  expect(pieces.filter(({ kind }) => kind === 'comes')).toHaveLength(comes);
  expect(pieces.filter(({ kind }) => kind === 'goes')).toHaveLength(goes);
  // Each move reads "from>to", both as column and height from the ground, so `1,2>0,1` goes one
  // column left and one down.
  expect(pieces.flatMap(({ from, column, height }) => (from ? [`${from}>${column},${height}`] : []))).toEqual(moves);
  expect(pieces.filter(({ isMoved }) => isMoved)).toHaveLength(moves.length);
});

test('a numeral that is rebuilt keeps no block of the old one', () => {
  // The first 15 pieces are the 3 by 5 places of the old numeral, the next 15 those of the new
  // one.
  const kinds = rebuiltPiecesOf({ old: 8, fresh: 9 }).map(({ kind }) => kind);
  expect(kinds.slice(0, 15).filter((kind) => kind === 'goes')).toHaveLength(13);
  expect(kinds.slice(15).filter((kind) => kind === 'comes')).toHaveLength(12);
  expect(kinds).not.toContain('stays');
});
