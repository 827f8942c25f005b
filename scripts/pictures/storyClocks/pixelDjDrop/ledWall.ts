import type { Board } from '../pixelBoard/Board';
import { isInk } from '../pixelBoard/numerals';

export const CELL = 3;
const [COLUMNS, ROWS] = [10, 17];
const [HIT_X, HIT_Y] = [193, 114];
const RINGS = ['#c22f7a', '#4a3ad0', '#1f7fb8'];

/** The bar that an 8 has and a 9 lacks. */
export const isLooseBar = (column: number, row: number): boolean => column < 3 && row > 9 && row < 14;

/** A numeral of lamps, `colourOf` a lamp by its row. */
export function ledDigit(
  board: Board,
  digit: number,
  x: number,
  y: number,
  colourOf: (row: number, column: number) => string,
): void {
  for (let row = 0; row < ROWS; row += 1) {
    for (let column = 0; column < COLUMNS; column += 1) {
      if (!isInk(digit, column, row, COLUMNS, ROWS)) continue;
      const [left, top] = [x + column * CELL, y + row * CELL];
      const colour = colourOf(row, column);
      board.box(left, top, CELL, CELL, colour);
      // The lamp's lower corner lies in shadow: enough for a grain, too little to dim the numeral.
      board.veil(0.22, () => board.box(left + CELL - 1, top + CELL - 1, 1, 1, '#3a0d2e'));
    }
  }
}

/** The wall of dark lamps behind the numerals; for `flown` seconds after the drop, rings run over it from the hole in the 8. */
export function ledPanel(board: Board, x: number, y: number, columns: number, rows: number, flown: number): void {
  board.slab(x - 3, y - 3, columns * CELL + 6, rows * CELL + 6, 4, '#3b3178');
  board.slab(x - 2, y - 2, columns * CELL + 4, rows * CELL + 4, 3, '#0d0a22');
  for (let row = 0; row < rows; row += 1) {
    for (let column = 0; column < columns; column += 1) {
      const [left, top] = [x + column * CELL, y + row * CELL];
      board.box(left + 1, top + 1, 1, 1, '#231c4c');
      if (flown < 0) continue;
      const wave = flown * 150 - Math.hypot(left - HIT_X, top - HIT_Y);
      const ring = Math.floor(wave / 75);
      const depth = 1 - (wave - ring * 75) / 34;
      if (wave < 0 || depth <= 0) continue;
      board.veil(depth * Math.max(0.35, 1 - flown / 4), () =>
        board.box(left, top, CELL - 1, CELL - 1, RINGS[ring % RINGS.length] ?? ''),
      );
    }
  }
}
