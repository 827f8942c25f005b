import type { Paint } from './painter';

/** Five rows of three pixels for each numeral, a row to an octal digit. */
const NUMERALS = ['75557', '26227', '71747', '71717', '55711', '74717', '74757', '71111', '75757', '75717'];
const [LIGHT, DARK] = ['#fff8ec', '#3d2c24'];
/** Each pixel of a numeral is a square of four. */
const NUMERAL = { width: 6, height: 10 };

export const SIGN_HEIGHT = NUMERAL.height + 6;

const widthOf = (text: string): number =>
  [...text].reduce((width, character) => width + (character === ':' ? 4 : NUMERAL.width + 2), -2);

export function clockText(seconds: number): string {
  const whole = Math.max(0, Math.ceil(seconds));
  return [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** A board with a number on it, its upper side in the middle at `x`, `y`. */
export function paintSign(paint: Paint, text: string, x: number, y: number): void {
  const width = widthOf(text);
  const top = Math.round(y);
  let left = Math.round(x - width / 2);
  paint(LIGHT, left - 4, top, width + 8, SIGN_HEIGHT);
  paint(DARK, left - 3, top + 1, width + 6, SIGN_HEIGHT - 2);
  for (const character of text) {
    if (character === ':') {
      for (const dot of [3, 7]) paint(LIGHT, left, top + 3 + dot - 1, 2, 2);
      left += 4;
      continue;
    }
    for (const [row, bits] of [...(NUMERALS[Number(character)] ?? '')].entries()) {
      for (const [column, bit] of [4, 2, 1].entries()) {
        if (Number(bits) & bit) paint(LIGHT, left + 2 * column, top + 3 + 2 * row, 2, 2);
      }
    }
    left += NUMERAL.width + 2;
  }
}
