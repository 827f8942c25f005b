import { chance } from '../kit/chance';
import { Pixels } from '../kit/pixels';
import type { Digits } from '../kit/time';

export interface Cell {
  readonly x: number;
  readonly y: number;
}

/** Place of the moon in the picture. Its disc has exactly as many pixels as an hour has seconds. */
export const MOON = { x: 14, y: 3, size: 68 };
const RADIUS_SQUARED = 1144;

/** The moon's pixels in the order in which they are cleaned: row by row, there and back. */
export const cells: readonly Cell[] = Array.from({ length: MOON.size }, (_, y) => {
  const middle = (MOON.size - 1) / 2;
  const row = Array.from({ length: MOON.size }, (_, x) => ({ x, y })).filter(
    ({ x }) => (x - middle) ** 2 + (y - middle) ** 2 <= RADIUS_SQUARED,
  );
  return y % 2 ? row.reverse() : row;
}).flat();

/** The highest row of the moon in a column, where a rope lies over its edge. */
export const topOf = (column: number): number => cells.find(({ x }) => x === column)?.y ?? 0;

const NUMERALS: readonly (readonly string[])[] = [
  ['.####.', '######', '##..##', '##..##', '##..##', '##..##', '##..##', '##..##', '##..##', '######', '.####.'],
  ['..##..', '.###..', '####..', '..##..', '..##..', '..##..', '..##..', '..##..', '..##..', '######', '######'],
  ['.####.', '######', '##..##', '....##', '...###', '..###.', '.###..', '###...', '##....', '######', '######'],
  ['.####.', '######', '##..##', '....##', '..####', '..####', '....##', '....##', '##..##', '######', '.####.'],
  ['...###', '..####', '.##.##', '##..##', '##..##', '##..##', '######', '######', '....##', '....##', '....##'],
  ['######', '######', '##....', '##....', '#####.', '######', '....##', '....##', '##..##', '######', '.####.'],
  ['.####.', '######', '##..##', '##....', '#####.', '######', '##..##', '##..##', '##..##', '######', '.####.'],
  ['######', '######', '....##', '....##', '...##.', '...##.', '..##..', '..##..', '..##..', '..##..', '..##..'],
  ['.####.', '######', '##..##', '##..##', '.####.', '.####.', '##..##', '##..##', '##..##', '######', '.####.'],
  ['.####.', '######', '##..##', '##..##', '##..##', '######', '.#####', '....##', '##..##', '######', '.####.'],
];
const TIME = { top: 23, lefts: [4, 18, 38, 52], width: 12, colon: 32 };

/** The rows of the moon that carry the time: the first, and the first below it. */
export const TIME_ROWS = [TIME.top, TIME.top + 22] as const;

/** Whether the time is written across a pixel of the moon. Each point of a numeral covers two by two of them. */
export function isTimeAt({ x, y }: Cell, digits: Digits): boolean {
  const row = (y - TIME.top) >> 1;
  if (x >= TIME.colon && x < TIME.colon + 4) return row === 2 || row === 3 || row === 7 || row === 8;
  const place = TIME.lefts.findIndex((left) => x >= left && x < left + TIME.width);
  const numeral = NUMERALS[digits[place] ?? 0];
  return place >= 0 && numeral?.[row]?.[(x - (TIME.lefts[place] ?? 0)) >> 1] === '#';
}

const CLEAN = { ground: ['#fffdf0', '#fff4c4', '#ffe79a', '#f6d27a'], time: '#2a1d5c' };
const SOOTY = { ground: ['#ffb765', '#f59b52', '#e27f47', '#c2643f'], time: '#3a1a45' };

const CRATERS = [
  [18, 13, 6],
  [46, 9, 4],
  [34, 56, 7],
  [52, 53, 4],
  [13, 50, 4],
  [31, 15, 3],
  [60, 30, 3],
  [5, 34, 3],
] as const;

/** Light falls from the upper left; craters are a step darker, with a bright rim towards it. */
function toneOf({ x, y }: Cell): number {
  const far = Math.hypot(x - 26, y - 24) / 15 + ((x + y) % 2) * 0.5;
  let tone = far < 1.6 ? 0 : far < 2.9 ? 1 : 2;
  for (const [left, top, radius] of CRATERS) {
    if (Math.hypot(x - left, y - top) > radius) continue;
    tone += Math.hypot(x - left - 1, y - top - 1) <= radius - 0.6 ? 1 : -1;
  }
  return Math.max(0, Math.min(3, tone));
}

const grain = chance(36);
const tones = cells.map((cell) => ({
  clean: toneOf(cell),
  sooty: Math.min(3, toneOf(cell) + (grain() < 0.07 ? 1 : 0)),
}));

/** The moon as far as it is clean. From one second to the next it draws a single pixel. */
export class Moon {
  private readonly pixels = new Pixels(MOON.size);
  private time = '';
  private cleaned = 0;

  picture(digits: Digits, cleaned: number): HTMLCanvasElement {
    const time = digits.join('');
    const isNew = time !== this.time || cleaned < this.cleaned;
    for (let index = isNew ? 0 : this.cleaned; index < (isNew ? cells.length : cleaned); index += 1) {
      const cell = cells[index];
      const tone = tones[index];
      if (!cell || !tone) continue;
      const isClean = index < cleaned;
      const colours = isClean ? CLEAN : SOOTY;
      const ground = colours.ground[isClean ? tone.clean : tone.sooty] ?? '';
      this.pixels.box(cell.x, cell.y, 1, 1, isTimeAt(cell, digits) ? colours.time : ground);
    }
    this.time = time;
    this.cleaned = cleaned;
    return this.pixels.canvas;
  }
}
