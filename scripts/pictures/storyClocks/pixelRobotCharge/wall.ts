import type { Pixels } from '../../../../content-server/plugins/kit/pixels';
import type { Pose } from './score';

const LONG = 19;
const THICK = 6;
const ACROSS = 12;
/** The one stands close to what follows it: it has only its right side. */
const DIGITS_X = [-10, 19, 58, 88] as const;
const DIGITS_Y = 11;

/** Cells of a numeral: left, top, and whether it stands upright. */
const CELLS = [
  [6, 0, false],
  [18, 0, true],
  [18, 19, true],
  [6, 32, false],
  [0, 19, true],
  [0, 0, true],
  [6, 16, false],
] as const;

/** Which of them a numeral needs, in the same order. */
const LIT: Readonly<Record<number, string>> = { 0: '1111110', 1: '0110000', 8: '1111111' };

const FULL = { light: '#f7ffc0', body: '#cdf03a', shade: '#86b81c', cap: '#fffbe8' };
const EMPTY = { light: '#7c86ad', body: '#565f88', shade: '#3d4468', cap: '#c5cce2' };

/** A cell that lies in the clock, in a hand or in a chest; `charge` fills it from below. */
export function drawCell(p: Pixels, x: number, y: number, charge: number, isUpright = true, shine = -1): void {
  const [width, height] = isUpright ? [THICK, LONG] : [ACROSS, THICK];
  const full = Math.round(height * charge);
  for (const [from, tall, tone] of [
    [0, height - full, EMPTY],
    [height - full, full, FULL],
  ] as const) {
    if (!tall) continue;
    p.box(x, y + from, width, tall, tone.body);
    p.box(x + 1, y + from, 1, tall, tone.light);
    p.box(x + width - 1, y + from, 1, tall, tone.shade);
  }
  const tone = charge > 0.5 ? FULL : EMPTY;
  if (isUpright) {
    p.box(x, y, width, 1, tone.cap);
    p.box(x, y + height - 1, width, 1, tone.shade);
    if (charge === 1 && shine >= 1 && shine < height - 2)
      p.box(x + 1, y + height - 1 - shine, width - 2, 2, FULL.light);
  } else {
    p.box(x, y, width, 1, tone.light);
    p.box(x, y + height - 1, width, 1, tone.shade);
  }
}

/** The board that all cells of the clock are charged on. */
export function drawWall(p: Pixels, second: number, { cell, sincePop }: Pose): void {
  for (const x of [11, 103]) {
    p.box(x, 56, 6, 54, '#4a55c8');
    p.box(x + 1, 56, 1, 54, '#8b97f7');
    p.box(x + 4, 56, 2, 54, '#333b9a');
  }
  p.box(4, 4, 112, 53, '#4a55c8');
  p.box(3, 6, 114, 49, '#4a55c8');
  p.box(5, 4, 110, 1, '#8b97f7');
  p.box(3, 7, 1, 47, '#8b97f7');
  p.box(4, 55, 112, 2, '#333b9a');
  p.box(6, 7, 108, 46, '#14173a');
  p.box(6, 7, 108, 1, '#0b0d26');
  for (const [place, digit] of [1, 0, 0, 8].entries()) {
    for (const [index, [x, y, isUpright]] of CELLS.entries()) {
      const [left, top] = [(DIGITS_X[place] ?? 0) + x, DIGITS_Y + y];
      const isBorrowed = place === 3 && index === 4;
      if (place === 0 && LIT[digit]?.[index] !== '1') continue;
      if (LIT[digit]?.[index] !== '1' || (isBorrowed && cell.place !== 'clock')) {
        p.box(left + 1, top + 1, (isUpright ? THICK : ACROSS) - 2, (isUpright ? LONG : THICK) - 2, '#1b1f48');
        continue;
      }
      const shine = Math.floor(((second * 1.5 + 3 - place * 0.22 - (y > 10 ? 0 : 0.4)) % 3) * 26);
      if (isBorrowed) drawCell(p, cell.at[0], cell.at[1], cell.charge, true, shine);
      else drawCell(p, left, top, 1, isUpright, shine);
    }
  }
  const colon = second % 1 < 0.5;
  for (const y of [20, 35]) {
    p.box(48, y, 5, 6, colon ? '#ff7b3d' : '#a8452c');
    p.box(49, y + 1, 2, 1, colon ? '#ffd0a8' : '#cf6a45');
  }
  // The empty socket complains.
  if (cell.place !== 'clock' && (sincePop < 0.8 || sincePop % 1 < 0.5)) p.box(90, 45, 2, 2, '#ff4f5e');
}

export function drawFloor(p: Pixels): void {
  p.box(5, 108, 110, 7, '#4a55c8');
  p.box(6, 108, 108, 1, '#aab3ff');
  p.box(5, 113, 110, 2, '#333b9a');
  for (let x = 9; x < 110; x += 8) {
    p.box(x, 110, 4, 1, '#ffd23d');
    p.box(x - 1, 111, 4, 1, '#ffd23d');
  }
}
