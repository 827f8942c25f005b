import { shape } from './shapes';

/** Numerals as one line each, in a box of 60 by 100, for anything that bends: tubes, wool, rails. */
const LINES = [
  'M30 2C50 2 57 24 57 50C57 76 50 98 30 98C10 98 3 76 3 50C3 24 10 2 30 2Z',
  'M13 22L34 3L34 98',
  'M5 30C3 -6 56 -8 56 28C56 52 16 68 5 98L57 98',
  'M7 18C16 -4 53 -3 53 25C53 43 40 48 26 48C42 48 57 55 57 73C57 104 12 107 4 78',
  'M42 98L42 3L3 68L57 68',
  'M51 3L14 3L10 46C22 33 57 34 57 66C57 102 13 107 4 79',
  'M47 6C18 14 3 40 3 66C3 108 57 108 57 67C57 34 13 33 4 62',
  'M4 3L56 3C40 34 27 62 23 98',
  'M30 47C8 44 7 3 30 3C53 3 52 44 30 47C-3 51 -3 98 30 98C63 98 63 51 30 47Z',
  'M13 95C42 87 57 61 57 34C57 -7 3 -7 3 33C3 66 47 67 56 38',
] as const;

export function numeralLine(digit: number): Path2D {
  return shape(LINES[digit] ?? LINES[0]);
}

/** The description of the same line, for what travels along it. */
export function numeralLineText(digit: number): string {
  return LINES[digit] ?? LINES[0];
}

/** Numerals on a grid of 3 by 5 cells, row by row. */
const CELLS = [
  '111101101101111',
  '010110010010111',
  '111001111100111',
  '111001111001111',
  '101101111001001',
  '111100111001111',
  '111100111101111',
  '111001001001001',
  '111101111101111',
  '111101111001111',
] as const;

export function isCellLit(digit: number, column: number, row: number): boolean {
  return CELLS[digit]?.[row * 3 + column] === '1';
}

/** The same for blocks and windows. Their one has its flag at the very top: further down its notch makes it an i. */
export function isBlockLit(digit: number, column: number, row: number): boolean {
  return digit === 1 && column === 0 && row < 2 ? row === 0 : isCellLit(digit, column, row);
}
