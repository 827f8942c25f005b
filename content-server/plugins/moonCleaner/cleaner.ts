import type { Pixels } from '../kit/pixels';
import { cycle, type Moment } from '../kit/time';
import { ease, HOUR, type Hour } from './hour';
import { type Cell, cells, isTimeAt, MOON, TIME_ROWS, topOf } from './moon';
import { HORIZON } from './sea';

/** On his plank, the wiper at the upper right; he reaches up and down in turns. */
const POSES = [
  [
    '.......w',
    '.rrr...w',
    'rrrrr..s',
    '.sks..b.',
    '.sss.bb.',
    '.bbbbb..',
    '.bbbb...',
    '.bbbb...',
    'ooooooo.',
    '.b..b...',
    '.k..k...',
  ],
  [
    '.......w',
    '.......w',
    '.rrr...s',
    'rrrrr..b',
    '.sks..b.',
    '.sssbb..',
    '.bbbb...',
    '.bbbb...',
    'ooooooo.',
    '.b..b...',
    '..k..k..',
  ],
];
/** Light clothes: dark ones would close the gaps of the numerals that he hangs in. */
const COLOURS: Readonly<Record<string, string>> = {
  w: '#ffffff',
  r: '#ff4a3d',
  s: '#ffd9b0',
  k: '#3f2a6a',
  b: '#9ad4ff',
  o: '#8a4a3a',
};
/** Where he hangs before a numeral it shows through him. */
const IN_FRONT: Readonly<Record<string, string>> = { r: '#7a1c4a', w: '#6a5a90', s: '#5f3a60', b: '#4c3c78' };
const ROPE = '#8a5a6a';
/** What passes between the numerals is hardly darker than the moon, clean or not, or it would be read with them. */
const FAINT = ['#f1cf8a', '#ffc684'] as const;
const TALL = 11;
const CHEER = 1.6;

/** The pixel he is at. On the hour he is hauled from the last one back to the first. */
function placeAt({ time, late }: Hour): Cell {
  const next = cells[Math.floor(time)] ?? { x: 0, y: 0 };
  const up = ease((late - CHEER) / 3.4);
  const last = cells[HOUR - 1];
  if (late < 0 || up === 1 || !last) return next;
  return { x: last.x + (next.x - last.x) * up, y: last.y + (next.y - last.y) * up };
}

/** He cheers, is hauled back to the first pixel and gets ready. */
const isStartingAnew = ({ late }: Hour): boolean => late >= 0 && late < 6;

/** Seconds into the hour at which he goes on, in the middle of a minute: soon he would hang before the time. */
const GOES_DOWN = 7 * 60 + 26;
const WAY_DOWN = 5;

/** The row that he hangs at. He never stays before the time: he goes down past it, and reaches up with a long pole. */
function seatOf(place: Cell, hour: Hour): number {
  const { time } = hour;
  const below = TIME_ROWS[1];
  if (isStartingAnew(hour) || place.y >= below || time < GOES_DOWN) return place.y;
  return Math.round(place.y + (below - place.y) * ease((time - GOES_DOWN) / WAY_DOWN));
}

export function drawGleam(p: Pixels, x: number, y: number, reach: number): void {
  p.box(x - reach, y, reach * 2 + 1, 1, '#ffffff');
  p.box(x, y - reach, 1, reach * 2 + 1, '#ffffff');
  if (reach > 2) p.box(x - 1, y - 1, 3, 3, '#ffffff');
}

export function drawCleaner(p: Pixels, now: Moment, hour: Hour): void {
  const place = placeAt(hour);
  const isLeftward = Math.round(place.y) % 2 === 1;
  const seat = Math.round(isLeftward ? place.x + 4 : place.x - 4);
  const top = seatOf(place, hour);
  // The rope runs under the numerals, so that it never strikes one through.
  const thread = (column: number, from: number, to: number, colour: string) => {
    for (let y = from; y < to; y += 1) {
      const isBetween = y >= TIME_ROWS[0] - 1 && y <= TIME_ROWS[1];
      if (!isTimeAt({ x: column, y }, now.digits))
        p.box(MOON.x + column, MOON.y + y, 1, 1, isBetween ? FAINT[y < place.y ? 0 : 1] : colour);
    }
  };
  thread(seat, topOf(Math.max(0, Math.min(MOON.size - 1, seat))), top + 3, ROPE);
  const x = MOON.x + place.x;
  const y = MOON.y + place.y;
  if (top > place.y) {
    thread(place.x, place.y + 1, top, '#ffffff');
    p.box(x - 1, y, 3, 1, '#ffffff');
  }
  const isCheering = hour.late >= 0 && hour.late < CHEER;
  const pose = Math.floor(now.time * (isCheering ? 6 : 1)) % 2;
  for (const [row, line] of (POSES[pose] ?? []).entries()) {
    for (const [column, letter] of [...line].entries()) {
      const cell = { x: Math.round(place.x) + (isLeftward ? 7 - column : column - 7), y: Math.round(top) + row };
      const colour = (isTimeAt(cell, now.digits) ? IN_FRONT : COLOURS)[letter];
      if (colour) p.box(MOON.x + cell.x, MOON.y + cell.y, 1, 1, colour);
    }
  }
  if (isStartingAnew(hour)) return;
  if (now.time % 1 < 0.25) drawGleam(p, x, y, 1);
  const fall = cycle(now, 4) * 2;
  if (fall < 1)
    p.box(MOON.x + seat + 2, Math.min(HORIZON + 6, MOON.y + top + TALL + fall * fall * 80), 1, 2, '#dff6ff');
}
