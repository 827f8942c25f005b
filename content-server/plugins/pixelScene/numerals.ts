import { changeOf } from '../kit/act';
import type { Pixels } from '../kit/pixels';
import type { Digits, Moment } from '../kit/time';

export const [WIDE, HIGH] = [9, 17];

/** Where the four numerals begin; all in all they are 46 pixels wide. */
export const PLACES = [0, 11, 26, 37] as const;

/** A numeral during its change. */
export interface Numeral {
  readonly old: number;
  readonly fresh: number;
  readonly x: number;
  readonly y: number;
}

export function writeDigits(p: Pixels, digits: Digits, x: number, y: number, colour: string): void {
  for (const [index, place] of PLACES.entries()) p.digit(digits[index] ?? 0, x + place, y, colour);
}

export function writeColon(p: Pixels, now: Moment, x: number, y: number, colour: string): void {
  if (now.second % 2) return;
  p.box(x + 21, y + 4, 3, 3, colour);
  p.box(x + 21, y + 10, 3, 3, colour);
}

/** The time; numerals that are changing are left to `change`. */
export function writeTime(
  p: Pixels,
  now: Moment,
  x: number,
  y: number,
  colour: string,
  change: (numeral: Numeral) => void,
): void {
  for (const [index, place] of PLACES.entries()) {
    const numeral = changeOf(now, index);
    if (numeral) change({ ...numeral, x: x + place, y });
    else p.digit(now.digits[index] ?? 0, x + place, y, colour);
  }
  writeColon(p, now, x, y, colour);
}

/** The new numeral up to `edge`, the old one from there on. */
export function wiped(p: Pixels, { old, fresh, x, y }: Numeral, edge: number, colour: string): void {
  const done = Math.min(WIDE, Math.max(0, Math.round(edge) - x));
  p.within(x, y, done, HIGH, () => p.digit(fresh, x, y, colour));
  p.within(x + done, y, WIDE - done, HIGH, () => p.digit(old, x, y, colour));
}
